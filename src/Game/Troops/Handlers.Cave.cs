namespace GaleHarbour;

// What hides in the cave and what comes back; troops and weapons that are let go; rum.
public sealed partial class NrReceiveGame
{
    static GameLogic.Resources.ASSET Stocks(Fb.ASSET? table) =>
        table == null ? default : new() { bread = table.Bread, wood = table.Wood, silver = table.Silver };

    void GS_CAVE_UNIT_GET_ACK(Fb.GS_CAVE_UNIT_GET_ACK ack)
    {
        var cave = User.Instance.Cave_;
        cave.Clear();
        foreach (var hidden in ack.ConUnit)
            if (hidden is { UnitKind: > 0 }) cave.SetCaveUnit(hidden.UnitKind, hidden.UnitCount);
        foreach (var waiting in ack.StorageUnit)
            if (waiting is { UnitKind: > 0 }) cave.SetStorageCaveUnit(waiting.UnitKind, waiting.UnitCount);
        cave.SetCaveAsset(Stocks(ack.SaveAsset), ack.SaveTime);
        CaveChanged();
    }

    static void CaveChanged()
    {
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.CaveStorage, 0);
        Territory.PushBuildingUpdated(KIND_BUILD_CAVE);
    }

    /// <summary>Takes the new numbers of those who wait in the cave; true when some have just gone there.</summary>
    static bool TakeIntoCave(Records<Fb.UNIT> waiting, TerritoryUnit_MovingUnit.moveCaveType from)
    {
        var (cave, more) = (User.Instance.Cave_, false);
        foreach (var troops in waiting)
        {
            if (troops is not { UnitKind: > 0, UnitCount: >= 0 }) continue;
            var gone = troops.UnitCount - cave.GetStorageCaveUnitCount(troops.UnitKind);
            if (gone > 0) TerritoryUnit_MovingUnit.BeginPointToCave(PublicMethod.GetUnitModelKind(troops.UnitKind), gone, from);
            more |= gone > 0;
            cave.SetStorageCaveUnit(troops.UnitKind, troops.UnitCount);
        }
        if (more) GameEventController.Instance.PushUpdatedEvent(eGameEvent.CaveStorage, 0);
        return more;
    }

    void GS_CAVE_UNIT_CONVERSION_ACK(Fb.GS_CAVE_UNIT_CONVERSION_ACK ack)
    {
        if (ack.Result is R_FAIL_MAX_BREAD or R_FAIL_MAX_WOOD or R_FAIL_MAX_SILVER)   // which holds only the stocks back
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), Text("NOTICE_LAIR_DEPOT_NOT_EMPTY"), Text("UI_BUTTON_CAVE_LAIR_RETURN"),
                () => SendBytes(b => b.GS_CAVE_RESOURCE_CONVERSION_OVER_MAX_REQ(User.Instance.UID)), Text("UI_COMMON_CONFIRM_CANCEL"));
        else if (Refused(ack, ack.Result)) return;
        var (port, cave, back, wait) = (Territory.Instance, User.Instance.Cave_, false, false);
        foreach (var troops in ack.MealPlaceUnit)
        {
            if (troops is not { UnitCount: > 0 }) continue;
            back = true;
            cave.AddCaveUnit(troops.UnitKind, -troops.UnitCount);
            port.GetUnitCount(troops.UnitKind, out var held);
            port.SetUnitData(troops.UnitKind, held + troops.UnitCount);
            TerritoryUnit_MovingUnit.BeginCaveToTroopsPlace(troops.UnitKind, troops.UnitCount);
        }
        foreach (var troops in ack.CaveStorageUnit)
        {
            if (troops is not { UnitCount: > 0 }) continue;
            wait = true;
            cave.AddCaveUnit(troops.UnitKind, -troops.UnitCount);
            cave.PushStorageCaveUnit(troops.UnitKind, troops.UnitCount);
        }
        var stocks = TakeHiddenStocks(ack.SaveAsset);
        if (back || stocks > 0)
            PublicUIMethod.AddPopUpAlarmMsg(Text(!back ? "UI_CAVE_LAIR_RETURN_MESSAGE_2" : stocks > 0 ? "UI_CAVE_LAIR_RETURN_MESSAGE_1"
                : "UI_CAVE_RETURN_REVIEWINGSTAND_MESSAGE"));
        TellOfStocks(stocks);
        if (wait) PublicUIMethod.AddPopUpAlarmMsg(Text("UI_MEALPLACE_TROOP_FULL_MESSAGE_08"));
        if (!cave.HasCave()) FocusCaveDirection.Renew();
        AudioManager.Instance.PlayUI(null, "SFX_C_CompleteArmyHire", AudioManager.ePlayType.OVERLAP);
        CaveChanged();
    }

    void GS_CAVE_RESOURCE_CONVERSION_OVER_MAX_ACK(Fb.GS_CAVE_RESOURCE_CONVERSION_OVER_MAX_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        if (TakeHiddenStocks(ack.SaveAsset) is > 0 and var stocks)
        {
            PublicUIMethod.AddPopUpAlarmMsg(Text("UI_CAVE_LAIR_RETURN_MESSAGE_2"));
            TellOfStocks(stocks);
        }
        if (!User.Instance.Cave_.HasCave()) FocusCaveDirection.Renew();
        CaveChanged();
    }

    /// <summary>Adds what was hidden to the player's stocks, and says how much it was.</summary>
    static long TakeHiddenStocks(Fb.ASSET? table)
    {
        var back = Stocks(table).OverZero();
        var sum = back.bread + back.wood + back.silver;
        if (sum < 1) return 0;
        User.Instance.Cave_.ClearCaveAsset();
        foreach (var (kind, amount) in ((eAsset, long)[])[(eAsset.Bread, back.bread), (eAsset.Wood, back.wood),
            (eAsset.Silver, back.silver)]) User.Instance.assets.Add(kind, amount);
        return sum;
    }

    static void TellOfStocks(long sum)
    {
        if (sum > 0)
            PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text("UI_CAVE_LAIR_MESSAGE_RESOUR_GAIN"), $"{sum:N0}"));
    }

    void GS_CAVE_STORAGE_GET_ACK(Fb.GS_CAVE_STORAGE_GET_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        foreach (var waiting in ack.StorageUnit)
            if (waiting is { UnitKind: > 0 }) User.Instance.Cave_.SetStorageCaveUnit(waiting.UnitKind, waiting.UnitCount);
        CaveChanged();
    }

    void GS_CAVE_UNIT_SET_ACK(Fb.GS_CAVE_UNIT_SET_ACK ack) => Refused(ack, ack.Result);

    /// <summary>Troops have gone from the cave to the camp.</summary>
    void GS_POP_CAVE_STORAGE_UNIT_ACK(Fb.GS_POP_CAVE_STORAGE_UNIT_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        foreach (var waiting in ack.CaveStorageUnit)
            if (waiting is { UnitKind: > 0 }) User.Instance.Cave_.SetStorageCaveUnit(waiting.UnitKind, waiting.UnitCount);
        foreach (var troops in ack.MealPlaceUnit)
        {
            if (troops is not { UnitKind: > 0 }) continue;
            Territory.Instance.GetUnitCount(troops.UnitKind, out var before);
            Territory.Instance.SetUnitData(troops);
            TerritoryUnit_MovingUnit.BeginCaveToTroopsPlace(troops.UnitKind, troops.UnitCount - before);
        }
        PublicUIMethod.AddPopUpAlarmMsg(Text("UI_MEALPLACE_TROOP_FULL_MESSAGE_09"));
        CaveChanged();
    }

    // ---- let go

    void GS_UNIT_DELETE_ACK(Fb.GS_UNIT_DELETE_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        Territory.Instance.SetUnitData(ack.UnitKind, ack.UnitCountCur);
        PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_REVIEWINGSTAND_FIRE_MESSAGE"),
            Text(TableBarrackInfo.Instance.Get(ack.UnitKind)?.Name ?? ""), $"{ack.UnitCountSub:N0}"));
        Territory.PushBuildingUpdated(KIND_BUILD_MEALPLACE);
    }

    void GS_FORGE_DELETE_ACK(Fb.GS_FORGE_DELETE_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        Bag.SetItem(ItemTrace.ArmsMelted, ack.ItemKind, ack.ItemCountCur, 0, 0);
        var cannon = TableItemInfo.Instance.Get(ack.ItemKind)?.itemUseType == (int)GameDefine.eITEM_USE_TYPE.FORGE_CANNON;
        PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text(cannon ? "UI_REVIEWINGSTAND_DESTRUCTION_WEAPON_CANNON"
            : "UI_REVIEWINGSTAND_DESTRUCTION_WEAPON_MESSAGE"), Name(ack.ItemKind), $"{ack.ItemCountSub:N0}"));
        Territory.PushBuildingUpdated(KIND_BUILD_MEALPLACE);
        TerritoryWarItemEmptyDummy.UpdateWarItem();
    }

    /// <summary>An item has raised troops by a tier; the message says what that took.</summary>
    void GS_ARMY_TIER_UP_SET_NFY(Fb.GS_ARMY_TIER_UP_SET_NFY nfy)
    {
        if (nfy.Result == 0) TakeRaisedTroops(nfy);
    }

    static void TakeRaisedTroops(Fb.GS_ARMY_TIER_UP_SET_NFY nfy)
    {
        var item = (int)nfy.ItemID;
        foreach (var troops in nfy.TerritoryUnit)
            if (troops is { UnitKind: > 0 }) Territory.Instance.SetUnitData(troops.UnitKind, troops.UnitCount);
        if (nfy.ItemCount > 0) Bag.AddItemNum(ItemTrace.TroopsRaised, item, -nfy.ItemCount);
        if (nfy.Gold > 0) User.Instance.assets.Set(eAsset.Gold, User.Instance.Gold - nfy.Gold);
        if (TableItemInfo.Instance.Get(item) is { Troops: > 0 } row && TableBarrackInfo.Instance.Get(row.Troops) is { } before
            && TableBarrackInfo.Instance.Get(row.Troops + 1) is { } after)
            PopUpAlarmDlg.Tell(string.Format(Text("ERROR_ITEM_CONVERT_PIRATE_4"), nfy.ItemCount, Text(before.Name), Text(after.Name)),
                row.itemIcon, UICom_AlarmInfo.ALARM_TYPE.ICON, row.atlasName);
        Territory.PushBuildingUpdated(KIND_BUILD_MEALPLACE);
    }

    // ---- rum

    void GS_RUM_STATE_NFY(Fb.GS_RUM_STATE_NFY nfy)
    {
        User.Instance.RumManage.SetRumData(nfy);
        Territory.PushBuildingUpdated(KIND_BUILD_DEPOT);
    }

    void GS_RUM_REWARD_ACK(Fb.GS_RUM_REWARD_ACK ack)
    {
        if (ack.Result is >= R_FAIL_MAX_BREAD and <= R_FAIL_MAX_SILVER)
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_RESOURCE_CAPACITY_LIMIT_MAXLEVEL"));
        if (ack.Result != 0) return;
        List<(eRESOURCE_TYPE, long)> goods = [];
        foreach (var (resource, kind, amount) in ((eRESOURCE_TYPE, eAsset, long)[])
            [(eRESOURCE_TYPE.eBREAD, eAsset.Bread, ack.AddBread), (eRESOURCE_TYPE.eWOOD, eAsset.Wood, ack.AddWood),
                (eRESOURCE_TYPE.eSILVERMINE, eAsset.Silver, ack.AddSilver)])
        {
            if (amount < 1) continue;
            User.Instance.assets.Add(kind, amount);
            goods.Add((resource, amount));
        }
        if (Open<RumStorageDlg>() == null) Building(KIND_BUILD_DEPOT)?.ShowResourceCounts(goods);
        AudioManager.Instance.PlayUI(null, "SFX_T_HarvestResource", AudioManager.ePlayType.OVERLAP);
    }
}
