namespace GaleHarbour;

/// <summary>Something that a building can make.</summary>
/// <param name="level">The building's level that opens it.</param>
/// <param name="key">Under which the building knows the recipe.</param>
/// <param name="reached">The level that the building has.</param>
public sealed class ItemMakingInfo(int kind, int amount, int level, int key, OrderPrice price, int reached)
{
    public readonly int Kind = kind, Amount = amount, Level = level, Key = key;
    public readonly OrderPrice Price = price;
    public readonly bool Open = reached >= level;
    public bool CanHurry { get; init; }
}

public sealed class ItemMakingItem : Row<ItemMakingInfo>
{
    public enum Components { Button_Item, Fx_Sprite_Glow, Sprite_Item_Acceleration, Label_TotalNum, Lock, Label_Lock_lv }

    protected override void BindEvents() => BindButton(Components.Button_Item, Choose);

    protected override void Show(ItemMakingInfo row)
    {
        var item = TableItemInfo.Instance.Get(row.Kind);
        SetSprite(Components.Sprite_Item_Acceleration, item?.itemIcon ?? "");
        SetSpriteGray(Components.Sprite_Item_Acceleration, !row.Open);
        SetText(Components.Label_TotalNum, PublicUIMethod.CountText(row.Kind, row.Amount));
        SetActive(Components.Lock, !row.Open);
        SetText(Components.Label_Lock_lv, PublicUIMethod.GetLevelString(row.Level));
        SetActive(Components.Fx_Sprite_Glow, IsChosen);
    }
}
