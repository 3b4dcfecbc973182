using System.Diagnostics;

namespace GaleHarbour.Engine;

/// <summary>Keeps frames from coming faster than the game wants them.</summary>
sealed class Pace
{
    const double MostBehind = 0.1;   // after a stall frames do not rush to catch up

    readonly Stopwatch _clock = Stopwatch.StartNew();
    double _last, _due;

    /// <summary>Waits until the next frame is due; the seconds since the last one.</summary>
    public float Next()
    {
        var now = _clock.Elapsed.TotalSeconds;
        if (_due > now)
        {
            Thread.Sleep(TimeSpan.FromSeconds(_due - now));
            now = _clock.Elapsed.TotalSeconds;
        }
        _due = Math.Max(_due, now - MostBehind) + 1.0 / Clock.TargetFps;
        var passed = _last == 0 ? 0 : now - _last;
        _last = now;
        return (float)passed;
    }
}
