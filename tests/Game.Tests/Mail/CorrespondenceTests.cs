namespace GaleHarbour.Tests;

public sealed class CorrespondenceTests : IDisposable
{
    readonly TestClient _ann = new();

    public void Dispose() => _ann.Dispose();

    void Write(long to, string name, string title, string text)
    {
        _ann.In(() =>
        {
            LetterWriteDlg.OpenFor(new(to, name));
            var letter = UIFormManager.Instance.FindUIForm<LetterWriteDlg>()!;
            letter.GetControl<TextInput>(LetterWriteDlg.Components.Input_LetterWrite_01).Value = title;
            letter.GetControl<TextInput>(LetterWriteDlg.Components.Input_LetterWrite_03).Value = text;
            return 0;
        });
        _ann.Tap("Button_Yes");
        _ann.Until(() => !UIFormManager.Instance.isShow<LetterWriteDlg>());
    }

    [Fact]
    public void Escape_asks_before_a_letter_is_lost()
    {
        _ann.EnterPort("ann");
        LetterWriteDlg.OpenFor(null);
        _ann.Run(1);
        UIFormManager.Instance.FindUIForm<LetterWriteDlg>()!.GetControl<TextInput>(LetterWriteDlg.Components.Input_LetterWrite_03).Insert("Dear crab");
        UIFormManager.Instance.onEscape();
        _ann.Tap("Button_No");
        _ann.Run(1);
        Assert.True(UIFormManager.Instance.isShow<LetterWriteDlg>());
        UIFormManager.Instance.onEscape();
        _ann.Tap("Button_Yes");
        _ann.Until(() => !UIFormManager.Instance.isShow<LetterWriteDlg>());
    }

    [Fact]
    public void A_letter_reaches_a_player_as_it_was_written_and_a_neighbour_answers_his()
    {
        const string Text = "Is it \"true\" that you sell [b]pearls[/b]?\nAnn 🦀";
        _ann.EnterPort("ann");
        using var bob = new TestClient(_ann);
        bob.EnterPort("bob");
        var (ann, ben) = (_ann.Server.State.Players[0], _ann.Server.State.Players[1]);

        Write(ben.Uid, ben.Name, "Pearls & more", Text);
        bob.Until(() => ben.Mails!.Count == 3);
        bob.In(() =>
        {
            MailboxDlg.Open(eMAIL_CATEGORY.MESSAGE, ben.Mails!.Last().Id);
            return 0;
        });
        bob.Until(() => Node.FindActive("MailboxDlg")?.AllBelow<Label>().Any(label => label.Text == Text && !label.MarkupOn) == true);

        var neighbour = _ann.Server.Chat.Find("Captain Thrush")!;
        Write(neighbour.Id, neighbour.Name, "Trade", "Where do I sell silk?");
        _ann.Until(() => ann.Mails!.Count == 3, 20);
        Assert.Contains("Re: Trade", ann.Mails!.Last().Head);
        Assert.Equal("Captain Thrush", ann.Mails!.Last().Lord);
    }
}
