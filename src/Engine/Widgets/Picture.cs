namespace GaleHarbour.Engine;

/// <summary>Shows a texture of its own.</summary>
public class Picture : Widget
{
    [Template] Texture? _texture;
    [Template] Material? _material;
    [Template] bool _keepsShape;

    public Texture? Texture
    {
        get => _texture;
        set
        {
            if (_texture == value) return;
            (_texture, _own) = (value, null);
            Repaint();
        }
    }

    /// <summary>Draws with this instead, whatever the texture: other shaders, masks, scrolling.</summary>
    public Material? Material
    {
        get => _material;
        set
        {
            _material = value;
            Repaint();
        }
    }
    Material? _own;

    /// <summary>Leaves out what is too wide or too high of the texture, where it would have to be stretched.</summary>
    public bool KeepsShape
    {
        get => _keepsShape;
        set
        {
            _keepsShape = value;
            Repaint();
        }
    }

    protected internal override void Paint(Canvas canvas)
    {
        if ((_material ?? (_texture == null ? null : _own ??= new(Shader.Alpha, _texture))) is { } material)
            canvas.Quad(material, Rect, _keepsShape && _texture != null ? Middle(_texture) : new(0, 0, 1, 1), Color);
    }

    /// <summary>The largest part of the texture around its middle that is shaped like this.</summary>
    Rect Middle(Texture texture)
    {
        var wide = Width / MathF.Max(1, Height) / (texture.Width / (float)texture.Height);   // against the texture's own shape
        var part = new Vector2(MathF.Min(1, wide), MathF.Min(1, 1 / MathF.Max(0.001f, wide)));
        return new((1 - part.X) / 2, (1 - part.Y) / 2, part.X, part.Y);
    }
}
