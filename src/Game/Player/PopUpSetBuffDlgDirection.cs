namespace GaleHarbour;

/// <summary>Two lines that go by themselves, over whatever the player does.</summary>
public sealed class PopUpSetBuffDlgDirection(string typeText, string contentsText) : FormDirection<PopUpSetBuffDlg>
{
    readonly (string, string) _said = (typeText, contentsText);

    public override bool StandsAlone => false;
    public override bool SaysAll => true;

    /// <summary>What would be said twice in a row is said once.</summary>
    public override bool TakeIn(EventDirection later) => later is PopUpSetBuffDlgDirection same && same._said == _said;

    protected override void Fill(PopUpSetBuffDlg form) => form.ShowTitle(_said.Item1, _said.Item2);
}
