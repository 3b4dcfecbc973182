namespace GaleHarbour;

/// <summary>What a floor has to give, star by star.</summary>
public sealed class ChallengesRewardDlg : UIForm
{
    public enum Components { Label_Title, Button_Confirm1, Label_Detail, Grid_ChallengesReward }

    const int Most = 3;

    Rows<GridItem_ChallengesRewardInfo> _rewards = null!;

    public static void Open(NrTowerOfChallengeInfo stage)
    {
        if (UIFormManager.Instance.OpenUIForm<ChallengesRewardDlg>() is not { } dialog) return;
        dialog.SetText(Components.Label_Title, Text(stage.Name));
        dialog.SetText(Components.Label_Detail, Text(ChallengesMethod.IsNightmare()
            ? "UI_DESCRIPTION_ABYSSAL_CAVE_CHALLENGE_NIGHTMARE_REWARD" : "UI_ABYSSAL_CAVE_CONTENTS_04"));
        dialog._rewards.SetFitting(TableTowerOfChallengeRewardInfo.Instance.GetStageRewards(User.Instance.Tower.TowerOfChallengeSeason,
            stage.Kind)
            .Select(row => new GridItem_ChallengesRewardInfo(row)), Most);
    }

    public override void BindUIControls()
    {
        _rewards = BindList<GridItem_ChallengesReward, GridItem_ChallengesRewardInfo>(Components.Grid_ChallengesReward);
    }
}
