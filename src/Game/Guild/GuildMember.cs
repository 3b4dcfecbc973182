namespace GaleHarbour;

/// <summary>One member of a guild.</summary>
public sealed partial class GuildMember
{
    public long m_lPersonID, m_lGuildID;
    public short m_iLevel;
    public eGUILD_MEMBER_RANK m_eRank;
    public long m_lJoinDate, m_lLoginDate;
    public int m_iFaceCharKind;
    public short m_iVipLevel;
    public string m_strCharName = "";
    public long m_i64BuildCoolTime, m_i64BuildLastCoolTime, m_i64SkillCoolTime, m_i64SkillLastCoolTime, m_i64BuffSkillCoolTime, m_i64BuffSkillLastCoolTime;
    public readonly ASSET m_DepotAsset = new(), m_DepotDayTotalAsset = new(), m_TerritoryDepotAsset = new();
    public readonly ASSET_SUPPORT_OPTION m_AssetSupportOption = new();
    public long m_i64Contribution, m_i64LastFundsReceiveTime;
    public byte m_i8IsOnline, m_i8IsSleep;
    public short CellX, CellY;
    public long m_i64BattlePower, m_i64AttendanceTime;
    public string m_strPlatformID = "";
    public readonly Dictionary<int, int> m_dicLastFunds = [];
}
