namespace GaleHarbour;

// The fleets that sail on the map.
public sealed partial class FieldManager
{
    readonly Dictionary<long, FleetCommand> _fleetCommands = new(128);
    readonly List<FleetCommand.ShipsInfo> shipInfos = [];

    public FleetCommand? GetFieldCommand(long shipGroupID) => OrNull(_fleetCommands.GetValueOrDefault(shipGroupID));

    /// <summary>Puts a fleet to sea, or tells one that is there what it does now. Without a way only its times change.</summary>
    public void AddFleetCommandInstance(FieldFleetBuilder record, FleetNews news)
    {
        var fleet = GetFieldCommand(record.fleetIId);
        if (news.paths.Count == 0)
        {
            fleet?.UpdateTimeData(record);
            return;
        }
        if (record.acceleration <= 0) return;
        if (fleet == null)
        {
            fleet = RecycleManager.Instance.AcquireInstance(KindId.GetKindValue(RecycleType.F_Dummy, (int)Occupancy.FleetCommand))?.Get<FleetCommand>();
            if (fleet == null) return;
            _fleetCommands[record.fleetIId] = fleet;
        }
        fleet.myCommand = Territory.Instance.IsMyWorkField(record.fleetIId) || record.UserId == User.Instance.UID;
        fleet.CreateFromRecycler(record);
        check_ship_info(news);
        var changed = fleet.CompareShipList(shipInfos);
        if (changed > 0) fleet.SetShipList(shipInfos);
        else if (changed < 0) fleet.UpdateShipList(shipInfos);
        fleet.SwapPaths(news.paths);
        if (record is { fieldCommand: eFIELD_COMMAND_TYPE.STORY_ISLE, fieldMoveType: (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_RALLY_ATTACK_WAIT }) fleet.EnableRallyOccupancyLineRendererForStory();
        else if (record.fieldMoveType == (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_FLEET_SUPPORT) fleet.DisableLineRenderer();
        else fleet.EnableRallyOccupancyLineRenderer();
    }

    /// <summary>The server sends one painting for each ship, or one for all.</summary>
    void check_ship_info(FleetNews news)
    {
        shipInfos.Clear();
        var (kinds, paintings, ranks) = (news.ShipKindList, news.sailPatintingInfo, news.ShipRankEffectList);
        for (var i = 0; i < kinds.Count; i++)
            shipInfos.Add(new(kinds[i], paintings.ElementAtOrDefault(paintings.Count < kinds.Count ? 0 : i) ?? new(), ranks.Count == kinds.Count ? ranks[i] : 0));
    }

    public void DelFleetCommandInstance(long shipGroupID)
    {
        if (_fleetCommands.Remove(shipGroupID, out var fleet) && Ok(fleet)) fleet.ReleaseToPool();
    }

    public void ClearFleetCommands()
    {
        foreach (var fleet in _fleetCommands.Values)
            if (Ok(fleet)) fleet.ReleaseToPool();
        _fleetCommands.Clear();
    }
}
