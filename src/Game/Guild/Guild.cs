namespace GaleHarbour;

/// <summary>
/// A guild as the server tells of it: its name, rights and members. There is the player's own, and the one being looked at.
/// Only what the player's own has learned and holds counts for him.
/// </summary>
public sealed partial class Guild
{
    const int Ranks = 5;

    readonly string[] m_strRankTag = ["", "", "", "", ""];
    long m_lGuildID, m_lMasterID, m_GuildHonor, m_TradeCityConquestInfo;
    string m_strGuildName = "", m_strGuildNickName = "", m_strGuildMessage = "", m_RecruitMessage = "", m_strMasterName = "";
    short m_iRank, m_iFlagID, m_iSymbolID, m_iNationalFlag;
    int m_iMaxMeberNum, m_iLevelCondition, m_iPointCondition;
    bool m_bImmediateJoin, isRecruit;

    readonly bool _isPlayers;

    public Guild(bool realGuild)
    {
        _isPlayers = realGuild;
        if (!realGuild) return;
        _guildResearchTree.Initialize(buffController);
        _guildSkillTree.Initialize(activeBuffController);
    }

    /// <summary>0 for no guild.</summary>
    public long GetGuildID() => m_lGuildID;
    public string GetGuildName() => m_strGuildName;
    /// <summary>Three letters, shown in brackets before names.</summary>
    public string GetGuildNickName() => m_strGuildNickName;
    public string GetGuildMessage() => m_strGuildMessage;
    public string GetRecruitMessage() => m_RecruitMessage;
    public bool IsRecruit() => isRecruit;
    public long GetCreateDate() => m_lCreateDate;
    public byte GetSetImage() => m_bySetImage;
    public int GetGuildPoint() => m_iGuildPoint;
    public long GetMasterID() => m_lMasterID;
    public string GetMasterName() => m_strMasterName;
    public void SetMasterName(string name) => m_strMasterName = name;
    public long GetGuildHonor() => m_GuildHonor;
    public void SetGuildHonor(long honor) => m_GuildHonor = honor;
    public eGUILD_LANGUAGE_TYPE GetGuildLanguageID() => m_eLanguageID;
    public short GetGuildFlagID() => m_iFlagID;
    public short GetGuildSymbol() => m_iSymbolID;
    public bool CheckFlagChange(int flagID, int symbolID) => ((short)flagID, (short)symbolID) != (m_iFlagID, m_iSymbolID);
    public short GetNationalFlag() => m_iNationalFlag;
    public void SetNationalFlag(short flag) => m_iNationalFlag = flag;
    /// <summary>In the player's own guild: his rank there.</summary>
    public short GetGuildRank() => GetMemberInfoFromPersonID(User.Instance.UID) is { } me ? (short)me.m_eRank : m_iRank;
    public void SetGuildRank(short rank) => m_iRank = rank;
    public int GetMaxMemberNum() => m_iMaxMeberNum;

    /// <summary>What the guild calls a rank; 0 is the lowest.</summary>
    public string GetRankTag(int rankIndex) => m_strRankTag.ElementAtOrDefault(rankIndex) ?? "";
    public void SetRankTag(int rankIndex, string text)
    {
        if (rankIndex is >= 0 and < Ranks) m_strRankTag[rankIndex] = text;
    }

    /// <summary>Whoever meets the conditions may join without being approved.</summary>
    public bool GetIsImmediateJoin() => m_bImmediateJoin;
    public void SetImmediateJoin(bool join) => m_bImmediateJoin = join;
    public int GetJoinCondition_Level() => m_iLevelCondition;
    public void SetJoinCondition_Level(int level) => m_iLevelCondition = level;
    public int GetJoinCondition_Point() => m_iPointCondition;
    public void SetJoinCondition_Point(int point) => m_iPointCondition = point;

    long m_lCreateDate;
    byte m_bySetImage;
    int m_iGuildPoint;
    eGUILD_LANGUAGE_TYPE m_eLanguageID;

    /// <summary>The guild as its record has it; the record lacks the master's id and the size.</summary>
    public void AddGuildInfo(Fb.GUILD guild, long masterID, int maxMemberNum, string[]? RankTags = null)
    {
        m_lCreateDate = guild.CreateDate;
        m_bySetImage = guild.SetImage;
        m_iGuildPoint = guild.Point;
        m_iRank = guild.Rank;
        SetConditions(guild.ImmediateJoin, guild.JoinConditionLevel, guild.JoinConditionPoint);
        SetNames(guild.GuildName, guild.GuildNickName, guild.GuildMessage, guild.RecruitMessage);
        SetLook(guild.LanguageID, guild.FlagInfo);
        m_lMasterID = masterID;
        m_strMasterName = guild.MasterName;
        m_iMaxMeberNum = maxMemberNum;
        m_GuildHonor = guild.GuildHonorPoint;
        m_iNationalFlag = guild.NationalFlag;
        m_TradeCityConquestInfo = guild.CityConquestInfo;
        (m_RelocationPoint, m_RelocationTime) = (guild.RelocationPoint, guild.RelocationTime);
        Begin(guild.GuildID, RankTags);
    }

