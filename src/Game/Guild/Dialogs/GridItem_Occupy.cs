namespace GaleHarbour;

/// <summary>A city that an alliance holds, what it gives, and the way there. Of several that give the same, only the best counts.</summary>
public sealed class GridItem_Occupy : Row<TradeCity>
{
    public enum Components { Label_CityName, Label_Buff, Button_Coordinate }

    protected override void BindEvents() => BindButton(Components.Button_Coordinate, () =>
    {
        Node.GetAbove<GuildLivePageDlg>()?.Close();
        GuildBuildingListDlg2.GoTo(FieldMapManager.GetTradePortCamPosition(Record.CityKind));
    });

    protected override void Show(TradeCity city)
    {
        SetText(Components.Label_CityName, Text(city.tradeCityData!.Name));
        var counts = !city.IsOurs || GuildManager.Instance.GetGuild().CheckAppliedCityBuff(city.CityKind);
        SetText(Components.Label_Buff, counts ? city.BuffText : string.Format(Text("UI_GUILD_LIVE_CITY_IDLE"), city.BuffText));
        SetTextColor(Components.Label_Buff, counts ? Theme.Good : Theme.InkDim);
    }
}
