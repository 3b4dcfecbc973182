namespace GaleHarbour;

public static partial class PublicMethod
{
    sealed class DockModes
    {
        public bool Ships, Mates, ListWaits;
    }

    static readonly PerWorld<DockModes> _dockModes = new(() => new());

    /// <summary>The player is placing ships, or navigators, on the docks.</summary>
    public static bool useBatchShip { get => _dockModes.Value.Ships; set => _dockModes.Value.Ships = value; }
    public static bool useBatchMate { get => _dockModes.Value.Mates; set => _dockModes.Value.Mates = value; }

    public static bool IsUniqueShip(int shipKind) => TableShipInfo.Instance.IsUniqueShip(shipKind);
    public static bool IsTorpedo(int shipKind) => TableShipInfo.Instance.IsTorpedo(shipKind);

    // The dock's values: 0 ships that may be launched, 3 whether there is a reserved dock, 4 ships that may be kept.
    public static bool IsReservedDockEnableLevel() => BuildingRow(KIND_BUILD_DOCK)?.HasReserve == true;
    public static bool CanLaunchNormalShipToReservedDock() => IsReservedDockEnableLevel() && !User.Instance.Ships.IsShipUnderReservedDock();
    /// <summary>Whether one more ship may be laid up; without that switch any number may.</summary>
    public static bool CanLaunchKeepShip() => !GameFramework.Instance.IsContentStateOn(CONTENT_SHIP_EXP_LEVELUP)
        || BuildingRow(KIND_BUILD_DOCK) is { HasReserve: true } dock && dock.KeptShips > User.Instance.Ships.countKeppShip();
    public static bool CanLaunchNormalShip() =>
        BuildingRow(KIND_BUILD_SHIPYARD) != null && BuildingRow(KIND_BUILD_DOCK) is { } dock
            && dock.Berths > User.Instance.Ships.GetLaunchedNormalShip();

    /// <summary>All berths are taken. Only a dock that can still have more is worth enlarging for it.</summary>
    public static string WhyNoBerth => Text(TableBuildingInfo.Instance.Get(KIND_BUILD_DOCK, GuildTerms.HighestCastle, 0)?.Berths
        > User.Instance.Ships.MaxOwnerbleShipCount() ? "ERROR_SHIPYARD_REQUIRE_SHIPYARD" : "ERROR_SHIPYARD_NO_BERTH");

    /// <summary>Navigators come to a player who has greeted the first one, has the castle for it and the first unique ship.</summary>
    public static bool CheckShipMateUnLock() =>
        User.Instance.Navigators.GetShipMateByKind(SHIP_MATE_KIND_ROOK_VANNOR) is { mateID: > 0, greetingFlag: > 0 }
        && Territory.Instance.GetCastleLevel() >= TableConstData.Instance.CONST_MATE_LIMIT_CASTLE_LEVEL
        && User.Instance.Ships.GetUniqueShipFromShipKind((int)eUniqueShipKind.DARK_GULL) != null;

    /// <summary>Asks for the ship list again that came while the player looked closely at a ship.</summary>
    public static void GetShipACK()
    {
        if (!_dockModes.Value.ListWaits) return;
        _dockModes.Value.ListWaits = false;
        Territory.Instance.Send_GS_SHIP_GET_REQ();
    }

    public static void KeepShipACK() => _dockModes.Value.ListWaits = true;

    /// <summary>Shows a ship anew that has become another kind.</summary>
    public static void changeMakeShip(long shipID)
    {
        if (User.Instance.Ships.GetShipFromShipID(shipID) is { } ship) Territory.Instance.MakeTerritoryShip(shipID, ship.shipKind);
    }

    /// <summary>A ship that was given comes in before the player's eyes, as soon as he is in port.</summary>
    public static void MovieShipGet(int ShipTier, int ShipPosIdx)
    {
        if (TerritoryController.Instance is { } port && port.GetBerth(ShipPosIdx) is { } berth && port.GetOwner(berth) is { shipUID: var ship })
            EventDirectionQueueManager.Instance.Add(IsUniqueShip(ShipTier) ? new UniqueShipGetMovie(ship, ShipTier)
                : new ShipArrivalDirection(ship));
    }

    public static int GetShipRankEffect_RecyclerKind(int kind) =>
        RankEffect(TableSpecialRewardInfo.Instance.Get(kind)?.shipEffect ?? 0, 2031);
    public static int GetIsleRankEffect_RecyclerKind(int kind) =>
        RankEffect(TableSpecialRewardInfo.Instance.Get(kind)?.isleEffect ?? 0, 2015);
    static int RankEffect(int effect, int first) => effect > 0 ? effect + first : IsBattleRoyalServer() ? 0 : effect;
}
