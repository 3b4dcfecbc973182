using System.Collections;

namespace GaleHarbour;

/// <summary>Routines for the stages' own routines to nest.</summary>
public static class StageUtility
{
    /// <summary>Frees what the last stage has left, once its nodes are gone.</summary>
    public static IEnumerator ClearMemory()
    {
        yield return null;
        NGC.Collect();
    }
}
