namespace GaleHarbour;

/// <summary>Lets the player choose who steers a ship.</summary>
public sealed class NavigatorOrganizationDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Close, Grid_Navigator, Label_Name, Label_Remove, Stats, Label_StatName1, Label_StatName2, Label_StatName3,
            Label_StatName4, Label_StatName5, Label_Stat1, Label_Stat2, Label_Stat3, Label_Stat4, Label_Stat5,
        Slider_Number_1, Slider_Number_2, Slider_Number_3, Slider_Number_4, Slider_Number_5, Button_Skill1, Button_Skill2,
        Button_Skill3, Button_Skill4, Sprite_Image1, Sprite_Image2, Sprite_Image3, Sprite_Image4, Label_ToolTip1, Label_ToolTip2,
        Label_ToolTip3, Label_ToolTip4, Button_Attack, Label_Attack,
    }

    /// <summary>Those who never leave their own ships, with what they say to that.</summary>
    static readonly Dictionary<int, string> _faithful = new()
    {
        [9000] = "ERROR_NOT_LEAVE_UNIQUESHIP1", [9001] = "ERROR_NOT_LEAVE_UNIQUESHIP2", [9003] = "ERROR_NOT_LEAVE_UNIQUESHIP3",
        [9002] = "ERROR_NOT_LEAVE_UNIQUESHIP5",
    };

    Rows<ShipMate> _mates = null!;
    Ship? _ship;

    public override void BindUIControls() => _mates = BindList<GridItem_Navigator, ShipMate>(Components.Grid_Navigator, _ => Refresh());

    public override void BindUIEvents() => BindButton(Components.Button_Attack, Save);

    /// <summary>Opens the choice, unless nobody can be chosen; then the player is told why.</summary>
    /// <param name="unfold">Lets him choose at once, where navigators do not differ in more than their faces.</param>
    public static void OpenFor(Ship ship, Action? unfold = null)
    {
        var why = TableShipMateInfo.Instance.Get(ship.shipMateKind) is { } row && !row.IsChangeBatch()
            ? Text(_faithful.GetValueOrDefault(ship.shipMateKind, "ERROR_UNIQUESHIP_NOTCHANGE_MATE"))
            : !PublicMethod.CheckShipMateUnLock() ? Text("ERROR_MATE_BATCH_LEVEL_LIMIT") : null;
        if (why != null)
        {
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(why, ship.GetShipName()));
            return;
        }
        if (ship.shipMateKind == 0 && !Fitting(ship).Any())
        {
            PublicUIMethod.SetMessageBox(ship.GetShipName(), Text("ERROR_MATE_BATCH_EMPTY"), Text("UI_BUTTON_MATE_TALK"),
                () => UIFormManager.Instance.OpenUIForm<NavigatorTalk2Dlg>(), Text("UI_COMMON_CONFIRM_CANCEL"));
            return;
        }
        if (unfold != null && !GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_SHIP_MATE_STAT))
        {
            unfold();
            return;
        }
        if (UIFormManager.Instance.GetUIForm<NavigatorOrganizationDlg>() is not { } dialog) return;
        dialog._ship = ship;
        dialog.Open();
        ShipMate[] all = [.. Choice(ship)];
        dialog._mates.SetData(all);
        dialog._mates.Choose(all.FirstOrDefault(mate => mate.mateKind == ship.shipMateKind) ?? all[0]);
    }

    /// <summary>All that the player can decide: first that nobody steers her. Some navigators never leave their ships.</summary>
    public static IEnumerable<ShipMate> Choice(Ship ship)
    {
        var now = User.Instance.Navigators._dicMateInfo.GetValueOrDefault(ship.shipMateKind);
        if (now != null && (NavigatorCard.RowOf(now)?.IsChangeBatch() != true || !PublicMethod.CheckShipMateUnLock())) return [now];
        return [new(), .. Fitting(ship)];
    }

    /// <summary>Those who can steer her now, the best first.</summary>
    public static IEnumerable<ShipMate> Fitting(Ship ship)
    {
        var row = TableShipInfo.Instance.Get(ship.shipKind, 1);
        return User.Instance.Navigators._dicMateInfo.Values
            .Where(mate => mate is { level: > 0, mateID: > 0 } && mate.IsGreeting() && NavigatorCard.RowOf(mate)?.IsChangeBatch() == true
            && row?.IsMateBatchAble(mate.mateKind) != false && (mate.shipID < 1 || mate.shipID == ship.shipUID && !ship.isShipSailing))
            .OrderByDescending(mate => mate.GetTear()).ThenByDescending(mate => mate.level)
            .ThenBy(mate => NavigatorCard.RowOf(mate)!.mateAttribute);
    }

    public override void Refresh()
    {
        if (_mates.Chosen is not { } mate || _ship == null) return;
        var nobody = mate.mateKind == 0;
        SetText(Components.Label_Title, _ship.GetShipName());
        SetText(Components.Label_Name, nobody ? "" : PublicUIMethod.GetShipMateName(mate.mateKind));
        SetActive(Components.Label_Name, !nobody);
        SetActive(Components.Label_Remove, nobody);
        SetActive(Components.Stats, !nobody);
        if (!nobody)
        {
            NavigatorCard.ShowStats(this, mate, mate.level, Components.Label_StatName1, Components.Label_Stat1, Components.Slider_Number_1);
            NavigatorCard.ShowSkills(this, mate, Components.Button_Skill1, Components.Sprite_Image1, Components.Label_ToolTip1);
        }
        Grey(Components.Button_Attack, mate.mateKind == _ship.shipMateKind);
        Node.Get<Cell>()?.Lay();
    }

    void Save()
    {
        if (_mates.Chosen is not { } mate || _ship is not { } ship || mate.mateKind == ship.shipMateKind) return;
        Send(ship, mate.mateKind == 0 ? null : mate);
        Close();
    }

    /// <summary>Sends somebody aboard, or whoever steers the ship ashore.</summary>
    public static void Send(Ship ship, ShipMate? mate)
    {
        if (mate == null) SendBytes(b => b.GS_SHIP_MATE_BATCH_CLEAR_REQ(User.Instance.UID, ship.shipMateID, ship.shipUID));
        else SendBytes(b => b.GS_SHIP_MATE_BATCH_SET_REQ(User.Instance.UID, mate.mateID, mate.shipID, ship.shipUID));
    }
}
