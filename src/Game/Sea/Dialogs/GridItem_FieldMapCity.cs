namespace GaleHarbour;

/// <summary>A city on the chart: who holds it, whether it is at war, and the way there. A tap finds it on the chart.</summary>
public sealed class GridItem_FieldMapCity : Row<GridItem_FieldMapCity.Info>
{
    public enum Components
    {
        Sprite_List_Black, Sprite_NationalFlag, Sprite_NationalFlag_Symbol, Label_Server, Label_Guild, Label_GuildLord, Label_Condition,
        Label_CreateDay, Sprite_Move,
    }

    static readonly Color _war = Color.Hex("C0392B");

    public sealed record Info(TradeCity City)
    {
        public int Kind => City.CityKind;
    }

    protected override void BindEvents()
    {
        BindButton(Components.Sprite_List_Black, Choose);
        BindButton(Components.Sprite_Move,
            () => User.Instance.ForceMoveFieldStage(FieldType.PVP, FieldMapManager.GetTradePortCamPosition(Record.Kind)));
    }

    protected override void Show(Info info)
    {
        var city = info.City;
        SetText(Components.Label_Server, Text(city.tradeCityData!.Name));
        SetActive(Components.Sprite_NationalFlag, city.IsHeld);
        if (city.IsHeld)
            GuildFlag.Show(this, Components.Sprite_NationalFlag, Components.Sprite_NationalFlag_Symbol, city.OccupationGuildFlag,
                city.OccupationGuildFlagSymbol);
        SetText(Components.Label_Guild, city.IsHeld ? city.OccupationGuildName : Text("UI_TRADE_CITY_FREE"));
        SetText(Components.Label_GuildLord, city.PopulationNum, true);
        SetText(Components.Label_Condition, Text(city.IsAtWar ? "UI_FIELDMAP_CITY_INFO_OCCUPY_WAR" : "UI_FIELDMAP_CITY_INFO_PEACE"));
        SetTextColor(Components.Label_Condition, city.IsAtWar ? _war : Theme.Ink);
        ShowTime();
        CancelCall(ShowTime);
        Call(ShowTime, 1, 1);
    }

    void ShowTime() => SetText(Components.Label_CreateDay,
        Record.City.Stage is { } stage ? PublicMethod.TimeToString(Math.Max(0, ServerClock.Left(stage.progressCompleateTime))) : "");
}
