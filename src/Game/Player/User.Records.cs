namespace GaleHarbour;

// The tower of challenge, the daily bonus and the protection log.
public sealed partial class User
{
    public readonly List<TOWEROFCHALLENGE_INFO> listTowerOfChallengeInfoNormal = [], listTowerOfChallengeInfoHard = [], listTowerOfChallengeInfoNightmare = [];
    public readonly List<TOWEROFCHALLENGE_NIGHTMARE_PREVRANK_INFO> listTowerOfChallengeSeasonReward = [];

    public TOWEROFCHALLENGE_INFO? UpdateChallengeInfo(Fb.TOWEROFCHALLENGE_INFO info) => Pending.Value<TOWEROFCHALLENGE_INFO>();
    public void AddChallengeInfo(Fb.TOWEROFCHALLENGE_INFO info) => Pending.Do();
    public void RemoveChallengeInfo(int stage) => Pending.Do();
    public int GetChallengeMaxStage(eTOWER_OF_CHALLENGE_DIFFICULTY difficulty) => Pending.Value<int>();
    public void UpdateChallengeNightmareRank(int rank) => Pending.Do();
    public bool OpenChallengeNightmareSeasonRankDlg(int start) => Pending.Value<bool>();

    public long GetLeftTimeDailyBonus() => Pending.Value<long>();
    public void CheckLastDirectionLevel() => Pending.Do();

    readonly List<ProtectionLog> m_ProtectionLogList = [];

    /// <summary>The newest first.</summary>
    public List<ProtectionLog> GetProtectionLogList() => m_ProtectionLogList;

    public void AddProtectionLogList(Fb.GS_PROTECTION_LOG_GET_ACK ack)
    {
        for (var i = 0; i < ack.LogListLength; i++)
            if (ack.GetLogList(i) is { } log && !m_ProtectionLogList.Exists(known => known.logID == log.LogID)) m_ProtectionLogList.Add(new(log));
        m_ProtectionLogList.Sort((a, b) => b.time.CompareTo(a.time));
    }

    public void SetLanguage_ProtectionLog()
    {
        foreach (var log in m_ProtectionLogList) log.SetLogText();
    }
}
