namespace GaleHarbour.Engine;

// What the widget keeps of its last painting, in the coordinates of its panel.
public partial class Widget
{
    internal QuadVertex[] Vertices = [];
    internal Canvas.Stretch[] Stretches = [];
    internal int VertexCount, StretchCount;
    /// <summary>Where its corners begin in the panel's batch, and how many it may have there before all must be strung anew.</summary>
    internal int Batch = -1, First, Room;
    /// <summary>Its number among the panel's widgets.</summary>
    internal int Order;

    Matrix4x4 _place;
    bool _painted;
    int _placed = -1;

    /// <summary>Paints anew if something has changed since the last frame; true when it has.</summary>
    internal bool Refresh(in Matrix4x4 toPanel, bool panelMoved, Canvas canvas, float sharpness)
    {
        KeepPlace();
        var moved = Node.WorldVersion != _placed;
        if (moved || panelMoved)
        {
            _placed = Node.WorldVersion;
            var place = Node.World * toPanel;
            if (!Same(place, _place))
            {
                _place = place;
                _painted = false;
            }
        }
        if (_painted) return false;
        Settle();
        _painted = true;
        canvas.Begin(_place, AlphaAbove(Node.Parent, Node.Get<Panel>()), sharpness);
        if (_color.A > 0) Paint(canvas);
        Keep(canvas);
        return true;
    }

    void Keep(Canvas canvas)
    {
        if (Vertices.Length < canvas.Count) Vertices = new QuadVertex[(int)BitOperations.RoundUpToPowerOf2((uint)canvas.Count)];
        Array.Copy(canvas.Vertices, Vertices, canvas.Count);
        VertexCount = canvas.Count;
        if (Stretches.Length < canvas.Stretches.Count) Stretches = new Canvas.Stretch[canvas.Stretches.Count];
        canvas.Stretches.CopyTo(Stretches);
        StretchCount = canvas.Stretches.Count;
    }

    /// <summary>A panel that moves carries its widgets along; rounding must not count as a change.</summary>
    static bool Same(in Matrix4x4 a, in Matrix4x4 b) =>
        Near(a.M11, b.M11, 1e-5f) && Near(a.M12, b.M12, 1e-5f) && Near(a.M13, b.M13, 1e-5f) && Near(a.M21, b.M21, 1e-5f)
            && Near(a.M22, b.M22, 1e-5f) &&
        Near(a.M23, b.M23, 1e-5f) && Near(a.M41, b.M41, 2e-3f) && Near(a.M42, b.M42, 2e-3f) && Near(a.M43, b.M43, 2e-3f);

    static bool Near(float a, float b, float within) => MathF.Abs(a - b) <= within;
}
