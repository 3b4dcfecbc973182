namespace GaleHarbour;

/// <param name="tbIndex">The quest that stands behind it.</param>
/// <param name="arriveScore">The battle power to reach.</param>
public sealed class BattleScore(int tbIndex, long arriveScore, BattleScore.State rewardType)
{
    public enum State { Open, Waiting, Rewarded }

    public readonly int tbIndex = tbIndex;
    public readonly long arriveScore = arriveScore;
    public readonly State rewardType = rewardType;
}

/// <summary>A battle power that earns a reward, which is taken here.</summary>
public sealed class GridItem_BattleScorelist : Row<BattleScore>
{
    public enum Components { Sprite_Reward, Label_Score, Label_Gold, Button_Get, Sprite_Check }

    protected override void BindEvents()
    {
        BindTap(ShowRewards);
        BindButton(Components.Button_Get, Send_Server_Reward_Get);
    }

    /// <summary>All that it brings; the line has room for the gold alone.</summary>
    void ShowRewards() => PublicUIMethod.OpenHelpDlg($"{Record.arriveScore:N0}",
        string.Join('\n', (TableQuestInfo.Instance.Get(Record.tbIndex)?.Rewards ?? []).Where(reward => reward.Quantity > 0)
            .Select(reward => $"{NameOf(reward.Kind)} × {reward.Quantity:N0}")), "chest");

    static string NameOf(int kind) => TableItemInfo.Instance.Get(kind) is { } item ? Text(item.itemName)
        : ((eRESOURCE_TYPE)kind).GetResourceTypeName();

    protected override void Show(BattleScore score)
    {
        SetText(Components.Label_Score, score.arriveScore, true);
        var gold = TableQuestInfo.Instance.Get(score.tbIndex)?.Rewards.Find(reward => reward.Kind == (int)eRESOURCE_TYPE.eGOLDMINE)
            ?.Quantity ?? 0;
        SetText(Components.Label_Gold, gold > 0 ? $"+{gold}" : "");
        SetActive(Components.Button_Get, score.rewardType == BattleScore.State.Waiting);
        SetActive(Components.Sprite_Check, score.rewardType == BattleScore.State.Rewarded);
        SetSpriteGray(Components.Sprite_Reward, score.rewardType == BattleScore.State.Open);
    }

    void Send_Server_Reward_Get()
    {
        if (Record is not { rewardType: BattleScore.State.Waiting } score) return;
        SendBytes(b => b.GS_QUEST_REWARD_GET_REQ(score.tbIndex));
    }
}
