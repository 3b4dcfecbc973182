namespace GaleHarbour;

/// <summary>The player's ships, wherever they are.</summary>
public sealed class OwnShips
{
    public event Action<long, string>? onChangeShipName;
    /// <summary>By id.</summary>
    public readonly Dictionary<long, Ship> _dicShipInfo = [];
    /// <summary>Where ships shall lie that the player is just moving.</summary>
    public readonly Dictionary<long, int> shipDockIdx = [];

    /// <summary>The ship list has come since the port was cleared.</summary>
    public bool bSetShipData;
    public long shipCrew_ShipID;
    public int shipCrew_RewardCount;
    public bool enableGS_SHIP_CREW_REWARD_GET_REQ = true;
    /// <summary>What the lessons of ships point at.</summary>
    public TerritoryObjectController? shipTutorial;

    public void AddShip(Ship ship) => _dicShipInfo.TryAdd(ship.shipUID, ship);
    public Ship? GetShipFromShipID(long shipID) => _dicShipInfo.GetValueOrDefault(shipID);

    /// <summary>Takes one ship away, or all of them for -1.</summary>
    public void RemoveShip(long shipID)
    {
        if (shipID == -1) _dicShipInfo.Clear();
        else _dicShipInfo.Remove(shipID);
    }

    /// <summary>The ships of a fleet are back; those that are not away hunting lie at their berths again.</summary>
    public void MakeTerritoryShip(long shipGroupID)
    {
        foreach (var ship in Fleet(shipGroupID).ToArray())
        {
            ship.m_i64ShipGroupID = 0;
            Territory.Instance.MakeTerritoryShip(ship.shipUID, ship.shipKind);
        }
    }

    public Ship? SetRecoveryShip(long shipID, int dockPosition)
    {
        var ship = GetShipFromShipID(shipID);
        if (ship != null) ship.m_posIndex = dockPosition;
        return ship;
    }

    public void SetShipGroupID(long shipID, long shipGroupID)
    {
        if (GetShipFromShipID(shipID) is { } ship) ship.m_i64ShipGroupID = shipGroupID;
    }

