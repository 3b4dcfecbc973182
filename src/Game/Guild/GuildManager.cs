namespace GaleHarbour;

/// <summary>The player's own guild, the one being looked at, and the guilds to choose from.</summary>
public sealed class GuildManager : NrTSingleton<GuildManager>
{
    readonly Guild m_Guild = new(realGuild: true);
    Guild m_SearchedGuild = new(realGuild: false);
    readonly List<GuildListInfo> m_GuildInfoList = [];
    readonly List<GuildRequireAsset> m_requireAssets = [];

    GuildManager() { }

    public Guild GetGuild() => m_Guild;
    public Guild GetSearchedGuild() => m_SearchedGuild;
    public List<GuildListInfo> GetGuildInfoList() => m_GuildInfoList;
    public GuildListInfo? GetGuildInfo(long guildID) => m_GuildInfoList.Find(info => info._id == guildID);
    public void AddGuildListInfo(GuildListInfo info)
    {
        if (GetGuildInfo(info._id) == null) m_GuildInfoList.Add(info);
    }

    public void ClearGuildInfoList() => m_GuildInfoList.Clear();
    /// <summary>Another one is looked up. Whoever shows the one before keeps it.</summary>
    public void ClearSearchedGuild() => m_SearchedGuild = new(realGuild: false);

