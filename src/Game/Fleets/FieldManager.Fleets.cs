namespace GaleHarbour;

// The fleets that sail on the map.
public sealed partial class FieldManager
{
    readonly Dictionary<long, FleetCommand> _fleetCommands = new(128);

    public Dictionary<long, FleetCommand>.ValueCollection FleetCommands => _fleetCommands.Values;

    public FleetCommand? GetFieldCommand(long shipGroupID) => OrNull(_fleetCommands.GetValueOrDefault(shipGroupID));

    /// <summary>Puts a fleet to sea, or tells the ships that are there what they do now. Without a way only the times change.</summary>
    internal void Show(Fleet fleet)
    {
        var ships = GetFieldCommand(fleet.Id);
        if (fleet.Way.Count == 0)
        {
            if (ships?.Fleet.Move == fleet.Move) ships.UpdateTimeData(fleet);
            return;
        }
        if (fleet.Pace <= 0) return;
        if (ships == null)
        {
            ships = RecycleManager.Instance.AcquireInstance(KindId.GetKindValue(RecycleType.F_Dummy, (int)Occupancy.FleetCommand))
                ?.Get<FleetCommand>();
            if (ships == null) return;
            _fleetCommands[fleet.Id] = ships;
        }
        ships.Show(fleet);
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
