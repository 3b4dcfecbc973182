namespace GaleHarbour;

/// <summary>A guild: its name, rights and members. There is the player's own, and the one being looked at.</summary>
public sealed partial class Guild
{
    long m_lGuildID, m_GuildHonor, m_lMasterID;
    short m_GuildRank;
    readonly Dictionary<long, GuildMember> m_GuildMemberRepo = [];

    public long GetGuildID() => m_lGuildID;
    public string GetGuildName() => Pending.Value("");
    public string GetGuildNickName() => Pending.Value("");
    public string GetGuildMessage() => Pending.Value("");
    public long GetMasterID() => m_lMasterID;
    public string GetMasterName() => Pending.Value("");
    public void SetMasterName(string name) => Pending.Do();
    public long GetGuildHonor() => m_GuildHonor;
    public void SetGuildHonor(long honor) => m_GuildHonor = honor;
    public short GetGuildFlagID() => Pending.Value<short>();
    public short GetGuildSymbol() => Pending.Value<short>();
    public void SetNationalFlag(short flag) => Pending.Do();
    public short GetGuildRank() => m_GuildRank;
    public void SetGuildRank(short rank) => m_GuildRank = rank;
    public int GetMaxMemberNum() => Pending.Value<int>();
    public string GetRankTag(int rankIndex) => Pending.Value("");
    public void SetRankTag(int rankIndex, string text) => Pending.Do();
    public void SetImmediateJoin(bool join) => Pending.Do();
    public void SetJoinCondition_Level(int level) => Pending.Do();
    public void SetJoinCondition_Point(int point) => Pending.Do();
    public void AddGuildInfo(long guildID, long createDate, byte setImage, int point, int rank, byte immediateJoin, int levelCondition, int pointCondition, int maxMemberNum, int languageID, int flagID, int symbolID, string guildName, string guildNickName, long masterID, string masterName, string guildMessage, string recruitMessage, long guildHonor, int relocationpoint, long relocationtime, int nationalflag, long cityConquestInfo, string[]? RankTags) => Pending.Do();
    public void AddUpdateInfo(Fb.GS_GUILD_UPDATE_ACK ack) => Pending.Do();
    public void Clear() => Pending.Do();

    public GuildMember? GetMemberInfoFromPersonID(long personID) => m_GuildMemberRepo.GetValueOrDefault(personID);
    public int GetMemberCount() => m_GuildMemberRepo.Count;
    public IEnumerable<GuildMember> CreateGuildMemberList() => m_GuildMemberRepo.Values;
    public bool AddMemberInfo(Fb.GUILDMEMBER member, Fb.ASSET? territoryDepot = null) => Pending.Value<bool>();
    public void SetMemberInfo(Fb.GUILDMEMBER member, Fb.ASSET? territoryDepot = null) => Pending.Do();
    public void RemoveGuildMember(long personID) => Pending.Do();
    public void ClearGuildMember() => Pending.Do();
    public long GetBattlePower() => m_GuildMemberRepo.Values.Sum(member => member.m_i64BattlePower);
    public long GetMemberContribute(long personID) => GetMemberInfoFromPersonID(personID)?.m_i64Contribution ?? 0;
    public double GetMemberContributeRate(long personID) => Pending.Value<double>();
    public long GetTotalContribute() => Pending.Value<long>();
    public bool IsMaster(long personID) => GetMemberInfoFromPersonID(personID) is { m_eRank: eGUILD_MEMBER_RANK.eGUILD_MEMBER_RANK_MASTER };
    public bool IsSubMaster(long personID) => GetMemberInfoFromPersonID(personID) is { m_eRank: eGUILD_MEMBER_RANK.eGUILD_MEMBER_RANK_SUB_MASTER };

    public void AddApplicantInfo(Fb.GUILDMEMBER_APPLICANT applicant) => Pending.Do();
    public void RemoveApplicant(long personID) => Pending.Do();
    public void ClearApplicant() => Pending.Do();
}
