using System.Collections;

namespace GaleHarbour;

// Who sets out when the port makes, heals or moves troops and goods. All this only shows what the server has decided already.
public sealed partial class TerritoryUnit_MovingUnit
{
    public enum moveCaveType { HOSPITAL, BARRACK, POWCAMP }

    /// <summary>A way between two named places.</summary>
    readonly record struct Leg(string From, string To);

    const string Root = "SpawnPoint_TroopsPlaceRoot", CaveShore = "NavMesh_WaterToGround11", Pub = "Point_Pub",
        Hospital = "Point_Hospital", Prison = "Point_POWCamp", Dock = "Point_Dock";
    /// <summary>From this berth on the harbour basin lies between the ship and the camp.</summary>
    const int FirstFarDock = 7, LastDock = 99;

    static TerritoryController? Port => TerritoryController.Instance;
    static bool Has(int buildKind) => Port?.GetBuildingController_ByKind(buildKind) != null;

    public static void BeginBarrackToTroopsPlace(int kind, int count)
    {
        if (!Has(KIND_BUILD_BARRACK)) return;
        PublicSoundMethod.PlayBarrackTrainSound(TableBarrackInfo.Instance.Get(kind)?.Tier ?? 0);
        March(kind, count, new(Pub, $"Point_TroopPlace_{Math.Max(1, TerritoryTroopsController.ObjectCount)}"),
            arrived: TerritoryTroopsController.UpdateTroops);
    }

    public static void BeginHospitalToTroopsPlace(int kind, int count)
    {
        if (Has(KIND_BUILD_HOSPITAL)) March(kind, count, new(Hospital, TroopsPlace(kind)), arrived: TerritoryTroopsController.UpdateTroops);
    }

    public static void BeginPOWCampToTroopsPlace(int kind, int count)
    {
        if (Has(KIND_BUILD_POWCAMP)) March(kind, count, new(Prison, TroopsPlace(kind)), arrived: TerritoryTroopsController.UpdateTroops);
    }

    public static void BeginTroopsPlaceToMealPlace(int kind, int count, float delay = 0, Action? onComplete = null) =>
        March(kind, count, new("Point_TroopPlace", "Point_MealPlace"), delay, onComplete);

    public static void BeginForgeToWeaponPlace() =>
        Carry(KIND_OBJ.T_Weapon, new("Point_Forge", "Point_WeaponPlace"), 1, TerritoryWarItemEmptyDummy.UpdateWarItem);
    public static void BeginBoomHouseToWeaponPlace() =>
        Carry(KIND_OBJ.T_Cannon_Move, new("Point_BoomHouse", "Point_WeaponPlace"), 0, TerritoryWarItemEmptyDummy.UpdateWarItem);
    public static void BeginDockToHospital(float delay) => Carry(KIND_OBJ.T_Patient, new(Dock, Hospital), delay);

    /// <summary>Three prisoners and the one who guards them.</summary>
    public static void BeginDockToPOWCamp(float delay)
    {
        for (var i = 0; i < 3; i++) Carry(KIND_OBJ.T_Prisoner_Move, new(Dock, Prison), delay + i);
        Carry(KIND_OBJ.T_Troops_Pirate_Teir07_Move, new(Dock, Prison), delay + 3);
    }

    /// <summary>Troops whom the camp cannot feed hide in the cave.</summary>
    public static void BeginPointToCave(int kind, int count, moveCaveType type) =>
        Travel(kind, count, 0, new(type switch { moveCaveType.HOSPITAL => Hospital, moveCaveType.BARRACK => Pub, _ => Prison }, CaveShore),
            new("Point_Cave_Boat", "Point_Cave_Water"), null);

    public static void BeginCaveToTroopsPlace(int kind, int count) =>
        Travel(kind, count, 0, null, new("Point_Cave_Water", "Point_Cave_Boat"), new(CaveShore, TroopsPlace(kind)));

    /// <summary>Troops leave a ship.</summary>
    public static void BeginTroopsDockToPlace(int kind, int count, int posIndex, int delayIndex) =>
        FromOrToDock(posIndex, dock => March(kind, count, new(dock, Root), delayIndex),
            dock => Travel(kind, count, delayIndex, new(dock, "Point_DockEast"), new("Point_BoatEast2", "Point_BoatWest2"),
                new("Point_DockWest", Root)));

