namespace GaleHarbour;

// The cities that trade.
public static partial class FieldMenu
{
    static IEnumerable<MenuButton?> City(FieldFixture port)
    {
        var city = port.portId;
        if (Traders.At(city) is { } fleet)
        {
            yield return new("UI_FIELD_MENU_ENTER", "icon_to_territory", () => TradeCityLobbyDlg.Enter(city)) { Urgent = true };
            yield return new("UI_FIELD_MENU_FLEET_RETURN", "icon_ReturnToPort", () => Traders.CallHome(fleet));
        }
        else yield return new("UI_FIELD_MENU_FLEET_SAIL", "icon_to_field", () => SailTo(city)) { Quests = [eEVENTCONDITION_TYPE.TRADE] };
    }

    /// <summary>One fleet a city: whoever has one on its way is shown to it.</summary>
    static void SailTo(int city)
    {
        if (Traders.BoundFor(city) is { } fleet)
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_WARNING"), Text("ERROR_SAILING_FLEET_EXISTS_TO_CITY"), Text("UI_COMMON_CONFIRM_CHECK"),
                () => GameCameraController.Instance?.SetTargetPos(fleet.GetPlace()));
        else Traders.Prepare(city);
    }
}
