using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <param name="item">None where a slot opens later.</param>
public sealed class GridItem_DelegationInfo(DelegationShopItem? item, int index, int conditionlevel)
{
    public readonly DelegationShopItem? item = item;
    public readonly int index = index, ConditionLevel = conditionlevel;
}

/// <summary>A good of the market with its price, or the level at which a slot opens.</summary>
public sealed class GridItem_Delegation : Row<GridItem_DelegationInfo>
{
    public enum Components
    {
        Sprite_Item_01, Sprite_Grade1, Label_Item_Name_01, Label_Item_Desc_01, Label_Sale_01, Sprite_Resources_01, Button_Blue_01,
            price_01, Label_Price_01, price_Sale_01, Label_Price_Sale_01, Label_Price_Sale_01_1,
    }

    protected override void BindEvents()
    {
        BindButton(Components.Button_Blue_01, OnClickBuy);
        BindButton(Components.Sprite_Item_01, () =>
        {
            if (Record.item is { } good && TableItemInfo.Instance.Get(good.m_i32ItemID) is { } row)
                PublicUIMethod.ShowItemDetails(row, good.m_i32ItemCount);
        });
    }

    protected override void Show(GridItem_DelegationInfo slot)
    {
        var row = slot.item == null ? null : TableItemInfo.Instance.Get(slot.item.m_i32ItemID);
        var sale = slot.item is { m_eDiscountLevel: not eTDSHOP_DISCOUNT_TYPE.NORMAL };
        SetActive(Components.Button_Blue_01, row != null);
        SetActive(Components.Label_Item_Desc_01, row == null);
        SetActive(Components.Label_Sale_01, sale);
        SetActive(Components.price_01, row != null && !sale);
        SetActive(Components.price_Sale_01, row != null && sale);
        SetActive(Components.Sprite_Grade1, row != null);
        if (row == null || slot.item is not { } good)
        {
            SetSprite(Components.Sprite_Item_01, "item_frame_Lock");
            SetText(Components.Label_Item_Name_01, Text("UI_MARKET_LOCK_TITLE"));
            SetText(Components.Label_Item_Desc_01, slot.ConditionLevel > 0
                ? string.Format(Text("UI_MARKET_LOCK_DESC"), slot.ConditionLevel) : "");
            return;
        }
        SetSprite(Components.Sprite_Item_01, row.atlasName, row.itemIcon);
        PublicUIMethod.UpdateGradeColor(row.grade, FindControl<Sprite>(Components.Sprite_Grade1));
        SetText(Components.Label_Item_Name_01, $"{Text(row.itemName)} × {good.m_i32ItemCount:N0}");
        if (sale) SetText(Components.Label_Sale_01, Text($"UI_DELEGATION_DISCOUNT_LEVEL_{(int)good.m_eDiscountLevel}"));
        SetSprite(Components.Sprite_Resources_01, good.m_ePriceType.GetSpriteName());
        SetText(Components.Label_Price_01, good.m_i64PriceAmount, true);
        SetText(Components.Label_Price_Sale_01, good.m_i64PriceAmount, true);
        SetText(Components.Label_Price_Sale_01_1,
            TableDelegationShopInfo.Instance.Get(good.m_i32ID)
                ?.PriceAt(0, Territory.Instance.GetBuildLevelFromKind(KIND_BUILD_TRADING_DELEGATION)) ?? 0, true);
    }

    static long Held(eRESOURCE_TYPE type) =>
        type == eRESOURCE_TYPE.eHONOR_POINT ? User.Instance.HonorPoint : User.Instance.GetResource(type);

    void OnClickBuy()
    {
        if (Record is not { item: { } good } slot) return;
        if (good.m_i64PriceAmount <= Held(good.m_ePriceType))
        {
            UIFormManager.Instance.FindUIForm<Delegation2Dlg>()?.OnClickPurchase(good, slot.index);
            return;
        }
        PublicSoundMethod.PlayClickFail();
        if (good.m_ePriceType == eRESOURCE_TYPE.eGOLDMINE) PublicUIMethod.WarningEnoughGold();
        else PublicUIMethod.SetPopUpAlarmMsg(good.m_ePriceType.GetLackMessage());
    }
}
