namespace GaleHarbour;

/// <summary>One day of what the Crow brings.</summary>
public sealed class GridItem_Goods2 : Row<GridItem_Goods2.Day>
{
    public sealed record Day(int Number, IReadOnlyList<Item> Items, bool IsBrought);

    public enum Components
    {
        Label_Days, Sprite_Check, Button_Item1, Button_Item2, Button_Item3, Button_Item4, Sprite_ReceiveItemIcon_01,
        Sprite_ReceiveItemIcon_02, Sprite_ReceiveItemIcon_03, Sprite_ReceiveItemIcon_04, Label_IconNum_01, Label_IconNum_02,
        Label_IconNum_03, Label_IconNum_04,
    }

    const int MostItems = 4;

    ItemButtons _items = null!;

    public override void BindControls()
    {
        _items = new(this, Components.Button_Item1, Components.Sprite_ReceiveItemIcon_01, Components.Label_IconNum_01, MostItems);
    }

    protected override void Show(Day day)
    {
        SetText(Components.Label_Days, string.Format(Text("UI_MONTHLYBONUCE_RECEIPT_LOG_DATE_FORMAT"), day.Number));
        SetActive(Components.Sprite_Check, day.IsBrought);
        _items.Show(day.Items);
    }
}
