namespace GaleHarbour;

/// <summary>One of the few whom the player knows by name, who live in the port. There is one of each class.</summary>
public abstract class TerritoryResident<T> : TerritoryWalker where T : TerritoryResident<T>, new()
{
    static readonly PerWorld<T?> _instance = new(() => null);

    public static T? Instance => OrNull(_instance.Value);

    protected abstract string Title { get; }
    /// <summary>Where it looks when it stands before the player.</summary>
    protected abstract string Front { get; }

    protected override void TurnedOn()
    {
        TableTextLoader._onChange += Rename;
        base.TurnedOn();
    }

    protected override void TurnedOff()
    {
        base.TurnedOff();
        TableTextLoader._onChange -= Rename;
    }

    protected override bool IsVisitor => false;

    bool _isSeen;

    /// <summary>Stops when the pointer comes near, so that he can be tapped, and strolls on when it has gone.</summary>
    protected override void Frame()
    {
        const float Near = 0.05f;
        if (GameCameraController.Instance?.GetCamera(GameCameraController.CameraLayerType.C1) is not { } scene) return;
        var at = scene.WorldToScreen(Node.Pos + Vector3.UnitY);
        var isSeen = Vector2.Distance(new(at.X, at.Y), Input.MousePos) < Near * Display.Height;
        if (isSeen == _isSeen) return;
        _isSeen = isSeen;
        if (CurrentTrritoryUnit == this && UIFormManager.Instance.isShow<MainBuildSelectDlg>()) return;
        if (isSeen && Movement.IsPlay) Halt(until: () => !_isSeen);
    }

    void Rename() => SetCastleInfo(Title);

    /// <summary>There already: only the name is new.</summary>
    protected static void Begin(KIND_OBJ kind, string point)
    {
        if (Instance is not { } unit)
        {
            if (Take<T>(kind) is not { } made) return;
            _instance.Value = unit = made;
            unit.StandAt(point);
        }
        unit.Rename();
    }

    public static void DestroyUnitInstance() => Instance?.DestroyUnit();

    public override void DestroyUnit()
    {
        _instance.Value = null;
        base.DestroyUnit();
    }

    public void LookAtFront()
    {
        if (TerritoryController.Instance?.SpawnPoints?.GetSpawnPoint(Front) is { } place) Movement.ToRotate(place.Rot);
    }

    public void DoActionHello(float sec)
    {
        if (!Movement.IsHello) Movement.Run(Movement.HelloAsync(sec, LookAtFront));
    }
}
