namespace GaleHarbour;

public static partial class PublicMethod
{
    sealed class DockModes
    {
        public bool Ships, Mates;
    }

    static readonly PerWorld<DockModes> _dockModes = new(() => new());

    /// <summary>The player is placing ships, or navigators, on the docks.</summary>
    public static bool useBatchShip { get => _dockModes.Value.Ships; set => _dockModes.Value.Ships = value; }
    public static bool useBatchMate { get => _dockModes.Value.Mates; set => _dockModes.Value.Mates = value; }

    public static bool IsUniqueShip(int shipKind) => TableShipInfo.Instance.IsUniqueShip(shipKind);
    public static bool IsTorpedo(int shipKind) => TableShipInfo.Instance.IsTorpedo(shipKind);

    // The dock's values: 0 ships that may be launched, 3 whether there is a reserved dock, 4 ships that may be kept.
    public static bool IsReservedDockEnableLevel() => BuildingRow(KIND_BUILD_DOCK) is { } dock && dock.value[3] != 0;
    public static bool CanLaunchNormalShipToReservedDock() => IsReservedDockEnableLevel() && !User.Instance.IsShipUnderReservedDock();
    public static bool CanLaunchNormalShip() =>
        BuildingRow(KIND_BUILD_SHIPYARD) != null && BuildingRow(KIND_BUILD_DOCK) is { } dock && dock.value[0] > User.Instance.GetLaunchedNormalShip();

    /// <summary>Navigators come to a player who has greeted the first one, has the castle for it and the first unique ship.</summary>
    public static bool CheckShipMateUnLock() =>
        Territory.Instance.GetShipMateByKind(SHIP_MATE_KIND_ROOK_VANNOR) is { mateID: > 0, greetingFlag: > 0 }
        && Territory.Instance.GetCastleLevel() >= TableConstData.Instance.CONST_MATE_LIMIT_CASTLE_LEVEL
        && User.Instance.GetUniqueShipFromShipKind((int)eUniqueShipKind.DARK_GULL) != null;

    /// <summary>Applies the ship list that came while the port was not there yet.</summary>
    public static void GetShipACK() => Pending.Do();
    public static void changeMakeShip(long shipID) => Pending.Do();
    public static void RecyclerShipScriptDefaultSetting(Node goShipModel) => Pending.Do();
    public static void shadowDarkGull() => Pending.Do();
    public static void MovieShipGet(int ShipTier, int ShipPosIdx) => Pending.Do();

    public static void CalcNeedResourceFromShip(long shipID, ref long totalNeedBread, ref long totalNeedWood, ref long totalNeedSilver, ref List<ITEM_INFO> needCannonItemList, ref List<ITEM_INFO> needNormalItemList) => Pending.Do();
    public static int GetShipRankEffect_RecyclerKind(int kind) => Pending.Value<int>();
    public static int GetIsleRankEffect_RecyclerKind(int kind) => Pending.Value<int>();
}
