namespace GaleHarbour.Engine;

/// <summary>The big textures that hold every glyph and named sprite in use, so that a whole form is drawn at once.</summary>
sealed class AtlasPages
{
    // No powers of two, as most pictures are none: where the processor draws, it needs a program of its own for each mix.
    const int Side = 2040, FirstSide = 1020, Gap = 1, MostPages = 6, Shades = 4;

    /// <summary>A picture on a page: its texture coordinates, and its place about the pen for a glyph, in pixels, y up.</summary>
    public readonly record struct Patch(Material Material, Rect Uv, int Left, int Bottom, int Width, int Height);

    sealed class Page(int side, Texture texture)
    {
        public readonly Texture Texture = texture;
        public readonly Material Material = new(Shader.Alpha, texture);
        public readonly int Side = side;
        public readonly List<(int Y, int Height, int X)> Shelves = [];
        /// <summary>The larger page that everything on this one has moved to.</summary>
        public Page? Next;
    }

    static readonly PerWorld<AtlasPages> _now = new(() => new());
    public static AtlasPages Now => _now.Value;

    readonly List<Page> _pages = [];
    readonly Dictionary<long, Patch> _glyphs = [];
    readonly Dictionary<(SpriteImage, int Halvings), Patch> _sprites = [];

    /// <summary>Changes when the pages were full and are filled anew: every widget has to be painted again.</summary>
    public int Round { get; private set; }

    /// <summary>A white spot, for areas of one colour.</summary>
    public Patch White => _glyphs.TryGetValue(-1, out var white) ? white : _glyphs[-1] = Solid();

    /// <param name="shade">How many quarters of a pixel the glyph stands to the right of one.</param>
    public Patch Glyph(int file, int glyph, int pixels, int shade, bool thick)
    {
        var key = (long)glyph | (long)file << 20 | (long)pixels << 28 | (long)shade << 40 | (thick ? 1L << 44 : 0);
        return _glyphs.TryGetValue(key, out var patch) ? patch : _glyphs[key] = DrawGlyph(file, glyph, pixels, shade, thick);
    }

    /// <param name="scale">Pixels of the screen for one of the picture: one that is shown small is halved before, or it would look
    /// ragged.</param>
    public Patch Sprite(SpriteImage sprite, float scale = 1)
    {
        var halvings = scale > 0.6f ? 0 : scale > 0.3f ? 1 : scale > 0.15f ? 2 : 3;
        if (_sprites.TryGetValue((sprite, halvings), out var patch)) return patch;
        int width = Math.Max(1, sprite.Width >> halvings), height = Math.Max(1, sprite.Height >> halvings);
        if (width > Side / 2 || height > Side / 2) return _sprites[(sprite, halvings)] = Alone(sprite);
        var (page, x, y) = Room(width + 2, height + 2);
        patch = _sprites[(sprite, halvings)] = Place(page, x + 1, y + 1, width, height, 0, 0);
        // Pictures are made on another thread: the sprite shows a frame or two later, in the place it already has.
        var made = Loop.Start(() => Pixels(sprite, width, height));
        made.WhenDone(() =>
        {
            var there = page.Next ?? page;
            if (made.Result is { } pixels && _pages.Contains(there)) Copy(pixels, width, height, there, x + 1, y + 1);
        });
        return patch;
    }

    static Patch Alone(SpriteImage sprite)
    {
        float w = sprite.Picture.Width, h = sprite.Picture.Height;
        var part = sprite.Part ?? new(0, 0, w, h);
        return new(new(Shader.Alpha, sprite.Picture), new(part.X / w, part.Y / h, part.Width / w, part.Height / h), 0, 0, sprite.Width,
            sprite.Height);
    }

    /// <summary>The sprite's part of its picture in this size: each pixel is the mean of those it stands for.</summary>
    static Rgba[] Pixels(SpriteImage sprite, int width, int height)
    {
        var from = sprite.Picture;
        var part = sprite.Part ?? new(0, 0, from.Width, from.Height);
        var (left, top) = ((int)part.X, from.Height - (int)part.Top);
        int across = sprite.Width / width, down = sprite.Height / height;
        var pixels = new Rgba[width * height];
        for (var i = 0; i < pixels.Length; i++)
        {
            int r = 0, g = 0, b = 0, a = 0;
            for (var k = 0; k < across * down; k++)
            {
                var p = from[left + i % width * across + k % across, top + i / width * down + k / across];
                r = r + p.R * p.A;
                g = g + p.G * p.A;
                b = b + p.B * p.A;
                a += p.A;
            }
            if (a > 0) pixels[i] = new((byte)(r / a), (byte)(g / a), (byte)(b / a), (byte)(a / (across * down)));
        }
        return pixels;
    }

