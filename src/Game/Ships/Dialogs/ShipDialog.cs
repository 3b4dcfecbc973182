namespace GaleHarbour;

/// <summary>A dialog about the docked ship that the player has selected; it closes when there is none.</summary>
public abstract class ShipDialog : UIForm
{
    /// <summary>What is told of a ship, with its picture.</summary>
    static readonly (string Text, string Icon, Func<Ship, int> Value)[] _stats =
    [
        ("UI_SHIP_UPGRADE_MAX_ENDURANCE", "icon_hp_heart", ship => ship.buffedMaxDurability), ("UI_SHIP_UPGRADE_CABIN_TROOP", "soldier", ship => ship.buffedCabin), ("UI_SHIP_TOTAL_CAPACITY", "crate", ship => ship.buffedMaxLoadage),
        ("UI_SHIP_GUNPOWER_TO_SHIP", "cannon", ship => ship.buffedGunPowerToShip), ("UI_SHIP_GUNPOWER_TO_TROOP", "bomb", ship => ship.buffedGunPowerToTroop), ("UI_SHIP_FIRE_SPEED", "speed", ship => ship.buffedFireSpeed),
        ("UI_SHIP_UPGRADE_ARMOUR", "shield", ship => ship.buffedArmor), ("UI_SHIP_UPGRADE_SAIL_SPEED", "wind", ship => ship.buffedSailSpeed), ("UI_SHIP_UPGRADE_TURNING_ABILITY", "wheel", ship => ship.buffedTurn),
        ("UI_SHIP_GUNPOWDER_CAPACITY", "barrel", ship => ship.buffedGunPowderCapacity),
    ];

    protected static string Text(string key) => NTextManager.Instance.GetText(key);

    /// <summary>The ship as the port has it, and as the player's record has it.</summary>
    protected TerritoryShip? Docked { get; private set; }
    protected Ship? Ship => Docked?.Record;

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserAssetsUpdated, eGameEvent.ShipDataUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => Refresh();

    public override void Open()
    {
        Docked = TerritoryObjectController.CurTerritoryObjectController?.ObjectDta;
        base.Open();
        if (Ship == null) Close();
        else Refresh();
    }

    /// <summary>The stats, with what they would gain at a level.</summary>
    protected static IEnumerable<BuildingDetail> Stats(Ship ship, int level)
    {
        Ship At(int value) => new(0, ship.shipKind, value, 0, 0, 0, "", 0, 0, 0);
        var (now, then) = (At(ship.shipLevel), At(level));
        foreach (var (text, icon, value) in _stats)
            yield return new(icon, Text(text), PublicUIMethod.ThousandSeparateString(value(ship)), value(then) - value(now) is > 0 and var more ? $"+{more:N0}" : "");
    }

    protected void Grey(Enum button, bool grey)
    {
        SetSpriteGray(button, grey);
        if (FindControl<Button>(button) is { } control) control.Enabled = !grey;
    }

    /// <summary>Shows the building where something is missing.</summary>
    protected void GoTo(int kind)
    {
        if (OrNull(TerritoryController.Instance)?.GetBuildingController_ByKind(kind) is not { } building) return;
        Close();
        building.OnClick();
    }

    protected static IEnumerable<Requirement> Stocks(GameLogic.Resources.ASSET need)
    {
        foreach (var (type, count) in ((eRESOURCE_TYPE, long)[])[(eRESOURCE_TYPE.eBREAD, need.bread), (eRESOURCE_TYPE.eWOOD, need.wood), (eRESOURCE_TYPE.eSILVERMINE, need.silver)])
            if (count > 0) yield return Requirement.Amount(type.GetSpriteName(), User.Instance.GetResource(type), count, () => PurchaseResourceDlg.Open_NeedResources(type, need));
    }

    protected static bool Has(GameLogic.Resources.ASSET need) => User.Instance.IsEnoughBread(need.bread) && User.Instance.IsEnoughWood(need.wood) && User.Instance.IsEnoughSilver(need.silver);
}
