using GaleHarbour;
using GaleHarbour.Engine;

namespace NPatch;

/// <summary>Where patches go.</summary>
public static class PatchDefine
{
    /// <summary>A folder of its own, so that no patch can touch the player's settings. None when nothing is kept on disk.</summary>
    public static string? GetLocalRoot() => App.DataDir is { } folder ? Path.Combine(folder, "patch") : null;

    /// <summary>The folder with the game data: once a patch was installed its own, which has everything.</summary>
    public static string GetDataRoot() =>
        GetLocalRoot() is { } root && Directory.Exists(Path.Combine(root, LocalRecords.Data)) ? root : Shipped.Folder("data");
}
