namespace GaleHarbour;

/// <summary>The player's own guild, the one being looked at, and the guilds to choose from.</summary>
public sealed partial class GuildManager : NrTSingleton<GuildManager>
{
    readonly Guild m_Guild = new(), m_SearchedGuild = new();
    readonly List<GuildListInfo> m_GuildInfoList = [];

    GuildManager() { }

    public Guild GetGuild() => m_Guild;
    public Guild GetSearchedGuild() => m_SearchedGuild;
    public List<GuildListInfo> GetGuildInfoList() => m_GuildInfoList;
    public GuildListInfo? GetGuildInfo(long guildID) => m_GuildInfoList.Find(info => info._id == guildID);
    public void AddGuildListInfo(GuildListInfo info) => Pending.Do();
    public void ClearGuildInfoList() => m_GuildInfoList.Clear();
    public void ClearSearchedGuild() => m_SearchedGuild.Clear();
    public void ClearMyGuild() => Pending.Do();
    public void Clear() => Pending.Do();
    public void RefreshGuildButton() => Pending.Do();
    public void CloseGuildUI() => Pending.Do();
    public void AddUpdateInfo(Fb.GS_GUILD_UPDATE_ACK ack) => m_Guild.AddUpdateInfo(ack);

    // Of the player's own guild
    public long GetGuildID() => m_Guild.GetGuildID();
    public string GetGuildName() => m_Guild.GetGuildName();
    public string GetGuildNickName() => m_Guild.GetGuildNickName();
    public int GetMemberCount() => m_Guild.GetMemberCount();
    public GuildMember? GetMemberInfoFromPersonID(long personID) => m_Guild.GetMemberInfoFromPersonID(personID);
    public bool IsMaster(long personID) => m_Guild.IsMaster(personID);
    public void RemoveGuildMember(long personID) => m_Guild.RemoveGuildMember(personID);
    public void AddWorkInfo(Fb.GUILD_SUPPORT_WORK work) => m_Guild.AddWorkInfo(work);
    public void AddGuildWork(Fb.GUILD_WORK work) => m_Guild.AddGuildWork(work);
    public int GetWorkCount() => m_Guild.GetWorkCount();
    public int GetSupportWorkCnt(long uid) => m_Guild.GetSupportWorkCnt(uid);
    public GUILD_WORK_INFO? GetWorkInfoFromIndex(int index) => m_Guild.GetWorkInfoFromIndex(index);
    public GUILD_WORK_INFO? GetWorkInfoFromWorkID(long workID) => m_Guild.GetWorkInfoFromWorkID(workID);
    public void RemoveWork(long workID) => m_Guild.RemoveWork(workID);
    public void RemoveAllWork() => m_Guild.RemoveAllWork();
    public void AddBuildInfo(FIELD_GUILD_INFO build) => m_Guild.AddBuildInfo(build);
    public void AddBuildInfo(Fb.FIELD_OBJECT_GUILD build) => m_Guild.AddBuildInfo(build);
    public List<FIELD_GUILD_INFO> GetGuildBuildList() => m_Guild.GetGuildBuildList();
    public FIELD_GUILD_INFO? GetLocationBuildInfoFromCell(int x, int y) => m_Guild.GetLocationBuildInfoFromCell(x, y);
    public FIELD_GUILD_INFO? GetBuildInfoFromFieldObjectID(long fieldObjectID) => m_Guild.GetBuildInfoFromFieldObjectID(fieldObjectID);
    public FIELD_GUILD_INFO? GetBuildInfoFromKind(int kind, int index = 0) => m_Guild.GetBuildInfoFromIndex(kind, index);
    public FIELD_GUILD_INFO? GetBuildFenseRepair() => m_Guild.GetBuildFenseRepair();
    public void RemoveBuild(long fieldObjectID) => m_Guild.RemoveBuild(fieldObjectID);
    public long GetDepotDayMaxAsset() => m_Guild.GetMaxDayDepotAsset();

    /// <summary>What a guild building still asks for; 0 matches any building.</summary>
    public void SetRequireAsset(long guildID, byte type, int kind, long fieldObjectID, int index, Fb.ASSET asset) => Pending.Do();
    public void ReSetRequireAsset(long guildID, byte type, int kind, long fieldObjectID) => Pending.Do();
    public ASSET GetRequireAsset(long guildID, byte type, int kind, long fieldObjectID) => Pending.Value(new ASSET());

    /// <summary>What a member has in the depot, and has brought there today.</summary>
    public ASSET? SetDepotAsset(long uid, long bread, long wood, long iron, long silver, long gold) => Pending.Value<ASSET>();
    public ASSET? GetDepotAsset(long uid) => GetMemberInfoFromPersonID(uid)?.m_DepotAsset;
    public long GetDepotAssetAmount(long uid) => Pending.Value<long>();
    public ASSET? SetDepotDayAsset(long uid, long bread, long wood, long iron, long silver, long gold) => Pending.Value<ASSET>();
    public ASSET? GetDepotDayAsset(long uid) => GetMemberInfoFromPersonID(uid)?.m_DepotDayTotalAsset;
    public long GetDepotDayAssetAmount(long uid) => Pending.Value<long>();

    public void AddActiveSkillBuff(int kind, int level) => Pending.Do();
    public void RemoveActiveSkillBuff(int kind) => Pending.Do();
    public void RefreshActiveSkillBuffs() => Pending.Do();
    public void UpdateActiveSkillState(int kind, int level, long startTime, long expiredTime, long coolTime) => Pending.Do();
    public void GuildBuffSkillEffect(long userID) => Pending.Do();

    public string GuildJoinLimitTimeMsg(long leavedTime) => Pending.Value("");
    public void ShowGuildJoinLimitTimePopup(long leavedTime) => Pending.Do();
    public void UpdateGuildResourceCollectUI(long fieldWorkID, long userID, byte commandType, byte moveType, short cellX, short cellY) => Pending.Do();
    /// <summary>Asks the guild to help with what a building is doing.</summary>
    public void Send_GS_GUILD_WORK_SUPPORT_REQUEST_REQ_ByTerritoryBuilding(TerritoryBuilding? building) => Pending.Do();
}
