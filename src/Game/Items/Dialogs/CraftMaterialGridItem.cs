namespace GaleHarbour;

/// <summary>Materials and gifts in the bag. Four of a material make one of the next grade.</summary>
public sealed class CraftMaterialGridItem : ItemGridItem
{
    const int ForOne = 4, LastOther = 50000;

    protected override bool IsNew(long id) => Inventory.Instance.IsNewMaterial((int)id);
    protected override string NameOf(NrItemDataInfo item) => PublicUIMethod.AddGradeToCraftMaterialName(item.itemKind);
    protected override bool CanUse(NrItemDataInfo item) => false;

    protected override bool CanCombine(NrItemDataInfo item)
    {
        SetSpriteGray(Components.Button_Mix, Inventory.Instance.GetItemKindNum(item.itemKind) < ForOne);
        return item.itemKind > LastOther && item.itemType != (int)eITEM_TYPE.ITEM_TYPE_SHIPMATE_GIFT && item.grade < TableConstData.Instance.CONST_CRAFT_MATERIAL_GRADE_LIMIT;
    }

    protected override void Combine(NrItemDataInfo item)
    {
        if (Inventory.Instance.GetItemKindNum(item.itemKind) < ForOne) PublicUIMethod.SetPopUpAlarmMsg(NTextManager.Instance.GetText("ERROR_MESSAGE_NONE_MATERIAL"));
        else base.Combine(item);
    }
}
