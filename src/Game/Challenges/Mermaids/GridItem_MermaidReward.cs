namespace GaleHarbour;

/// <summary>What sirens bring for a place, or for damage; a tap on a thing tells more of it.</summary>
public sealed class GridItem_MermaidReward : Row<MermaidPrize>
{
    public enum Components
    {
        Label_List_RankReward, Sprite_GetHere, ReceiveItem_01, ReceiveItem_02, ReceiveItem_03, ReceiveItem_04,
        Sprite_ReceiveItemIcon_01, Sprite_ReceiveItemIcon_02, Sprite_ReceiveItemIcon_03, Sprite_ReceiveItemIcon_04,
        Label_IconNum_01, Label_IconNum_02, Label_IconNum_03, Label_IconNum_04,
    }

    ItemButtons _items = null!;

    protected override void BindEvents() =>
        _items = new(this, Components.ReceiveItem_01, Components.Sprite_ReceiveItemIcon_01, Components.Label_IconNum_01, most: 4);

    protected override void Show(MermaidPrize prize)
    {
        SetText(Components.Label_List_RankReward, prize.Range);
        SetTextColor(Components.Label_List_RankReward, prize.IsMine ? Theme.Accent : Theme.Ink);
        SetActive(Components.Sprite_GetHere, prize.IsMine);
        _items.Show([.. prize.Gifts.Select(gift => new Item { kind = gift.itemKind, num = gift.itemCnt })]);
    }
}
