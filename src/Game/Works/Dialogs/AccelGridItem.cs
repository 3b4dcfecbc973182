namespace GaleHarbour;

public sealed class AccelGridItem : Row<AccelGridItemInfo>
{
    public enum Components
    {
        Button_Item, Sprite_Icon, Label_Acceleration, Label_TotalNum, Fx_Sprite_Glow, Sprite_Grade, Label_ItemVol_01, Sprite_Dark01,
    }

    protected override void BindEvents() => BindButton(Components.Button_Item, Choose);

    protected override void Show(AccelGridItemInfo row)
    {
        SetSprite(Components.Sprite_Icon, row.Item.itemIcon);
        SetText(Components.Label_Acceleration, Text(row.Item.itemName));
        SetText(Components.Label_TotalNum, row.Num, true);
        SetActive(Components.Fx_Sprite_Glow, IsChosen);
        PublicUIMethod.UpdateItemGrade(row.Item.itemKind, FindControl<Sprite>(Components.Sprite_Grade),
            FindControl<Label>(Components.Label_ItemVol_01), FindControl<Sprite>(Components.Sprite_Dark01));
        SetActive(Components.Sprite_Dark01, true);   // how many there are stands on it, also of gold
    }
}
