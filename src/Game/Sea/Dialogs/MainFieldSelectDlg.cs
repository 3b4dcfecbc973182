namespace GaleHarbour;

/// <summary>The ring of buttons over something on the sea map, or over open water.</summary>
[Form(Kept = true, Stays = true)]
public sealed class MainFieldSelectDlg : RingMenu
{
    public enum Components
    {
        Button_Menu1, Button_Menu2, Button_Menu3, Button_Menu4, Button_Menu5, Label_Menu1, Label_Menu2, Label_Menu3, Label_Menu4,
        Label_Menu5, Button_NameBack, Label_Name, Label_BuildingInfo,
        Sprite_Menu1, Sprite_Menu2, Sprite_Menu3, Sprite_Menu4, Sprite_Menu5, Sprite_Place, Spot, Label_UserNum, Sprite_Resource,
        Label_ResourceNum,
    }

    const int Most = 5;
    /// <summary>No isle lies beyond this cell.</summary>
    const int LastCell = 800;

    static readonly Slot[] _slots =
        [.. Enumerable.Range(0, Most)
            .Select(i => new Slot(Components.Button_Menu1 + i, Components.Label_Menu1 + i, Components.Sprite_Menu1 + i))];

    /// <summary>What it hangs over; neither of them over open water.</summary>
    FieldObject? _target;
    FieldFixture? _port;
    int _posX, _posY;

    public override eGameEvent[] updateEventIDs => [eGameEvent.FleetsUpdated, eGameEvent.SeaUpdated, eGameEvent.TradeUpdated];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (Visible) Refresh();
    }

    protected override Slot[] Slots => _slots;
    protected override float Scale => 0.034f;

    public override void BindUIEvents()
    {
        base.BindUIEvents();
        BindButton(Components.Button_NameBack, KeepPlace);
    }

    /// <summary>The place can be kept, or told to others.</summary>
    void KeepPlace()
    {
        PublicSoundMethod.Play_SelectIcon();
        Close();
        if (GameMain.IsFieldStage)
            CoordinateDlg.OpenFor(_posX, _posY, Title,
                _target?.occupancy is not (Occupancy.Isle or Occupancy.AssaultIsle) ? BookmarkInfo.BookmarkType.Mark
            : _target.foBuild.IsEmpireNPC ? BookmarkInfo.BookmarkType.Enemy : BookmarkInfo.BookmarkType.Alliance);
    }

    string Title => _port?.PortName ?? (_target == null ? "" : FieldMenu.TitleOf(_target));

    /// <summary>Opens over what the player has tapped.</summary>
    public void OpenOver(FieldObject target) =>
        OpenAt(target, null, target.foBuild.fieldType, target.foBuild.x, target.foBuild.y, target.Middle);
    public void OpenOver(FieldFixture port) => OpenAt(null, port, port.Sea, (int)port.Quay.X, (int)port.Quay.Y, port.Middle);

    /// <summary>Opens over open water; a tap while a menu is open just closes that.</summary>
    public static void OpenAt(int x, int y)
    {
        if (UIFormManager.Instance.GetUIForm<MainFieldSelectDlg>() is not { } menu) return;
        if (menu is { Visible: true, Closing: false }) menu.Close();
        else if (x is < 0 or > LastCell || y is < 0 or > LastCell) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_LOCATION_CANT_MOVE"));
        else if (GameMain.IsStoryStage) GameCameraController.Instance?.SetTargetPos(new(x, 0, y));   // no harbour is moved in a memory
        else menu.OpenAt(null, null, User.Instance.Field_Type, x, y, new(x + 0.5f, 0, y + 0.5f));
    }

    void OpenAt(FieldObject? target, FieldFixture? port, FieldType sea, int x, int y, Vector3 place)
    {
        if (FieldMapManager.Get(sea) is not { } map) return;
        _target = target;
        _port = port;
        _posX = x;
        _posY = y;
        UIFormManager.Instance.CloseUIForm<N3DWorkInfoDlg>();   // whoever looks elsewhere turns no guns
        if (target is { foBuild: { IsGuildBuilding: true, level: 0 } }) PublicSoundMethod.PlayCompleteBuild();   // they still hammer there
        else PublicSoundMethod.PlayFieldObject_Select(target?.occupancy ?? Occupancy.Empty);
        UIFormManager.Instance.OpenUIForm3DPosition<MainFieldSelectDlg>(nameof(MainFieldSelectDlg), map.Node, place);
        GameCameraController.Instance?.SetTargetPos(place);   // so that all buttons are on the screen
    }

    public override void CloseProcess()
    {
        base.CloseProcess();
        if (Ok(_target)) _target.VisibleCannonTowerGuide(false);
    }

    /// <summary>The map has changed: offers what can be done now, or closes when the thing is gone.</summary>
    public override void Refresh()
    {
        if (!Visible) return;
        if (_target != null && (!Ok(_target) || !_target.Node.On || (_target.foBuild.x, _target.foBuild.y) != (_posX, _posY))
            || _port != null && (!Ok(_port) || !_port.Node.On))
        {
            Close();
            return;
        }
        SetActive(Components.Label_Name, Title != "");
        SetActive(Components.Sprite_Place, _target == null && _port == null);
        SetText(Components.Label_Name, Title);
        SetText(Components.Label_BuildingInfo, $"X: {_posX}  Y: {_posY}");
        ShowSpot();
        Offer(_port != null ? FieldMenu.Of(_port) : _target != null ? FieldMenu.Of(_target) : FieldMenu.OfWater(_posX, _posY));
        Node.Get<Cell>()?.Lay();
    }

    /// <summary>What a place to gather from has left, and how many gather there.</summary>
    void ShowSpot()
    {
        var row = _target?.occupancy == Occupancy.Resource ? TableFieldResourceInfo.Instance.Get(_target.foBuild.ndtKind) : null;
        var isOurs = _target is { foBuild: { IsGuildBuilding: true, level: > 0 } house } && house.uid == User.Instance.GUILDID
            && AllianceWaters.Gathers(house.ndtKind);
        SetActive(Components.Spot, row != null || isOurs);
        SetActive(Components.Label_ResourceNum, !isOurs);   // there is always more
        if (isOurs)
        {
            SetSprite(Components.Sprite_Resource, _target!.foBuild.resourceType.GetSpriteName());
            SetText(Components.Label_UserNum, $"{Fleets.All.Count(fleet => (fleet.ToX, fleet.ToY) == (_posX, _posY)
                && fleet.Stays == eFIELD_MOVE_OCCUPANCY.OCCUPANCY_RESOURCE_GUILD_OBJECT)}/{AllianceWaters.MostFleets(_target.foBuild.ndtKind)}");
        }
        if (row == null) return;
        var spot = FieldMenu.SpotOf(_target!);
        SetSprite(Components.Sprite_Resource, _target!.foBuild.resourceType.GetSpriteName());
        SetText(Components.Label_ResourceNum, FieldMenu.LeftAt(spot), true);
        SetText(Components.Label_UserNum, $"{spot.GetCollectLordCount()}/{row.limitLord}");
    }

    protected override int Next() =>
        Buttons.ToList().FindIndex(button => button.Urgent
            || QuestManager.Instance.RecommandQuest is { CompleteType: QuestCompleteType.PROCESSING } quest
            && button.Quests.Contains((eEVENTCONDITION_TYPE)quest.ConditionKind));
}
