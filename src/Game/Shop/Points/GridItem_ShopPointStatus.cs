namespace GaleHarbour;

public sealed class GridItem_ShopPointStatus : Row<ShopPointEntry>
{
    public enum Components { Sprite_Icon, Label_Coment, Label_Earn }

    protected override void Show(ShopPointEntry entry)
    {
        SetSpriteGray(Components.Sprite_Icon, entry.IsExpired);
        SetText(Components.Label_Coment, entry.Says);
        SetTextColor(Components.Label_Coment, entry.IsExpired ? Theme.InkDim : Theme.Ink);
        SetText(Components.Label_Earn, entry.Until == 0 ? Day(entry.At)
            : $"{Day(entry.At)}   {Text("UI_COMMON_EXPIRATION_DATE")} {Day(entry.Until)}");
    }

    static string Day(long utc) => DateTimeOffset.FromUnixTimeSeconds(utc).LocalDateTime.ToString("yyyy-MM-dd");
}
