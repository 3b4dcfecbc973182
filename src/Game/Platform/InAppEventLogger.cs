namespace GaleHarbour;

/// <summary>
/// Tells the platform what players get to, for its statistics. On the desktop nothing of it leaves the machine; whoever works on the game
/// sees the latest in the debug overlay.
/// </summary>
public static class InAppEventLogger
{
    /// <summary>How far a player has come is told at these levels of the castle alone.</summary>
    static readonly int[] _castleLevels = [2, 3, 4, 5, 6, 7, 8, 10, 15, 20, 25, 30, 35];

    static readonly PerWorld<string> _last = new(() => "");

    public static string Last => _last.Value;

    public static void LogAppEvent(string what, params (string Key, object Value)[] about)
    {
        _last.Value = what;
        Kestro.Facebook.LogEvent(what, null, about.ToDictionary(part => part.Key, part => part.Value));
    }

    public static void CastleReached(int level)
    {
        if (_castleLevels.Contains(level)) LogAppEvent($"Castle_Level{level}_Complete");
    }
}
