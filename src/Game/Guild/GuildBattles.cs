namespace GaleHarbour;

/// <summary>What members are fighting for at sea, and their rallies.</summary>
public sealed class GuildBattles
{
    readonly List<GuildBattleReport> m_GuildBattleList = [];

    /// <summary>The earliest first.</summary>
    public IReadOnlyList<GuildBattleReport> GetGuildBattleList() => m_GuildBattleList;
    public GuildBattleReport? GetGuildBattleReportByRallyID(long rallyID) => m_GuildBattleList.Find(report => report.rallyID == rallyID);

    IEnumerable<GuildBattleReport> WaitingRallies =>
        m_GuildBattleList.Where(report => IsOurs(report) && report.actionType == eWT_ACTION_TYPE.eRALLY_WAIT);
    static bool IsOurs(GuildBattleReport report) => report.userType is eWT_USER_TYPE.eMINE or eWT_USER_TYPE.eMEMBER;

    public int GetRallyCount() => WaitingRallies.Count();
    public List<long> GetUserRallyWaitList(long leaderID) =>
        [.. WaitingRallies.Where(report => report.LeaderUserID == leaderID).Select(report => report.rallyID)];

    public void Clear() => m_GuildBattleList.Clear();

    /// <summary>The first page begins anew.</summary>
    public void AddBattleReport(Fb.GS_GUILD_BATTLE_REPORT_ACK ack)
    {
        if (ack.CurPageNum == 0) m_GuildBattleList.Clear();
        foreach (var report in ack.BattleReport)
        {
            var isKnown = m_GuildBattleList.Exists(known => known.ShipGroupID == report.ShipGroupID);
            if (report.IsCorrectData && !isKnown) AddBattleReport(report);
        }
        m_GuildBattleList.Sort((a, b) => a.StartTime.CompareTo(b.StartTime));
    }

    public void AddBattleReport(Fb.GUILD_BATTLE_REPORT table)
    {
        var report = new GuildBattleReport();
        report.Set(table);
        m_GuildBattleList.Add(report);
        RefreshCastleInfoDlg(report);
    }

    public void RefreshBattleReport(Fb.GUILD_BATTLE_REPORT table)
    {
        var known = m_GuildBattleList.FindAll(report => report.Matches(table));
        foreach (var report in known) report.Set(table);
        if (known.Count > 0) RefreshCastleInfoDlg(known[^1]);
        else AddBattleReport(table);
    }

    public bool DeleteBattleReport(Fb.GUILD_BATTLE_REPORT table)
    {
        if (m_GuildBattleList.Find(report => report.Matches(table)) is not { } report) return false;
        m_GuildBattleList.Remove(report);
        RefreshCastleInfoDlg(report);
        return true;
    }

    /// <summary>The leader's isle shows that there is a rally.</summary>
    static void RefreshCastleInfoDlg(GuildBattleReport report)
    {
        var isRally = report.actionType is eWT_ACTION_TYPE.eRALLY_WAIT or eWT_ACTION_TYPE.eRALLY_ATTACK or eWT_ACTION_TYPE.eRALLY_ATTACKING;
        if (!IsOurs(report) || !isRally) return;
        var isle = FieldMapManager.Get(FieldType.PVP)?.fManager.GetFieldObject(report.MyCellX, report.MyCellY);
        if (isle?.foBuild.uid == report.LeaderUserID) isle.UpdateState(isle.foBuild);
    }
}
