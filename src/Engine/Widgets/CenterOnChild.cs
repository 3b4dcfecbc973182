namespace GaleHarbour.Engine;

/// <summary>Makes a scroll view come to rest with one of this node's children in its middle; a quick flick turns one page.</summary>
public class CenterOnChild : Component
{
    [Template] public float SpringStrength = 8;
    /// <summary>Weight of the momentum when the child is chosen: a moving list picks one ahead.</summary>
    [Template] public float Smooth = 1;
    [Template] public float Strength = 9;
    [Template] public float NearlyArrive = 0.01f;
    /// <summary>Pixels that a quick drag has to go to turn a page; 0 turns pages off.</summary>
    [Template] public float NextPageThreshold;

    /// <summary>Says whether a child may be centred.</summary>
    public Func<Node, bool>? CanCenter;
    public event Action<Node>? Centering;
    public event Action? Finished, NearlyFinished;

    ScrollView? _view;
    float _wheel;

    /// <summary>The child that is in the middle, or on its way there.</summary>
    public Node? Centered { get; private set; }
    protected ScrollView? View => _view ??= Node.GetAbove<ScrollView>();

    protected override void TurnedOn()
    {
        if (View is { } view) view.Centering = this;
    }

    protected override void FirstFrame() => Recenter();

    protected override void TurnedOff()
    {
        if (_view?.Centering == this) _view.Centering = null;
    }

    /// <summary>Chooses the child and starts moving it to the middle.</summary>
    public virtual void Recenter()
    {
        if (View is not { } view)
        {
            Log.Warning($"{GetType().Name} requires {nameof(ScrollView)} on a parent object in order to work");
            Enabled = false;
            return;
        }
        if (Node.Kids.Count == 0) return;
        var momentum = view.Momentum;
        var ahead = Springs.Glide(ref momentum, Strength, 2) * Smooth;
        var middle = Middle(view);
        var target = Closest(middle - Vector3.TransformNormal(ahead, view.Node.Parent?.World ?? Matrix4x4.Identity));
        CenterOn(Flicked(view, target) ?? target);
    }

    /// <summary>The child that may be centred and is nearest to a point of the world.</summary>
    public Node? Closest(Vector3 point)
    {
        Node? best = null;
        foreach (var kid in Node.Kids)
            if (kid.OnInScene && CanCenter?.Invoke(kid) != false
                && (best == null || Vector3.DistanceSquared(kid.Pos, point) < Vector3.DistanceSquared(best.Pos, point))) best = kid;
        return best;
    }

    /// <summary>The neighbour that a short quick flick turns to.</summary>
    Node? Flicked(ScrollView view, Node? target)
    {
        var touch = UiCamera.Touch;
        if (NextPageThreshold <= 0 || target == null || target != Centered || Clock.RealNow - touch.PressTime > 0.7) return null;
        var way = view.CanMoveHorizontally ? -touch.TotalDrag.X : touch.TotalDrag.Y;   // lists run to the right, or down
        return MathF.Abs(way) <= NextPageThreshold ? null : Beside(view, target, MathF.Sign(way));
    }

    /// <summary>The next child that may be centred on that side of another; their order in the tree says nothing of it.</summary>
    Node? Beside(ScrollView view, Node from, int side)
    {
        var (next, nearest) = ((Node?)null, float.MaxValue);
        foreach (var kid in Node.Kids)
        {
            var way = kid.LocalPos - from.LocalPos;
            var far = (view.CanMoveHorizontally ? way.X : -way.Y) * side;
            if (far <= 0 || far >= nearest || !kid.OnInScene || CanCenter?.Invoke(kid) == false) continue;
            (next, nearest) = (kid, far);
        }
        return next;
    }

    /// <summary>Each notch of the wheel turns a page; a touchpad sends one in many parts.</summary>
    internal void Wheel(float steps)
    {
        _wheel = MathF.Sign(_wheel) == -MathF.Sign(steps) ? steps : _wheel + steps;
        if (MathF.Abs(_wheel) < 1 || View is not { } view) return;
        var now = view.Node.Get<PanelSpring>() is { Working: true } ? Centered : Closest(Middle(view));
        if (now != null) CenterOn(Beside(view, now, -MathF.Sign(_wheel)));   // towards the player is onwards
        _wheel = 0;
    }

    static Vector3 Middle(ScrollView view)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        view.Panel.Corners(corners);
        return (corners[0] + corners[2]) / 2;
    }

    /// <summary>Moves a node below to the middle of the view.</summary>
    public void CenterOn(Node? target)
    {
        if (target == null || View is not { } view) return;
        Centered = target;
        var panel = view.Panel.Node;
        var way = panel.ToLocal(target.Pos) - panel.ToLocal(Middle(view));
        if (!view.CanMoveHorizontally) way.X = 0;
        if (!view.CanMoveVertically) way.Y = 0;
        var to = panel.LocalPos - way;
        var spring = PanelSpring.Begin(panel, new(MathF.Round(to.X), MathF.Round(to.Y), panel.LocalPos.Z), SpringStrength);
        spring.Threshold = NearlyArrive;
        spring.Finished = Finished;
        spring.NearlyFinished = NearlyFinished;
        Centering?.Invoke(target);
    }
}