    /// <summary>The guild's page, which tells less.</summary>
    public void AddGuildInfo(Fb.GS_GUILD_DETAILINFO_ACK page)
    {
        m_lCreateDate = page.CreateDate;
        m_bySetImage = 0;
        m_iGuildPoint = page.Point;
        m_iRank = page.Rank;
        SetConditions(page.ImmediateJoin, page.LevelCondition, page.PointCondition);
        SetNames(page.GuildName, page.GuildNickName, page.GuildMessage, page.RecruitMessage);
        SetLook(page.LanguageID, page.FlagInfo);
        m_lMasterID = page.MasterID;
        m_strMasterName = page.MasterName;
        m_iMaxMeberNum = page.MaxMemberNum;
        m_GuildHonor = page.GuildHonor;
        m_iNationalFlag = page.NationalFlag;
        m_TradeCityConquestInfo = page.CityConquestInfo;
        (m_RelocationPoint, m_RelocationTime) = (0, 0);
        Begin(page.GuildID, null);
    }

    public void AddUpdateInfo(Fb.GS_GUILD_UPDATE_ACK ack)
    {
        SetNames(ack.GuildName, ack.GuildNickName, ack.GuildMessage, ack.RecruitMessage);
        SetLook(ack.LanguageID, ack.FlagInfo);
    }

    public void ChangeGuildMessage(string message, bool recruits, string recruitMessage)
    {
        m_strGuildMessage = message;
        isRecruit = recruits;
        m_RecruitMessage = recruitMessage;
    }

    void SetConditions(sbyte immediateJoin, int level, int point)
    {
        m_bImmediateJoin = immediateJoin != 0;
        m_iLevelCondition = level;
        m_iPointCondition = point;
    }

    void SetNames(string name, string nickName, string message, string recruitMessage)
    {
        m_strGuildName = name;
        m_strGuildNickName = nickName;
        m_strGuildMessage = message;
        m_RecruitMessage = recruitMessage;
    }

    void SetLook(short language, Fb.GUILDFLAG? flag)
    {
        m_eLanguageID = (eGUILD_LANGUAGE_TYPE)language;
        m_iFlagID = flag?.FlagID ?? 0;
        m_iSymbolID = flag?.SymbolID ?? 0;
    }

    void Begin(long guildID, string[]? tags)
    {
        var player = User.Instance;
        m_lGuildID = guildID;
        for (var i = 0; i < Ranks; i++) m_strRankTag[i] = tags is { Length: >= Ranks } ? tags[i] : "";
        if (!_isPlayers) return;   // he may look up his own, too: that must not count twice
        buffController.SetOwner(guildID, (int)eBUFF_OWNERTYPE.GUILD);
        activeBuffController.SetOwner(player.UID, (int)eBUFF_OWNERTYPE.USER);
        if (guildID != player.GUILDID)
        {
            Detach();
            return;
        }
        Board.LoadNoticeIDPrefs();
        player.buffController.AttachToAffectedTable(buffController.afftectedTable);
        player.buffController.AttachToAffectedTable(activeBuffController.afftectedTable);
    }

    void Detach()
    {
        User.Instance.buffController.DetachFromAffectedTable(buffController.afftectedTable);
        User.Instance.buffController.DetachFromAffectedTable(activeBuffController.afftectedTable);
    }

    /// <summary>As without a guild; the ranks' names, the funds and the prices that members told stay until the next one.</summary>
    public void Clear()
    {
        m_lGuildID = 0;
        m_lCreateDate = 0;
        m_lMasterID = 0;
        m_GuildHonor = 0;
        m_TradeCityConquestInfo = 0;
        m_bySetImage = 0;
        m_iGuildPoint = 0;
        m_iRank = 0;
        m_iNationalFlag = 0;
        m_iMaxMeberNum = 0;
        (m_RelocationPoint, m_RelocationTime) = (0, 0);
        (isRecruit, m_strMasterName) = (false, "");
        SetConditions(0, 0, 0);
        SetNames("", "", "", "");
        SetLook((short)eGUILD_LANGUAGE_TYPE.WORLD, null);
        Board.Clear();
        Battles.Clear();
        Works.Clear();
        m_GuildBuildList.Clear();
        m_GuildSkillList.Clear();
        ClearOccupationCityList();
        m_GuildMemberRepo.Clear();
        m_GuildApplicantRepo.Clear();
        m_dicBuff.Clear();
        _guildResearchTree.Clear();
        _guildSkillTree.Clear();
        buffController.CleanUpBuff();
        activeBuffController.CleanUpBuff();
        Detach();
    }
}
