namespace GaleHarbour;

public sealed record GridItem_ChallengesRewardInfo(NrTableTowerOfChallengeRewardInfo Row)
{
    TOWEROFCHALLENGE_INFO? Clear => TableTowerOfChallengeInfo.Instance.Get(User.Instance.Tower.TowerOfChallengeSeason,
        Row.stageKind) is { } stage
        ? User.Instance.Tower.GetChallenges((eTOWER_OF_CHALLENGE_DIFFICULTY)stage.Difficulty).Find(floor => floor.Stage == Row.stageKind)
        : null;

    public bool IsTaken => Clear is { } clear && clear.Grade >= Row.Grade;
}

/// <summary>What a number of stars brings; a tap on a thing tells more of it.</summary>
public sealed class GridItem_ChallengesReward : Row<GridItem_ChallengesRewardInfo>
{
    public enum Components
    {
        Stars, Star1, Star2, Star3, Label_Taken, Button_Item1, Button_Item2, Button_Item3, Button_Item4,
        Sprite_Item1, Sprite_Item2, Sprite_Item3, Sprite_Item4, Label_Item1, Label_Item2, Label_Item3, Label_Item4,
    }

    ItemButtons _items = null!;

    protected override void BindEvents() =>
        _items = new(this, Components.Button_Item1, Components.Sprite_Item1, Components.Label_Item1, most: 4);

    protected override void Show(GridItem_ChallengesRewardInfo reward)
    {
        SetActive(Components.Stars, reward.Row.Grade > 0);
        for (var i = 0; i < 3; i++) SetSpriteGray(Components.Star1 + i, i >= reward.Row.Grade);
        SetActive(Components.Label_Taken, reward.IsTaken);
        SetText(Components.Label_Taken, Text("UI_ABYSSAL_CAVE_REWARD_TAKEN"));
        _items.Show(reward.Row.RewardItems);
    }
}
