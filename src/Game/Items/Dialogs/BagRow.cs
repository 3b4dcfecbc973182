namespace GaleHarbour;

/// <summary>A row of four places in the bag, with a window below it that tells of the chosen one.</summary>
public abstract class BagRow : Row<BagRowInfo>
{
    public enum Components
    {
        Button_Item_0, Button_Item_1, Button_Item_2, Button_Item_3, Content_0, Content_1, Content_2, Content_3, Sprite_ItemImage_0,
            Sprite_ItemImage_1, Sprite_ItemImage_2, Sprite_ItemImage_3,
        Sprite_ItemSelect_0, Sprite_ItemSelect_1, Sprite_ItemSelect_2, Sprite_ItemSelect_3, Sprite_Grade_0, Sprite_Grade_1, Sprite_Grade_2,
            Sprite_Grade_3, New0, New1, New2, New3, Label_ItemTitle,
    }

    /// <summary>From here on rows number controls of their own.</summary>
    protected const int Own = 32;

    MainItemDlg? _bag;

    protected MainItemDlg Bag => _bag ??= Node.GetAbove<MainItemDlg>()!;
    public BagRowInfo? Info => Record;

    protected override void BindEvents()
    {
        for (var i = 0; i < BagRowInfo.Places; i++)
        {
            var place = i;
            BindButton(Components.Button_Item_0 + i, () => Bag.Choose(this, place));
        }
    }

    public Node? GetItemControl(int place) => GetGameObject(Components.Button_Item_0 + place);

    protected override void Show(BagRowInfo info)
    {
        for (var i = 0; i < BagRowInfo.Places; i++)
        {
            var id = Info!.Ids[i];
            SetActive(Components.Content_0 + i, id != 0);
            SetActive(Components.Sprite_ItemSelect_0 + i, i == Info.selectedIndex && info.IsExtension);
            SetActive(Components.New0 + i, id != 0 && IsNew(id));
            if (id != 0) Show(i, id);
        }
    }

    protected void ShowIcon(int place, NrItemDataInfo? row, int grade)
    {
        if (row != null) SetSprite(Components.Sprite_ItemImage_0 + place, row.atlasName, row.itemIcon);
        PublicUIMethod.UpdateGradeColor(grade, FindControl<Sprite>(Components.Sprite_Grade_0 + place));
    }

    protected abstract bool IsNew(long id);
    protected abstract void Show(int place, long id);

    /// <summary>Fills the window.</summary>
    protected abstract void Describe(long id);

    protected override void UpdateExtWindowItem()
    {
        if (Info is { Chosen: not 0 } info) Describe(info.Chosen);
    }
}
