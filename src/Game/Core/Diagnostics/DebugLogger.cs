namespace GaleHarbour;

/// <summary>Reports to the game server what should never have happened; each text of a kind once a run.</summary>
public static class DebugLogger
{
    static readonly PerWorld<HashSet<(DebugLogDefine, string)>> _sent = new(() => []);

    public static void SendDebugLog(DebugLogDefine type, string message)
    {
        if (!_sent.Value.Add((type, message))) return;
        SendBytes(builder => builder.GS_DEBUG_LOG_REQ((int)type, message));
    }
}
