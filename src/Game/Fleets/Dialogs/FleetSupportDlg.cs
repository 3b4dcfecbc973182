namespace GaleHarbour;

/// <summary>The fleets that help to defend a port. The player can send one to an ally's.</summary>
public sealed class FleetSupportDlg : UIForm
{
    public enum Components
    {
        Back_Collider, Button_Close, Label_Tittle_01, Label_LordNum2, Label_ShipNum2, Label_UnitNum2, Grid_Support, Label_None, Button_Send,
    }

    const int MostRows = 4;

    Rows<RallyInfo.Member> _helpers = null!;
    FieldObjBuilder _port;
    long _support;

    /// <summary>Asks who is there, and shows it.</summary>
    public static void OpenFor(FieldObjBuilder port) =>
        Ask(b => b.GS_FLEET_SUPPORT_TROOP_GET_REQ(User.Instance.Field_StoryID(port.fieldType), port.x, port.y), ack =>
    {
        if (UIFormManager.Instance.OpenUIForm<FleetSupportDlg>() is not { } dialog) return;
        (dialog._port, dialog._support) = (port, ack.RallyID);
        dialog.Show([.. ack.Troop.Select(troop => RallyInfo.Of(troop, ack.GuildNickName))], ack.MaxShipCount);
    });

    /// <summary>Who guards the player's own port.</summary>
    public static void OpenForHome()
    {
        var me = User.Instance;
        OpenFor(new() { fieldType = FieldType.PVP, uid = me.UID, x = me.Field_Pos_X(FieldType.PVP), y = me.Field_Pos_Y(FieldType.PVP) });
    }

    public override void BindUIControls() => _helpers = BindList<GridItem_Assemble, RallyInfo.Member>(Components.Grid_Support);

    public override void BindUIEvents() => BindButton(Components.Button_Send, SendHelp);

    bool IsMine => _port.uid == User.Instance.UID;

    void Show(RallyInfo.Member[] helpers, int mostShips)
    {
        SetText(Components.Label_Tittle_01, IsMine ? Text("UI_FIELD_MENU_REINFORCEMENT")
            : PublicUIMethod.MergeGuildAndLrodName(_port.guidNickName, Markup.Escape(TableAINameInfo.Instance.Parse(_port.title))));
        SetText(Components.Label_LordNum2, helpers.Length, true);
        SetText(Components.Label_ShipNum2, $"{helpers.Sum(helper => helper.Ships.Length)}/{mostShips}");
        SetText(Components.Label_UnitNum2, helpers.Sum(helper => helper.Troops), true);
        SetActive(Components.Label_None, helpers.Length == 0);
        GetControl<InfinityGrid>(Components.Grid_Support).View.Node.On = helpers.Length > 0;
        SetActive(Components.Button_Send, !IsMine);
        _helpers.SetFitting(helpers, MostRows);
        Node.Get<Cell>()?.Lay();
    }

    /// <summary>Whoever owns the port or the fleet can send it home.</summary>
    public void Look(RallyInfo.Member helper) =>
        WatchtowerDetail3Dlg.OpenFor(helper, IsMine || helper.UserID == User.Instance.UID ? _support : 0);

    void SendHelp()
    {
        if (!MessageBoxDlg.Check_CreateFleet()) PublicSoundMethod.PlayClickFail();
        else if (_helpers.Any(helper => helper.UserID == User.Instance.UID)
            || Fleets.Mine.Any(fleet => fleet.Goes == GOTO_FLEET_SUPPORT && (fleet.ToX, fleet.ToY) == (_port.x, _port.y)))
        {
            PublicSoundMethod.PlayClickFail();
            ErrorNetworkHandler.OnError(R_FAIL_AREALDY_GOTO_FLEET_SUPPORT);
        }
        else
        {
            Close();
            UnitOrganizationDlg2.MODE = UnitOrganizationDlg2.eORGANIZATION_MODE.eORGANIZATION_MODE_SUPPORT;
            UIFormManager.Instance.OpenUIForm<UnitOrganizationDlg2>();
        }
    }
}
