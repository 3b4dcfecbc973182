namespace GaleHarbour;

/// <summary>
/// A sea map in the scene: its grid, and what lies and sails on it. The client knows only what is near: wherever the camera comes to rest
/// it
/// asks the server for the window of the map around that block.
/// </summary>
public sealed partial class FieldMapMono : Component
{
    /// <summary>Cells a second: slower than that the camera has as good as stopped. And how long a faster one waits for news.</summary>
    const float Rest = 1.5f, Patience = 0.6f;

    public FieldType fieldType;
    public readonly FieldMap fMap = new();
    public readonly FieldManager fManager;

    public FieldMapMono() => fManager = new(this);

    FieldCoord _asked = FieldCoord.None;
    double _askedAt;
    Vector3 _before;

    /// <summary>Where the player last looked; the overview map begins there.</summary>
    public Vector3 lastCamPos { get; private set; }

    protected override void Created() => FieldMapManager.Add(fieldType, this);
    protected override void TurnedOff() => Reset();

    /// <summary>Reads a map while the game goes on.</summary>
    public AsyncOp<byte[]> LoadFieldMap(Func<byte[]> read)
    {
        var file = Loop.Start(read);
        file.WhenDone(() =>
        {
            if (file.Result == null) return;
            fMap.LoadBinary(new MemoryStream(file.Result));
            Node.GetBelow<SeaGround>(includeOff: true)?.LayAnew();
        });
        return file;
    }

    protected override void Frame()
    {
        fManager.UpdateFieldObjectCreation();
        UpdateTimers();
        if (fMap.BLOCK_CELL_SIZE > 0 && GameCameraController.Instance is { } camera) FollowCamera(camera.CamGroundPosition);
    }

    void FollowCamera(Vector3 at)
    {
        var speed = Vector3.Distance(at, _before) / Math.Max(Clock.Delta, 0.001f);
        _before = at;
        var coord = CoordAt(at);
        CheckFixtures(coord);
        if (!coord.isSameArea(_asked) && (speed < Rest || Clock.Now > _askedAt + Patience)) Ask(coord);
    }

    FieldCoord CoordAt(Vector3 at) =>
        fMap.GetCoord(Math.Clamp((int)at.X, 0, fMap.MAP_CELL_SIZE - 1), Math.Clamp((int)at.Z, 0, fMap.MAP_CELL_SIZE - 1));

    void Ask(FieldCoord coord)
    {
        (_asked, _askedAt) = (coord, Clock.Now);
        SendBytes(b => b.GS_FIELD_WINDOW_INFO_REQ(User.Instance.Field_StoryID(fieldType), (short)coord.blockx, (short)coord.blocky,
            User.Instance.m_ServerID));
    }

    /// <summary>Asks the server for what lies around the camera, whether it has told before or not.</summary>
    public void SendRequestFieldData()
    {
        if (GameCameraController.Instance is { } camera) ResetPosition(camera.CamGroundPosition);
    }

    /// <summary>Asks for what lies around a place that the camera has jumped to.</summary>
    public void ResetPosition(Vector3 at)
    {
        if (fMap.BLOCK_CELL_SIZE > 0) Ask(CoordAt(at));
        else _asked = FieldCoord.None;   // asked as soon as the map is there
    }

    /// <summary>Whether jumps of the camera bring news of where it lands.</summary>
    public void SetCameraCallback(bool enable) =>
        GameCameraController.Instance?.SetNotifyStopFieldCamPosition(enable ? (at, isForced) =>
            { if (isForced) ResetPosition(at); } : null);

    /// <summary>Drops everything: the player has left this sea.</summary>
    public void Reset()
    {
        EndMoves();
        ClearFieldInstances();
        ClearFixtures();
        _reservedTimerInfo.Clear();
        (lastCamPos, _asked) = (_before, FieldCoord.None);
    }

    public void ClearFieldInstances() => fManager.ClearAll();
}
