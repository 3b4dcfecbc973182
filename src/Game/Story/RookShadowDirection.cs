namespace GaleHarbour;

/// <summary>A captain out of the story joins the player.</summary>
public sealed class RookShadowDirection(int mateKind) : FormDirection<RookShadowDlg>
{
    /// <summary>People may still have to tell how he came to join.</summary>
    public override bool CanStart => base.CanStart && !StoryTalks.HasMore;

    protected override void Fill(RookShadowDlg form) => form.SetMateKind(mateKind);
}
