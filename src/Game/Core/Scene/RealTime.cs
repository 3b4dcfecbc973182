namespace GaleHarbour;

/// <summary>The clock that neither pause nor slow motion touches.</summary>
public static class RealTime
{
    public static float time => (float)Clock.RealNow;
    public static float deltaTime => Clock.RawDelta;
}
