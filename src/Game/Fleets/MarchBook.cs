namespace GaleHarbour;

/// <summary>The marches that the watchtower sees, and the rallies of the alliance.</summary>
public sealed class MarchBook
{
    public List<WatchInfo> WatchInfos { get; } = [];

    readonly List<long> _myRallyIDs = [];

    public void AddMyRallyIDs(long id)
    {
        if (!_myRallyIDs.Contains(id)) _myRallyIDs.Add(id);
    }

    public void ClearMyRallyIDs() => _myRallyIDs.Clear();
    /// <summary>The fleet belongs to a rally that the player takes part in.</summary>
    public bool CheckMyRallyIDS(long fleetID) => Fleets.Get(fleetID) is { } fleet && _myRallyIDs.Contains(fleet.Rally);

    // ---- what the watchtower sees

    /// <summary>Takes over what the watchtower reports.</summary>
    public void AddWatchInfos(Fb.GS_WT_RALLY_TROOP_GET_ACK report)
    {
        WatchInfo[] before = [.. WatchInfos];
        if (report.IsRally)
            WatchInfos.RemoveAll(info => info.IsRally
                || info.actionType is eWT_ACTION_TYPE.eSUPPORT or eWT_ACTION_TYPE.eWT_SUPPORT_OCCUPATION);
        foreach (var troops in report.Troops)
        {
            var info = WatchInfo.Of(troops);
            if (info.actionType == eWT_ACTION_TYPE.eATTACKING && troops.OtherName != "" && info.otherName == User.Instance.LORD.GetName())
                continue;
            WatchInfos.RemoveAll(known => known.IsSameAs(info) || info.ShipGroupID > 0 && known.rallyID == info.ShipGroupID);
            if (info.actionType != eWT_ACTION_TYPE.eRETURN_COMMON) WatchInfos.Add(info);
            if (info.actionType == eWT_ACTION_TYPE.eRALLY_ATTACK && info.rallyID > 0) Fleets.Follow(info);
        }
        WatchInfos.Sort((one, other) => one.CompleteTime.CompareTo(other.CompleteTime));
        ShowGathering(before.Except(WatchInfos).Concat(WatchInfos.Except(before)));
        Fleets.Tell();
    }

    readonly Dictionary<long, Ship[]> _watchShips = [];

    public void SetWatchShips(long fleet, Ship[] ships)
    {
        foreach (var gone in _watchShips.Keys.Where(id => !WatchInfos.Exists(info => info.ShipGroupID == id)).ToArray())
            _watchShips.Remove(gone);
        _watchShips[fleet] = ships;
    }

    /// <summary>The ships of a march, as far as the lookout makes them out.</summary>
    public IReadOnlyList<Ship> WatchShips(WatchInfo march) => _watchShips.GetValueOrDefault(march.ShipGroupID, []);

    /// <summary>Who comes to fight, the first at the start.</summary>
    public IEnumerable<WatchInfo> Threats => WatchInfos.Where(info => info.IsThreat);

    /// <summary>A rally of the alliance. All that is known of its time stands here alone.</summary>
    public WatchInfo? RallyOf(long id) => id > 0 ? WatchInfos.Find(info => info.rallyID == id) : null;

    /// <summary>What gathers at an isle of the alliance.</summary>
    public WatchInfo? RallyAt(FieldObjBuilder isle) => !isle.IsIsle || isle.fieldType != FieldType.PVP ? null
        : WatchInfos.Find(info => info is { actionType: eWT_ACTION_TYPE.eRALLY_WAIT, RemainTime: > 0 }
            && (info.myCellX, info.myCellY) == (isle.x, isle.y));

    /// <summary>What the alliance gathers for against something on the sea, or sails against already.</summary>
    public WatchInfo? RallyAgainst(int x, int y) =>
        WatchInfos.Find(info => info is { IsRally: true, isMyAction: true } && (info.otherCellX, info.otherCellY) == (x, y));

    /// <summary>The player leads a rally; a second one has to wait for its end.</summary>
    public bool LeadsRally => WatchInfos.Exists(info => info is { IsRally: true, isMyAction: true, userType: eWT_USER_TYPE.eMINE });

    void RemoveWatchInfos(Predicate<WatchInfo> gone)
    {
        var removed = WatchInfos.FindAll(gone);
        if (WatchInfos.RemoveAll(removed.Contains) == 0) return;
        ShowGathering(removed);
        Fleets.Tell();
    }

    /// <summary>The isles of rallies that are new or gone look again what gathers there.</summary>
    static void ShowGathering(IEnumerable<WatchInfo> marches)
    {
        foreach (var rally in marches.Where(march => march.IsRally))
            FieldMapManager.Get(FieldType.PVP)?.fManager.GetFieldObject(rally.myCellX, rally.myCellY)?._UpdateInfo();
    }

    /// <param name="id">Of a fleet, or of a rally.</param>
    public void DeleteWatchInfo(long id) => RemoveWatchInfos(info => info.ShipGroupID == id || info.rallyID > 0 && info.rallyID == id);
    public void ClearWatchInfos() => RemoveWatchInfos(_ => true);
    /// <summary>Whoever has left an alliance hears no more of its rallies.</summary>
    public void ForgetRallies() => RemoveWatchInfos(info => info is { IsRally: true, isMyAction: true });
    /// <summary>Who sailed against the player's isle finds it gone.</summary>
    public void DeleteWatchInfoByMoveIsle() =>
        RemoveWatchInfos(info => !info.isMyAction && info.isleType == eWT_TARGET_ISLE_TYPE.eISLE
            && info.otherUserType == eWT_USER_TYPE.eMINE && info.Prey == null);
    public void CheckWatchInfo() => RemoveWatchInfos(info =>
        info.actionType != eWT_ACTION_TYPE.eWT_SUPPORT_OCCUPATION && info.RemainTime < 0);
    public int GetEnemyWatchInfoCount() => Threats.Count();
    /// <summary>Allies sail to the player's port, to guard it.</summary>
    public bool HaveSupportWatchInfo() =>
        WatchInfos.Exists(info => info is { isMyAction: false, actionType: eWT_ACTION_TYPE.eSUPPORT, userType: eWT_USER_TYPE.eMEMBER });
    public eWT_USER_TYPE CheckRallyMyUserType(long rallyID) => RallyOf(rallyID)?.userType ?? eWT_USER_TYPE.eWT_EMPTY;
}
