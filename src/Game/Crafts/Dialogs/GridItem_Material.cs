namespace GaleHarbour;

/// <summary>A material to choose, with how many there are.</summary>
public sealed class GridItem_MaterialInfo(Item item, Action<GridItem_MaterialInfo> choose)
{
    public readonly Item Item = item;
    public readonly Action<GridItem_MaterialInfo> Choose = choose;
    public bool IsChosen;
}

public sealed class GridItem_Material : Row<GridItem_MaterialInfo>
{
    public enum Components { Button_Material, Sprite_Chosen, Sprite_Grade, Sprite_Icon, Label_Count }

    public override void BindControls() => BindControl<Components>();
    protected override void BindEvents() => BindButton(Components.Button_Material, () =>
    {
        if (Record is { } info) info.Choose(info);
    });

    protected override void Show(GridItem_MaterialInfo material)
    {
        if (TableItemInfo.Instance.Get(material.Item.kind) is { } row)
        {
            SetSprite(Components.Sprite_Icon, row.atlasName, row.itemIcon);
            PublicUIMethod.UpdateGradeColor(row.grade, GetControl<Sprite>(Components.Sprite_Grade));
        }
        SetText(Components.Label_Count, material.Item.num, true);
        SetActive(Components.Sprite_Chosen, material.IsChosen);
    }
}
