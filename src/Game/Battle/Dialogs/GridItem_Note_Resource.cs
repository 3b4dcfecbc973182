namespace GaleHarbour;

/// <summary>The note of one place that a fleet has gathered from.</summary>
public sealed class GridItem_Note_Resource : Row<MAIL_PICKING_INFO>
{
    public enum Components
    {
        Label_Title_00, Label_Time_00, Coordinate_00, Label_Coordinate_00,
        Item_0, Item_1, Item_2, Sprite_Item_0, Sprite_Item_1, Sprite_Item_2, Label_Item_Number_0, Label_Item_Number_1, Label_Item_Number_2,
    }

    const int MostItems = 3;

    protected override void BindEvents() => BindButton(Components.Coordinate_00, () =>
    {
        Node.GetAbove<MailReport_ResourcesNoteDlg>()?.Close();
        new BookmarkInfo { _iPosX = (short)Record.Cell_X, _iPosY = (short)Record.Cell_Y }.GoThere();
    });

    protected override void Show(MAIL_PICKING_INFO note)
    {
        SetText(Components.Label_Title_00, $"{PublicUIMethod.GetLevelString(note.ResourceIsleLevel)} {note.ResourceIsleType.GetResourceIsleName()}");
        SetText(Components.Label_Time_00, PublicUIMethod.GetAge(note.SendTime));
        SetText(Components.Label_Coordinate_00, $"{note.Cell_X}:{note.Cell_Y}");
        List<(string Atlas, string Icon, long Count)> things =
            [("Atlas_Icon_Item", note.ResourceType.GetItemSpriteName(), note.ResourceCnt)];
        foreach (var found in note.Appendings)
            if (TableItemInfo.Instance.Get(found.ItemKind) is { } item) things.Add((item.atlasName, item.itemIcon, found.ItemNum));
        for (var i = 0; i < MostItems; i++)
        {
            SetActive(Components.Item_0 + i, i < things.Count);
            if (i >= things.Count) continue;
            SetSprite(Components.Sprite_Item_0 + i, things[i].Atlas, things[i].Icon);
            SetText(Components.Label_Item_Number_0 + i, $"{things[i].Count:N0}");
        }
    }
}
