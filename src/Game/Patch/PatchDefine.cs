using GaleHarbour.Engine;

namespace NPatch;

/// <summary>Where patches go.</summary>
public static class PatchDefine
{
    /// <summary>A folder of its own, so that no patch can touch the player's settings. None when nothing is kept on disk.</summary>
    public static string? GetLocalRoot() => App.DataDir is { } folder ? Path.Combine(folder, "patch") : null;
}
