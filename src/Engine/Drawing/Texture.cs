namespace GaleHarbour.Engine;

/// <summary>
/// A picture: pixels of four bytes, not premultiplied, top row first. The backend takes them over when it first draws it.
/// </summary>
public sealed class Texture
{
    readonly Made<Rgba[]>? _made;
    Rgba[]? _pixels;
    int? _rows;

    public Texture(int width, int height, Rgba[]? pixels = null)
    {
        if (pixels != null && pixels.Length != width * height)
            throw new ArgumentException($"{width} x {height} pixels are not {pixels.Length}");
        Width = width;
        Height = height;
        _pixels = pixels;
    }

    /// <summary>The pixels are made on another thread when the picture is first drawn.</summary>
    public Texture(int width, int height, Func<Rgba[]> make) : this(width, height) => _made = new(make, () => new Rgba[width * height]);

    public string Name { get; init; } = "";
    public int Width { get; }
    public int Height { get; }
    /// <summary>Texture coordinates outside 0 to 1 repeat the picture.</summary>
    public bool Repeat { get; init; }
    /// <summary>Off for pictures that must keep hard pixels.</summary>
    public bool Smooth { get; init; } = true;
    /// <summary>Keeps smaller copies, so that it stays calm when it is drawn small; then it always changes as a whole.</summary>
    public bool Mips { get; init; }
    /// <summary>How many rows, from the top, are in use: the others never go to the graphics card.</summary>
    public int Rows { get => _rows ?? Height; set => _rows = value; }
    /// <summary>Cameras draw into it; <see cref="IBackend.Read"/> brings its pixels back.</summary>
    public bool IsTarget { get; init; }

    /// <summary>Change them as you like, then call <see cref="Changed()"/>.</summary>
    public Rgba[] Pixels
    {
        get => _pixels ??= _made?.Value ?? new Rgba[Width * Height];
        internal set => _pixels = value;
    }

    /// <summary>The pixel in that column and row, counted from the top left.</summary>
    public Rgba this[int x, int y] => Pixels[y * Width + x];

    public void Changed() => Changed(0, 0, Width, Rows);

    /// <summary>
    /// Only these rows and columns, counted from the top left, go to the graphics card again, as for a new glyph in an atlas.
    /// </summary>
    public void Changed(int x, int y, int width, int height)
    {
        if (Stale is not var (left, top, right, bottom)) Stale = (x, y, x + width, y + height);
        else Stale = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x + width), Math.Max(bottom, y + height));
    }

    /// <summary>False until a picture that is made when it is first drawn can be seen.</summary>
    public bool IsThere => _pixels != null || _made is not { IsThere: false };

    /// <summary>Has the pixels made now, on another thread, for a picture that is about to be shown.</summary>
    public void Prepare() => _ = Ready;

    /// <summary>What the backend has not taken over yet.</summary>
    internal (int Left, int Top, int Right, int Bottom)? Stale;
    /// <summary>What the backend keeps for it.</summary>
    internal IDisposable? Held;

    /// <summary>True when the pixels are there; else has them made.</summary>
    internal bool Ready => _pixels != null || _made == null || _made.Ready;
}
