namespace GaleHarbour;

/// <param name="buyType">How it is had when the player has none: 0 from the shop, 1 for gold, 2 not at all.</param>
public sealed class BuffDetaillistGridItemInfo(BuffDetailDlg dialog, NrCityBuffInfo buff, NrItemDataInfo item, int buyType)
{
    public readonly BuffDetailDlg Dialog = dialog;
    public readonly NrCityBuffInfo Buff = buff;
    public readonly NrItemDataInfo Item = item;
    public readonly int BuyType = buyType;
}

/// <summary>An item that starts an effect, with the time that its effect has left.</summary>
public sealed class GridItem_BuffDetaillist : Row<BuffDetaillistGridItemInfo>
{
    public enum Components
    {
        Label_ItemNum, Sprite_ItemImage, Sprite_Grade, Label_ItemVol, Label_BuffName, Label_Description, Button_Use, Button_Shop_Use,
        Button_Buy, Label_Gold, Sprite_Item_Effect, Label_UseingTime, Slider_Time_Buff, Label_Time_Buff,
        Button_checkeffect, Sprite_checkicon,
    }

    const int FromShop = 0, ForGold = 1;

    BuffDetaillistGridItemInfo _info = null!;

    protected override void BindEvents()
    {
        BindButton(Components.Button_Use, OnClick_Use);
        BindButton(Components.Button_Shop_Use, OnClick_Shop);
        BindButton(Components.Button_Buy, OnClick_Buy);
        BindButton(Components.Button_checkeffect, () => SendBytes(b => b.GS_RANK_EFFECT_UPDATE_REQ(ItemKind: _info.Item.itemKind)));
    }

    protected override void Show(BuffDetaillistGridItemInfo info)
    {
        _info = info;
        var item = _info.Item;
        SetSprite(Components.Sprite_ItemImage, item.atlasName, item.itemIcon);
        SetSpriteColor(Components.Sprite_Grade, PublicUIMethod.GetEquipmentGradeColor(item.grade));
        SetText(Components.Label_ItemVol, item.itemVolumeIcon);
        SetText(Components.Label_BuffName, Text(item.itemName));
        SetText(Components.Label_Description,
            string.Format(Text(item.itemInstruction), CityBuffs.Fever));

        // In the battle between servers some are not taken from the bag.
        var onlyForGold = PublicMethod.IsBattleRoyalServer() && TableProhibitedInfo.Instance.IsProhibited(item.itemKind);
        var held = onlyForGold ? 0 : BuffDetailDlg.Held(item.itemKind);
        SetActive(Components.Label_ItemNum, held > 0);
        SetText(Components.Label_ItemNum, held, true);
        SetActive(Components.Button_Use, held > 0);
        SetActive(Components.Button_Shop_Use, !onlyForGold && held == 0 && _info.BuyType == FromShop);
        SetActive(Components.Button_Buy, onlyForGold || held == 0 && _info.BuyType == ForGold);
        SetText(Components.Label_Gold, (long)item.GoldPrice, true);

        var user = User.Instance;
        SetActive(Components.Sprite_checkicon, item.itemKind == user.m_IsleRankEffectKind || item.itemKind == user.m_rankShipEffectKind);
        CancelCalls();
        Call(ShowTime, 0, 1);
    }

    /// <summary>The effect that runs, and when the item itself spoils.</summary>
    void ShowTime()
    {
        var work = CityBuffs.Running(_info.Buff.City_Buff_Kind, _info.Item.itemKind);
        SetActive(Components.Sprite_Item_Effect, work != null);
        SetActive(Components.Slider_Time_Buff, work != null);
        SetActive(Components.Button_checkeffect,
            work != null && TableSpecialRewardInfo.Instance.Get(_info.Item.itemKind) is { isleEffect: > 0 } or { shipEffect: > 0 });
        SetActive(Components.Label_Description, work == null);
        SetText(Components.Label_Time_Buff, work == null ? "" : PublicMethod.TimeToString(work.Left));
        if (work != null) SetSlider(Components.Slider_Time_Buff, 1 - work.Done);
        var spoils = _info.Item.timelimitkind > 0 ? ServerClock.Left(Inventory.Instance.GetPeriodEndTime(_info.Item.itemKind)) : 0;
        SetText(Components.Label_UseingTime, spoils > 0 ? PublicMethod.TimeToString(spoils) : "");
        Node.Get<Cell>()?.Lay();
    }

    void OnClick_Use()
    {
        var item = _info.Item;
        if (_info.Buff.City_Buff_Kind == CityBuffs.INSURANCE || BuffDetailDlg.Held(item.itemKind) == 0) return;
        // It has spoiled
        if (item.timelimitkind > 0 && ServerClock.Left(Inventory.Instance.GetPeriodEndTime(item.itemKind)) <= 0) _info.Dialog.Refresh();
        else Start(() => _info.Dialog.UseItem(item));
    }

    void Start(Action use)
    {
        if (!CityBuffs.Start(_info.Item, use)) PublicSoundMethod.PlayClickFail();
    }

    void OnClick_Shop()
    {
        if (_info.Buff.City_Buff_Kind != CityBuffs.INSURANCE)
            User.Instance.PackageShop.Go(new(Group: _info.Item.OfferGroup, Focus: _info.Item.OfferFocus));
        else if (PublicMethod.IsBattleRoyalServer()) PublicUIMethod.ShowAlarmUnsupportedFuncByBattleRoyal();
        else if (Territory.Instance.GetCastleLevel() < TableConstData.Instance.CONST_MONTHLY_CASTLE_LEVEL)
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_POSEIDON_GRACE_BUY_IMPOSSIBLE"));
        else RecommendPackageDlg.OpenList();
    }

    void OnClick_Buy()
    {
        var item = _info.Item;
        if (!User.Instance.IsEnoughGold((long)item.GoldPrice))
        {
            PublicUIMethod.WarningEnoughGold((long)item.GoldPrice);
            return;
        }
        UIFormManager.Instance.OpenUIForm<MessageBoxDlg>()?.SetPurchase(Text("UI_COMMON_NOTICE"),
            string.Format(Text("CITY_BUFF_BUY_ITEM"), Text(item.itemName)), item.GoldPrice, eRESOURCE_TYPE.eGOLDMINE, Text("UI_COMMON_BUY"),
            () => Start(() => _info.Dialog.BuyItem(item)));
    }
}
