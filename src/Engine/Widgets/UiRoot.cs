namespace GaleHarbour.Engine;

/// <summary>
/// The root of the forms: 1280 units high, more only where a narrow window would cut them off at the sides, and scaled so that its
/// camera, and the scene, see it 2 units high.
/// </summary>
public sealed class UiRoot : Component
{
    const float Lowest = 1280, Narrowest = 720;

    public static float UnitsHigh => Math.Max(Lowest, Narrowest * Display.Height / Math.Max(1, Display.Width));
    public static float Scale => 2 / UnitsHigh;
    /// <summary>How much smaller than usual the forms are in a narrow window; what hangs in the scene and is as wide goes along.</summary>
    public static float Shrunk => Lowest / UnitsHigh;

    /// <summary>How the forms use a wide window: within a centred band, or all of it.</summary>
    public sealed class Limits
    {
        public bool On;
        public float Narrowest = UiRoot.Narrowest, Widest = 960;
    }

    static readonly PerWorld<Limits> _limits = new(() => new());
    public static Limits BandLimits => _limits.Value;

    public float Height => UnitsHigh;
    public float Width => UnitsHigh * Display.Width / Math.Max(1, Display.Height);
    /// <summary>Units in one pixel of the window.</summary>
    public static float PixelSize => UnitsHigh / Math.Max(1, Display.Height);
    public float BandWidth => BandLimits.On ? Math.Clamp(Width, BandLimits.Narrowest, BandLimits.Widest) : Width;
    /// <summary>There is something to see beside the band.</summary>
    public bool IsWide => Width > BandWidth + 60;
    /// <summary>The part of the window that forms anchored to this root take.</summary>
    public Rect Band => new(-BandWidth / 2, -Height / 2, BandWidth, Height);

    protected override void Created()
    {
        Display.Resized += Fit;   // before the forms below it, which lay themselves out then
        Fit();
        if (Display.Backend.Draws) Call(PrepareFonts, delay: 1);   // the first picture needs but two files of it
    }

    protected override void Destroyed() => Display.Resized -= Fit;

    void Fit() => Node.LocalScale = new(Scale);

    static void PrepareFonts() => Loop.Start(Font.Prepare);
}
