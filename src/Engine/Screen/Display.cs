namespace GaleHarbour.Engine;

/// <summary>The window, or what stands in for it.</summary>
public static class Display
{
    static readonly PerWorld<IBackend?> _backend = new(() => null);

    public static IBackend Backend
    {
        get => _backend.Value ??= new HeadlessBackend();
        set => _backend.Value = value;
    }

    public static int Width => Backend.Width;
    public static int Height => Backend.Height;
    public static float Dpi => Math.Min(Backend.Dpi, 360);
    /// <summary>The part that nothing covers, in pixels.</summary>
    public static Rect Safe => new(0, 0, Width, Height);
}
