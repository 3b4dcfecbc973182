namespace GaleHarbour;

/// <summary>The player's alliance has taken a city.</summary>
public sealed class OccupyCityWinnerDirection(TradeCity city) : FormDirection<PopupOccupyCityWinnerDlg>
{
    protected override void Fill(PopupOccupyCityWinnerDlg form) => form.SetCity(city);
}
