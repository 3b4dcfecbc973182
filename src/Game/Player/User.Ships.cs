namespace GaleHarbour;

// Ships, fleets and navigators.
public sealed partial class User
{
    /// <summary>The player's ships by id, and their navigators by kind.</summary>
    public readonly Dictionary<long, Ship> _dicShipInfo = [];
    public readonly Dictionary<int, ShipMate> _dicMateInfo = [];
    public readonly Dictionary<long, int> shipDockIdx = [];
    public readonly Dictionary<long, shipDockData> shipDock = [];

    /// <summary>The ship list has come since the port was cleared.</summary>
    public bool bSetShipData;
    public bool m_sendLaunchingCeremonyReq;
    public long LastMateHireTime { get; set; }
    public bool VaildShipMateAnimation { get; set; }
    public long LastNormalMateIN { get; set; }
    public long LastNormalMateOUT { get; set; }
    public long shipCrew_ShipID;
    public int shipCrew_RewardCount;
    public bool enableGS_SHIP_CREW_REWARD_GET_REQ = true;
    /// <summary>What the tutorials of ships and navigators point at.</summary>
    public TerritoryObjectController? shipTutorial, shipMateTutorial;
    public int m_TorpedoAttackMaxDistance, m_LastAttackTorpedoKind;
    public readonly int[] empireEvent_ShipKind = new int[EMPIRE_FLEET_EVENT_REWARD_MAX_COUNT];

    public void AddShip(Ship ship) => _dicShipInfo.TryAdd(ship.shipUID, ship);
    public void AddShipMate(ShipMate mate) => _dicMateInfo.TryAdd(mate.mateKind, mate);
    public Ship? GetShipFromShipID(long shipID) => _dicShipInfo.GetValueOrDefault(shipID);

    /// <summary>Takes one ship away, or all of them for -1.</summary>
    public void RemoveShip(long shipID)
    {
        if (shipID == -1) _dicShipInfo.Clear();
        else _dicShipInfo.Remove(shipID);
    }

    public Ship? SetRecoveryShip(long shipID, int dockPosition) => Pending.Value<Ship>();
    public void SetShipGroupID(long shipID, long shipGroupID) => Pending.Do();
    public bool UpdateShipInfo(long shipID, int durability) => Pending.Value<bool>();
    /// <summary>Works out the derived values of one ship, or of all for 0.</summary>
    public void RefreshShipInfo(long shipID) => Pending.Do();
    public void RefreshShipStat() => Pending.Do();
    public void AllShipUpgradeBuffSet() => Pending.Do();
    public void MakeTerritoryShip(long shipGroupID) => Pending.Do();
    public void ChangeShipName(long shipID, string shipName) => Pending.Do();
    public void UnEquipAllEquipment(bool isPresetNumReset) => Pending.Do();
    public void SetShipLaunchPlay(long shipID, bool playing) => Pending.Do();
    public void RemoveShipLaunchPlay(long shipID) => Pending.Do();
    public void AllRemove() => Pending.Do();

    public int GetShipCountFromShipKind(int shipKind) => Pending.Value<int>();
    public List<Ship> GetShipListFromShipKind(int shipKind) => Pending.Value<List<Ship>>([]);
    public List<Ship> GetShipTierUpListFromShipKind(int shipKind) => Pending.Value<List<Ship>>([]);
    public Ship? GetUniqueShipFromShipKind(int shipKind) => Pending.Value<Ship>();
    public Ship? GetUniqueShipByKind(int shipKind) => Pending.Value<Ship>();
    public int GetLaunchedNormalShip() => Pending.Value<int>();
    public int GetLaunchedUniqueShipCount() => Pending.Value<int>();
    public int countKeppShip() => Pending.Value<int>();
    public long GetSmallestRecoveryTime() => Pending.Value<long>();
    public List<long> GetRecoveryShipIDs() => Pending.Value<List<long>>([]);
    /// <summary>The first ship that is built and waits for its launch.</summary>
    public Ship? GetLaunchingCeremonyShip() => Pending.Value<Ship>();
    public List<long> GetRepairShipIDList() => Pending.Value<List<long>>([]);
    public long GetTerritoryShipIndex() => Pending.Value<long>();
    public long GetGuideShipID() => Pending.Value<long>();
    public Ship? findCheapestShip() => Pending.Value<Ship>();

    public int GetTotalShipFreight() => Pending.Value<int>();
    public int GetMaxShipGroupFreight(long shipGroupID) => Pending.Value<int>();
    public List<long> GetShipIDFromGroupID(long shipGroupID) => Pending.Value<List<long>>([]);
    public List<long> GetShipGroupIDList() => Pending.Value<List<long>>([]);
    public int GetFleetsMaxCount() => Pending.Value<int>();
    public int MaxOwnerbleShipCount() => Pending.Value<int>();
    public int GetShipMaxUpgradeLevel(int shipKind, int shipLevel) => Pending.Value<int>();

    public int GetMateBorderTypeByMateID(long mateID) => Pending.Value<int>();
    public long GetHireMateWaitTime() => Pending.Value<long>();

    public void Send_GS_SHIP_LAUNCHING_REQ() => Pending.Do();
    public void Send_GS_SHIPTIERUP_OPEN_REQ(int useItemKind, int shipKind, long shipID) => Pending.Do();
    public void Send_GS_SHIPTIERUP_VULCAN_OPEN_REQ(int useItemKind, int shipKind, long shipID) => Pending.Do();
    public void SendGS_SHIP_CREW_REWARD_GET_REQ(long shipID, int shipCrewID) => Pending.Do();
    public void Send_GS_SHIPWRECK_REWARD_GET_REQ() => Pending.Do();
    public void Send_GS_SHIPWRECK_EVENT_REWARD_GET_REQ() => Pending.Do();
    public void SendGS_TORPEDO_RELEASE_REQ(int torpedoKind, int subTorpedoCount) => Pending.Do();
}
