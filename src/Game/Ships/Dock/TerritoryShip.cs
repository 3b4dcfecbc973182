namespace GaleHarbour;

/// <summary>A ship in the port: what is being done to it, and what the player's record says of it.</summary>
public sealed class TerritoryShip(long shipID)
{
    /// <summary>Works of different kinds run side by side, one of each.</summary>
    public enum Status { COOLTIME, UPGRADING, LEVELUP, TOTAL }

    static readonly Dictionary<eCOMMAND_TYPE, Status> _statuses = new()
    {
        [eCOMMAND_TYPE.SHIP_COOLTIME_TYPE] = Status.COOLTIME, [eCOMMAND_TYPE.SHIP_UPGRADE] = Status.UPGRADING, [eCOMMAND_TYPE.SHIP_REPAIR_TYPE] = Status.UPGRADING,
        [eCOMMAND_TYPE.SHIP_LEVELUP_TYPE] = Status.LEVELUP,
    };

    readonly WORK_INFO?[] workInfo = new WORK_INFO?[(int)Status.TOTAL];

    public long shipID { get; } = shipID;
    public Ship? Record => User.Instance.GetShipFromShipID(shipID);

    public int ShipKind => Record?.shipKind ?? 0;
    public int ShipLevel => Record?.shipLevel ?? 0;
    public int MateKind => Record?.shipMateKind ?? 0;
    public bool IsUniqueShip => PublicMethod.IsUniqueShip(ShipKind);
    public bool IsShipUnderCoolTime => GetWorkInfo(Status.COOLTIME) != null;
    public bool CanShipLevelUp => Record?.CheckWorkForLevelUpShip() ?? false;
    public bool CanShipUpgrade => Record?.CheckWorkForUpgradeShip() ?? false;
    public bool IsShipPerfect => Record?.isShipPerfect ?? false;

    public WORK_INFO? GetWorkInfo(Status status) => workInfo[(int)status];
    public WORK_INFO? GetWorkInfo(long idx) => Array.Find(workInfo, work => work?.IDX == idx);
    public WORK_INFO? GetWorkInfo(eCOMMAND_TYPE type) => Array.Find(workInfo, work => (eCOMMAND_TYPE?)work?.COMMANDTYPE == type);

    /// <summary>Takes up a work or its new times; one whose end is its start has ended. False when it does not belong to ships.</summary>
    public bool SetWorkInfo(WORK_INFO work)
    {
        if (!_statuses.TryGetValue((eCOMMAND_TYPE)work.COMMANDTYPE, out var status)) return false;
        workInfo[(int)status] = work.STARTTIME == work.COMPLETETIME ? null : work;
        return true;
    }

    /// <summary>What the next level costs: stocks, seconds, cannons and other items. False when there is none.</summary>
    public bool CalcLevelUpCost(out GameLogic.Resources.ASSET asset, out long seconds, out List<Item> cannonItems, out List<Item> otherItems)
    {
        (asset, seconds, cannonItems, otherItems) = (default, 0, [], []);
        if (Record is not { } ship || TableShipInfo.Instance.Get(ship.shipKind, ship.shipLevel + 1) is not { } next
            || TableShipLevelUpRequirementInfo.Instance.Get(ship.shipKind, ship.shipLevel + 1) is not { } needs) return false;
        var costs = new MultiStatTable();
        long[] stocks = [needs.breadCost, needs.woodCost, needs.ironCost, needs.silverCost];
        for (var i = 0; i < stocks.Length; i++)
        {
            costs[i] = stocks[i];
            costs.SetStatKinds(i, next.GetShipLevelUpResourceStatKind);
        }
        costs[Time] = needs.reqTimeSec;
        costs.SetStatKinds(Time, next.GetShipLevelUpTimeStatKind);
        BuffAssistant.GetTotalsOnUser(costs);

        long Cost(int key) => PublicMethod.REVISE_REQUIRED(costs[key]);
        asset = new(Cost(0), Cost(1), Cost(2), Cost(3), 0, 0);
        seconds = PublicMethod.REVISE_WAITINGTIME(costs[Time]);
        foreach (var need in needs.needItems)
            if (TableItemInfo.Instance.Get(need.kind) is { } item) (item.itemUseType == (int)eITEM_USE_TYPE.FORGE_CANNON ? cannonItems : otherItems).Add(new(need.kind, need.count));
        return true;
    }

    const int Time = 11;
}
