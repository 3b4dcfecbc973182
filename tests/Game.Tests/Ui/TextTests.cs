using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace GaleHarbour.Tests;

public sealed class TextTests
{
    [Theory]
    [InlineData(999, "999")]
    [InlineData(1_299, "1.2K")]
    [InlineData(-1_234, "-1.2K")]
    [InlineData(2_345_678, "2.3M")]
    [InlineData(1_234_567_890_123_456, "1,235T")]
    public void Large_numbers_are_cut_short(long number, string text) => Assert.Equal(text, PublicUIMethod.GetUnitizedString(number));

    [Theory]
    [InlineData(0, 1, 10)]
    [InlineData(0.5f, 6, 10)]
    [InlineData(1, 10, 10)]
    [InlineData(1, 0, 0)]
    public void A_slider_chooses_from_one_to_all(float ratio, int count, int max)
    {
        Assert.Equal(count, PublicUIMethod.SliderCountFrom1(ratio, max));
        Assert.Equal(count, PublicUIMethod.SliderCountFrom1(PublicUIMethod.SliderValueFrom1(count, max), max));
    }

    [Theory]
    [InlineData("", "")]
    [InlineData("(5001:3)&(5002:1)", "5001x3 5002x1")]
    [InlineData("(5001)&nonsense&(5002:x)&(5003:2)", "5003x2")]
    public void Rewards_are_read_from_their_text(string text, string items)
    {
        var read = new List<ITEM_INFO>();
        PublicMethod.ParseAppedings(text, read);
        Assert.Equal(items, string.Join(' ', read.Select(item => $"{item.ItemKind}x{item.ItemNum}")));
    }

    [Fact]
    public void Bad_words_are_masked_however_they_are_written()
    {
        using var _ = new World().Enter();
        TableChatFiltering.Instance.Add(new() { strFilteringData = "bilge" });
        Assert.Equal("You *****rat, *****!", PublicMethod.GetMaskedText("You Bilgerat, bilge!"));
    }

    [Fact]
    public void Names_hold_no_bad_words_and_nothing_that_could_not_be_read()
    {
        using var _ = new World().Enter();
        TableFiltering.Instance.Add(new() { strFilteringData = "Bilge" });
        TableSpecialCharacter.Instance.Add(new() { strFilteringData = "<" });
        TableSpecialCharacter.Instance.Add(new() { strFilteringData = "uac00-uac0f" });
        Assert.False(PublicMethod.CheckNickNameFilteringText("old biLGErat", out var word));
        Assert.Equal("Bilge", word);
        Assert.True(PublicMethod.CheckNickNameFilteringText("Ann", out word));
        Assert.Equal("", word);
        Assert.Equal([false, true, true, true, true, true],
            ((string[])["Ann", "", "An n", "A<n", "\uac01", "\uffff"]).Select(PublicMethod.CheckRestrictChar));
        Assert.Equal([false, true, true], ((string[])["Ann 5", "[FF0000]", "\U0001F600"]).Select(PublicMethod.CheckingEmojiText));
    }

    [Fact]
    public void Every_text_that_the_code_asks_for_is_there()
    {
        using var _ = new TestClient();
        var keys = from file in Directory.EnumerateFiles(Path.Combine(Here(), "../../../src/Game"), "*.cs", SearchOption.AllDirectories)
                   from Match call in Regex.Matches(File.ReadAllText(file), @"\b(?:Text|Refuse)\([^()]*")
                   from Match key in Regex.Matches(call.Value, @"(?<!\+ )""([A-Z][A-Z0-9]*_\w*[^\W_])""")
                   select (File: Path.GetFileName(file), Key: key.Groups[1].Value);
        // An address is there only where the publisher has given one.
        Assert.DoesNotContain(keys, text => !text.Key.EndsWith("_LINK") && NTextManager.Instance.GetText(text.Key).StartsWith("(no"));

        static string Here([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
    }
}
