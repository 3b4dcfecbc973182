namespace GaleHarbour.Engine;

/// <summary>A flat picture in the 3D scene, from a sheet; it can play the sheet's clips.</summary>
public sealed class SheetSprite : Drawable
{
    [Template] public SpriteSheet? Sheet;
    [Template] public string Picture = "";
    [Template] public Color Tint = Color.White;
    /// <summary>World units, around the node.</summary>
    [Template] public Vector2 Size = Vector2.One;
    /// <summary>Turns towards every camera.</summary>
    [Template] public bool FacesCamera;
    [Template] public int Order;
    /// <summary>Stands for the sheet's own material.</summary>
    [Template] public Material? Material;

    SpriteSheet.Clip? _clip;
    float _at;

    public bool IsPlaying { get; private set; }
    /// <summary>The clip that plays or played last.</summary>
    public string Playing { get; private set; } = "";

    /// <summary>Plays a clip from its start; without a name, the last one again. False when the sheet has none of that name.</summary>
    public bool Play(string? clip = null)
    {
        clip ??= Playing;
        if (Sheet == null || !Sheet.Clips.TryGetValue(clip, out var found)) return false;
        _clip = found;
        _at = 0;
        Playing = clip;
        IsPlaying = true;
        Picture = found.Frames[0];
        return true;
    }

    public override Box Bounds
    {
        get
        {
            var (x, y) = Sides;
            return Box.Around(Node.Pos, FacesCamera ? new(2 * (x.Length() + y.Length())) : 2 * (Vector3.Abs(x) + Vector3.Abs(y)));
        }
    }

    /// <summary>From its middle to its right and to its upper edge.</summary>
    (Vector3 X, Vector3 Y) Sides
    {
        get
        {
            var world = Node.World;
            return (new Vector3(world.M11, world.M12, world.M13) * (Size.X / 2),
                new Vector3(world.M21, world.M22, world.M23) * (Size.Y / 2));
        }
    }

    protected override void Animate()
    {
        if (!IsPlaying || _clip is not { } clip) return;
        _at += Clock.Delta * clip.Fps;
        if (clip.Loop) _at %= clip.Frames.Length;
        else if (_at >= clip.Frames.Length) (_at, IsPlaying) = (clip.Frames.Length - 1, false);
        Picture = clip.Frames[(int)_at];
    }

    protected internal override void Draw(DrawList list)
    {
        if (Sheet == null || !Sheet.Frames.TryGetValue(Picture, out var uv)) return;
        var at = Node.Pos;
        var (x, y) = Sides;
        if (FacesCamera) (x, y) = (list.Camera.Node.Right * x.Length(), list.Camera.Node.Up * y.Length());
        Rgba tint = Tint;
        Span<QuadVertex> quad = [
            new(at - x - y, new(uv.X, uv.Y), tint),
            new(at - x + y, new(uv.X, uv.Top), tint),
            new(at + x + y, new(uv.Right, uv.Top), tint),
            new(at + x - y, new(uv.Right, uv.Y), tint),
        ];
        list.Add(quad, Material ?? Sheet.Material, order: Order);
    }
}
