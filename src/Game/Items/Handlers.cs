using static GaleHarbour.GameDefine;

namespace GaleHarbour;

// The bag: what comes in, what is used, and which kinds are new.
public sealed partial class NrReceiveGame
{
    const int BlueprintBox = 28;

    static Inventory Bag => Inventory.Instance;
    static string Name(int kind) => Text(TableItemInfo.Instance.Get(kind)?.itemName ?? "");
    static void Box(string text) => PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), text, Text("UI_COMMON_CONFIRM_CHECK"));

    void GS_USERITEM_NFY(Fb.GS_USERITEM_NFY nfy)
    {
        Bag.ItemClear();
        foreach (var item in nfy.ItemInfo.Take(nfy.Num))
            Bag.SetItem(ItemTrace.Bag, item.ItemKind, item.ItemNum, item.Value1, item.Value2);
        TreasureSet.TakeEffect();
        if (GameMain.IsTerritoryStage || GameMain.IsFieldStage) TutorialManager.Instance.CheckTreasure();   // not while he signs in
    }

    /// <summary>At sea one sees who has used something that lasts for a while, and what it is.</summary>
    void GS_ITEM_PERIOD_USE_NFY(Fb.GS_ITEM_PERIOD_USE_NFY nfy)
    {
        if (!GameMain.IsFieldStage || FieldMapManager.Get(FieldType.PVP)?.fManager.GetFieldObject(nfy.PosX, nfy.PosY) is not { } isle)
            return;
        isle._AttachItemPeriodUsingEffect();
        var used = nfy.ItemKind.Select(kind => TableItemInfo.Instance.Get(kind)).OfType<NrItemDataInfo>()
            .Select(item => Text(item.itemInstruction2 is { Length: > 0 } says ? says : item.itemName));
        AIToolTip.Instance.Add(nfy.PosX, nfy.PosY, string.Join("; ", used));
    }

    void GS_GM_USERITEM_SEND_NFY(Fb.GS_GM_USERITEM_SEND_NFY nfy)
    {
        var gain = nfy.ItemCount - Held(nfy.ItemKind);
        if (gain > 0 && Name(nfy.ItemKind) is not "" and var name) PublicUIMethod.SetPopUpAlarmMsg($"{name} : +{gain:N0}");
        Bag.SetItemNum(ItemTrace.SentByOperators, nfy.ItemKind, nfy.ItemCount);
        TellTreasure(nfy.ItemKind);
    }

    /// <summary>Treasures lie apart from everything else.</summary>
    static long Held(int kind) => Bag.GetItemKindNum(kind) + Bag.GetTreasureItemNum(kind);

    /// <summary>The treasure house shows that something waits there, and the first piece is explained.</summary>
    static void TellTreasure(int kind)
    {
        if (Bag.TreasureInven.Get(kind) == null) return;
        Territory.PushBuildingUpdated(KIND_BUILD_REPOSITORIUM);
        TutorialManager.Instance.CheckTreasure();
    }

    void GS_GM_ITEM_DELETE_ALL_NFY(Fb.GS_GM_ITEM_DELETE_ALL_NFY nfy)
    {
        if (nfy.Result != 0) return;
        if (nfy.Type == 0) Bag.ItemClear();
        else if (nfy.Type == 1) Bag.EquipmentClear();
    }

    void GS_ITEM_POINT_USE_STAMINA_ACK(Fb.GS_ITEM_POINT_USE_STAMINA_ACK ack)
    {
        if (ack.Result != 0) return;
        Bag.SetItemNum(ItemTrace.StaminaFilled, ack.ItemKind, ack.ItemCount);
        var lord = User.Instance.LORD;
        PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_ITEM_RESOURCE_USE_SUCCESS_MESSAGE"), Text("RESOURCE_STAMINA"),
            ack.Stamina - lord.GetStamina()));
        lord.SetStamina(ack.Stamina);
    }

    void GS_ITEM_POINT_USE_SHIP_STAMINA_ACK(Fb.GS_ITEM_POINT_USE_SHIP_STAMINA_ACK ack)
    {
        if (ack.Result != 0) return;
        Bag.SetItemNum(ItemTrace.ShipStaminaFilled, ack.ItemKind, ack.ItemCount);
        if (User.Instance.Ships.GetShipFromShipID(ack.ShipUID) is { } ship)
        {
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_UNIQUESHIP_STAMINA_CHARGE"), ack.Stamina - ship.SHIP_STAMINA));
            User.Instance.Ships.SetStamina(ack.ShipUID, ack.Stamina);
        }
    }

    /// <summary>Packs were used to pay for an order, which now goes out.</summary>
    void GS_RESOURCE_ITEM_MULTI_USE_ACK(Fb.GS_RESOURCE_ITEM_MULTI_USE_ACK ack)
    {
        if (ack.Result == 0)
        {
            foreach (var item in ack.CurItem) Bag.SetItemNum(ItemTrace.PacksUsed, item.ItemKind, item.ItemNum);
            if (ack.CurAsset is { } stocks) User.Instance.assets.Set(stocks.Bread, stocks.Wood, stocks.Silver);
        }
        else LogRefusal(ack, ack.Result);
        ResourceItems.Used(ack.Result == 0);
    }

    // ---- something is used

    void GS_ITEM_USE_ACK(Fb.GS_ITEM_USE_ACK ack)
    {
        var (kind, count) = (ack.UseItem?.ItemKind ?? 0, ack.UseItem?.ItemNum ?? 0);
        if (PublicMethod.IsShieldItem(kind))
        {
            if (ack.Result == 0) AudioManager.Instance.PlayUI(null, "SFX_C_UseBuff", AudioManager.ePlayType.FORCE);
            else PublicSoundMethod.PlayClickFail();
        }
        if (ack.Result is not (R_OK or R_GM_COMMAND))
        {
            TellWhyNotUsed(ack);
            return;
        }
        var row = TableItemInfo.Instance.Get(kind);
        if (ack.UseItem != null) Bag.AddItemNum(ItemTrace.ItemUsed, kind, -count);
        Bag.RemovePeriodItem(kind);
        if (row?.itemType == (int)eITEM_TYPE.ITEM_TYPE_BUFF)
        {
            if (ack.DisuseBuffItemKind > 0) Bag.DeleteItemActiveBuffData(ack.DisuseBuffItemKind);
            Bag.SetItemActiveBuffData(kind, (int)(ack.UseItem!.Value4 > 0 ? ack.UseItem.Value4 : row.EffectLevel));
        }

        var (kinds, gains) = TakeGiven(ack);
        var troops = TakeTroops(ack);
        foreach (var unit in ack.StorageUnit) User.Instance.Cave_.PushStorageCaveUnit(unit.UnitKind, unit.UnitCount);
        if (ack.AddRumCount > 0)
        {
            kinds.Add(TableConstUIData.Instance.CONST_RUM_ITEM_KIND);
            gains.Add((int)ack.AddRumCount);
        }

        if (kinds.Count > 0)
            PublicUIMethod.ShowGetItemPackageDlg(kinds, gains, kind, ack.OpenEffectType < 0 ? eOPEN_PACKAGE_EFFECT_TYPE.NORMAL
                : (eOPEN_PACKAGE_EFFECT_TYPE)ack.OpenEffectType);
        else if (row is { itemUseDirectionNum: 1 })   // stocks and troops go where they belong, but a box is seen to open all the same
            EventDirectionQueueManager.Instance.Add(new OpenPackageDirection(row, eOPEN_PACKAGE_EFFECT_TYPE.NORMAL));
        if (row != null) TellOfUse(ack, row, count);
        if (ack.StorageUnit.Count > 0) UIFormManager.Instance.OpenUIForm<PopUpAlarmDlg>()?.Add(Text("UI_MEALPLACE_TROOP_FULL_MESSAGE_08"));
        TakeStocks(ack.CurAsset);
        if (troops) GameEventController.Instance.PushUpdatedEvent(eGameEvent.BuildingDataUpdated, 0);

        TutorialManager.Instance.OnClear(TutorialStep_Type.WAIT_FOR_PACKAGE);
    }

    static void TellWhyNotUsed(Fb.GS_ITEM_USE_ACK ack)
    {
        LogRefusal(ack, ack.Result);
        switch (ack.Result)
        {
            case ItemResult.StaminaFull: Box(Text("ERROR_LORD_STAMINA_IS_ALREADY_FULL")); break;
            case ItemResult.LevelFull: Box(Text("ERROR_LORD_LEVEL_MAXIMUM")); break;
            case ItemResult.NoMoreDice: Box(Text("ERROR_GAMBLE_DAILY_LIMIT_COUNT")); break;
            case ItemResult.WardrobeOpen: Box(Text("ERROR_WARDROBE_IS_OPEN")); break;
            case ItemResult.ShipStaminaFull: Box(Text("ERROR_UNIQUESHIP_STAMINA_MAX")); break;
            case R_FAIL_ITEMUSE_MAX_RESOURCE: MessageBoxDlg.Open_ResourceCapacityLimit(); break;
            case R_FAIL_OVER_LIMIT_COUNT: Box(string.Format(Text("ERROR_INVENTORY_NOT_CLEARANCE"), ack.AddRumCount, 200)); break;
            default: ErrorNetworkHandler.OnError(ack.Result); break;
        }
    }

    /// <summary>The counts that came are totals; what the player gained is the difference.</summary>
    static (List<int> Kinds, List<int> Gains) TakeGiven(Fb.GS_ITEM_USE_ACK ack)
    {
        const int Honor = (int)eRESOURCE_TYPE.eHONOR_POINT;
        List<int> kinds = [], gains = [];
        foreach (var given in ack.CurGiveItem)
        {
            if (given is not { ItemKind: > 0, ItemNum: > 0 }) continue;
            if (given.ItemKind == Honor)
            {
                User.Instance.assets.Set(eAsset.Honor, given.ItemNum);
                continue;
            }
            var before = Held(given.ItemKind);
            Bag.set_item_update_newitem(given.ItemKind, given.ItemNum);
            kinds.Add(given.ItemKind);
            gains.Add((int)Math.Clamp(given.ItemNum - before, 0, int.MaxValue));
            TellTreasure(given.ItemKind);
        }
        return (kinds, gains);
    }

    static bool TakeTroops(Fb.GS_ITEM_USE_ACK ack)
    {
        var any = false;
        foreach (var unit in ack.CurGiveUnit)
        {
            if (unit is not { UnitKind: > 0, UnitCount: > 0 }) continue;
            Territory.Instance.SetUnitData(unit);
            any = true;
        }
        return any;
    }

    /// <summary>One notice, of what it gave where that can be said, else of what was used.</summary>
    static void TellOfUse(Fb.GS_ITEM_USE_ACK ack, NrItemDataInfo row, long count)
    {
        const int Savings = 12, SavedUp = 14;
        if (row.itemType == (int)eITEM_TYPE.ITEM_TYPE_BUFF ? Celebrate(ack, row)
            : row.visibletooltip || row.itemvalue1 == SavedUp
                || row.itemType == (int)eITEM_TYPE.ITEM_TYPE_POINT && row.itemvalue1 == Savings || TellOfStocks(ack.CurAsset)) return;
        PopUpAlarmDlg.Tell(row.itemType == (int)eITEM_TYPE.ITEM_TYPE_SHIP_STAMINA
            ? string.Format(Text("UI_UNIQUESHIP_STAMINA_CHARGE"), count * (ack.UseItem?.Value2 ?? 0))
            : row.itemvalue1 == BlueprintBox
                ? string.Format(Text("UI_ITEM_USE_SUCCESS_MESSAGE_1"), Text(row.itemName), Blueprints((int)(ack.UseItem?.Value1 ?? 0)),
                    Name((int)(ack.UseItem?.Value1 ?? 0)))
            : string.Format(Text("UI_ITEM_USE_SUCCESS_MESSAGE"), Text(row.itemName), $"{Math.Max(1, count):N0}"),
            row.itemIcon, UICom_AlarmInfo.ALARM_TYPE.ICON, row.atlasName);
    }

    /// <summary>Says which stock grows when these are taken; false when none does.</summary>
    static bool TellOfStocks(Fb.ASSET? stocks)
    {
        if (stocks is not { } now) return false;
        foreach (var (type, total) in ((eRESOURCE_TYPE, long)[])[(eRESOURCE_TYPE.eBREAD, now.Bread), (eRESOURCE_TYPE.eWOOD, now.Wood),
            (eRESOURCE_TYPE.eSILVERMINE, now.Silver), (eRESOURCE_TYPE.eGOLDMINE, now.Gold)])
            if (total - User.Instance.GetResource(type) is > 0 and var gain)
            {
                PopUpAlarmDlg.Tell(string.Format(Text("UI_ITEM_RESOURCE_USE_SUCCESS_MESSAGE"), type.GetResourceTypeName2(),
                    $"{gain:N0}"), type.GetSpriteName(), UICom_AlarmInfo.ALARM_TYPE.ICON);
                return true;
            }
        return false;
    }

    /// <summary>How many pieces of a plan lie in a box.</summary>
    static int Blueprints(int kind) => kind switch
    {
        SHIP_MAMMOTH_GALION_TIERUP_TICKET_KIND => TableConstData.Instance.CONST_MAMMOTH_GALION_BLUEPRINT_CNT,
        SHIP_POSEIDON_GLORY_TIERUP_TICKET_KIND => TableConstData.Instance.CONST_POSEIDON_GLORY_BLUEPRINT_CNT,
        SHIP_EYEOFSTORM_TIERUP_TICKET_KIND => TableConstData.Instance.CONST_EYEOFSTORM_BLUEPRINT_CNT,
        SHIP_BLUESIREN_TIERUP_TICKET_KIND => TableConstData.Instance.CONST_THEBLUESIREN_BLUEPRINT_CNT, _ => 0,
    };

    /// <summary>Effects that last are announced; false for those that only get a notice.</summary>
    static bool Celebrate(Fb.GS_ITEM_USE_ACK ack, NrItemDataInfo row)
    {
        const int Endless = 5, AtLevel = 6, ForSomeTime = 7;
        var queue = EventDirectionQueueManager.Instance;
        var (name, about, more) = (Text(row.itemName), Text(row.itemInstruction), Text(row.itemInstruction2));
        switch (row.itemUseType)
        {
            case AtLevel when row.itemDirectUse:
                if (ack.UseItem is { Value4: > 0 } used)
                    foreach (var buff in row.buffElems)
                        queue.Add(new PopUpSetBuffDlgDirection(
                            string.Format(Text("UI_UPGRADE_ZERO_BUFF_POP_02"), PublicUIMethod.MakeBuffString(buff, (int)used.Value4)),
                            Text("UI_UPGRADE_ZERO_BUFF_POP_01")));
                return true;
            case ForSomeTime when row.itemDirectUse:
                queue.Add(new HotTimeDirection(name, about, more));
                return true;
            default:
                if (TableSpecialRewardInfo.Instance.Get(row.itemKind) is { } honour && (honour.isleEffect > 0 || honour.shipEffect > 0))
                {
                    queue.Add(new RankRewardBuffDirection(name, about, more, onShips: honour.isleEffect <= 0));
                    return true;
                }
                if (!row.itemDirectUse && row.itemUseType != Endless) return false;
                queue.Add(new EndlessBuffDirection(name, about, more, row));
                return true;
        }
    }

    // ---- bought for gold

    void GS_RESOURCESHOP_PURCHASE_ACK(Fb.GS_RESOURCESHOP_PURCHASE_ACK ack)
    {
        if (ack.Result == R_FAIL_ITEMUSE_MAX_RESOURCE) MessageBoxDlg.Open_ResourceCapacityLimit();
        else if (!Refused(ack, ack.Result))
        {
            TellOfStocks(ack.ResultAsset);
            TakeStocks(ack.ResultAsset);
        }
    }

    void GS_SHOP_ITEM_PURCHASE_ACK(Fb.GS_SHOP_ITEM_PURCHASE_ACK ack)
    {
        if (Refused(ack, ack.Result) || ack.ItemCur is not { } held) return;
        User.Instance.assets.Set(eAsset.Gold, ack.GoldCur);
        Bag.SetItemNum(ItemTrace.None, held.ItemKind, held.ItemNum);
        PublicUIMethod.ShowGetItemPackageDlg([held.ItemKind], [(int)(ack.ItemAdd?.ItemNum ?? 1)], 0, eOPEN_PACKAGE_EFFECT_TYPE.NORMAL);
    }

    // ---- marks of what is new

    void GS_NEWITEM_SET_NFY(Fb.GS_NEWITEM_SET_NFY nfy)
    {
        foreach (var kind in nfy.ItemKind) Bag.MarkNew(kind);
    }

    void GS_NEWITEM_LIST_NFY(Fb.GS_NEWITEM_LIST_NFY nfy)
    {
        Bag.SetNewItemKinds([]);
        Bag.SetNewEquipKinds([]);
        Bag.SetNewMaterialKinds([]);
        foreach (var kind in nfy.ItemKind) Bag.MarkNew(kind);
    }

    void GS_NEWITEM_DELETE_ACK(Fb.GS_NEWITEM_DELETE_ACK ack)
    {
        if (ack.Result != 0) return;
        foreach (var kind in ack.ItemKind) Bag.UnmarkNew(kind);
    }
}
