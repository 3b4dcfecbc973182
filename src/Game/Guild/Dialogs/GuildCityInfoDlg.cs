namespace GaleHarbour;

/// <summary>
/// What members know of the prices in the cities. The player tells what he has seen, and learns the rest for trade
/// points.
/// </summary>
public sealed class GuildCityInfoDlg : GuildForm
{
    public enum Components { Label_Title, Button_Return, Grid_Citylist, Label_Download_Num }

    const sbyte WithForm = 1;
    const int MostCities = 49;

    Rows<QuotesTradeCity> _cities = null!;

    public override eGameEvent[] updateEventIDs => [.. base.updateEventIDs, eGameEvent.TradeUpdated];

    /// <summary>Both books are needed: the player's own, and that of the alliance.</summary>
    public static void OpenList() => Ask(b => b.GS_QUOTES_TRADE_GET_REQ(Dummy: 1), _ =>
        Ask(b => b.GS_GUILD_QUOTES_TRADE_GET_REQ(User.Instance.GUILDID, WithForm), _ =>
            UIFormManager.Instance.OpenUIForm<GuildCityInfoDlg>()));

    public override void BindUIControls()
    {
        _cities = BindList<GridItem_GuildCity, QuotesTradeCity>(Components.Grid_Citylist);
    }

    /// <summary>Cities that nobody has told of come last.</summary>
    public override void Refresh()
    {
        SetText(Components.Label_Download_Num, string.Format(Text("UI_TRADE_HONOR_FORMAT"), $"{GridItem_GuildCity.TradePoints:N0}"));
        _cities.SetData(Mine.Quotes.ByKind.Where(city => city.CityKind <= MostCities).OrderBy(city => city.RefreshTime < 1),
            toStart: false);
    }
}
