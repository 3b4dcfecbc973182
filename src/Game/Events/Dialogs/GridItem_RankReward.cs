namespace GaleHarbour;

/// <summary>A reward on the way, with all that is in it.</summary>
public sealed class GridItem_RankReward : Row<CombineEventRewardData>
{
    public enum Components { Label_RankNum, Label_Reward, Sprite_Reward, Sprite_Check }

    protected override void Show(CombineEventRewardData reward)
    {
        if (User.Instance.Events.Find(reward.EventID) is not { } data) return;
        SetText(Components.Label_RankNum, Text("UI_FESTIVAL_EVENT_MY_POINTS",
            PublicUIMethod.GetString_CombineCondition(data.EventType, reward.Condition[0])));
        var items = reward.RewardItems.Select(item => (Row: TableItemInfo.Instance.Get(item.kind), item.num))
            .Where(item => item.Row != null).ToList();
        if (items.Count > 0) SetSprite(Components.Sprite_Reward, items[0].Row!.atlasName, items[0].Row!.itemIcon);
        SetText(Components.Label_Reward, string.Join(", ", items.Select(item => $"{Text(item.Row!.itemName)}\u00a0×\u00a0{item.num:N0}")));
        SetActive(Components.Sprite_Check, reward.RewardState == 1);
    }
}
