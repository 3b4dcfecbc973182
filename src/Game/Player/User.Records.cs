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

    public List<ProtectionLog> GetProtectionLogList() => Pending.Value<List<ProtectionLog>>([]);
    public void AddProtectionLogList(Fb.GS_PROTECTION_LOG_GET_ACK ack) => Pending.Do();
    public void SetLanguage_ProtectionLog() => Pending.Do();
}
