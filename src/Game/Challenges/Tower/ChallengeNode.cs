namespace GaleHarbour;

/// <summary>A floor of the cave, as it stands for the player.</summary>
/// <param name="Next">The one below; none for the last.</param>
public sealed record ChallengeNode(NrTowerOfChallengeInfo Row, NrTowerOfChallengeInfo? Next)
{
    static ChallengeTower Tower => User.Instance.Tower;

    eTOWER_OF_CHALLENGE_DIFFICULTY Difficulty => (eTOWER_OF_CHALLENGE_DIFFICULTY)Row.Difficulty;
    int Reached => Tower.GetChallengeMaxStage(Difficulty);

    /// <summary>The player's best there; none before the first victory.</summary>
    public TOWEROFCHALLENGE_INFO? Clear => Tower.GetChallenges(Difficulty).Find(taken => taken.Stage == Row.Kind);
    public bool IsLocked => Row.Kind > Math.Max(Reached,
        TableTowerOfChallengeInfo.Instance.GetFirstStageKind(Tower.TowerOfChallengeSeason, Row.Difficulty) - 1) + 1;
    public bool IsNext => Clear == null && !IsLocked;
    /// <summary>In one of the dreams the player meets himself.</summary>
    public static int FaceOf(int portrait) => portrait > 0 ? portrait : User.Instance.LORD.GetImage();
    public long Power => ChallengesMethod.Powers.GetValueOrDefault(Row.Kind);

    /// <summary>All floors of a difficulty, from the top down.</summary>
    public static List<ChallengeNode> Of(int difficulty)
    {
        var rows = TableTowerOfChallengeInfo.Instance.GetByDiff(Tower.TowerOfChallengeSeason, difficulty) ?? [];
        return [.. rows.Select((row, i) => new ChallengeNode(row, rows.ElementAtOrDefault(i + 1)))];
    }
}
