namespace GaleHarbour;

/// <summary>One member of a guild. Times are seconds of the server's clocks.</summary>
public sealed class GuildMember
{
    public long m_lPersonID, m_lGuildID;
    public short m_iLevel;
    public eGUILD_MEMBER_RANK m_eRank;
    public long m_lJoinDate, m_lLoginDate;
    public int m_iFaceCharKind;
    public short m_iVipLevel;
    public string m_strCharName = "";
    /// <summary>How long he must wait between two helps, and since when.</summary>
    public long m_i64BuildCoolTime, m_i64BuildLastCoolTime;
    public long m_i64SkillCoolTime, m_i64SkillLastCoolTime, m_i64BuffSkillCoolTime, m_i64BuffSkillLastCoolTime;
    public readonly ASSET m_DepotAsset = new(), m_DepotDayTotalAsset = new(), m_TerritoryDepotAsset = new();
    public readonly ASSET_SUPPORT_OPTION m_AssetSupportOption = new();
    public long m_i64Contribution, m_i64LastFundsReceiveTime;
    public byte m_i8IsOnline, m_i8IsSleep;
    public short CellX, CellY;
    public long m_i64BattlePower, m_i64AttendanceTime;
    public string m_strPlatformID = "";
    /// <summary>What the last share of the funds brought, by its kind.</summary>
    public readonly Dictionary<int, int> m_dicLastFunds = [];

    public void SetInfoByFlatbuffer(Fb.GUILDMEMBER table)
    {
        Set(table);
        m_lGuildID = table.GuildID;
        m_lJoinDate = table.JoinTime;
        m_i64BuffSkillCoolTime = table.BuffSkillCoolTime;
        m_i64BuffSkillLastCoolTime = table.BuffSkillLastCoolTime;
        m_i64AttendanceTime = table.AttendanceTime;
    }

    /// <summary>What a list of members tells anew of one who is known.</summary>
    public void Set(Fb.GUILDMEMBER table)
    {
        m_lPersonID = table.PersonID;
        m_iLevel = table.Level;
        m_eRank = (eGUILD_MEMBER_RANK)table.Rank;
        m_lLoginDate = table.LoginDate;
        m_iFaceCharKind = table.FaceCharKind;
        m_iVipLevel = table.VipLevel;
        m_strCharName = table.CharName;
        m_i64BuildCoolTime = table.BuildCoolTime;
        m_i64BuildLastCoolTime = table.BuildLastCoolTime;
        m_i64SkillCoolTime = table.SkillCoolTime;
        m_i64SkillLastCoolTime = table.SkillLastCoolTime;
        m_i64Contribution = table.Contribution;
        m_i64LastFundsReceiveTime = table.LastFundsReceiveTime;
        m_i8IsOnline = table.IsOnline;
        m_i8IsSleep = table.IsSleep;
        (CellX, CellY) = (table.CellX, table.CellY);
        m_i64BattlePower = table.BattlePower;
        m_strPlatformID = table.PlatformID;
    }

    public void SetAssetBonusOption(Fb.ASSET_SUPPORT_OPTION table) => m_AssetSupportOption.Set(table);

    /// <summary>What is special about his next gift of that good.</summary>
    public GiftTerms TermsOf(int good)
    {
        var all = m_AssetSupportOption;
        return good switch
        {
            0 => new(all.i32Bread_Gold_Require_Amount, all.i16Bread_Multiple, all.i32Bread_RewardItemKind),
            1 => new(all.i32Wood_Gold_Require_Amount, all.i16Wood_Multiple, all.i32Wood_RewardItemKind),
            2 => new(all.i32Iron_Gold_Require_Amount, all.i16Iron_Multiple, all.i32Iron_RewardItemKind),
            _ => new(all.i32Silver_Gold_Require_Amount, all.i16Silver_Multiple, all.i32Silver_RewardItemKind),
        };
    }

    public void ClearCoolTimes() => m_i64BuildCoolTime = m_i64BuildLastCoolTime = m_i64SkillCoolTime = m_i64SkillLastCoolTime =
        m_i64BuffSkillCoolTime = m_i64BuffSkillLastCoolTime = 0;

    public long GetBuildCoolTime_RemainSec() => Left(m_i64BuildCoolTime, m_i64BuildLastCoolTime);
    public long GetSkillCoolTime_RemainSec() => Left(m_i64SkillCoolTime, m_i64SkillLastCoolTime);
    public long GetBuffSkillCoolTime_RemainSec() => Left(m_i64BuffSkillCoolTime, m_i64BuffSkillLastCoolTime);
    /// <summary>Researches and skills are waited for each by itself.</summary>
    public long GetLearningCoolTime_RemainSec(int kind) =>
        GuildLearning.IsResearch(kind) ? GetSkillCoolTime_RemainSec() : GetBuffSkillCoolTime_RemainSec();
    static long Left(long wait, long since) => wait == 0 ? 0 : Math.Max(0, ServerClock.Left(since + wait));

    public bool IsJoinedOverOneDay(long curUTCTime) => curUTCTime >= m_lJoinDate + OneDay;

    /// <summary>He has answered the roll-call of that day.</summary>
    public bool AttendsOn(long utcTime) => m_i64AttendanceTime >= utcTime / OneDay * OneDay;

    /// <summary>Once a day, from the second day on.</summary>
    public bool IsEnableAttendance(long curUTCTime) => IsJoinedOverOneDay(curUTCTime) && !AttendsOn(curUTCTime);
}
