namespace GaleHarbour;

// What the castle has grown to, and the protection log.
public sealed partial class User
{
    /// <summary>A castle may have risen while the player was away from the game.</summary>
    public void CheckLastDirectionLevel()
    {
        if (LastDirectionLevel > 0 && Territory.Instance.GetCastleLevel() > LastDirectionLevel)
            EventDirectionQueueManager.Instance.Add(new CastleLevelUpDirection());
    }

    readonly List<ProtectionLog> m_ProtectionLogList = [];

    /// <summary>The newest first.</summary>
    public List<ProtectionLog> GetProtectionLogList() => m_ProtectionLogList;

    public void AddProtectionLogList(Fb.GS_PROTECTION_LOG_GET_ACK ack)
    {
        foreach (var log in ack.LogList)
            if (!m_ProtectionLogList.Exists(known => known.logID == log.LogID)) m_ProtectionLogList.Add(new(log));
        m_ProtectionLogList.Sort((a, b) => b.time.CompareTo(a.time));
    }

    public void SetLanguage_ProtectionLog()
    {
        foreach (var log in m_ProtectionLogList) log.SetLogText();
    }
}
