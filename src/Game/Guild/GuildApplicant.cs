namespace GaleHarbour;

/// <summary>A player who asks to join the guild.</summary>
public sealed class GuildApplicant(Fb.GUILDMEMBER_APPLICANT table)
{
    public readonly long m_lPersonID = table.PersonID, m_lApplicantDate = table.ApplicantDate;
    public readonly string m_strCharName = table.CharName;
    public readonly short m_iLevel = table.Level, m_iVipLevel = table.VipLevel;
    public readonly int m_iFaceCharKind = table.FaceCharKind;
    public byte m_IsOnline = (byte)table.IsOnline;
    public long m_lBattlePower = table.BattlePower;

    /// <summary>As lists of members show him.</summary>
    public GuildMember AsMember() => new()
    {
        m_lPersonID = m_lPersonID, m_strCharName = m_strCharName, m_iLevel = m_iLevel, m_iVipLevel = m_iVipLevel,
        m_iFaceCharKind = m_iFaceCharKind,
        m_i8IsOnline = m_IsOnline, m_i64BattlePower = m_lBattlePower, m_lLoginDate = m_lApplicantDate,
    };
}
