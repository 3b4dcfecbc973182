namespace GaleHarbour;

/// <summary>A place that the player keeps, with the way there.</summary>
public sealed class GridItem_Bookmark : InfinityGridItem
{
    public enum Components { Item_Name, Sprite_Item, Sprite_Wastebask, Label_X, Label_X_Value, Label_Y, Label_Y_Value, Button_Coordinate }

    public sealed class Info(BookmarkInfo place) : InfinityGridItemInfo
    {
        public BookmarkInfo Place => place;
    }

    BookmarkInfo Place => ((Info)GetInfinityGridItemInfo()!).Place;

    public override void BindControls() => BindControl<Components>();

    protected override void BindEvents()
    {
        BindButton(Components.Button_Coordinate, () =>
        {
            PublicSoundMethod.PlayClickCommon();
            Node.GetAbove<BookmarkDlg>()?.Close();
            Place.GoThere();
        });
        BindButton(Components.Sprite_Wastebask, () =>
        {
            PublicSoundMethod.PlayClickCommon();
            SendBytes(b => b.GS_BOOKMARK_DELETE_REQ(Place._ID));
        });
    }

    public override void SetGridData(InfinityGridItemInfo info, int index)
    {
        base.SetGridData(info, index);
        SetText(Components.Item_Name, Place._Name);
        SetText(Components.Label_X_Value, Place._iPosX, false);
        SetText(Components.Label_Y_Value, Place._iPosY, false);
    }
}
