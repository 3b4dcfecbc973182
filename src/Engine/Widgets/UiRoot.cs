namespace GaleHarbour.Engine;

/// <summary>
/// The root of the forms: 1280 units high whatever the window, and scaled so that its camera, and the scene, see it 2 units high.
/// </summary>
public sealed class UiRoot : Component
{
    public const float UnitsHigh = 1280;
    public const float Scale = 2 / UnitsHigh;

    /// <summary>How the forms use a wide window: within a centred band, or all of it.</summary>
    public sealed class Limits
    {
        public bool On;
        public float Narrowest = 720, Widest = 960;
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
        Node.LocalScale = new(Scale);
        if (Display.Backend.Draws) Call(PrepareFonts, delay: 1);   // the first picture needs but two files of it
    }

    static void PrepareFonts() => Loop.Start(Font.Prepare);
}
