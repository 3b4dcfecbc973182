namespace GaleHarbour;

// Buildings on the sea map, and works that members help each other with.
public sealed partial class Guild
{
    readonly List<FIELD_GUILD_INFO> m_GuildBuildList = [];
    readonly List<GUILD_WORK_INFO> m_GuildWorkSupportList = [];

    public List<FIELD_GUILD_INFO> GetGuildBuildList() => m_GuildBuildList;
    public void AddBuildInfo(FIELD_GUILD_INFO build) => Pending.Do();
    public void AddBuildInfo(Fb.FIELD_OBJECT_GUILD build) => Pending.Do();
    public void RemoveBuild(long fieldObjectID) => m_GuildBuildList.RemoveAll(build => build.FieldObjectID == fieldObjectID);
    public FIELD_GUILD_INFO? GetBuildInfoFromFieldObjectID(long fieldObjectID) => m_GuildBuildList.Find(build => build.FieldObjectID == fieldObjectID);
    /// <summary>The building that stands at a cell.</summary>
    public FIELD_GUILD_INFO? GetLocationBuildInfoFromCell(int x, int y) => Pending.Value<FIELD_GUILD_INFO>();
    public FIELD_GUILD_INFO? GetBuildInfoFromCell(long fieldObjectID, int x, int y) => Pending.Value<FIELD_GUILD_INFO>();
    /// <summary>Buildings of one kind are counted through.</summary>
    public FIELD_GUILD_INFO? GetBuildInfoFromIndex(int kind, int index) => Pending.Value<FIELD_GUILD_INFO>();
    public int GetBuildIndexFromFieldObjectID(int kind, long fieldObjectID) => Pending.Value<int>();
    public int GetBuildCountFromKind(int kind) => m_GuildBuildList.Count(build => build.Kind == kind);
    public FIELD_GUILD_INFO? GetBuildFenseNoLocation(int index = 0) => Pending.Value<FIELD_GUILD_INFO>();
    public FIELD_GUILD_INFO? GetBuildFenseBuilding() => Pending.Value<FIELD_GUILD_INFO>();
    public FIELD_GUILD_INFO? GetBuildFenseRepair() => Pending.Value<FIELD_GUILD_INFO>();
    public long GetMaxDepotAsset() => Pending.Value<long>();
    public long GetMaxDayDepotAsset() => Pending.Value<long>();
    public int GetRelocationPoint() => Pending.Value<int>();
    public void SetRelocationPoint(int points) => Pending.Do();
    public void SetRelocationTime(long time) => Pending.Do();

    public void AddWorkInfo(GUILD_WORK_INFO work) => m_GuildWorkSupportList.Add(work);
    public void AddWorkInfo(Fb.GUILD_SUPPORT_WORK work) => Pending.Do();
    public int GetWorkCount() => m_GuildWorkSupportList.Count;
    public GUILD_WORK_INFO? GetWorkInfoFromIndex(int index) => m_GuildWorkSupportList.ElementAtOrDefault(index);
    public GUILD_WORK_INFO? GetWorkInfoFromWorkID(long workID) => m_GuildWorkSupportList.Find(work => work.WorkID == workID);
    public void RemoveWork(long workID) => Pending.Do();
    public void RemoveAllWork() => m_GuildWorkSupportList.Clear();
    public int GetSupportWorkCnt(long userID) => m_GuildWorkSupportList.Count(work => work.UserID != userID);
    public void AddGuildWork(Fb.GUILD_WORK work) => Pending.Do();

    public void SetGuildMemberSupportInfo(int supportType, long senderUserID, long targetUserID, long accumulated, long lastUTCTime) => Pending.Do();
    public void ClearGuildMemberSupportInfo() => Pending.Do();
}
