namespace GaleHarbour;

/// <summary>How much one member has given another so far.</summary>
public sealed class GuildMemberSupportInfo(long sender, long target)
{
    public readonly long m_SenderUserID = sender, m_TargetUserID = target;
    public long m_AccumSupportValue, m_LastSupportTimeUTC;
}
