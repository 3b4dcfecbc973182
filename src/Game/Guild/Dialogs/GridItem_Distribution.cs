namespace GaleHarbour;

/// <summary>Something that a share of the funds has brought.</summary>
public sealed class GridItem_Distribution : Row<QuestReward>
{
    public enum Components { Sprite_Item, Label_Name, Label_Amount }

    protected override void Show(QuestReward share)
    {
        var item = TableItemInfo.Instance.Get(share.Kind);
        SetSprite(Components.Sprite_Item, item?.atlasName ?? Theme.Atlas, item?.itemIcon ?? "sack");
        SetText(Components.Label_Name, Text(item?.itemName ?? ""));
        SetText(Components.Label_Amount, share.Quantity, true);
    }
}
