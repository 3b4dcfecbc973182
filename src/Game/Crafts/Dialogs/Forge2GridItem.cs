namespace GaleHarbour;

/// <summary>A weapon or cannon in the forge's list.</summary>
/// <param name="lacks">What keeps it from being made, in a word or two.</param>
public sealed class Forge2GridItemInfo(NrItemDataInfo item, MainForge2Dlg.ForgeType type, string lacks)
{
    public readonly NrItemDataInfo Item = item;
    public readonly int Tier = item.ArmsTier;
    public readonly string Lacks = lacks;
    public bool CanMake => Lacks == "";

    public string Picture =>
        type == MainForge2Dlg.ForgeType.Cannon ? PublicUIMethod.GetCannonSpriteName(Tier) : PublicUIMethod.GetWeaponSpriteName(Tier);
}

public sealed class Forge2GridItem : Row<Forge2GridItemInfo>
{
    public enum Components { Button_Item, Sprite_Level, Sprite_Item_part, Fx_Sprite_Glow, Label_Name2, Lock, Label_Lock_lv }

    protected override void BindEvents() => BindButton(Components.Button_Item, Choose);

    protected override void Show(Forge2GridItemInfo row)
    {
        SetText(Components.Sprite_Level, row.Tier.ToString());
        SetText(Components.Label_Name2, Text(row.Item.itemName));
        SetSprite(Components.Sprite_Item_part, row.Picture);
        SetSpriteGray(Components.Sprite_Item_part, !row.CanMake);
        SetActive(Components.Lock, !row.CanMake);
        SetText(Components.Label_Lock_lv, row.Lacks);
        SetActive(Components.Fx_Sprite_Glow, IsChosen);
    }
}
