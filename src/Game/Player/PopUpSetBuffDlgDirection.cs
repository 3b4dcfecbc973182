namespace GaleHarbour;

/// <summary>Two lines that go by themselves, over whatever the player does.</summary>
public sealed class PopUpSetBuffDlgDirection(string typeText, string contentsText) : FormDirection<PopUpSetBuffDlg>
{
    public override bool StandsAlone => false;

    protected override void Fill(PopUpSetBuffDlg form) => form.ShowTitle(typeText, contentsText);
}
