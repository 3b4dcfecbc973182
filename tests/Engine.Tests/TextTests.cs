/*
 * Checks how text is laid out: line breaks in several scripts, markup, cutting, the caret, and how
 * a Label fits its text to its size. The first tests work on a bare TextBlock through Laid, which
 * sets the values and lays the text before anything is read. Those on Label set properties and
 * read results straight away, so a label has to lay itself anew after each change. Widths depend
 * on the font, so most sizes are checked as ranges.
 */
using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class TextTests : InWorld
{
    /// <summary>
    /// A width of 0 sets no limit to the line, and maxLines 0 none to their number.
    /// </summary>
    static TextBlock Laid(string text, float width = 0, int size = 20, int maxLines = 0, bool ellipsis = false)
    {
        var block = new TextBlock { Text = text, Width = width, FontSize = size, MaxLines = maxLines, Ellipsis = ellipsis };
        block.Lay();
        return block;
    }

    static string[] Lines(TextBlock block) => block.Processed().Split('\n');

    [Theory]
    [InlineData("Set sail at dawn, captain", 140, "Set sail at|dawn, captain")]
    [InlineData("함대가 항구로 돌아왔습니다", 130, "함대가 항구로|돌아왔습니다")]              // whole words
    [InlineData("舰队已经返回港口，准备再次出航。", 122, "舰队已经返回|港口，准备再|次出航。")]   // no comma at a line's start
    [InlineData("「出航」の準備ができました", 82, "「出航」|の準備が|できまし|た")]
    [InlineData("กองเรือกลับถึงท่าเรือแล้ว", 180, "กองเรือกลับถึงท่าเรือ|แล้ว")]                 // no blanks to break at
    [InlineData("Windjammergeschwader", 100, "Windjam|mergesch|wader")]
    [InlineData("It takes 10 % less", 118, "It takes|10 % less")]                                     // a number keeps its sign
    [InlineData("Hourglass (15 min)", 140, "Hourglass|(15 min)")]                                     // and its unit in brackets
    [InlineData("one\n\ntwo", 0, "one||two")]
    public void Lines_break_where_the_language_allows(string text, float width, string expected)
    {
        var block = Laid(text, width);
        // A bar in the expected text stands for a line break. The blank at which a line breaks
        // belongs to neither line.
        Assert.Equal(expected.Split('|'), Lines(block));
        // Width 0 means no limit, so there is nothing to compare with.
        if (width > 0) Assert.All(block.Lines, line => Assert.InRange(line.Width, 0, width));
    }

    /// <summary>Letters that each language of the game cannot do without; a file that got lost or cut too small shows here.</summary>
    [Theory]
    [InlineData("한국어 뷁 English ÄÖÜß éèç ñ ¿¡ ãõ ğşıİ ỆỢ ъыэ")]
    [InlineData("简体中文 舰队 繁體中文 說內黃產戶啟 日本語 ヶゞ畑込 ภาษาไทย ฿ ₩ € ● ★ →")]
    public void The_fonts_cover_all_languages(string text) => Assert.All(text, c => Assert.True(Font.Default.Has(c), $"no '{c}'"));

    [Fact]
    public void Only_known_tags_are_markup()
    {
        const string text = "[ABC] [b]bold[/b] [FF0000]red[-] [B] [url=x:1]here[/url] [-12]";
        // Tags are matched by case and form: [b] is markup and [B] is text, six hex digits are a
        // colour and [ABC] is not, [-] ends a colour and [-12] stays.
        Assert.Equal("[ABC] bold red [B] here [-12]", Markup.Strip(text));
        var block = Laid(text);
        // Places count in the raw text with its tags, not in what is shown.
        Assert.Equal("x:1", block.LinkOf(text.IndexOf("here")));
        Assert.Null(block.LinkOf(text.IndexOf("red")));
    }

    [Fact]
    public void Invisible_text_keeps_its_room()
    {
        // [00] makes what follows transparent. It must be as wide as visible text, while the tag
        // itself takes no room.
        Assert.Equal(Laid("Hello there").Size.X, Laid("Hello[00] there").Size.X, 0.01f);
        Assert.True(Laid("Hello").Size.X < Laid("Hello[00] there").Size.X);
    }

    [Fact]
    public void A_cut_text_ends_with_dots_inside_its_room()
    {
        var block = Laid("The harbour master keeps a long list of ships", 200, maxLines: 1, ellipsis: true);
        Assert.True(block.IsCut);
        Assert.EndsWith("…", block.Processed());
        // The dots count towards the 200, and the lower bound shows that the text wasn't cut down
        // to almost nothing.
        Assert.InRange(block.Size.X, 100, 200);
    }

    [Fact]
    public void The_caret_finds_its_way_back()
    {
        const string text = "Trade [b]winds[/b] กู้ 항구 fi\nnext line";
        var block = Laid(text, 120);
        foreach (var at in new[] { 0, 3, text.IndexOf("ds"), text.IndexOf('항'), text.IndexOf("ext") })
        {
            var caret = block.Caret(at);
            // A tenth to the right keeps rounding from landing on the place before.
            Assert.Equal(at, block.CaretAt(new(caret.X + 0.1f, caret.Center.Y)));
        }
        // Thai marks belong to the letter before them: no caret between.
        var ku = text.IndexOf('ก');
        // The letter and its two marks are three chars that form one unit, so only the places
        // before and after it, ku and ku + 3, are allowed.
        Assert.Contains(block.CaretAt(new(block.Caret(ku).X + 6, block.Caret(ku).Center.Y)), new[] { ku, ku + 3 });
    }

    [Fact]
    public void Broken_and_endless_texts_do_no_harm()
    {
        // The text holds two lone surrogate halves, control characters and a mark that reverses
        // the writing direction. Laying it must neither throw nor come out empty.
        Assert.True(Laid("a\uD83Db\uDE00c\u0007\u202Ed\0").Size.X > 0);
        var label = new Node().Add<Label>();
        label.Overflow = Overflow.Clamp;
        label.Size = new(300, 60);
        label.Text = new string('w', 100_000);
        Assert.InRange(label.LineCount, 1, 2);
        Assert.True(label.IsCut);
        // Of 100,000 letters only about as many as fit into 300 × 60 are kept.
        Assert.InRange(label.ProcessedText.Length, 10, 100);
    }

    [Fact]
    public void A_word_that_is_a_little_too_long_for_its_line_is_written_smaller_rather_than_broken()
    {
        var label = new Node().Add<Label>();
        (label.FontSize, label.MaxLines, label.Size, label.Text) = (18, 0, new(108, 60), "Harbourmaster's Chest");
        Assert.Equal(2, label.LineCount);
        // The first word is slightly wider than 108 at size 18, so the whole label gets a smaller
        // size. The 39 letters below would need far too small a one, so there the size stays at
        // 18.
        Assert.InRange(label.FinalFontSize, 12, 17);
        label.Size = new(108, 200);
        label.Text = "Harbourmasterharbourmasterharbourmaster";   // no word at all
        Assert.Equal(18, label.FinalFontSize);
    }

    [Fact]
    public void Labels_shrink_or_grow_with_their_text()
    {
        var label = new Node().Add<Label>();
        label.FontSize = 30;
        label.Size = new(120, 40);
        label.Text = "A rather long caption";
        // Without another Overflow set, the size goes down from 30 until the text fits into 120 ×
        // 40.
        Assert.InRange(label.FinalFontSize, 8, 20);
        Assert.InRange(label.PrintedSize.X, 1, 120);
        label.Overflow = Overflow.ResizeHeight;
        Assert.Equal(120, label.Width);
        // ResizeHeight keeps the width and lets the lines stack up. ResizeFreely then puts them
        // all on one wide line.
        Assert.InRange(label.Height, 100, 200);
        label.Overflow = Overflow.ResizeFreely;
        Assert.True(label.Width > 250 && label.Height < 50);
    }
}
