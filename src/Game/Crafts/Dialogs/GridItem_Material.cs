namespace GaleHarbour;

/// <summary>A material to choose, with how many there are.</summary>
public sealed class GridItem_Material : Row<Item>
{
    public enum Components { Button_Material, Sprite_Chosen, Sprite_Grade, Sprite_Icon, Label_Count }

    protected override void BindEvents() => BindButton(Components.Button_Material, Choose);

    protected override void Show(Item material)
    {
        if (TableItemInfo.Instance.Get(material.kind) is { } row)
        {
            SetSprite(Components.Sprite_Icon, row.atlasName, row.itemIcon);
            PublicUIMethod.UpdateGradeColor(row.grade, GetControl<Sprite>(Components.Sprite_Grade));
        }
        SetText(Components.Label_Count, material.num, true);
        SetActive(Components.Sprite_Chosen, IsChosen);
    }
}
