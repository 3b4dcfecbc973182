namespace GaleHarbour;

// Berths, and the ships that lie there by their ids.
public sealed partial class TerritoryController
{
    readonly Dictionary<int, TerritoryShipEmptyDummy> _disShipEmptyDummy = [];
    readonly Dictionary<int, TerritoryMateEmptyDummy> _disMateEmptyDummy = [];
    readonly Dictionary<long, TerritoryObjectController> _dicObjectController = [];

    void FindBerths()
    {
        foreach (var number in Enumerable.Range(1, 21).Concat(Enumerable.Range(101, 10)))
        {
            Mark(_disShipEmptyDummy, "Ship_Plate_", number);
            Mark(_disMateEmptyDummy, "Mate_Plate_", number);
        }

        void Mark<T>(Dictionary<int, T> berths, string name, int number) where T : TerritoryBerth, new()
        {
            if (Node.Find($"{name}{number:d2}") is not { } at) return;
            var berth = berths[number] = at.GetOrAdd<T>();
            (berth.PosIndex, berth.isUniqueShipDummy) = (number, number > 100);
        }
    }

    public int GetShipDummyCount() => _disShipEmptyDummy.Count;
    public TerritoryShipEmptyDummy? GetShipPositionDummy(int posIndex) => _disShipEmptyDummy.GetValueOrDefault(posIndex);
    public TerritoryShipEmptyDummy? GetShipPositionDummyByShipID(long shipID) =>
        _disShipEmptyDummy.Values.FirstOrDefault(berth => berth.shipID == shipID);

    /// <summary>Where ships lie, or are about to.</summary>
    public IEnumerable<Vector3> TakenBerths => _disShipEmptyDummy.Values.Where(berth => berth.shipID > 0).Select(berth => berth.Node.Pos);

    /// <summary>Frees the berth of a ship; a negative id frees all.</summary>
    public void InitShipEmptyDummyPosition(long shipID)
    {
        if (shipID >= 0) GetShipPositionDummyByShipID(shipID)?.Free();
        else foreach (var berth in _disShipEmptyDummy.Values) berth.Free();
    }

    /// <summary>Where a ship of that place in the player's record lies.</summary>
    public TerritoryShipEmptyDummy? GetBerth(int shipPosIndex) =>
        shipPosIndex is < 0 or KEEP_SHIP_POSINDEX or RECOVERY_SHIP_POSINDEX ? null : GetShipPositionDummy(shipPosIndex + 1);

    public void EnableShipEmptyDummyCollider(bool enable)
    {
        foreach (var berth in _disShipEmptyDummy.Values)
            if (berth.Node.Get<BoxShape>() is { } touch) touch.Enabled = enable;
    }

    // ---- the ships that lie there

    public TerritoryObjectController? GetShipController(long shipID) => _dicObjectController.GetValueOrDefault(shipID);
    public TerritoryObjectController? GetShipControllerByShipUID(long key) => GetShipController(key);
    public TerritoryObjectController[] GetShipControllerArray() => [.. _dicObjectController.Values];

    public void AddTerritoryObjectController(long key, TerritoryObjectController controller)
    {
        if (key > 0) _dicObjectController[key] = controller;
    }

    /// <summary>Gives a ship's object back, or all of them for -1.</summary>
    public void ReleaseToPoolTerritoryObject(long key)
    {
        foreach (var (id, ship) in _dicObjectController)
        {
            if (key != -1 && id != key) continue;
            _dicObjectController.Remove(id);
            if (Ok(ship)) ship.ReleaseToPool();
        }
    }

    /// <summary>Takes a ship out of the port, and frees its berth.</summary>
    public void RemoveUnusedShip(long shipID)
    {
        InitShipEmptyDummyPosition(shipID);
        ReleaseToPoolTerritoryObject(shipID);
    }

    public void EnableObjectControllerCollider(bool enable)
    {
        foreach (var ship in _dicObjectController.Values)
            if (ship.Node.Get<BoxShape>() is { } touch) touch.Enabled = enable;
    }

    public void HideAllShipLevelFlag()
    {
        foreach (var ship in _dicObjectController.Values) ship.DestroyLevelFlagDlg();
    }

    public void RefreshAllShipLevelFlag()
    {
        foreach (var ship in _dicObjectController.Values) ship.UpdateLevelFlag();
    }

    // ---- ships that guides and quests point at

    IEnumerable<(TerritoryObjectController Ship, Ship Record)> Ships =>
        _dicObjectController.Values.Where(ship => ship.ObjectDta?.Record != null).Select(ship => (ship, ship.ObjectDta!.Record!));

    /// <summary>The best ship at home; none while all are at sea.</summary>
    public TerritoryObjectController? GetShipAny(bool isUnique, bool checkDurability) => Ships
        .Where(it => it.Record.IsUniqueShip == isUnique && !it.Record.isShipSailing
            && (!checkDurability || it.Record.buffedCurDurability >= 1)).OrderByDescending(it => it.Record.shipKind).FirstOrDefault().Ship;

    public TerritoryObjectController? FindRepairShip() =>
        Ships.FirstOrDefault(it => it.Record.buffedCurDurability < it.Record.GetShipInfo?.durability).Ship;
    public TerritoryObjectController? GetUniqueShipControllerByKind(long shipKind) =>
        Ships.FirstOrDefault(it => it.Record.IsUniqueShip && it.Record.shipKind == shipKind).Ship;
    public TerritoryObjectController? GetNoBlessingShipController() =>
        Ships.Where(it => it.Record.GetBlessingValuesForPercent() <= 0).OrderBy(it => it.Record.m_posIndex).FirstOrDefault().Ship;

    /// <summary>A ship whose crew has something for the player.</summary>
    public TerritoryObjectController? FindManagableShip() => Ships.FirstOrDefault(it => it.Ship.CrewRewardCount > 0
        && !it.Record.IsUniqueShip
        && it.Record is { isShipLaunched: true, isShipSailing: false, buffedCurDurability: >= 1 }).Ship;

    public TerritoryObjectController? SetTutorialShip() => User.Instance.Ships.shipTutorial = FindManagableShip();

    /// <summary>A ship that can take a navigator aboard.</summary>
    public TerritoryObjectController? GetShipBatchableMate()
    {
        var free = User.Instance.Navigators._dicMateInfo.Values.Any(mate => mate is { mateID: > 0, shipID: 0 } && mate.IsGreeting());
        return Ships.FirstOrDefault(it =>
            it.Record is { shipKind: > 0, shipLevel: > 0, isShipLaunched: true, isShipSailing: false, IsUniqueShip: false }
            && !it.Record.IsShipUnderRecovery() && it.Record.CheckWorkForUpgradeShip() && (free || it.Record.shipMateID > 0)).Ship;
    }
}
