namespace GaleHarbour;

// The server tells what stands around the camera, in a window of the map. It takes the place of
// what stood there before: what is gone goes at
// once, the new comes a few each frame, the nearest first, so that no picture stalls.
public sealed partial class FieldManager
{
    const int maxCreateCount = 8;

    readonly Dictionary<int, FieldObjBuilder> _windowInstances = new(512);
    readonly List<FieldObjBuilder> _createReserveContainer = [];

    /// <summary>Another window comes; what is left of one that broke off is dropped.</summary>
    public void BeginWindow()
    {
        _windowInstances.Clear();
        Fleets.ForgetOthers();
    }

    /// <summary>Keeps it until the window is complete; the first for a cell counts.</summary>
    public void RecvWindowInfo(FieldObjBuilder builder) => _windowInstances.TryAdd(builder.posKey, builder);

    /// <summary>The window is complete.</summary>
    public void UpdateWindowInfo(FieldType fieldType)
    {
        _createReserveContainer.Clear();
        foreach (var thing in _fieldInstances.Values.ToArray())
            if (!_windowInstances.TryGetValue(thing.posKey, out var now) || now.occupancy != thing.occupancy)
                DelFieldObjectIntance(thing.foBuild.x, thing.foBuild.y);

        if (fieldType == FieldType.PVP)   // of whom it has not told, nobody tells any more
            foreach (var ships in FleetCommands.Where(ships => !ships.Fleet.IsMine && Fleets.Get(ships.fleetId) == null).ToArray())
                DelFleetCommandInstance(ships.fleetId);

        foreach (var builder in _windowInstances.Values)
            if (builder.IsIsle && (fieldType == FieldType.STORY || builder.uid == User.Instance.UID)) AddFieldObjectInstance(builder);
            else _createReserveContainer.Add(builder);
        Sort_ReserveContainer();
        _windowInstances.Clear();
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.SeaUpdated, 0);
        User.Instance.Focus.SetReserveFocusShipgroupID(fieldType, fieldType != FieldType.PVP);
    }

    /// <summary>The nearest to the camera comes last, where it is cheap to take away.</summary>
    void Sort_ReserveContainer()
    {
        if (GameCameraController.Instance is not { } camera) return;
        var eye = new Vector2(camera.CamGroundPosition.X, camera.CamGroundPosition.Z);
        _createReserveContainer.Sort((a, b) => Vector2.DistanceSquared(eye, new(b.x, b.y))
            .CompareTo(Vector2.DistanceSquared(eye, new(a.x, a.y))));
    }

    /// <summary>Once a frame.</summary>
    public void UpdateFieldObjectCreation()
    {
        for (var i = 0; i < maxCreateCount && _createReserveContainer.Count > 0; i++)
        {
            var next = _createReserveContainer[^1];
            _createReserveContainer.RemoveAt(_createReserveContainer.Count - 1);
            AddFieldObjectInstance(next);
        }
    }

    /// <summary>What is gone before its turn has come never shows.</summary>
    public void DeleteReserveFieldObjectCreation(long uid) => _createReserveContainer.RemoveAll(next => next.uid == uid);
}
