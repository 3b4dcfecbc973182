using GaleHarbour;
using GaleHarbour.Engine;

namespace NPatch;

/// <summary>Brings the data of the game to the version that the patch server names.</summary>
public sealed class Launcher : NrTSingleton<Launcher>
{
    Launcher() { }

    /// <summary>Starts a run. It always ends; its error is a <see cref="PatchException"/>.</summary>
    /// <param name="localRoot">See <see cref="PatchDefine"/>.</param>
    /// <param name="urlRoot">The patch server's address, with its scheme.</param>
    public AsyncOp PatchStart(string localRoot, string urlRoot, LauncherHandler handler)
    {
        Pending.Do();
        var run = new AsyncOp();
        run.Finish();
        return run;
    }

    /// <summary>No patch was ever completed here.</summary>
    public static bool IsFirstPatch(string localRoot) => !File.Exists(Path.Combine(localRoot, "PatchedDate.txt"));
}
