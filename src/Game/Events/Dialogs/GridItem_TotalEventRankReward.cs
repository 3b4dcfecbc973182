namespace GaleHarbour;

/// <summary>What a place in the ranking brings, or several of them; a tap on a thing tells more of it.</summary>
public sealed class GridItem_TotalEventRankReward : Row<RankPrize>
{
    public enum Components
    {
        Label_RankNum, Sprite_GetHere, Button_Reward1Detail, Button_Reward2Detail, Button_Reward3Detail, Button_Reward4Detail,
        Sprite_Set1_Reward_1, Sprite_Set1_Reward_2, Sprite_Set1_Reward_3, Sprite_Set1_Reward_4,
        Label_Set1_TotalNum_1, Label_Set1_TotalNum_2, Label_Set1_TotalNum_3, Label_Set1_TotalNum_4,
    }

    ItemButtons _items = null!;

    protected override void BindEvents() =>
        _items = new(this, Components.Button_Reward1Detail, Components.Sprite_Set1_Reward_1, Components.Label_Set1_TotalNum_1, most: 4);

    protected override void Show(RankPrize prize)
    {
        var (first, last) = (prize.Best, prize.Worst);
        SetText(Components.Label_RankNum, first == last ? string.Format(Text("UI_EVENT_RANK"), first)
            : string.Format(Text("UI_EVENT_RANKS"), first, last));
        SetTextColor(Components.Label_RankNum, prize.IsMine ? Theme.Accent : Theme.Ink);
        SetActive(Components.Sprite_GetHere, prize.IsMine);
        _items.Show(prize.Items);
    }
}
