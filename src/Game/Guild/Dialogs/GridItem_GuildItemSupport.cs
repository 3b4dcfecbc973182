namespace GaleHarbour;

/// <summary>A thing that an ally can be sent, and how many.</summary>
public sealed class GridItem_GuildItemSupport : Row<AllyGift>
{
    public enum Components
    {
        Sprite_ItemImage, Label_ItemTitle, Label_Tickets, Label_ItemNum, Slider_UseNum, Button_Sprite_Minus, Button_Sprite_Plus,
    }

    CountChooser _count = null!;

    static GuildResourceSupportDlg? Dialog => UIFormManager.Instance.FindUIForm<GuildResourceSupportDlg>();

    public override void BindControls()
    {
        _count = new(this, Components.Slider_UseNum, Components.Button_Sprite_Minus, Components.Button_Sprite_Plus, null, () =>
        {
            Record.Count = (int)Math.Min(_count.Count, Dialog?.RoomFor(Record) ?? 0);
            Dialog?.ShowGifts();
        });
    }

    protected override void Show(AllyGift gift)
    {
        SetSprite(Components.Sprite_ItemImage, gift.Item.atlasName, gift.Item.itemIcon);
        SetText(Components.Label_ItemTitle, Text(gift.Item.itemName));
        SetText(Components.Label_Tickets, gift.Worth, true);
        SetText(Components.Label_ItemNum, $"{gift.Count}/{gift.Held}");
        _count.Set(gift.Count, gift.Held, 0);
    }
}
