using static GaleHarbour.Things;

namespace GaleHarbour;

/// <summary>Items in the bag: how many there are, what they do, and the button that uses them.</summary>
public class ItemGridItem : BagRow
{
    public new enum Components
    {
        Label_ItemNum_0 = Own, Label_ItemNum_1, Label_ItemNum_2, Label_ItemNum_3, Label_ItemVol_0, Label_ItemVol_1, Label_ItemVol_2,
            Label_ItemVol_3, Sprite_Dark0, Sprite_Dark1, Sprite_Dark2, Sprite_Dark3,
        Label_LastTime_0, Label_LastTime_1, Label_LastTime_2, Label_LastTime_3, Label_RewardBox_Lv_0, Label_RewardBox_Lv_1,
            Label_RewardBox_Lv_2, Label_RewardBox_Lv_3, Sprite_Level0, Sprite_Level1, Sprite_Level2, Sprite_Level3,
            Label_Level0, Label_Level1, Label_Level2, Label_Level3,
        Button_Ext, Label_ExtButtonTitle, Button_Mix, Label_Mix, Label_ItemExplanation, Amount, Slider_UseNum, Input_UseNum,
            Button_Sprite_Plus, Button_Sprite_Minus, Label_HaveReource,
    }

    CountChooser _count = null!;
    NrItemDataInfo? _item;

    public override void BindControls()
    {
        base.BindControls();
        _count = new(this, Components.Slider_UseNum, Components.Button_Sprite_Minus, Components.Button_Sprite_Plus,
            Components.Input_UseNum, () =>
        {
            Bag.ChosenCount = _count.Count;
            Preview();
        });
    }

    protected override void BindEvents()
    {
        base.BindEvents();
        BindButton(Components.Button_Ext, () =>
        {
            if (Bag.HasJustMovedUp) return;
            TutorialManager.Instance.OnClear(TutorialStep_Type.ITEMGUIDE);
            if (_item != null) ItemUse.Use(_item, _count.Count);
            Bag.MeanAnew();   // a double click uses one
        });
        BindButton(Components.Button_Mix, () =>
        {
            if (_item != null) Combine(_item);
        });
        Call(UpdateRemainTime, 1, 1);
    }

    protected override bool IsNew(long id) => Inventory.Instance.IsNewItem((int)id);

    protected override void Show(int place, long id)
    {
        var (kind, row) = ((int)id, TableItemInfo.Instance.Get((int)id));
        ShowIcon(place, row, row?.grade ?? 0);
        SetText(Components.Label_ItemNum_0 + place, Inventory.Instance.GetItemKindNum(kind), true);
        PublicUIMethod.UpdateItemGrade(kind, null, FindControl<Label>(Components.Label_ItemVol_0 + place),
            FindControl<Sprite>(Components.Sprite_Dark0 + place));
        if (FitsNow(row) is { } fitting)
        {
            SetText(Components.Label_ItemVol_0 + place, fitting > 0 ? $"{fitting:N0}" : "");
            SetActive(Components.Sprite_Dark0 + place, fitting > 0);
        }
        var tier = TierOf(row);
        SetActive(Components.Sprite_Level0 + place, tier > 0);
        SetText(Components.Label_Level0 + place, tier.ToString());
        var castle = TablePackageItemLabel.Instance.Get(kind)?.CastleLevel ?? 0;
        SetText(Components.Label_RewardBox_Lv_0 + place, castle > 0 ? string.Format(Text("UI_COMMON_LEVEL_FORMAT"), castle) : "");
        ShowTime(place);
    }

    /// <summary>How many of the player's ships or troops it could raise; null for what raises nobody.</summary>
    static long? FitsNow(NrItemDataInfo? item) => (eITEM_TYPE?)item?.itemType switch
    {
        eITEM_TYPE.ITEM_TYPE_SHIPUPGRADE => User.Instance.Ships.GetShipTierUpListFromShipKind(item.ShipKind).Count,
        eITEM_TYPE.ITEM_TYPE_UNITUPGRADE => Territory.Instance.GetUnitData(item.Troops)?.i32Cnt ?? 0,
        _ => null,
    };

    /// <summary>The tier of the troops that it brings, or of what it makes of others; 0 for all else.</summary>
    static int TierOf(NrItemDataInfo? item) => (eITEM_TYPE?)item?.itemType switch
    {
        eITEM_TYPE.ITEM_TYPE_RESOURCE when item.itemUseType == (int)eITEM_USE_TYPE.ARMY_VALUE =>
            TableBarrackInfo.Instance.Get(item.Troops)?.Tier ?? 0,
        eITEM_TYPE.ITEM_TYPE_UNITUPGRADE => TableBarrackInfo.Instance.Get(item.Troops + 1)?.Tier ?? 0,
        eITEM_TYPE.ITEM_TYPE_SHIPUPGRADE => TableShipInfo.Instance.Get(item.ShipKind + 1, 1)?.shipTier ?? 0,
        _ => 0,
    };

    void UpdateRemainTime()
    {
        for (var i = 0; i < BagRowInfo.Places; i++) ShowTime(i);
    }

