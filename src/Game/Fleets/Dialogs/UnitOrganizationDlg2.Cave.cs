namespace GaleHarbour;

// The fleet goes to the cave, or is shown while it is there.
public partial class UnitOrganizationDlg2
{
    public static bool IsForTheCave =>
        MODE is eORGANIZATION_MODE.eORGANIZATION_MODE_TOWER_OF_CALLENGE or eORGANIZATION_MODE.eORGANIZATION_MODE_TOWER_OF_CALLENGE_SHOW;

    /// <summary>The player puts a fleet together that fights its way down the cave.</summary>
    public static void ChooseForTheCave(int port)
    {
        MODE = eORGANIZATION_MODE.eORGANIZATION_MODE_TOWER_OF_CALLENGE;
        if (UIFormManager.Instance.OpenUIForm<UnitOrganizationDlg2>() is not { } dialog) return;
        dialog.selectCityKind = port;
        dialog.ChangeMode(MODE);
    }

    /// <summary>Shows the ships of a fleet that is at sea.</summary>
    public static void ShowFleet(long group)
    {
        MODE = eORGANIZATION_MODE.eORGANIZATION_MODE_TOWER_OF_CALLENGE_SHOW;
        if (UIFormManager.Instance.GetUIForm<UnitOrganizationDlg2>() is not { } dialog) return;
        dialog.selectShipGroupID = group;
        dialog.Open();
    }

    bool ShowsFleet => MODE == eORGANIZATION_MODE.eORGANIZATION_MODE_TOWER_OF_CALLENGE_SHOW;

    /// <summary>All who are listed sail, and there is nothing to choose.</summary>
    void ShowFleet()
    {
        selectedShipUIDSet.UnionWith(_ships.Select(ship => ship.shipUID));
        SetText(Components.Label_Title, Text("UI_ABYSSAL_CAVE_SHIP_MY_INFO"));
        SetText(Components.Label_Sailing, Text("UI_COMMON_CONFIRM_CHECK"));
        SetActive(Components.Button_Best, false);
        Node.Get<Cell>()?.Lay();
    }

    void SailToTheCave(long[] ships)
    {
        var (me, there) = (User.Instance, City);
        Sail(b => b.GS_FIELD_COMMAND_CHALLENGE_REQ(CityKind: selectCityKind,
            CommandType: (sbyte)eFIELD_COMMAND_TYPE.TOWER_OF_CHALLENGE,
            MoveType: (sbyte)eFIELD_MOVE_GOTO.GOTO_BEGIN, ShipID: FieldOrder.Ten(ships), StartX: me.Field_Pos_X(FieldType.PVP),
            StartY: me.Field_Pos_Y(FieldType.PVP), EndX: (int)there.X, EndY: (int)there.Y, Value: FieldOrder.Ten([selectCityKind])));
    }
}
