namespace GaleHarbour.Engine;

/// <summary>A picture: pixels of four bytes, not premultiplied, top row first. The backend takes them over when it first draws it.</summary>
public sealed class Texture
{
    readonly Func<Rgba[]>? _make;
    Rgba[]? _pixels;

    public Texture(int width, int height, Rgba[]? pixels = null)
    {
        (Width, Height) = (width, height);
        _pixels = pixels;
    }

    /// <summary>The pixels are made on another thread when something first draws or reads the picture.</summary>
    public Texture(int width, int height, Func<Rgba[]> make) : this(width, height) => _make = make;

    public string Name { get; init; } = "";
    public int Width { get; }
    public int Height { get; }
    /// <summary>Texture coordinates outside 0 to 1 repeat the picture.</summary>
    public bool Repeat { get; init; }
    /// <summary>Off for pictures that must keep hard pixels.</summary>
    public bool Smooth { get; init; } = true;
    /// <summary>Cameras draw into it.</summary>
    public bool IsTarget { get; init; }

    /// <summary>Change them as you like, then call <see cref="Changed()"/>.</summary>
    public Rgba[] Pixels => _pixels ??= _make?.Invoke() ?? new Rgba[Width * Height];
    public Rgba this[int x, int y] => Pixels[y * Width + x];

    public void Changed() => Changed(0, 0, Width, Height);

    /// <summary>Only this part goes to the graphics card again, as for a new glyph in an atlas.</summary>
    public void Changed(int x, int y, int width, int height) => Pending.Do();
}
