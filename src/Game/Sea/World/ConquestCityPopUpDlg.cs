namespace GaleHarbour;

/// <summary>Which of the cities the player's alliance has ever taken; whoever has had all of them rules the sea.</summary>
public sealed class ConquestCityPopUpDlg : UIForm
{
    public enum Components { Label_Guildname, Label_CityNum, Label_Description, Grid_Stamp, Back_Collider, Button_Close }

    Rows<GridItem_Stamp.Info> _cities = null!;

    public override eGameEvent[] updateEventIDs => [eGameEvent.GuildInfoUpdated, eGameEvent.TradeUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => Refresh();

    public override void BindUIControls()
    {
        BindControl<Components>();
        _cities = BindList<GridItem_Stamp, GridItem_Stamp.Info>(Components.Grid_Stamp);
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Close);
        BindButton(Components.Back_Collider, Close);
    }

    public override void Open()
    {
        base.Open();
        Refresh();
    }

    public override void Refresh()
    {
        var (guild, sea) = (GuildManager.Instance.GetGuild(), FieldMapManager.Get(FieldType.PVP));
        GridItem_Stamp.Info[] cities = [.. (sea?.fMap.Ports.Keys ?? []).Select(User.Instance.GetTradeCity).OfType<TradeCity>()
            .Where(city => city.tradeCityData is { Type: 1 })
            .Select(city => new GridItem_Stamp.Info(city, guild.IsCityConquered(city.CityKind)))];
        _cities.SetData(cities);
        SetText(Components.Label_Guildname, $"[{guild.GetGuildNickName()}] {guild.GetGuildName()}");
        SetText(Components.Label_CityNum, $"{cities.Count(city => city.IsTaken)}/{cities.Length}");
        SetText(Components.Label_Description, Text("UI_MARENTINESEA_CONQUEST_CONDITIONS_02"));
    }
}