    /// <summary>Tickets for a season run out with it.</summary>
    void ShowTime(int place)
    {
        var left = Info?.Ids[place] is BattleRoyalSeal or BlackPennant
            ? Inventory.Instance.BattleroyalTicketExpiredTime - ServerClock.Now : 0;
        SetText(Components.Label_LastTime_0 + place, left > 0 ? PublicMethod.TimeToString(left) : "");
    }

    // ---- the window

    protected override void Describe(long id)
    {
        _item = TableItemInfo.Instance.Get((int)id);
        if (_item == null) return;
        var held = Inventory.Instance.GetItemKindNum(_item.itemKind);
        SetText(BagRow.Components.Label_ItemTitle, NameOf(_item));
        SetText(Components.Label_ItemExplanation, Text(_item.itemInstruction));

        var most = !_item.CanMultiUseInInventory() ? 1 : Math.Min(held, Fits(_item));
        var few = TableConstUIData.Instance.IsDontMaxCount(_item.itemKind) ? 1 : most;
        _count.Kind = _item.itemKind;
        _count.Set(Bag.ChosenCount > 0 ? Bag.ChosenCount : few, most);
        SetActive(Components.Amount, most > 1 && CanUse(_item));
        SetActive(Components.Button_Mix, CanCombine(_item));
        SetActive(Components.Button_Ext, CanUse(_item) || LeadsOn(_item));
        SetText(Components.Label_ExtButtonTitle,
            Text(LeadsOn(_item) ? _item.itemvalue5 != 0 ? "UI_MATE_VISIT_INVITEMATE_TARGET_DECIDE_BUTTON" : "UI_BOOKMARK_MOVE"
                : _item.itemKind == TableConstData.Instance.CONST_SEAOFDEATH_TICKET_ITEM_KIND ? "UI_SHIP_BUTTON_MOVE" : "UI_COMMON_USE"));
        SetText(Components.Label_Mix,
            Text(_item.GetCombinationType() == eITEM_COMBINATION_TYPE.ITEM_SWAP ? "UI_ITEM_TRADE_BUTTON" : "UI_ITEM_MIX_BUTTON"));
        Preview();
    }

    /// <summary>Is used somewhere in the port, where the button leads.</summary>
    static bool LeadsOn(NrItemDataInfo item) => !item.CanUseInInventory() && ItemUse.Leads(item);

    protected virtual string NameOf(NrItemDataInfo item) => Text(item.itemName);
    protected virtual bool CanUse(NrItemDataInfo item) => item.CanUseInInventory();
    protected virtual bool CanCombine(NrItemDataInfo item) => item.CanCombineInInventory();

    protected virtual void Combine(NrItemDataInfo item) =>
        UIFormManager.Instance.GetUIForm<ItemCombineDlg>()?.OpenWithCombineInfo(ItemCombineDlg.State.COMBINE_ITEM, item.itemKind);

    /// <summary>What the chosen number would bring.</summary>
    void Preview()
    {
        var gain = (long)_item!.Amount * _count.Count;
        if (_item.itemType == (int)eITEM_TYPE.ITEM_TYPE_TICKET && _item.GetTicketType() == eTICKET_TYPE.TICKET_AUTO_BATTLE)
        {
            var hunts = User.Instance.Limits.GetUserLimitCount((int)eUSER_LIMIT_COUNTTYPE.eUSER_LIMIT_COUNTTYPE_AUTO_BATTLE);
            SetText(Components.Label_HaveReource, $"{string.Format(Text("UI_INVENTORY_ITEM_AUTOHUNT_COUNT"), hunts + gain)} (+{gain})");
            SetTextColor(Components.Label_HaveReource, Theme.Good);
            return;
        }
        var after = PublicUIMethod.UseFormat(_item, gain, out var isLost);
        SetText(Components.Label_HaveReource, CanUse(_item) ? after : "");
        SetTextColor(Components.Label_HaveReource, isLost ? Theme.Bad : Theme.Good);
    }

    /// <summary>How many there is room for; one can always be tried.</summary>
    static long Fits(NrItemDataInfo item) =>
        StoreOf(item) is { } store && item.Amount > 0 ? Math.Max(1, (store.Most - store.Held) / item.Amount) : long.MaxValue;

    /// <summary>What the item fills, and how much of that there can be.</summary>
    public static (long Held, long Most)? StoreOf(NrItemDataInfo item)
    {
        var user = User.Instance;
        return (eITEM_TYPE)item.itemType switch
        {
            eITEM_TYPE.ITEM_TYPE_POINT when item.Resource == eRESOURCE_TYPE.eSTAMINA => (user.LORD.GetStamina(), user.LORD.GetMaxStamina()),
            eITEM_TYPE.ITEM_TYPE_SHIP_STAMINA when item.Resource == eRESOURCE_TYPE.eSTAMINA
            && user.Ships.GetUniqueShipByKind(item.TiredShip) is { } ship
                && TableShipInfo.Instance.Get(ship.shipKind, ship.shipLevel) is { } row => (ship.SHIP_STAMINA, row.ship_stamina),
            eITEM_TYPE.ITEM_TYPE_TICKET when item.GetTicketType() == eTICKET_TYPE.TICKET_DICE =>
                (user.GambleData.DiceFreeCount,
                    (TableGamblingHouseInfo.Instance.Get(1)?.MaxPlayCount ?? 0) - user.GambleData.DicePlayCount),
            _ => Territory.Instance.StoreOf(item),
        };
    }
}
