namespace GaleHarbour;

/// <summary>Materials and gifts in the bag. Four of a material make one of the next grade.</summary>
public sealed class CraftMaterialGridItem : ItemGridItem
{
    const int LastOther = 50000;

    protected override bool IsNew(long id) => Inventory.Instance.IsNewMaterial((int)id);
    protected override string NameOf(NrItemDataInfo item) => PublicUIMethod.AddGradeToCraftMaterialName(item.itemKind);
    protected override bool CanUse(NrItemDataInfo item) => false;

    protected override bool CanCombine(NrItemDataInfo item)
    {
        SetSpriteGray(Components.Button_Mix, Inventory.Instance.GetItemKindNum(item.itemKind) < MaterialGrade.ForNext);
        return item.itemKind > LastOther && item.itemType != (int)eITEM_TYPE.ITEM_TYPE_SHIPMATE_GIFT
            && item.grade < TableConstData.Instance.CONST_CRAFT_MATERIAL_GRADE_LIMIT;
    }

    protected override void Combine(NrItemDataInfo item) =>
        UIFormManager.Instance.GetUIForm<ItemCombineDlg>()?.OpenWithCombineInfo(ItemCombineDlg.State.COMBINE_MATERIAL, item.itemKind);
}