    /// <summary>The crew of a unique ship has rested, drunk or sailed.</summary>
    public void SetStamina(long shipID, int stamina)
    {
        if (GetShipFromShipID(shipID) is not { } ship) return;
        ship.SHIP_STAMINA = stamina;
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.ShipDataUpdated, 0);
    }

    public bool UpdateShipInfo(long shipID, int durability)
    {
        var changes = GetShipFromShipID(shipID)?.SetCurDurability(durability) ?? false;
        Territory.Instance.SetShipUpdateEffect(shipID);
        return changes;
    }

    /// <summary>Grows with whatever may make all ships better or worse; each works out her stats anew when somebody looks.</summary>
    public int Changes { get; private set; }

    /// <summary>Called by the player's buffs and navigators whenever they change, and by nobody else.</summary>
    public void RefreshShipStat()
    {
        Changes++;
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.ShipDataUpdated, 0);
    }

    /// <summary>Ships as they would go into battle together now.</summary>
    public static ReportShip[] ForBattle(IEnumerable<Ship> fleet) => User.Instance.Strength.Fleet(fleet.Select(ship => ship.Fitted));

    public void AllShipUpgradeBuffSet()
    {
        foreach (var ship in _dicShipInfo.Values) ship.RefreshShipUpgrades();
    }

    public void ChangeShipName(long shipID, string shipName)
    {
        if (GetShipFromShipID(shipID) is not { } ship) return;
        ship.shipName = shipName;
        onChangeShipName?.Invoke(shipID, shipName);
    }

    /// <summary>The ship is being launched before the player's eyes.</summary>
    public void SetShipLaunchPlay(long shipID, bool playing) => _launches[shipID] = playing;
    public bool IsShipLaunchPlay(long shipID) => _launches.GetValueOrDefault(shipID);
    public void RemoveShipLaunchPlay(long shipID) => _launches.Remove(shipID);
    public void AllRemove() => _launches.Clear();

    // A kind below 1 stands for every ship.
    public int GetShipCountFromShipKind(int shipKind) => OfKind(shipKind).Count();
    public List<Ship> GetShipListFromShipKind(int shipKind) => [.. OfKind(shipKind)];
    public Ship? GetUniqueShipFromShipKind(int shipKind) => OfKind(shipKind).FirstOrDefault(ship => ship.IsUniqueShip);
    public Ship? GetUniqueShipByKind(int shipKind) => Real.FirstOrDefault(ship => ship.shipKind == shipKind && ship.IsUniqueShip);
    public List<Ship> GetShipTierUpListFromShipKind(int shipKind) =>
        [.. _dicShipInfo.Values.Where(ship => ship.shipKind == shipKind && !ship.IsUniqueShip && ship.isShipLaunched
            && !ship.IsShipUnderRecovery())];

    public int GetLaunchedNormalShip() => InDocks.Count(ship => !ship.IsUniqueShip);
    public int GetLaunchedUniqueShipCount() => InDocks.Count(ship => ship.IsUniqueShip);
    public bool IsShipUnderReservedDock() => _dicShipInfo.Values.Any(ship => ship.IsShipUnderReservedDock());
    public int countKeppShip() => _dicShipInfo.Values.Count(ship => ship.IsShipUnderKeep());

    /// <summary>Some ship is built and not launched yet; the first that has no berth either.</summary>
    public bool HaveLaunchingShip() => Built.Any(ship => !ship.isShipLaunched);
    public Ship? GetLaunchingCeremonyShip() => Real.FirstOrDefault(ship => !ship.isShipLaunched);

    public bool HasShipInTerritory() => AtHome.Any();
    public bool HasBrokenShipInTerritory() => AtHome.Any(ship => ship.isShipBroken);
    public bool HasShipAndUnitInTerritory() =>
        AtHome.Any(ship => ship.freightInfoDic.Values.Any(load => load is { freightKind: >= 1, curLoadage: > 0 }));
    public bool HasNeedRepairShip() => _dicShipInfo.Values.Any(ship => ship.IsNeedShipRepair());
    public bool IsDockNeedShipRepair() =>
        _dicShipInfo.Values.Any(ship => ship.isShipLaunched && !ship.m_AutoBattle && !ship.isShipSailing && ship.IsNeedShipRepair());
    public List<long> GetRepairShipIDList() => Ids(ship => ship.IsNeedShipRepair());
    public List<long> GetRecoveryShipIDs() => Ids(ship => ship.IsShipUnderRecovery());
    public long GetSmallestRecoveryTime() =>
        Real.Where(ship => ship.isShipLaunched).Select(ship => ship.RecoveryRemainSec()).Where(left => left > 0).DefaultIfEmpty().Min();
    public long GetTerritoryShipIndex() => _dicShipInfo.Values.Count(ship => !ship.isShipSailing);

    /// <summary>
    /// The ship that guides point at: each that has a higher tier, a higher level or an earlier
    /// berth than the one before it takes its place.
    /// </summary>
    public long GetGuideShipID()
    {
        Ship? pick = null;
        foreach (var ship in _dicShipInfo.Values)
            if (ship is { m_i64ShipGroupID: 0, IsUniqueShip: false, isShipLaunched: true, isShipBroken: false }
                && !ship.IsShipUnderReservedDock() && !ship.IsShipUnderKeep()
                && (pick == null || ship.GetTier() > pick.GetTier() || ship.shipLevel > pick.shipLevel
                    || ship.m_posIndex < pick.m_posIndex)) pick = ship;
        return pick?.shipUID ?? -1;
    }

    public Ship? findCheapestShip() =>
        _dicShipInfo.Values.Where(ship =>
            ship is { m_i64ShipGroupID: 0, IsUniqueShip: false,
                isShipLaunched: true }).MinBy(ship => (ship.GetTier(), ship.UsedUpgradePoint));

    public int GetTotalShipFreight() => _dicShipInfo.Values.Sum(ship => Math.Max(0, ship.buffedMaxLoadage));
    public int GetMaxShipGroupFreight(long shipGroupID) => Fleet(shipGroupID).Sum(ship => Math.Max(0, ship.buffedMaxLoadage));
    public List<long> GetShipIDFromGroupID(long shipGroupID) => [.. Fleet(shipGroupID).Select(ship => ship.shipUID)];
    public List<long> GetShipGroupIDList() => [.. _dicShipInfo.Values.Select(ship => ship.m_i64ShipGroupID).Where(id => id > 0).Distinct()];
    public int GetFleetsMaxCount() =>
        (int)Math.Min(BuffAssistant.GetTotalOnUser_U(TableConstData.Instance.CONST_FLEETS_DEFAULT_COUNT, (eBUFF_STAT_KIND)30600),
            TableConstData.Instance.CONST_FLEETS_MAX_COUNT);
    public bool CanCreateFleet() => GetShipGroupIDList().Count < GetFleetsMaxCount();
    /// <summary>The dock's level says how many ships can lie in the port.</summary>
    public int MaxOwnerbleShipCount() =>
        Territory.Instance.GetBuildInfo(KIND_BUILD_DOCK) is { } dock
        && TableBuildingInfo.Instance.Get(KIND_BUILD_DOCK, dock.i32Level, 0) is { } row ? row.Berths : 0;
    public int GetShipMaxUpgradeLevel(int shipKind, int shipLevel) =>
        TableShipInfo.Instance.Get(shipKind, shipLevel) is { } row
            ? (int)BuffAssistant.GetTotalOnUser_U(row.upgradeMaxLevel, (eBUFF_STAT_KIND)row.GetMaxUpgradeLevelStatKind) : 0;

    public void Send_GS_SHIP_LAUNCHING_REQ()
    {
        if (GetLaunchingCeremonyShip() is not { } ship) return;
        SetShipLaunchPlay(ship.shipUID, false);
        SendBytes(b => b.GS_SHIP_SET_REQ(
            ShipID: ship.shipUID, ShipKind: ship.shipKind, ShipLevel: ship.shipLevel, ShipDuarbility: ship.baseCurDurability));
    }

    /// <summary>Wakes a sailor; one at a time.</summary>
    public void SendGS_SHIP_CREW_REWARD_GET_REQ(long shipID, int shipCrewID)
    {
        const float LongestWait = 5;
        if (!enableGS_SHIP_CREW_REWARD_GET_REQ) return;
        enableGS_SHIP_CREW_REWARD_GET_REQ = false;
        Tween.After(LongestWait, () => enableGS_SHIP_CREW_REWARD_GET_REQ = true);
        SendBytes(b => b.GS_SHIP_CREW_REWARD_GET_REQ(UID: User.Instance.UID, ShipID: shipID, ShipCrewID: shipCrewID));
    }

    readonly Dictionary<long, bool> _launches = [];

    IEnumerable<Ship> Built => _dicShipInfo.Values.Where(ship => ship is { shipKind: > 0, shipLevel: > 0 });
    IEnumerable<Ship> Real => Built.Where(ship => ship.shipUID > 0);
    IEnumerable<Ship> AtHome => Built.Where(ship => ship.isShipLaunched && !ship.isShipSailing && !ship.IsShipUnderRecovery());
    IEnumerable<Ship> InDocks =>
        Real.Where(ship => ship.isShipLaunched && !ship.IsShipUnderRecovery() && !ship.IsShipUnderReservedDock()
            && !ship.IsShipUnderKeep());
    IEnumerable<Ship> OfKind(int shipKind) => _dicShipInfo.Values.Where(ship => shipKind < 1 || ship.shipKind == shipKind);
    internal IEnumerable<Ship> Fleet(long shipGroupID) => _dicShipInfo.Values.Where(ship => ship.m_i64ShipGroupID == shipGroupID);
    List<long> Ids(Func<Ship, bool> fits) => [.. _dicShipInfo.Values.Where(fits).Select(ship => ship.shipUID)];
}
