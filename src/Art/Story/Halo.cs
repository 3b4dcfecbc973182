using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>The glow around a small light. It always faces the camera, and it breathes a little, as flames do.</summary>
public sealed class Halo : Drawable, IAlpha
{
    static readonly PerWorld<Material> _soft = new(() => new(Shader.Additive, new Texture(Size, Size, Paint) { Name = "Halo" }));
    const int Size = 128;

    [Template] public Color Tint = Color.Hex("FFB45A");
    [Template] public float Radius = 1;
    /// <summary>How much it flickers, from 0 to 1.</summary>
    [Template] public float Flicker = 0.08f;
    /// <summary>Its height by its width; a glow on the ground is flat.</summary>
    [Template] public float Squash = 1;

    readonly QuadVertex[] _quad = new QuadVertex[4];

    [field: Template] public float Alpha { get; set; } = 1;
    public override Box Bounds => Box.Around(Node.Pos, new(Radius * 2 * Node.WorldScale.X));

    protected override void Draw(DrawList list)
    {
        float t = Clock.Swing + Node.Pos.X * 3.1f, beat = 1 - Flicker * (0.5f + 0.3f * MathF.Sin(t * 7.3f) + 0.2f * MathF.Sin(t * 17.9f));
        var camera = list.Camera.Node;
        float size = Radius * Node.WorldScale.X * (0.9f + 0.1f * beat);
        Vector3 at = Node.Pos, x = camera.Right * size, y = camera.Up * size * Squash;
        Rgba tint = Tint with { A = Tint.A * Alpha * beat };
        _quad[0] = new(at - x - y, new(0, 0), tint);
        _quad[1] = new(at - x + y, new(0, 1), tint);
        _quad[2] = new(at + x + y, new(1, 1), tint);
        _quad[3] = new(at + x - y, new(1, 0), tint);
        list.Add(_quad, _soft.Value);
    }

    static Rgba[] Paint()
    {
        var pixels = new Rgba[Size * Size];
        for (int i = 0; i < pixels.Length; i++)
        {
            float far = Vector2.Distance(new(i % Size + 0.5f, i / Size + 0.5f), new(Size / 2f)) / (Size / 2f), rest = MathF.Max(0, 1 - far);
            pixels[i] = new Color(1, 1, 1, MathF.Min(1, 0.5f * rest * rest * rest + 0.55f * MathF.Exp(-far * far * 60)));
        }
        return pixels;
    }
}
