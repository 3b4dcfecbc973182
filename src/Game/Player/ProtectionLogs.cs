namespace GaleHarbour;

/// <summary>What has given the port a truce or ended it.</summary>
public sealed class ProtectionLogs
{
    readonly List<ProtectionLog> m_ProtectionLogList = [];

    /// <summary>The newest first.</summary>
    public List<ProtectionLog> GetProtectionLogList() => m_ProtectionLogList;

    public void AddProtectionLogList(Fb.GS_PROTECTION_LOG_GET_ACK ack)
    {
        foreach (var log in ack.LogList)
            if (!m_ProtectionLogList.Exists(known => known.logID == log.LogID)) m_ProtectionLogList.Add(new(log));
        m_ProtectionLogList.Sort((a, b) => b.time.CompareTo(a.time));
    }

    public void Clear() => m_ProtectionLogList.Clear();

    public void SetLanguage_ProtectionLog()
    {
        foreach (var log in m_ProtectionLogList) log.SetLogText();
    }
}
