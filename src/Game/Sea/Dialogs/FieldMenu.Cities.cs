namespace GaleHarbour;

// The cities that trade.
public static partial class FieldMenu
{
    static IEnumerable<MenuButton?> City(FieldFixture port)
    {
        var (city, state) = (port.portId, User.Instance.Trade.GetTradeCity(port.portId));
        if (Traders.At(city) is { } fleet)
        {
            yield return new("UI_FIELD_MENU_ENTER", "icon_shop", () => TradeCityLobbyDlg.Enter(city)) { Urgent = true };
            yield return new("UI_FIELD_MENU_FLEET_RETURN", "icon_ReturnToPort", () => Traders.CallHome(fleet));
        }
        else yield return new("UI_FIELD_MENU_FLEET_SAIL", "icon_to_field", () => SailTo(city)) { Quests = [eEVENTCONDITION_TYPE.TRADE] };
        if (state is { IsAtWar: true } && User.Instance.HasGuild())
            foreach (var button in War(state)) yield return button;
        if (state != null) yield return new("UI_FIELD_MENU_TRADECITY_INFO", "icon_info", () => TradeCityDetailDlg.OpenFor(city));
    }

    /// <summary>Whoever is not in the harbour fights his way in; allies of those who are send more ships.</summary>
    static IEnumerable<MenuButton> War(TradeCity city, bool alone = true)
    {
        var (kind, quay) = (city.CityKind, FieldMapManager.Get(FieldType.PVP)?.fMap.GetTradePortPosition(city.CityKind) ?? default);
        if (Traders.Holding(kind) != null)
            yield return new("UI_FIELD_MENU_TRADECITY_LEAVE", "icon_Disperse",
                () => SendBytes(b => b.GS_TRADECITY_TROOP_CANCLE_REQ(city.RallyID, kind)));
        else if (IsIn(city))
            yield return new("UI_LORD_INFO_BUTTON_REINFORCEMENT", "icon_SupportShip", () =>
            {
                if (HasFleet()) GivingUpTruce(true, () => UnitOrganizationDlg2.OpenToHold(kind));
            });
        else
        {
            if (alone) yield return new("UI_FIELD_MENU_ATTACK", "icon_Attcak", () => Traders.Attack(kind));
            yield return RallyAgainst((int)quay.X, (int)quay.Y, () => Traders.Attack(kind, rally: true));
        }
    }

    /// <summary>The player's alliance has ships in the harbour, or defends what is its own.</summary>
    static bool IsIn(TradeCity city) => city.Inside == User.Instance.GUILDID;

    /// <summary>One fleet a city: whoever has one on its way is shown to it.</summary>
    static void SailTo(int city)
    {
        if (Traders.BoundFor(city) is { } fleet)
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_WARNING"), Text("ERROR_SAILING_FLEET_EXISTS_TO_CITY"),
                Caption.Translate("Show it"),
                () => GameCameraController.Instance?.SetTargetPos(fleet.GetPlace()));
        else Traders.Prepare(city);
    }

    /// <summary>Brackhaven trades with nobody; only allies together can win its harbour.</summary>
    static IEnumerable<MenuButton?> FreeCity(FieldFixture port)
    {
        if (User.Instance.Trade.GetTradeCity(port.portId) is not { } city) yield break;
        if (User.Instance.HasGuild() && city.IsAtWar)
            foreach (var button in War(city, alone: false)) yield return button;
        else if (User.Instance.HasGuild())
            yield return new("UI_FIELD_MENU_ATTACK_RALLY", "icon_DeclareWar", () => PublicUIMethod.SetPopUpAlarmMsg(
                Text("UI_TRADE_ANNOUNCE_CITY_WAR_TIME_REMAIN_FORMAT", port.PortName, MinutesOfPeace(city))));
        yield return new("UI_FIELD_MENU_TRADECITY_INFO", "icon_info", () => TradeCityDetailDlg.OpenFor(port.portId));
    }

    static long MinutesOfPeace(TradeCity city) =>
        Math.Max(1, ((city.Stage is { } stage ? ServerClock.Left(stage.progressCompleateTime) : 0) + 59) / 60);
}
