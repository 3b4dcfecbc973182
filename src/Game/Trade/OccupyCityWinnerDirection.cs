namespace GaleHarbour;

/// <summary>The player's alliance has taken a city.</summary>
public sealed class OccupyCityWinnerDirection(TradeCity city) : FormDirection<PopupOccupyCityWinnerDlg>
{
    readonly long _alliance = User.Instance.GUILDID;
    public override bool IsOver => _alliance != User.Instance.GUILDID;

    /// <summary>A dialog in which the player is at work is not covered.</summary>
    public override bool CanStart => base.CanStart && UIFormManager.Instance.IsStandBy();

    protected override void Fill(PopupOccupyCityWinnerDlg form) => form.SetCity(city);
}
