namespace GaleHarbour;

/// <summary>A place that the player keeps, with the way there.</summary>
public sealed class GridItem_Bookmark : Row<BookmarkInfo>
{
    public enum Components { Item_Name, Sprite_Item, Sprite_Wastebask, Label_X, Label_X_Value, Label_Y, Label_Y_Value, Button_Coordinate }

    protected override void BindEvents()
    {
        BindButton(Components.Button_Coordinate, () =>
        {
            Node.GetAbove<BookmarkDlg>()?.Close();
            Record.GoThere();
        });
        BindButton(Components.Sprite_Wastebask, () =>
        {
            var place = Record;
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), string.Format(Text("UI_BOOKMARK_REMOVE_CONFIRM"), place._Name),
                Caption.Translate("Forget"), () => Ask(b => b.GS_BOOKMARK_DELETE_REQ(place._ID)), Text("UI_COMMON_CONFIRM_CANCEL"));
        });
    }

    protected override void Show(BookmarkInfo place)
    {
        SetText(Components.Item_Name, place._Name);
        SetText(Components.Label_X_Value, place._iPosX, false);
        SetText(Components.Label_Y_Value, place._iPosY, false);
    }
}
