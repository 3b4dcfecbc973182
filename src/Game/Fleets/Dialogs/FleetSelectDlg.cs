namespace GaleHarbour;

/// <summary>The menu over a fleet that sails: whose it is, what it does, and what can be done about it.</summary>
public sealed class FleetSelectDlg : RingMenu
{
    public enum Components
    {
        Button_Menu1, Button_Menu2, Button_Menu3, Button_Menu4, Label_Menu1, Label_Menu2, Label_Menu3, Label_Menu4, Sprite_NameBack, Button_Bookmark, Sprite_Back, Button_Share, Button_Search,
        Fx_Sprite_Glow01, Fx_Sprite_Glow02, Fx_Sprite_Glow03, Fx_Sprite_Glow04, CoinCountLabel, Slider_Hire, Label_BuildingInfo, Sprite_Menu1, Sprite_Menu2, Sprite_Menu3, Sprite_Menu4,
        Label_Lordname, Label_purpose, Label_xy,
    }

    static readonly Slot[] _slots = [.. Enumerable.Range(0, 4).Select(i => new Slot(Components.Button_Menu1 + i, Components.Label_Menu1 + i, Components.Sprite_Menu1 + i))];

    FleetCommand? selectFleetCommand;
    byte lastMoveType;
    long _toldLeft = -1;

    public FieldWorkInfo? FleetWorkFieldInfo { get; private set; }

    protected override Slot[] Slots => _slots;
    protected override int Next() => -1;
    protected override float Scale => 0.034f;
    public override void BindUIControls() => BindControl<Components>();

    public override void BindUIEvents()
    {
        base.BindUIEvents();
        BindButton(Components.Button_Search, OnClickMoveTargetPosition);
    }

    public static void OpenOver(FleetCommand fleet)
    {
        if (UIFormManager.Instance.GetUIForm<FleetSelectDlg>() is not { } menu) return;
        menu.SetFleetWorkFieldInfo(fleet.fleetId);
        menu.selectFleetCommand = fleet;
        PublicSoundMethod.PlaySelectShip();
        UIFormManager.Instance.OpenUIForm3D<FleetSelectDlg>(nameof(FleetSelectDlg), fleet.pos10, "");
    }

    public void SetFleetWorkFieldInfo(long shipGroupID)
    {
        FleetWorkFieldInfo = Territory.Instance.GetFieldWorkFromShipGroupIDX(shipGroupID);
        lastMoveType = FleetWorkFieldInfo?.moveType ?? 0;
    }

    public override void Refresh()
    {
        if (!Visible) return;
        if (FleetWorkFieldInfo is not { } work || !Ok(selectFleetCommand))
        {
            Close();
            return;
        }
        SetText(Components.Label_Lordname, Name(work, selectFleetCommand.ffBuild));
        SetText(Components.Label_purpose, work.GetStateTitleString());
        SetActive(Components.Button_Search, work.moveType != (byte)eFIELD_MOVE_GOTO.GOTO_TARADE_CITY_POPULATION_MOVE);
        _toldLeft = -1;
        Tell(work);
        Offer(FleetMenu.Of(work, selectFleetCommand));
    }

    static string Name(FieldWorkInfo work, FieldFleetBuilder fleet)
    {
        if (work.moveType == (byte)eFIELD_MOVE_GOTO.GOTO_TARADE_CITY_POPULATION_MOVE && TableTradeCityInfo.Instance.Get((int)work.value[0]) is { } city) return string.Format(Text("UI_TRADE_EMIGTANT"), Text(city.Name));
        if (Territory.Instance.IsMyWorkField(fleet.fleetIId))
            return PublicUIMethod.GetSLevelAndName(Territory.Instance.GetCastleLevel(), PublicUIMethod.MergeGuildAndLrodName(GuildManager.Instance.GetGuildNickName(), User.Instance.LORD.GetName()));
        if (FieldMapManager.Get(work.GetFieldType())?.fManager.GetFieldObjectFromUID(work.userID)?.foBuild is { } isle)
            return PublicUIMethod.GetSLevelAndName(isle.level, PublicUIMethod.MergeGuildAndLrodName(isle.guidNickName, TableAINameInfo.Instance.Parse(isle.title)));
        return PublicUIMethod.MergeGuildAndLrodName(fleet.guildName, TableAINameInfo.Instance.Parse(fleet.NickName));
    }

    void Tell(FieldWorkInfo work)
    {
        var left = ServerClock.Left(work.compleateTime);
        if (left == _toldLeft) return;
        _toldLeft = left;
        SetText(Components.Label_xy, $"X: {work.GetTargetPosition().X}  Y: {work.GetTargetPosition().Z}   {PublicMethod.TimeToString(left)}");
    }

    /// <summary>It is about this leg of the voyage, and closes with it.</summary>
    protected override void Frame()
    {
        if (!Visible || Closing || FleetWorkFieldInfo is not { } work) return;
        if (!Ok(selectFleetCommand) || selectFleetCommand.fleetId != work.shipGroupIDX || work.moveType != lastMoveType || ServerClock.Left(work.compleateTime) < 1) Close();
        else Tell(work);
    }

    /// <summary>Leaves the fleet, and looks at where it sails.</summary>
    void OnClickMoveTargetPosition()
    {
        if (FleetWorkFieldInfo is not { } work || !Ok(GameCameraController.Instance)) return;
        PublicSoundMethod.PlayClickCommon();
        Close();
        GameCameraController.Instance.SetFieldFleetCommand(null);
        GameCameraController.Instance.SetTargetPos(work.GetTargetPosition());
    }
}