    /// <summary>The player has no guild any more.</summary>
    public void ClearMyGuild()
    {
        m_Guild.Clear();
        PublicUIMethod.UpdateIsleNamePlatesText();
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.GuildInfoUpdated, 0);
    }

    /// <summary>Another player plays.</summary>
    public void Clear()
    {
        ClearMyGuild();
        ClearGuildInfoList();
    }

    /// <summary>What grows old by itself: members' strength, who is here, what came in. Whoever shows it follows the answer.</summary>
    public static void AskAnew() => SendBytes(b => b.GS_GUILD_INFO_REQ(User.Instance.GUILDID));

    public void AddUpdateInfo(Fb.GS_GUILD_UPDATE_ACK ack) => m_Guild.AddUpdateInfo(ack);

    // Of the player's own guild
    public long GetGuildID() => m_Guild.GetGuildID();
    public string GetGuildName() => m_Guild.GetGuildName();
    public string GetGuildNickName() => m_Guild.GetGuildNickName();
    public int GetMemberCount() => m_Guild.GetMemberCount();
    public GuildMember? GetMemberInfoFromPersonID(long personID) => m_Guild.GetMemberInfoFromPersonID(personID);
    /// <summary>The level as a patron of the player himself or of an ally.</summary>
    public int GetPatronLevel(long personID) =>
        personID == User.Instance.UID ? User.Instance.vipInfo.Level : GetMemberInfoFromPersonID(personID)?.m_iVipLevel ?? 0;
    public bool IsMaster(long personID) => m_Guild.IsMaster(personID);
    public void RemoveGuildMember(long personID) => m_Guild.RemoveGuildMember(personID);
    public void AddWorkInfo(Fb.GUILD_SUPPORT_WORK work) => m_Guild.Works.AddWorkInfo(work);
    public void AddGuildWork(Fb.GUILD_WORK work) => m_Guild.Works.AddGuildWork(work);
    public int GetWorkCount() => m_Guild.Works.GetWorkCount();
    public int GetSupportWorkCnt(long uid) => m_Guild.Works.GetSupportWorkCnt(uid);
    public bool IsThereSupportWork(long uid) => m_Guild.Works.IsThereSupportWork(uid);
    public GUILD_WORK_INFO? GetWorkInfoFromIndex(int index) => m_Guild.Works.GetWorkInfoFromIndex(index);
    public GUILD_WORK_INFO? GetWorkInfoFromWorkID(long workID) => m_Guild.Works.GetWorkInfoFromWorkID(workID);
    public void RemoveWork(long workID) => m_Guild.Works.RemoveWork(workID);
    public void RemoveAllWork() => m_Guild.Works.RemoveAllWork();
    public void AddBuildInfo(FIELD_GUILD_INFO build) => m_Guild.AddBuildInfo(build);
    public void AddBuildInfo(Fb.FIELD_OBJECT_GUILD build) => m_Guild.AddBuildInfo(build);
    public List<FIELD_GUILD_INFO> GetGuildBuildList() => m_Guild.GetGuildBuildList();
    public FIELD_GUILD_INFO? GetLocationBuildInfoFromCell(int x, int y) => m_Guild.GetLocationBuildInfoFromCell(x, y);
    public FIELD_GUILD_INFO? GetBuildInfoFromFieldObjectID(long fieldObjectID) => m_Guild.GetBuildInfoFromFieldObjectID(fieldObjectID);
    public FIELD_GUILD_INFO? GetBuildInfoFromKind(int kind, int index = 0) => m_Guild.GetBuildInfoFromIndex(kind, index);
    public FIELD_GUILD_INFO? GetBuildFenseRepair() => m_Guild.GetBuildFenseRepair();
    public void RemoveBuild(long fieldObjectID) => m_Guild.RemoveBuild(fieldObjectID);
    public long GetDepotDayMaxAsset() => m_Guild.GetMaxDayDepotAsset();

    // ---- what buildings, researches and skills still ask for

    GuildRequireAsset Require(long guildID, byte type, int kind, long fieldObjectID)
    {
        if (m_requireAssets.Find(asked => asked.IsOf(guildID, type, kind, fieldObjectID)) is { } known) return known;
        m_requireAssets.Add(new(guildID, type, kind, fieldObjectID));
        return m_requireAssets[^1];
    }

    public void SetRequireAsset(Fb.GUILD_REQUIRE_ASSET table)
    {
        if (table.Requirement is { } asset) SetRequireAsset(table.GuildID, table.Type, table.Kind, table.FieldObjectID, asset);
    }

    public void SetRequireAsset(long guildID, byte type, int kind, long fieldObjectID, Fb.ASSET asset) =>
        Require(guildID, type, kind, fieldObjectID)._asset.Set(asset);

    public void ReSetRequireAsset(long guildID, byte type, int kind, long fieldObjectID) =>
        Require(guildID, type, kind, fieldObjectID)._asset.Clear();

    /// <summary>Object 0 is any of that kind.</summary>
    public ASSET GetRequireAsset(long guildID, byte type, int kind, long fieldObjectID) =>
        m_requireAssets.Find(asked => asked.IsOf(guildID, type, kind, fieldObjectID, anyObject: fieldObjectID == 0))?._asset ?? new();

    /// <summary>What members have brought for a building, or for the next level of a research or skill.</summary>
    /// <param name="good">Its place among the requirements.</param>
    public long GetBrought(int kind, int good, long house = 0)
    {
        var brought = GetRequireAsset(GetGuildID(), house == 0 ? GuildTerms.ForLearning : GuildTerms.ForHouses, kind, house);
        return good switch { 0 => brought.i64Bread, 1 => brought.i64Wood, 2 => brought.i64Iron, _ => brought.i64Silver };
    }

    // ---- what a member has in the depot, and has brought there today

    public ASSET? GetDepotAsset(long uid) => GetMemberInfoFromPersonID(uid)?.m_DepotAsset;
    public ASSET? GetDepotDayAsset(long uid) => GetMemberInfoFromPersonID(uid)?.m_DepotDayTotalAsset;
    public long GetDepotAssetAmount(long uid) => Volume(GetDepotAsset(uid));
    public long GetDepotDayAssetAmount(long uid) => Volume(GetDepotDayAsset(uid));

    public ASSET? SetDepotAsset(long uid, long bread, long wood, long iron, long silver, long gold) =>
        Set(GetDepotAsset(uid), bread, wood, iron, silver, gold);
    public ASSET? SetDepotDayAsset(long uid, long bread, long wood, long iron, long silver, long gold) =>
        Set(GetDepotDayAsset(uid), bread, wood, iron, silver, gold);

    static ASSET? Set(ASSET? asset, long bread, long wood, long iron, long silver, long gold)
    {
        if (asset == null) return null;
        asset.i64Bread = bread;
        asset.i64Wood = wood;
        asset.i64Iron = iron;
        asset.i64Silver = silver;
        asset.i64Gold = gold;
        return asset;
    }

    /// <summary>Gold takes no room.</summary>
    static long Volume(ASSET? asset) => asset == null ? 0 : asset.i64Bread * GUILD_BREAD_VOLUME_VAL + asset.i64Wood * GUILD_WOOD_VOLUME_VAL
        + asset.i64Iron * GUILD_IRON_VOLUME_VAL + asset.i64Silver * GUILD_SILVER_VOLUME_VAL;

    // ---- skills that the guild uses

    public void AddActiveSkillBuff(int kind, int level) => m_Guild.guildSkillTree.AddActiveSkillBuff(kind, level);
    public void RemoveActiveSkillBuff(int kind) => m_Guild.guildSkillTree.RemoveActiveSkillBuff(kind);
    public void RefreshActiveSkillBuffs() => m_Guild.guildSkillTree.RefreshActiveSkillBuffs();
    public ActiveSkill? GetActiveSkillState(int kind) => m_Guild.guildSkillTree.GetActiveSkill(kind);
    public void UpdateActiveSkillState(int kind, int level, long startTime, long expiredTime, long coolTime) =>
        m_Guild.guildSkillTree.UpdateActiveSkill(kind, level, startTime, expiredTime, coolTime);
    public List<ActiveSkill> GetAppliedGuildBuffs()
    {
        RefreshActiveSkillBuffs();
        return [.. m_Guild.GetActiveGuildBuffs().Select(GetActiveSkillState).OfType<ActiveSkill>()];
    }

    // ---- joining again

    public static long WaitToJoin => TableConstData.Instance.CONST_GUILD_LEAVE_LIMIT_TIME * 60;

    /// <summary>Whether leaving would cost a wait.</summary>
    public static bool IsRejoinLimitLevel(int level) => level >= TableConstData.Instance.CONST_GUILD_LEAVE_LIMIT_LEVEL;
    public static bool CheckGuildLimitTime(int level, long leavedTime) =>
        leavedTime == 0 || !IsRejoinLimitLevel(level) || ServerClock.Left(leavedTime + WaitToJoin) < 0;
    public string GuildJoinLimitTimeMsg(long leavedTime) =>
        string.Format(Text("UI_GUILD_JOIN_LIMIT_TIME"), PublicMethod.TimeToString(ServerClock.Left(leavedTime + WaitToJoin)));
    public void ShowGuildJoinLimitTimePopup(long leavedTime) => PublicUIMethod.SetPopUpAlarmMsg(GuildJoinLimitTimeMsg(leavedTime));

    /// <summary>Asks the guild to help with what a building is doing.</summary>
    public void Send_GS_GUILD_WORK_SUPPORT_REQUEST_REQ_ByTerritoryBuilding(TerritoryBuilding? building)
    {
        if (building?.workInfo is not { } work) return;
        SendBytes(b => b.GS_GUILD_WORK_SUPPORT_REQUEST_REQ(WorkID: work.IDX));
        work.ISSUPPORT = 1;
    }

    /// <summary>A fleet came to gather at a building of the guild, or left it: whoever shows who is there asks anew.</summary>
    public void UpdateGuildResourceCollectUI(byte moveType, short cellX, short cellY)
    {
        var isOurs = GetLocationBuildInfoFromCell(cellX, cellY) != null;
        if (isOurs && moveType is (byte)eFIELD_MOVE_RETURN.RETURN_COMMON or (byte)eFIELD_MOVE_RETURN.RETURN_RESOURCE
            or (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_RESOURCE_GUILD_OBJECT)
            GameEventController.Instance.PushUpdatedEvent(eGameEvent.GuildInfoUpdated, (long)eGameEvent.GuildInfo_BuildingResource);
    }
}
