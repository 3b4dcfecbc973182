using static GaleHarbour.GameDefine.eTOWER_OF_CHALLENGE_DIFFICULTY;

namespace GaleHarbour;

/// <summary>What the player has done in the tower of challenge, this season and before.</summary>
public sealed class ChallengeTower
{
    public TOWEROFCHALLENGE_SEASON_INFO TowerOfChallengeSeasonInfo = new();
    public int TowerOfChallengeSeason => TowerOfChallengeSeasonInfo.Season;
    public int TowerOfChallengeDiff, TowerOfChallengeReplayGrade, TowerOfChallengeRank, TowerOfChallengePrevRank;
    public long TowerOfChallengeReplayPoint;
    public int TowerOfChallengeIsleID { get; set; }
    public readonly List<TOWEROFCHALLENGE_INFO> listTowerOfChallengeInfoNormal = [], listTowerOfChallengeInfoHard = [],
        listTowerOfChallengeInfoNightmare = [];
    public readonly List<TOWEROFCHALLENGE_NIGHTMARE_PREVRANK_INFO> listTowerOfChallengeSeasonReward = [];

    /// <summary>The stages that the player has taken on a difficulty.</summary>
    public List<TOWEROFCHALLENGE_INFO> GetChallenges(eTOWER_OF_CHALLENGE_DIFFICULTY difficulty) =>
        difficulty switch { HARD => listTowerOfChallengeInfoHard, NIGHTMARE => listTowerOfChallengeInfoNightmare,
            _ => listTowerOfChallengeInfoNormal };

    /// <summary>Those among which a stage belongs; nothing when this season's tower has no such stage.</summary>
    List<TOWEROFCHALLENGE_INFO>? StagesWith(int stage) =>
        TableTowerOfChallengeInfo.Instance.Get(TowerOfChallengeSeason, stage) is { } row
        ? GetChallenges((eTOWER_OF_CHALLENGE_DIFFICULTY)row.Difficulty) : null;

    public TOWEROFCHALLENGE_INFO? UpdateChallengeInfo(Fb.TOWEROFCHALLENGE_INFO info)
    {
        if (StagesWith(info.Stage) is not { } stages) return null;
        if (stages.Find(stage => stage.Stage == info.Stage) is not { } known) stages.Add(known = new());
        known.Set(info);
        return known;
    }

    public void ClearChallengeInfo()
    {
        foreach (var stages in (List<TOWEROFCHALLENGE_INFO>[])[listTowerOfChallengeInfoNormal, listTowerOfChallengeInfoHard,
            listTowerOfChallengeInfoNightmare]) stages.Clear();
    }

    /// <summary>Whether enough hard stages were taken for the nightmare.</summary>
    public bool IsChallengeHardClear() =>
        listTowerOfChallengeInfoHard.Count >= TableConstData.Instance.CONST_TOWEROFCHALLENGE_NIGHTMARE_REQUIRE;

    public void AddChallengeInfo(Fb.TOWEROFCHALLENGE_INFO info)
    {
        if (StagesWith(info.Stage)?.Exists(stage => stage.Stage == info.Stage) == false) UpdateChallengeInfo(info);
    }

    public void RemoveChallengeInfo(int stage) => StagesWith(stage)?.RemoveAll(taken => taken.Stage == stage);

    /// <summary>The highest stage that was taken. Where none was, the one before the first, so that the first comes next.</summary>
    public int GetChallengeMaxStage(eTOWER_OF_CHALLENGE_DIFFICULTY difficulty)
    {
        if (GetChallenges(difficulty) is { Count: > 0 } taken) return taken.Max(stage => stage.Stage);
        return difficulty == NORMAL ? 0
            : Math.Max(0, TableTowerOfChallengeInfo.Instance.GetFirstStageKind(TowerOfChallengeSeason, (int)difficulty) - 1);
    }

    /// <summary>The rank with which the player came in stays beside it.</summary>
    public void UpdateChallengeNightmareRank(int rank)
    {
        TowerOfChallengeRank = Math.Max(0, rank);
        if (TowerOfChallengePrevRank == 0) TowerOfChallengePrevRank = TowerOfChallengeRank;
    }
}
