namespace GaleHarbour;

/// <summary>A bookmark that can be put into a letter.</summary>
public sealed class GridItem_LetterBookMark : Row<BookmarkInfo>
{
    public enum Components { Sprite_Alliance_Icon, Item_Name, Sprite_Bar_Inert, Sprite_Bar_choice, Label_Value }

    protected override void BindEvents() => BindButton(Components.Sprite_Bar_Inert, Choose);

    protected override void Show(BookmarkInfo place)
    {
        SetText(Components.Item_Name, place._Name);
        SetText(Components.Label_Value, $"{place._iPosX}:{place._iPosY}");
        SetSprite(Components.Sprite_Alliance_Icon, place._eBookmarkType switch
        {
            BookmarkInfo.BookmarkType.Alliance => "icon_SupportShip", BookmarkInfo.BookmarkType.Enemy => "icon_Power",
            _ => "icon_GuildTerritory",
        });
        SetActive(Components.Sprite_Bar_choice, Node.GetAbove<LetterBookmarkDlg>()?.IsTicked(place) ?? false);
    }
}
