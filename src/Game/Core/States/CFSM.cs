using System.Collections;

namespace GaleHarbour;

/// <summary>Routines for states to nest.</summary>
public static class CFSM
{
    /// <summary>Waits seconds of game time. The machine knows no other wait: what the engine offers does not wait in a state.</summary>
    public static IEnumerator WaitForSec(float sec)
    {
        while (sec > 0)
        {
            yield return null;
            sec -= Clock.Delta;
        }
    }
}