    /// <summary>Copies the pixels with their edge repeated once around them, so that smoothing finds no stranger there.</summary>
    static void Copy(Rgba[] pixels, int width, int height, Page page, int x, int y)
    {
        var target = page.Texture.Pixels;
        for (var row = -1; row <= height; row++)
            for (var column = -1; column <= width; column++)
                target[(y + row) * page.Side + x + column] =
                    pixels[Math.Clamp(row, 0, height - 1) * width + Math.Clamp(column, 0, width - 1)];
        page.Texture.Changed(x - 1, y - 1, width + 2, height + 2);
    }

    Patch DrawGlyph(int file, int glyph, int pixels, int shade, bool thick)
    {
        int left, top, width, height;
        var coverage = thick
            ? Font.File(file).DrawThick(glyph, pixels, shade / (float)Shades, out left, out top, out width, out height)
            : Font.File(file).Draw(glyph, pixels, shade / (float)Shades, out left, out top, out width, out height);
        if (coverage.Length == 0) return default;
        var (page, x, y) = Room(width, height);
        for (var i = 0; i < coverage.Length; i++)
            page.Texture.Pixels[(y + i / width) * page.Side + x + i % width] = new(255, 255, 255, coverage[i]);
        page.Texture.Changed(x, y, width, height);
        return Place(page, x, y, width, height, left, -top - height);
    }

    Patch Solid()
    {
        var (page, x, y) = Room(4, 4);
        for (var i = 0; i < 16; i++) page.Texture.Pixels[(y + i / 4) * page.Side + x + i % 4] = Rgba.White;
        page.Texture.Changed(x, y, 4, 4);
        return Place(page, x + 1, y + 1, 2, 2, 0, 0);
    }

    static Patch Place(Page page, int x, int y, int width, int height, int left, int bottom) =>
        new(page.Material, new(x / (float)page.Side, 1 - (y + height) / (float)page.Side, width / (float)page.Side,
            height / (float)page.Side), left, bottom, width, height);

    /// <summary>Finds room on a shelf of about that height, or opens a new shelf or page.</summary>
    (Page, int X, int Y) Room(int width, int height)
    {
        width += Gap;
        height += Gap;
        foreach (var page in _pages)
        {
            var best = -1;
            for (var i = 0; i < page.Shelves.Count; i++)
            {
                var shelf = page.Shelves[i];
                if (shelf.Height >= height && shelf.Height <= height + 4 + height / 4 && shelf.X + width <= page.Side
                    && (best < 0 || shelf.Height < page.Shelves[best].Height)) best = i;
            }
            if (best >= 0)
            {
                var (y, tall, x) = page.Shelves[best];
                page.Shelves[best] = (y, tall, x + width);
                return (page, x, y);
            }
            if (page.Texture.Rows + height > page.Side || width > page.Side) continue;
            var top = page.Texture.Rows;
            page.Shelves.Add((top, height, width));
            page.Texture.Rows += height;
            page.Texture.Changed(0, top, page.Side, height);
            return (page, 0, top);
        }
        // The first page is small, and so the title soon there; what lies on it moves to a large one when it is full.
        if (_pages is [{ Side: FirstSide }])
        {
            Grow(_pages[0]);
            return Room(width - Gap, height - Gap);
        }
        var first = _pages.Count == 0 && Round == 0 && width <= FirstSide;
        if (_pages.Count == MostPages) Empty();
        var side = first ? FirstSide : Side;
        _pages.Add(new(side, new(side, side) { Name = "UI page", Rows = 0 }));
        return Room(width - Gap, height - Gap);
    }

    /// <summary>Everything keeps its place, so nothing is missing while it would be made again.</summary>
    void Grow(Page small)
    {
        const float Share = FirstSide / (float)Side;
        var rows = small.Texture.Rows;
        var large = small.Next = _pages[0] = new(Side, new(Side, Side) { Name = "UI page", Rows = rows });
        large.Shelves.AddRange(small.Shelves);
        for (var y = 0; y < rows; y++)
            Array.Copy(small.Texture.Pixels, y * FirstSide, large.Texture.Pixels, y * Side, FirstSide);
        large.Texture.Changed(0, 0, Side, rows);

        Patch Moved(Patch patch) => patch.Material != small.Material ? patch : patch with
        {
            Material = large.Material,
            Uv = new(patch.Uv.X * Share, 1 - (1 - patch.Uv.Y) * Share, patch.Uv.Width * Share, patch.Uv.Height * Share),
        };
        foreach (var key in _glyphs.Keys.ToArray()) _glyphs[key] = Moved(_glyphs[key]);
        foreach (var key in _sprites.Keys.ToArray()) _sprites[key] = Moved(_sprites[key]);
        Display.Backend.Forget(small.Texture);
        Round++;
    }

    void Empty()
    {
        foreach (var page in _pages) Display.Backend.Forget(page.Texture);
        _pages.Clear();
        _glyphs.Clear();
        _sprites.Clear();
        Round++;
    }
}
