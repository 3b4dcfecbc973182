namespace GaleHarbour;

/// <summary>The one clock: frame time, play time and the time of day. Whoever steps it decides how fast all of them pass.</summary>
public static class Clock
{
    const float LongestFrame = 1 / 3f;   // after a stall the game goes on where it was instead of leaping ahead

    sealed class State
    {
        public double Now, RealNow;
        public float Delta, RawDelta, SmoothDelta = 1 / 30f, Scale = 1;
        public int FrameNo, TargetFps = 30;
        public DateTime? Stepped;
    }

    static readonly PerWorld<State> _state = new(() => new());

    /// <summary>Seconds since the last frame, times <see cref="Scale"/>.</summary>
    public static float Delta => _state.Value.Delta;
    /// <summary>Seconds since the last frame, whatever the scale.</summary>
    public static float RawDelta => _state.Value.RawDelta;
    /// <summary>The same of the last frames, without the jumps from one to the next.</summary>
    public static float SmoothDelta => _state.Value.SmoothDelta;
    /// <summary>Seconds of one fixed step: it follows the target frame rate.</summary>
    public static float StepDelta => 1f / _state.Value.TargetFps;
    /// <summary>Scaled seconds since the start. After days, single precision would have steps that one sees.</summary>
    public static double Now => _state.Value.Now;
    /// <summary>Seconds since the start, whatever the scale.</summary>
    public static double RealNow => _state.Value.RealNow;
    /// <summary>For what swings, flows or flickers all the time: the same as <see cref="Now"/>, but it begins anew each hour.</summary>
    public static float Swing => (float)(_state.Value.Now % 3600);
    public static int FrameNo => _state.Value.FrameNo;
    public static float Scale { get => _state.Value.Scale; set => _state.Value.Scale = Math.Max(0, value); }
    public static int TargetFps { get => _state.Value.TargetFps; set => _state.Value.TargetFps = Math.Clamp(value, 1, 240); }

    /// <summary>True when only <see cref="Advance"/> moves the time of day, as in tests.</summary>
    public static bool Stepped => _state.Value.Stepped != null;
    public static DateTime UtcNow => _state.Value.Stepped ?? DateTime.UtcNow;

    /// <summary>From now on the time of day starts at this moment and moves with the frames alone.</summary>
    public static void StepFrom(DateTime utc) => _state.Value.Stepped = DateTime.SpecifyKind(utc, DateTimeKind.Utc);

    /// <summary>Begins a frame; only the frame loop calls it.</summary>
    public static void Advance(float seconds)
    {
        var s = _state.Value;
        s.FrameNo++;
        s.RawDelta = seconds;
        s.Delta = Math.Min(seconds, LongestFrame) * s.Scale;
        s.SmoothDelta += (s.RawDelta - s.SmoothDelta) * 0.2f;
        s.Now += s.Delta;
        s.RealNow += seconds;
        if (s.Stepped is { } time) s.Stepped = time.AddSeconds(seconds);
    }
}