    /// <summary>Troops go on board.</summary>
    public static void BeginTroopsPlaceToDock(int kind, int count, int posIndex, int delayIndex) =>
        FromOrToDock(posIndex, dock => March(kind, count, new(Root, dock), delayIndex),
            dock => Travel(kind, count, delayIndex, new(Root, "Point_DockWest"), new("Point_BoatWest", "Point_BoatEast"),
                new("Point_DockEast", dock)));

    static void FromOrToDock(int posIndex, Action<string> near, Action<string> far)
    {
        TerritoryTroopsController.UpdateTroops();
        var dock = posIndex + 1;
        if (dock <= LastDock) (dock < FirstFarDock ? near : far)($"Point_Dock{dock}");
    }

    static string TroopsPlace(int kind) => $"SpawnPoint_TroopsPlace{TableBarrackInfo.Instance.Get(kind)?.Army_Class ?? 0}";

    static Vector3[]? Way(Leg leg, WalkArea areas) =>
        Port?.SpawnPoints is { } points && points.GetSpawnPoint(leg.From, out var from) && points.GetSpawnPoint(leg.To, out var to)
            ? TerritoryUnitMovement.CalculatePath(from, to, areas) : null;

    static void Carry(KIND_OBJ kind, Leg leg, float delay, Action? arrived = null)
    {
        if (Way(leg, WalkArea.Walkable) is { } way) Begin(kind, way, PorterSpeed, delay, arrived: arrived);
    }

    /// <summary>A loose column, one figure for two of the troops; tells how many have set out.</summary>
    static int March(int kind, int count, Leg leg, float delay = 0, Action? arrived = null)
    {
        if (count < 1 || TableBarrackInfo.Instance.Get(kind) is not { Kind: >= 1 and <= 13 } troops
            || Way(leg, WalkArea.Walkable) is not { } way) return 0;
        var (started, random) = (0, Random.Shared);
        for (var i = 0; i < Math.Min(count, TableConstData.Instance.CONST_BARRACK_UNIT_MAX_OBJECT); i += 2)
        {
            if (i > 0) delay += 0.2f + random.NextSingle();
            if (Begin(KIND_OBJ._ARMY_TIER_BEGIN_ + troops.Kind, way, TroopSpeed, delay, random.NextSingle() * 0.5f - 0.25f,
                arrived) != null) started++;
        }
        return started;
    }

    /// <summary>
    /// To the water on foot, over it in a boat, and on from there; one of the walks may be
    /// missing. It ends when the player leaves the port, and nobody sets out while he is away.
    /// </summary>
    static void Travel(int kind, int count, float delay, Leg? before, Leg across, Leg? after)
    {
        if (Port is { Working: true } port) port.Run(Ferry(kind, count, delay, before, across, after));
    }

    static IEnumerator Ferry(int kind, int count, float delay, Leg? before, Leg across, Leg? after)
    {
        var points = Port?.SpawnPoints;
        foreach (var leg in (Leg?[])[before, across, after])
            if (leg is { } known && !(points?.Containts(known.From) == true && points.Containts(known.To))) yield break;

        var walking = 0;
        if (before is { } first)
            walking = March(kind, count, first, delay, () =>
            {
                walking--;
                TerritoryTroopsController.UpdateTroops();
            });
        while (walking > 0) yield return null;

        var afloat = false;
        if (Way(across, WalkArea.Water) is { } lane
            && Begin(KIND_OBJ.Pirate_Boat, lane, TroopSpeed, arrived: () => afloat = false) is { } boat)
        {
            afloat = true;
            if (boat.Node.Find("DM_FX") is { } stern)
                boat._wake = FXManager.Instance.AcquireInstance(KIND_OBJ.FX_Territory_ShipMove, stern, manageTimeLife: false);
        }
        while (afloat) yield return null;
        if (after is { } last) March(kind, count, last, arrived: TerritoryTroopsController.UpdateTroops);
    }
}
