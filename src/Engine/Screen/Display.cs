namespace GaleHarbour.Engine;

/// <summary>The window, or what stands in for it. Points are pixels from its lower left corner.</summary>
public static class Display
{
    sealed class State
    {
        public IBackend Backend = new HeadlessBackend();
        public Action? Resized;
        public (int, int) Size;
    }

    static readonly PerWorld<State> _state = new(() => new());

    public static IBackend Backend { get => _state.Value.Backend; set => _state.Value.Backend = value; }

    public static int Width => Backend.Width;
    public static int Height => Backend.Height;

    /// <summary>Raised at the start of a frame that has another size than the last.</summary>
    public static event Action Resized
    {
        add
        {
            var s = _state.Value;
            if (s.Size == default)
            {
                s.Size = (Width, Height);
                Loop.At(Phase.Input, Watch);
            }
            s.Resized += value;
        }
        remove => _state.Value.Resized -= value;
    }

    static void Watch()
    {
        var s = _state.Value;
        if (s.Size == (Width, Height)) return;
        s.Size = (Width, Height);
        s.Resized?.Invoke();
    }

    /// <summary>The scene as it is now, or a part of the screen, as a picture whose pixels can be read.</summary>
    public static Texture Capture(Rect? part = null)
    {
        var whole = new Texture(Width, Height) { Name = "Screenshot", IsTarget = true };
        Painter.DrawInto(whole);
        Backend.Read(whole);
        var (x, y) = (0, 0);
        var (width, height) = (Width, Height);
        if (part is { } rect)
        {
            rect = rect.Cut(new(0, 0, Width, Height));
            x = (int)rect.X;
            y = (int)(Height - rect.Top);
            width = (int)rect.Width;
            height = (int)rect.Height;
        }
        var picture = new Texture(width, height) { Name = "Screenshot" };
        for (var row = 0; row < height; row++)
            whole.Pixels.AsSpan((y + row) * Width + x, width).CopyTo(picture.Pixels.AsSpan(row * width));
        Backend.Forget(whole);
        return picture;
    }
}
