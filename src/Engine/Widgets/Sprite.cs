namespace GaleHarbour.Engine;

/// <summary>Shows a picture of an atlas by its name.</summary>
public class Sprite : Widget
{
    [Template] SpriteAtlas? _atlas;
    [Template] string _spriteName = "";
    [Template] SpriteKind _kind = SpriteKind.Sliced;
    [Template] FillDirection _fillDirection;
    [Template] float _fillAmount = 1;
    [Template] bool _fillInverted, _isGrey;
    SpriteImage? _image;
    (SpriteAtlas?, string) _found;

    public SpriteAtlas? Atlas { get => _atlas; set => Set(ref _atlas, value); }
    public string SpriteName { get => _spriteName; set => Set(ref _spriteName, value ?? ""); }
    public SpriteKind Kind { get => _kind; set => Set(ref _kind, value); }
    /// <summary>The share that is shown, from 0 to 1. A sliced sprite keeps its borders and gets shorter instead.</summary>
    public float FillAmount { get => _fillAmount; set => Set(ref _fillAmount, Math.Clamp(value, 0, 1)); }
    public FillDirection FillDirection { get => _fillDirection; set => Set(ref _fillDirection, value); }
    /// <summary>Fills from the right, from the top, or against the clock.</summary>
    public bool FillInverted { get => _fillInverted; set => Set(ref _fillInverted, value); }
    /// <summary>Without its colours, as what cannot be used.</summary>
    public bool IsGrey { get => _isGrey; set => Set(ref _isGrey, value); }

    /// <summary>The picture, or null when the atlas has none of that name.</summary>
    public SpriteImage? Image
    {
        get
        {
            if (_found != (_atlas, _spriteName)) (_found, _image) = ((_atlas, _spriteName), _atlas?.Find(_spriteName));
            return _image;
        }
    }

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Repaint();
    }

    protected internal override void Paint(Canvas canvas)
    {
        if (Image is not { } image) return;
        if (_fillAmount <= 0) return;
        var sliced = _kind == SpriteKind.Sliced && image.Border != default;
        var shown = _kind == SpriteKind.Tiled ? 1 : sliced ? Patchwork.Fit(image.Border, Rect)
            : MathF.Max(Rect.Width / image.Width, Rect.Height / image.Height);
        var patch = AtlasPages.Now.Sprite(image, shown * canvas.Sharpness);
        var painted = new Patchwork(canvas, patch.Material, _kind == SpriteKind.Sliced && _fillAmount < 1 ? Shortened(image.Border) : Rect,
            patch.Uv, Color, _isGrey ? 1 : 0);
        switch (_kind)
        {
            case SpriteKind.Filled: painted.Fill(_fillDirection, _fillAmount, _fillInverted); break;
            case SpriteKind.Tiled: painted.Tile(new(image.Width, image.Height)); break;
            default:
                if (Hole is { } hole) painted.Around(hole);
                else if (!sliced) painted.Whole();
                else painted.Slice(image.Border, new(image.Width, image.Height));
                break;
        }
    }

    Rect Shortened(Vector4 border)
    {
        var r = Rect;
        if (_fillDirection == FillDirection.Vertical)
        {
            var height = MathF.Max(r.Height * _fillAmount, MathF.Min(r.Height, (border.Y + border.W) * Patchwork.Fit(border, r)));
            return r with { Y = _fillInverted ? r.Top - height : r.Y, Height = height };
        }
        var width = MathF.Max(r.Width * _fillAmount, MathF.Min(r.Width, (border.X + border.Z) * Patchwork.Fit(border, r)));
        return r with { X = _fillInverted ? r.Right - width : r.X, Width = width };
    }
}
