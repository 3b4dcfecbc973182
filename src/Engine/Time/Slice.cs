using System.Diagnostics;

namespace GaleHarbour.Engine;

/// <summary>
/// Lets a routine do as many steps in a frame as there is time for: <c>if (slice.IsOver) yield return null;</c>
/// It leaves a frame just enough to draw the loading screen, behind which it works: what a slice does not use, the game sleeps.
/// With a stepped clock there is always time, so that tests do not depend on how busy the machine is.
/// </summary>
public sealed class Slice
{
    const float Milliseconds = 24;

    long _began = Stopwatch.GetTimestamp();

    public bool IsOver
    {
        get
        {
            if (Clock.Stepped) return false;
            if (_began != 0 && Stopwatch.GetElapsedTime(_began).TotalMilliseconds > Milliseconds)
            {
                _began = 0;
                return true;
            }
            if (_began == 0) _began = Stopwatch.GetTimestamp();   // the next frame has begun
            return false;
        }
    }
}
