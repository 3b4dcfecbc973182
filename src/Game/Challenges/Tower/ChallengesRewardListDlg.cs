using System.Collections;

namespace GaleHarbour;

/// <summary>What the last fight in the cave has brought: star after star, each with its reward.</summary>
[Form(Stays = true)]
public sealed class ChallengesRewardListDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Close, Stars, Star1, Star2, Star3, Sprite_Star_Shadow1, Sprite_Star_Shadow2, Sprite_Star_Shadow3,
        Label_ChallengesPoint, Grid_FinalReward,
    }

    const int Most = 7;   // as many kinds as the richest floor gives
    const float Beat = 0.45f;

    Rows<GridItem_PackageInfo> _rewards = null!;

    public static void Show(ChallengesMethod.Gain gain)
    {
        if (UIFormManager.Instance.OpenUIForm<ChallengesRewardListDlg>() is { } dialog) dialog.Run(dialog.Reveal(gain));
    }

    public override void BindUIControls()
    {
        _rewards = BindList<GridItem_Package, GridItem_PackageInfo>(Components.Grid_FinalReward);
    }

    IEnumerator Reveal(ChallengesMethod.Gain gain)
    {
        var season = User.Instance.Tower.TowerOfChallengeSeason;
        if (TableTowerOfChallengeInfo.Instance.Get(season, gain.Stage) is { } stage) SetText(Components.Label_Title, Text(stage.Name));
        SetActive(Components.Stars, gain.To > 0);
        SetActive(Components.Label_ChallengesPoint, gain.To == 0);
        SetText(Components.Label_ChallengesPoint,
            Text("UI_INFO_ABYSSAL_CAVE_CHALLENGE_NIGHTMARE_GET_POINT", $"{gain.Points:N0}"));
        for (var star = 1; star <= gain.From; star++) SetActive(Components.Star1 + star - 1, true);
        var things = new List<Item>();
        for (var grade = gain.To == 0 ? 0 : gain.From + 1; grade <= gain.To; grade++)
        {
            foreach (var item in TableTowerOfChallengeRewardInfo.Instance.GetStageRewards(season, gain.Stage, grade)?.RewardItems ?? [])
            {
                var known = things.Find(thing => thing.kind == item.kind);
                if (known == null) things.Insert(0, new(item.kind, item.num));
                else known.num += item.num;
            }
            if (grade > 0)
            {
                SetActive(Components.Star1 + grade - 1, true);
                DoScale(Components.Star1 + grade - 1, new(2.2f), Vector3.One, 0.3f, Ease.OutBack, null);
                AudioManager.Instance.PlayUI(null, "SFX_E_FirstKill", AudioManager.ePlayType.OVERLAP);
            }
            _rewards.SetFitting([.. things.Select(thing => new GridItem_PackageInfo(null, thing.kind, thing.num, true, false, false))],
                Most);
            yield return Wait.Sec(Beat);
        }
    }
}
