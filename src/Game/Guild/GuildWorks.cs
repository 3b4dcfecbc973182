namespace GaleHarbour;

/// <summary>Works that members help each other with, those of the guild, and what members have given each other.</summary>
public sealed class GuildWorks
{
    readonly List<GUILD_WORK_INFO> m_GuildWorkSupportList = [];
    readonly List<GUILD_WORK> m_GuildWorkList = [];
    readonly List<GuildMemberSupportInfo> m_GuildMemberSupportInfoList = [];

    public void AddWorkInfo(GUILD_WORK_INFO work) => m_GuildWorkSupportList.Add(work);
    public void AddWorkInfo(Fb.GUILD_SUPPORT_WORK table)
    {
        var work = new GUILD_WORK_INFO();
        work.Set(table);
        AddWorkInfo(work);
    }

    public IReadOnlyList<GUILD_WORK_INFO> GetSupportWorks() => m_GuildWorkSupportList;
    public int GetWorkCount() => m_GuildWorkSupportList.Count;
    public GUILD_WORK_INFO? GetWorkInfoFromIndex(int index) => m_GuildWorkSupportList.ElementAtOrDefault(index);
    public GUILD_WORK_INFO? GetWorkInfoFromWorkID(long workID) => m_GuildWorkSupportList.Find(work => work.WorkID == workID);
    public void RemoveAllWork() => m_GuildWorkSupportList.Clear();
    public void RemoveWork(long workID)
    {
        if (GetWorkInfoFromWorkID(workID) is { } work) m_GuildWorkSupportList.Remove(work);
    }

    static bool TakesSupport(GUILD_WORK_INFO work) =>
        work.SupportCount < work.MaxSupportCount && ServerClock.Left(work.CompleteTime) > 0;
    public bool CheckMaxSupport() => m_GuildWorkSupportList.Exists(TakesSupport);

    /// <summary>Somebody else can be helped.</summary>
    public bool IsThereSupportWork(long userID) => m_GuildWorkSupportList.Exists(work => work.UserID != userID && TakesSupport(work));
    public int GetSupportWorkCnt(long userID) => m_GuildWorkSupportList.Count(work => work.UserID != userID && TakesSupport(work));

    /// <summary>Buildings and researches of others that end within so many seconds.</summary>
    public int GetSupportWorkCnt_lasttime(long userID, long seconds) => m_GuildWorkSupportList.Count(work => work.UserID != userID
        && (eCOMMAND_TYPE)work.WorkType is eCOMMAND_TYPE.BUILD_TYPE or eCOMMAND_TYPE.EXTEND_TYPE or eCOMMAND_TYPE.SKILL_TYPE
            or eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE
        && ServerClock.Left(work.CompleteTime) <= seconds);

    public int GetGuildWorkCount() => m_GuildWorkList.Count;
    public GUILD_WORK? GetGuildWork(int kind, int level) => m_GuildWorkList.Find(work => work.Kind == kind && work.Level == level);
    public void AddGuildWork(Fb.GUILD_WORK table)
    {
        m_GuildWorkList.RemoveAll(known => known.Kind == table.Kind && known.Level == table.Level);   // told again
        m_GuildWorkList.Add(new());
        m_GuildWorkList[^1].Set(table);
    }

    public GuildMemberSupportInfo? GetGuildMemberSupportInfo(long sender, long target) =>
        m_GuildMemberSupportInfoList.Find(info => info.m_SenderUserID == sender && info.m_TargetUserID == target);

    /// <param name="supportType">Items are all that members can give each other.</param>
    public void SetGuildMemberSupportInfo(int supportType, long senderUserID, long targetUserID, long accumulated, long lastUTCTime)
    {
        if (supportType != 0) return;
        var info = GetGuildMemberSupportInfo(senderUserID, targetUserID);
        if (info == null) m_GuildMemberSupportInfoList.Add(info = new(senderUserID, targetUserID));
        (info.m_AccumSupportValue, info.m_LastSupportTimeUTC) = (accumulated, lastUTCTime);
    }

    public void ClearGuildMemberSupportInfo() => m_GuildMemberSupportInfoList.Clear();

    public void Clear()
    {
        RemoveAllWork();
        m_GuildWorkList.Clear();
        ClearGuildMemberSupportInfo();
    }
}
