namespace GaleHarbour;

/// <summary>An effect that begins now and lasts for its time.</summary>
public sealed class HotTimeDirection(string title, string contents, string subContents) : FormDirection<HotTimeDlg>
{
    protected override void Fill(HotTimeDlg form) => form.SetText(title, contents, subContents);
}
