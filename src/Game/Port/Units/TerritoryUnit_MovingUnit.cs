namespace GaleHarbour;

/// <summary>Those who walk, carry and row through the port for a while.</summary>
public sealed partial class TerritoryUnit_MovingUnit : TerritoryUnit
{
    const float Appears = 0.3f, TroopSpeed = 3, PorterSpeed = 1.2f;

    TerritoryUnitMovement _walk = null!;
    Action? _arrived;
    Node? _wake;   // of a boat

    protected override void Created()
    {
        _walk = Node.GetOrAdd<TerritoryUnitMovement>();
        _walk.onComplete = Arrive;
    }

    protected override void TurnedOn()
    {
        if (Look is not { } look) return;
        look.onZoomIn += Hide;
        look.onZoomOut += Show;
        SetVisible(!look.FocusMode);
    }

    protected override void TurnedOff()
    {
        SetVisible(true);
        if (Look is not { } look) return;
        look.onZoomIn -= Hide;
        look.onZoomOut -= Show;
    }

    static CamController_TerritoryShip? Look => TerritoryController.Instance?.Node.Get<CamController_TerritoryShip>();

    /// <summary>Nobody walks through the picture while the player looks closely at a ship.</summary>
    void Hide(TerritoryObjectController _) => SetVisible(false);
    void Show(TerritoryObjectController _) => SetVisible(true);

    void SetVisible(bool value)
    {
        foreach (var part in Node.AllBelow<Drawable>(includeOff: true)) part.Enabled = value;
    }

    /// <summary>Sends a figure along a way, a little to the side of it; it shows itself when it starts and leaves at the end.</summary>
    static TerritoryUnit_MovingUnit? Begin(KIND_OBJ kind, Vector3[] way, float speed, float delay = 0, float aside = 0,
        Action? arrived = null)
    {
        if (Take<TerritoryUnit_MovingUnit>(kind) is not { } unit) return null;
        unit._arrived = arrived;
        unit._walk.moveSpeed = speed;
        var size = unit.Node.LocalScale;
        unit.Node.LocalScale = Vector3.Zero;
        Tween.After(delay, () => Tween.Scale(unit.Node, size, Appears), unit);
        unit._walk.Play(Beside(way, aside), true, delay);
        return unit;
    }

    static Vector3[] Beside(Vector3[] way, float aside)
    {
        var moved = new Vector3[way.Length];
        for (var i = 0; i < way.Length; i++)
        {
            var along = way[Math.Max(i, 1)] - way[Math.Max(i, 1) - 1];
            moved[i] = way[i] + (along.Length() > 0.01f ? Vector3.Normalize(Vector3.Cross(Vector3.UnitY, along)) * aside : default);
        }
        return moved;
    }

    void Arrive()
    {
        var told = _arrived;
        _arrived = null;
        told?.Invoke();
        Tween.Scale(Node, 0, Appears).OnDone(DestroyUnit);
    }

    /// <summary>The player leaves the port: nobody goes on unseen.</summary>
    public static void DestroyAll() => DestroyAll<TerritoryUnit_MovingUnit>();

    public override void DestroyUnit()
    {
        if (Ok(_wake)) FXManager.Instance.ReleaseInstance(KIND_OBJ.FX_Territory_ShipMove, _wake);
        _wake = null;
        Tween.Kill(Node);
        Tween.Kill(this);
        _walk.Stop();
        base.DestroyUnit();
    }
}
