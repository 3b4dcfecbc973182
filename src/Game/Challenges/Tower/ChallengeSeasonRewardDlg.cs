namespace GaleHarbour;

/// <summary>Where the player stood when a nightmare ended, and what that brings.</summary>
public sealed class ChallengeSeasonRewardDlg : UIForm
{
    public enum Components { Label_Title, Button_Close, Label_Season, Label_Point, Label_Rank, Label_Confirm, Button_Confirm, Grid_RewardList }

    const int Most = 4;

    Rows<GridItem_PackageInfo> _rewards = null!;
    TOWEROFCHALLENGE_NIGHTMARE_PREVRANK_INFO _result = new();

    /// <summary>Shows the first result with a reward that waits; false when there is none.</summary>
    public static bool OpenNext()
    {
        foreach (var result in User.Instance.listTowerOfChallengeSeasonReward)
            if (TableTowerOfChallengeNightmareSeasonRewardInfo.Instance.GetRewards(result.Season, result.Rank) is { } rewards
                && UIFormManager.Instance.OpenUIForm<ChallengeSeasonRewardDlg>() is { } dialog)
            {
                dialog.SetInfo(result, rewards);
                return true;
            }
        return false;
    }

    public override void BindUIControls()
    {
        BindControl<Components>();
        _rewards = BindList<GridItem_Package, GridItem_PackageInfo>(Components.Grid_RewardList);
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Close);
        BindButton(Components.Button_Confirm, () => Ask(b => b.GS_TOWEROFCHALLENGE_NIGHTMARE_REWARD_COMPLETE_REQ(
            _result.Season, User.Instance.UID, _result.Rank, _result.AccPoint), _ => Close()));
    }

    void SetInfo(TOWEROFCHALLENGE_NIGHTMARE_PREVRANK_INFO result, List<RewardItem> rewards)
    {
        _result = result;
        SetText(Components.Label_Title, Text("UI_ABYSSAL_NIGHTMARE_NOTICE_LAST_REWARD"));
        SetText(Components.Label_Season, string.Format(Text("UI_BATTLEFIELD_SEASON"), result.Season));
        SetText(Components.Label_Rank, string.Format(Text("UI_ABYSSAL_CAVE_STAGE_NIGHTMARE_RANKING_COUNT"), PublicUIMethod.ThousandSeparateString(result.Rank)));
        SetText(Components.Label_Point, string.Format(Text("UI_INFO_ABYSSAL_CAVE_CHALLENGE_NIGHTMARE_GET_TOTAL_POINT"), PublicUIMethod.ThousandSeparateString(result.AccPoint)));
        SetText(Components.Label_Confirm, Text("UI_QUEST_BUTTON_REWARD"));
        _rewards.SetFitting([.. rewards.Select(reward => new GridItem_PackageInfo(null, reward.itemKind, reward.itemCnt, true, false, false))], Most);
    }
}
