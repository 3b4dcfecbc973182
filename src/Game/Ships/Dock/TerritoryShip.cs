namespace GaleHarbour;

/// <summary>A ship in the port: what is being done to it, and what the player's record says of it.</summary>
public sealed class TerritoryShip(long shipID)
{
    /// <summary>Works of different kinds run side by side, one of each.</summary>
    public enum Status { COOLTIME, UPGRADING, LEVELUP, TOTAL }

    static readonly Dictionary<eCOMMAND_TYPE, Status> _statuses = new()
    {
        [eCOMMAND_TYPE.SHIP_COOLTIME_TYPE] = Status.COOLTIME, [eCOMMAND_TYPE.SHIP_UPGRADE] = Status.UPGRADING,
        [eCOMMAND_TYPE.SHIP_REPAIR_TYPE] = Status.UPGRADING,
        [eCOMMAND_TYPE.SHIP_LEVELUP_TYPE] = Status.LEVELUP,
    };

    readonly WORK_INFO?[] workInfo = new WORK_INFO?[(int)Status.TOTAL];

    public long shipID { get; } = shipID;
    public Ship? Record => User.Instance.Ships.GetShipFromShipID(shipID);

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
}
