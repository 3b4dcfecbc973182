using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The shipyard's order book: which ship to build, what she costs, and how far the one on the slip is.</summary>
public sealed class MainShipyardDlg : UIForm
{
    public enum Components
    {
        Button_ResourceBread, Button_ResourceWood, Button_ResourceSilver, Button_Gold, Sprite_Goldbox, Sprite_Gold, Button_Built,
        Button_ImmBuilt, Button_Return, Button_DetailInfo, Sprite_BuiltBack, Sprite_ImmBuiltBack,
        GridItem_Ship, Grid_Ship, Sheet_Requirement, Label_Need, Label_Alarm, Label_Bread, Label_Wood, Label_Silver, Label_Name, Label_Own,
        Label_Description, Label_Built, Label_ImmBuilt, Label_BuiltTime, Label_GoldNum, DetailInfo,
        Sprite_Clock, Slider_Timeleft, Label_TimeLeft, Button_BuiltBack, Button_ImmBuiltBack, Label_Cash, Sprite_Ship, TimeLeft,
    }

    const int ShipType = 2;

    Rows<GridItem_ShipInfo> _ships = null!;
    TerritoryBuilding? _yard;
    NrBuildingDataInfo? _level;

    GridItem_ShipInfo? Chosen => _ships.Chosen;
    public OrderDesk Desk { get; private set; } = null!;

    public override eGameEvent[] updateEventIDs => OrderDesk.Events;

    public override void BindUIControls() => _ships = BindList<GridItem_ShipForSale, GridItem_ShipInfo>(Components.Grid_Ship, ShowChosen);

    public override void BindUIEvents()
    {
        BindButton(Components.Button_DetailInfo, () => ShipyardDetailDlg.Show(_ships, Chosen));
        Desk = new(this)
        {
            Order = Components.Button_Built, OrderText = Components.Label_Built, Verb = "UI_SHIPYARD_BUTTON_SHIPBUILDING",
            Time = Components.Label_BuiltTime,
            Now = Components.Button_ImmBuilt, Gold = Components.Label_GoldNum, Needs = Components.Sheet_Requirement,
            Busy = Components.Label_Alarm,
            Running = Components.TimeLeft, Bar = Components.Slider_Timeleft, Left = Components.Label_TimeLeft,
            Makes = [eCOMMAND_TYPE.SHIP_TYPE],
            Target = () => _yard?.idx ?? 0,
            Price = () => Chosen == null || _level == null ? null : OrderPrice.OfShip(Chosen.Ship, _level, Buyer.Me),
            Conditions = Conditions,
            Allows = _ => IsSlipFree(),
            Send = now =>
            {
                var sent = Territory.Instance.Send_GS_COMMAND_REQ_Train(eCOMMAND_TYPE.SHIP_TYPE, Chosen!.Ship.shipKind, 1,
                    _yard!.posIndex, now);
                if (sent && !now) TutorialManager.Instance.OnNewTutorial((int)eTUTORIAL_TYPE.BUILD_SHIP_WAIT);
                return sent;
            },
            Sound = () => PublicSoundMethod.PlayShipMakeOrRepair(),
        };
    }

    public override void Open()
    {
        _yard = TerritoryController.Instance?.GetBuildingController_ByKind(KIND_BUILD_SHIPYARD)?.BuildingData;
        _level = _yard == null ? null : TableBuildingInfo.Instance.Get(_yard.kind, _yard.Level, _yard.SubLevel);
        base.Open();
        if (_level == null)
        {
            Close();
            return;
        }
        Fill();
    }

    // ---- the ships

    /// <summary>The yard's level that first builds ships of that kind.</summary>
    public static int CalcBuildingLevelToProduceShip(int kind) =>
        kind == 1 ? 1
            : TableBuildingInfo.Instance.Get(KIND_BUILD_SHIPYARD)?.listLevelData.Find(row => row.TopTier >= kind)?.buildingLevel ?? 1;

    bool Researched(NrShipDataInfo ship) =>
        ship.unlockSkill.kind == 0 || User.Instance.rsSkillTree.GetNode((int)ship.unlockSkill.kind)?.Level >= ship.unlockSkill.count;
    bool CanBuild(NrShipDataInfo ship) => ship.shipKind <= _level!.TopTier && Researched(ship);

