namespace GaleHarbour.Engine;

/// <summary>What a task can yield besides null (the next frame), another routine, a task and an <see cref="IHold"/>.</summary>
public sealed class Wait
{
    internal enum Kind { Seconds, RealSeconds, EndOfFrame, NextStep }

    internal readonly Kind For;
    internal readonly float Length;

    Wait(Kind kind, float length = 0) => (For, Length) = (kind, length);

    public static readonly Wait EndOfFrame = new(Kind.EndOfFrame);
    public static readonly Wait NextStep = new(Kind.NextStep);
    public static Wait Sec(float seconds) => new(Kind.Seconds, seconds);
    /// <summary>Seconds whatever the time scale.</summary>
    public static Wait RealSec(float seconds) => new(Kind.RealSeconds, seconds);

    /// <summary>Until the condition holds, at most so many seconds; the log names a wait that ran out.</summary>
    public static IHold Until(Func<bool> condition, float atMost = 60) => new Condition(condition, atMost);

    sealed class Condition(Func<bool> condition, float atMost) : IHold
    {
        public bool KeepWaiting => !condition();
        public float AtMost => atMost;
        public override string ToString() => "a condition";
    }
}
