using GaleHarbour;
using GaleHarbour.Engine;

namespace NPatch;

/// <summary>Brings the data of the game to the version that the patch server names.</summary>
public sealed class Launcher : NrTSingleton<Launcher>
{
    PatchRun? _run;
    AsyncOp? _ended;

    Launcher() { }

    /// <summary>Starts a run, and stops one that is still under way. It always ends; its error is a <see cref="PatchException"/>.</summary>
    /// <param name="localRoot">See <see cref="PatchDefine"/>.</param>
    /// <param name="urlRoot">The patch server's address, with its scheme.</param>
    public AsyncOp PatchStart(string localRoot, string urlRoot, LauncherHandler handler)
    {
        _run?.Stop();
        var (before, ended) = (_ended, _ended = new AsyncOp());
        (_run = new(localRoot, urlRoot, handler)).Go(before, ended);
        return ended;
    }

    /// <summary>Drops installed data that turned out to be damaged; false when the game's own data is in use.</summary>
    public static bool DropDamaged()
    {
        if (PatchDefine.GetLocalRoot() is not { } root || PatchDefine.GetDataRoot() != root) return false;
        new LocalRecords(root).Drop();
        return true;
    }

    /// <summary>No patch was ever completed here.</summary>
    public static bool IsFirstPatch(string localRoot) => !File.Exists(Path.Combine(localRoot, LocalRecords.PatchedDate));
}
