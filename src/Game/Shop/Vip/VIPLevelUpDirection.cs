namespace GaleHarbour;

/// <summary>A new level of patronage; several that come at once are one ceremony.</summary>
/// <param name="before">The level that the player had.</param>
public sealed class VIPLevelUpDirection(int before) : FormDirection<VIPLevelUpDlg>
{
    /// <summary>The player finishes his shopping first.</summary>
    public override bool CanStart => base.CanStart && UIFormManager.Instance.IsStandBy();

    public override bool TakeIn(EventDirection later) => later is VIPLevelUpDirection;

    protected override void Fill(VIPLevelUpDlg form) => form.SetInfo(before);
}
