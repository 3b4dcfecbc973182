namespace GaleHarbour;

/// <summary>The menu over a fleet that sails: whose it is, what it does, and what can be done about it.</summary>
public sealed class FleetSelectDlg : RingMenu
{
    public enum Components
    {
        Button_Menu1, Button_Menu2, Button_Menu3, Button_Menu4, Label_Menu1, Label_Menu2, Label_Menu3, Label_Menu4, Sprite_NameBack,
        Button_Bookmark, Sprite_Back, Button_Share, Button_Search,
        Fx_Sprite_Glow01, Fx_Sprite_Glow02, Fx_Sprite_Glow03, Fx_Sprite_Glow04, CoinCountLabel, Slider_Hire, Label_BuildingInfo,
        Sprite_Menu1, Sprite_Menu2, Sprite_Menu3, Sprite_Menu4,
        Label_Lordname, Label_purpose, Label_xy,
    }

    static readonly Slot[] _slots =
        [.. Enumerable.Range(0, 4).Select(i => new Slot(Components.Button_Menu1 + i, Components.Label_Menu1 + i,
            Components.Sprite_Menu1 + i))];

    FleetCommand? _ships;
    byte _leg;
    long _toldLeft = -1;

    protected override Slot[] Slots => _slots;
    protected override int Next() => -1;
    protected override float Scale => 0.034f;

    public override void BindUIEvents()
    {
        base.BindUIEvents();
        BindButton(Components.Button_Search, OnClickMoveTargetPosition);
    }

    public static void OpenOver(FleetCommand ships)
    {
        if (UIFormManager.Instance.GetUIForm<FleetSelectDlg>() is not { } menu) return;
        (menu._ships, menu._leg) = (ships, ships.Fleet.Move);
        PublicSoundMethod.PlaySelectShip();
        UIFormManager.Instance.OpenUIForm3D<FleetSelectDlg>(nameof(FleetSelectDlg), ships.pos10, "");
    }

    public override void Refresh()
    {
        if (!Visible) return;
        if (!Ok(_ships))
        {
            Close();
            return;
        }
        var fleet = _ships.Fleet;
        SetText(Components.Label_Lordname, Name(fleet));
        SetText(Components.Label_purpose, Purpose(fleet));
        SetActive(Components.Button_Search, fleet.Goes != GOTO_TARADE_CITY_POPULATION_MOVE);
        _toldLeft = -1;
        Tell(fleet);
        Offer(FleetMenu.Of(fleet));
    }

    static string Name(Fleet fleet)
    {
        if (fleet.Goes == GOTO_TARADE_CITY_POPULATION_MOVE && TableTradeCityInfo.Instance.Get(fleet.City) is { } city)
            return string.Format(Text("UI_TRADE_EMIGTANT"), Text(city.Name));
        var isRally = fleet.Goes == GOTO_RALLY_FLEETS || fleet.Fights == COMBAT_RALLY_FLEETS;
        if (fleet.IsMine) return Text(isRally ? "UI_FLEET_YOUR_RALLY" : "UI_FLEET_YOURS");
        if (FieldMapManager.Get(fleet.Sea)?.fManager.GetFieldObjectFromUID(fleet.Owner)?.foBuild is { } isle)
            return PublicUIMethod.GetSLevelAndName(isle.level,
                PublicUIMethod.MergeGuildAndLrodName(isle.guidNickName, TableAINameInfo.Instance.Parse(isle.title)));
        var name = TableAINameInfo.Instance.Parse(fleet.LordName);
        return name.StartsWith(TableConst.AT) ? Title(name.Split('_')) : PublicUIMethod.MergeGuildAndLrodName(fleet.GuildName, name);
    }

    /// <summary>Of somebody who has no isle: @, his flag, anything, his rank, his number.</summary>
    static string Title(string[] code)
    {
        const int Highest = 5;
        int.TryParse(code.ElementAtOrDefault(3), out var rank);
        return PublicUIMethod.MergeGuildAndLrodName(code.ElementAtOrDefault(1), Text("NPC_FLEETS_FIRSTNAME")
            + (rank < 1 ? "" : " " + string.Format(Text($"NPC_FLEETS_RANK{Math.Min(rank, Highest)}"), code.ElementAtOrDefault(4))))
                .TrimEnd();
    }

    /// <summary>What it is about, and against whom or what, as far as the map shows it.</summary>
    static string Purpose(Fleet fleet)
    {
        if (fleet.Goes == GOTO_TARADE_CITY_) return $"{fleet.Title}: {Traders.CityName(fleet.City)}";
        var goal = fleet.Move >= (byte)RETURN_BEGIN ? null : FieldMapManager.Get(fleet.Sea)?.fManager.GetFieldObject(fleet.ToX, fleet.ToY);
        return Ok(goal) ? $"{fleet.Title}: {FieldMenu.TitleOf(goal)}" : fleet.Title;
    }

    void Tell(Fleet fleet)
    {
        if (fleet.Left == _toldLeft) return;
        _toldLeft = fleet.Left;
        SetText(Components.Label_xy, $"X: {fleet.Goal.X}  Y: {fleet.Goal.Z}   {PublicMethod.TimeToString(_toldLeft)}");
    }

    /// <summary>It is about this leg of the voyage, and closes with it.</summary>
    protected override void Frame()
    {
        if (!Visible || Closing) return;
        if (!Ok(_ships) || _ships.Fleet.Move != _leg || _ships.Fleet.Left < 1) Close();
        else Tell(_ships.Fleet);
    }

    /// <summary>Leaves the fleet, and looks at where it sails.</summary>
    void OnClickMoveTargetPosition()
    {
        if (!Ok(_ships) || !Ok(GameCameraController.Instance)) return;
        Close();
        GameCameraController.Instance.SetTargetPos(_ships.Fleet.Goal);
    }
}
