namespace GaleHarbour;

/// <summary>The player's fleets that trade with the cities.</summary>
public static class Traders
{
    static IEnumerable<Fleet> All(int city) =>
        Fleets.Mine.Where(fleet => fleet.Command == eFIELD_COMMAND_TYPE.TRADE_CITY && fleet.City == city);

    /// <summary>The fleet that lies before a city.</summary>
    public static Fleet? At(int city) => All(city).FirstOrDefault(fleet => fleet.Stays == OCCUPANCY_WAIT_TARADE_CITY);
    public static Fleet? BoundFor(int city) => All(city).FirstOrDefault(fleet => fleet.Goes == GOTO_TARADE_CITY_);

    public static void CallHome(Fleet fleet) =>
        PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), Text("UI_FIELD_MENU_FLEET_RETURN_CONFIRM"),
            Caption.Translate("Call home"),
            () => Leave(fleet), Text("UI_COMMON_CONFIRM_CANCEL"));

    public static void Leave(Fleet fleet) =>
        SendBytes(b => b.GS_FIELD_COMMAND_WITHDRAW_TRADE_REQ(fleet.Story, fleet.Id, StartCellX: fleet.FromX, StartCellY: fleet.FromY,
            EndCellX: fleet.ToX, EndCellY: fleet.ToY, Value: fleet.City));

    /// <summary>Lets the player load goods for a city, or choose ships at once when the warehouse has nothing that it trades.</summary>
    public static void Prepare(int city)
    {
        if (BoundFor(city) != null || At(city) != null) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_SAILING_FLEET_EXISTS_TO_CITY"));
        else if (!HasWarehouse) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_TRADE_CITY_SHORTAGE_LEVEL"));
        else if (MessageBoxDlg.Check_Stamina_Trading() && MessageBoxDlg.Check_CreateFleet()) TradeCityFreightDlg.CheckOpenByItems(city);
        else PublicSoundMethod.PlayClickFail();
    }

    /// <summary>One that is still locked is of no use.</summary>
    static bool HasWarehouse => Territory.Instance.GetBuildInfo(GameDefine.KIND_BUILD_WAREHOUSE) is { i32Level: > 0 } house
        && (TerritoryBuilding.Status)house.i8Status is not (TerritoryBuilding.Status.LOCK or TerritoryBuilding.Status.UNLOCKREADY);

    /// <summary>The player's ships in the harbour of a city at war.</summary>
    public static Fleet? Holding(int city) => All(city).FirstOrDefault(fleet => fleet.Stays == OCCUPANCY_TROOP_TARADE_CITY);

    /// <summary>Ships that are to take a city at war for the player's alliance, alone or with allies.</summary>
    public static void Attack(int city, bool rally = false)
    {
        Action go = rally ? () => AssembleTimeDlg.OpenFor(city) : () => UnitOrganizationDlg2.OpenForCityWar(city);
        var guild = GuildManager.Instance.GetGuild();
        if (!User.Instance.HasGuild()) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_GUILD_CHAT_NO_GUILD"));
        else if (!guild.CheckOccupyTradecityLimit() && !guild.IsOccupationCity(city))
            PublicUIMethod.SetPopUpAlarmMsg(Text("UI_OCCUPY_ENOUGH_CITY_MESSAGE"));
        else if (!MessageBoxDlg.Check_CreateFleet()) PublicSoundMethod.PlayClickFail();
        else if (Territory.Instance.Works.IsleStateShield())
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), Text("UI_ITEM_PROTECT_CONFIRM_CLEAR_ALERT"),
                Caption.Translate("Go on"),
                go, Text("UI_COMMON_CONFIRM_CANCEL"));
        else go();
    }

    public static string CityName(int city) => Text(TableTradeCityInfo.Instance.Get(city)?.Name ?? "");

    /// <summary>To the sea, where the city lies.</summary>
    public static void GoTo(int city)
    {
        UIFormManager.Instance.Pop_UI_All();
        User.Instance.ForceMoveFieldStage(FieldType.PVP, FieldMapManager.GetTradePortCamPosition(city));
    }
}
