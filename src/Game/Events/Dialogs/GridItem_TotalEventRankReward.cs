namespace GaleHarbour;

/// <summary>What a place in the ranking brings, or several of them; a tap on a thing tells more of it.</summary>
public sealed class GridItem_TotalEventRankReward : Row<RankPrize>
{
    public enum Components
    {
        Label_RankNum, Button_Reward1Detail, Button_Reward2Detail, Button_Reward3Detail, Button_Reward4Detail,
        Sprite_Set1_Reward_1, Sprite_Set1_Reward_2, Sprite_Set1_Reward_3, Sprite_Set1_Reward_4,
        Label_Set1_TotalNum_1, Label_Set1_TotalNum_2, Label_Set1_TotalNum_3, Label_Set1_TotalNum_4,
    }

    const int Most = 4;

    public override void BindControls() => BindControl<Components>();

    protected override void BindEvents()
    {
        for (var i = 0; i < Most; i++)
        {
            var slot = i;
            BindButton(Components.Button_Reward1Detail + i, () =>
            {
                if (Record.Items.ElementAtOrDefault(slot) is { } item && TableItemInfo.Instance.Get(item.kind) is { } row)
                    PublicUIMethod.ShowItemDetails(row, item.num);
            });
        }
    }

    protected override void Show(RankPrize prize)
    {
        var (first, last) = (prize.Best, prize.Worst);
        SetText(Components.Label_RankNum, first == last ? string.Format(Text("UI_EVENT_RANK"), first) : string.Format(Text("UI_EVENT_RANKS"), first, last));
        for (var i = 0; i < Most; i++)
        {
            var row = prize.Items.ElementAtOrDefault(i) is { } item ? TableItemInfo.Instance.Get(item.kind) : null;
            SetActive(Components.Button_Reward1Detail + i, row != null);
            if (row == null) continue;
            SetSprite(Components.Sprite_Set1_Reward_1 + i, row.atlasName, row.itemIcon);
            SetText(Components.Label_Set1_TotalNum_1 + i, $"x{PublicUIMethod.GetUnitizedString(prize.Items[i].num)}");
        }
    }
}
