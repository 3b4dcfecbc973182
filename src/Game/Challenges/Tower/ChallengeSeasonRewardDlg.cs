namespace GaleHarbour;

/// <summary>What the nightmares that are over have brought.</summary>
public sealed class ChallengeSeasonRewardDlg : SeasonRewardDlg
{
    public override eGameEvent[] updateEventIDs => [];

    /// <summary>Shows the first result with a reward that waits; false when there is none.</summary>
    public static bool OpenNext()
    {
        foreach (var result in User.Instance.Tower.listTowerOfChallengeSeasonReward)
            if (TableTowerOfChallengeNightmareSeasonRewardInfo.Instance.GetRewards(result.Season, result.Rank) is { } rewards
                && UIFormManager.Instance.OpenUIForm<ChallengeSeasonRewardDlg>() is { } dialog)
            {
                dialog.Show("UI_ABYSSAL_NIGHTMARE_NOTICE_LAST_REWARD", result.Season,
                    string.Format(Text("UI_ABYSSAL_CAVE_STAGE_NIGHTMARE_RANKING_COUNT"), $"{result.Rank:N0}"),
                    Text("UI_INFO_ABYSSAL_CAVE_CHALLENGE_NIGHTMARE_GET_TOTAL_POINT", $"{result.AccPoint:N0}"),
                    rewards,
                    () => Ask(b => b.GS_TOWEROFCHALLENGE_NIGHTMARE_REWARD_COMPLETE_REQ(result.Season, User.Instance.UID, result.Rank,
                        result.AccPoint),
                        _ => dialog.Close()));
                return true;
            }
        return false;
    }
}
