namespace GaleHarbour;

/// <summary>A captain out of the story joins the player.</summary>
public sealed class RookShadowDirection(int mateKind) : FormDirection<RookShadowDlg>
{
    protected override void Fill(RookShadowDlg form) => form.SetMateKind(mateKind);
}