    /// <summary>All kinds that yards of this server's age can build; the best that is open now is chosen.</summary>
    void Fill()
    {
        var last = PublicMethod.GetMaxBuildLevelFromServerAge();
        List<GridItem_ShipInfo> rows =
            [.. TableShipInfo.Instance.Keys.Cast<int>().Select(kind => TableShipInfo.Instance.Get(kind, 1)).OfType<NrShipDataInfo>()
            .Where(ship => ship.shipType == ShipType && !ship.IsUniqueShip()
                && ship.shipKind <= TableConstData.Instance.CONST_BUILD_SHIP_MAX_TIER
                && CalcBuildingLevelToProduceShip(ship.shipKind) <= last)
            .Select(ship => new GridItem_ShipInfo(ship, CanBuild(ship), PublicUIMethod.GetLockString(ship.shipKind <= _level!.TopTier,
                CalcBuildingLevelToProduceShip(ship.shipKind), Researched(ship))))];
        _ships.SetData(rows);
        if (rows.Count == 0) return;
        var best = Math.Max(0, rows.FindLastIndex(row => row.enableShip));
        _ships.Choose(rows[best]);
        _ships.JumpOnTarget(rows[best], center: true);
    }

    void ShowChosen(GridItem_ShipInfo row)
    {
        SetSprite(Components.Sprite_Ship, row.Ship.shipIconName);
        SetSpriteGray(Components.Sprite_Ship, !row.enableShip);
        SetText(Components.Label_Name, Text(row.Ship.strName));
        SetText(Components.Label_Description, $"{Text(row.Ship.explain)}\n{Figures(row.Ship)}");
        Refresh();
    }

    static string Figures(NrShipDataInfo ship) => string.Join("\n", (((string, int)[])
        [("UI_SHIP_UPGRADE_MAX_ENDURANCE", ship.durability), ("UI_SHIP_GUNPOWER_TO_SHIP", ship.specGunPowerToShip),
            ("UI_SHIP_UPGRADE_CABIN_TROOP", ship.specPirates),
        ("UI_SHIP_TOTAL_CAPACITY", ship.maxLoadage), ("UI_SHIP_UPGRADE_SAIL_SPEED", ship.specSpeed)])
            .Select(figure => $"{Text(figure.Item1)}: [b]{figure.Item2:N0}[/b]"));

    // ---- what it takes

    /// <summary>A new ship may also lie in the reserve berth.</summary>
    static bool IsFull => !PublicMethod.CanLaunchNormalShip() && !PublicMethod.CanLaunchNormalShipToReservedDock();

    IEnumerable<Requirement> Conditions()
    {
        var ship = Chosen!.Ship;
        if (_level!.TopTier < ship.shipKind)
            yield return Requirement.Building(KIND_BUILD_SHIPYARD, CalcBuildingLevelToProduceShip(ship.shipKind));
        if (!Researched(ship))
            yield return Requirement.Research(ship.unlockSkill.kind, ship.unlockSkill.count);
        if (IsFull)
            yield return new($"icon_Building_{KIND_BUILD_DOCK:D2}", PublicMethod.WhyNoBerth, false, () => GoTo(KIND_BUILD_DOCK));
    }

    /// <summary>The last ship must be launched before the next one is begun.</summary>
    static bool IsSlipFree()
    {
        if (User.Instance.Ships.GetLaunchingCeremonyShip() == null) return true;
        PublicUIMethod.SetMessageBox(Text("UI_COMMON_WARNING"), Text("ERROR_SHIPYARD_WAIT_SHIPLAUNCHINGCEREMONY"),
            Text("UI_COMMON_CONFIRM_CHECK"));
        return false;
    }

    /// <summary>Shows the building where something is missing.</summary>
    void GoTo(int kind)
    {
        if (TerritoryController.Instance?.GetBuildingController_ByKind(kind) is not { } building) return;
        Close();
        building.OnClick();
    }

    public override void Refresh()
    {
        if (!Visible || Chosen == null || _yard == null) return;
        if (_yard.GetCurrentBuildingInfo() is { } now && now != _level)   // the yard has grown meanwhile
        {
            _level = now;
            Fill();
            return;
        }
        SetText(Components.Label_Own,
            string.Format(Text("UI_FORGE_CURRENT_ITEM_COUNT"),
                User.Instance.Ships.GetShipCountFromShipKind(Chosen.Ship.shipKind)));
        Desk.Refresh();
    }
}
