namespace GaleHarbour;

/// <summary>A dialog about the docked ship that the player has selected; it closes when there is none.</summary>
public abstract class ShipDialog : UIForm
{
    /// <summary>What is told of a ship, with its picture.</summary>
    protected static readonly (eSTAT_SHIP Stat, string Text, string Icon, Func<Ship, int> Value)[] AllStats =
    [
        (eSTAT_SHIP.STAT_SHIP_MAX_DURABILITY, "UI_SHIP_UPGRADE_MAX_ENDURANCE", "icon_hp_heart", ship => ship.buffedMaxDurability),
        (eSTAT_SHIP.STAT_SHIP_CABIN, "UI_SHIP_UPGRADE_CABIN_TROOP", "soldier", ship => ship.buffedCabin),
        (eSTAT_SHIP.STAT_SHIP_MAX_LOADAGE, "UI_SHIP_TOTAL_CAPACITY", "crate", ship => ship.buffedMaxLoadage),
        (eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_SHIP, "UI_SHIP_GUNPOWER_TO_SHIP", "cannon", ship => ship.buffedGunPowerToShip),
        (eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_TROOP, "UI_SHIP_GUNPOWER_TO_TROOP", "bomb", ship => ship.buffedGunPowerToTroop),
        (eSTAT_SHIP.STAT_SHIP_FIRESPEED, "UI_SHIP_FIRE_SPEED", "speed", ship => ship.buffedFireSpeed),
        (eSTAT_SHIP.STAT_SHIP_ARMOR, "UI_SHIP_UPGRADE_ARMOUR", "shield", ship => ship.buffedArmor),
        (eSTAT_SHIP.STAT_SHIP_SAIL_SPEED, "UI_SHIP_UPGRADE_SAIL_SPEED", "wind", ship => ship.buffedSailSpeed),
        (eSTAT_SHIP.STAT_SHIP_TURNING, "UI_SHIP_UPGRADE_TURNING_ABILITY", "wheel", ship => ship.buffedTurn),
        (eSTAT_SHIP.STAT_SHIP_GUNPOWDER_CAPACITY, "UI_SHIP_GUNPOWDER_CAPACITY", "barrel", ship => ship.buffedGunPowderCapacity),
    ];

    /// <summary>The ship as the port has it, and as the player's record has it.</summary>
    protected TerritoryShip? Docked { get; private set; }
    protected Ship? Ship => Docked?.Record;

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserAssetsUpdated, eGameEvent.ShipDataUpdated];

    /// <summary>Opens for any ship of the player, also while the port is out of sight.</summary>
    public static void OpenFor<T>(long shipUID) where T : ShipDialog
    {
        if (UIFormManager.Instance.GetUIForm<T>() is not { Visible: false } form) return;
        form.Docked = new(shipUID);
        form.Open();
    }

    public override void Open()
    {
        Docked ??= TerritoryObjectController.CurTerritoryObjectController?.ObjectDta;
        base.Open();
        if (Ship == null) Close();
        else Refresh();
    }

    /// <summary>Goes on with another ship.</summary>
    protected void Show(TerritoryObjectController ship)
    {
        TerritoryObjectController.CurTerritoryObjectController = ship;
        Docked = ship.ObjectDta;
        Refresh();
    }

    /// <summary>Goes on with the next ship in port that suits the dialog, in either direction.</summary>
    protected void Turn(int step, Func<Ship, bool> suits)
    {
        var ships = User.Instance.Ships._dicShipInfo.Values.Where(ship => ship == Ship || !ship.isShipSailing && suits(ship))
            .Select(ship => TerritoryController.Instance?.GetShipController(ship.shipUID)).OfType<TerritoryObjectController>().ToList();
        var at = ships.FindIndex(ship => ship.ShipID == Ship?.shipUID);
        if (at >= 0 && ships.Count > 1) Show(ships[(at + step + ships.Count) % ships.Count]);
    }

    /// <summary>The stats, with what they would gain at a level, or as a ship of another kind: what is built into her gains as well.</summary>
    protected static IEnumerable<BuildingDetail> Stats(Ship ship, int level, int kind = 0)
    {
        var then = new Ship();
        then.ForceStatSetting(User.Instance.Strength.StatsOf(ship.Fitted with { Kind = kind == 0 ? ship.shipKind : kind, Level = level }));
        foreach (var (_, text, icon, value) in AllStats) yield return Detail(text, icon, value(ship), value(then) - value(ship));
    }

    protected static BuildingDetail Detail(string text, string icon, long value, long more = 0) =>
        new(icon, Text(text), $"{value:N0}", Plus(more));

    protected static string Plus(double more, string unit = "") =>
        more > 0 ? $"+{more:#,0.#}{unit}" : more < 0 ? $"[E14F4F]{more:#,0.#}{unit}[-]" : "";

    protected void Show(long shipUID) => Docked = new(shipUID);

    /// <summary>Shows the building where something is missing.</summary>
    protected void GoTo(int kind)
    {
        if (TerritoryController.Instance?.GetBuildingController_ByKind(kind) is not { } building) return;
        Close();
        building.OnClick();
    }
}
