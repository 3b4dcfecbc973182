using static GaleHarbour.GameDefine;
using static GaleHarbour.Inventory;

namespace GaleHarbour;

// The lord's equipment: what is worn, made, taken and sold.
public sealed partial class NrReceiveGame
{
    const int SilverItem = 4;

    static EQUIPMENT_INFO Piece(Fb.EQUIPMENT table)
    {
        var piece = new EQUIPMENT_INFO();
        piece.Set(table);
        return piece;
    }

    void GS_EQUIPMENT_NFY(Fb.GS_EQUIPMENT_NFY nfy)
    {
        Inventory.Instance.EquipmentClear();
        User.Instance.LORD.ClearSlotItems();
        foreach (var table in nfy.Infos)
        {
            if (table is not { Id: > 0 }) continue;
            var piece = Piece(table);
            Inventory.Instance.SetEquipment(piece);
            if (piece._state == (byte)EQUIPMENT_STATE.EQUIP) PutOn(piece);
        }
        Inventory.Instance.CalcSetTierBonusBuff();
    }

    static void PutOn(EQUIPMENT_INFO piece)
    {
        Inventory.Instance.SetEquipmentState(piece, EQUIPMENT_STATE.EQUIP);
        User.Instance.LORD.SetSlotItem(piece._type, piece._id);
        Inventory.Instance.SetEquipmentBuffData(piece);
    }

    static void TakeOff(EQUIPMENT_INFO piece)
    {
        Inventory.Instance.SetEquipmentState(piece, EQUIPMENT_STATE.UNEQUIP);
        if (User.Instance.LORD.GetSlotItem(piece._type) == piece._id) User.Instance.LORD.RemoveItemInSlot(piece._type);
        Inventory.Instance.DeleteEquipmentBuffData(piece);
    }

    void GS_EQUIPMENT_SET_ACK(Fb.GS_EQUIPMENT_SET_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        var bag = Inventory.Instance;
        if (bag.GetEquipment(ack.UNEQUIPID) is { } old)
        {
            TakeOff(old);
            bag.SetEquipPreset(old, 0);
        }
        if (bag.GetEquipment(ack.EQUIPID) is { } piece)
        {
            PutOn(piece);
            bag.SetEquipPreset(piece, User.Instance.Presets.m_CurEquipPresetNum);
        }
        bag.CalcSetTierBonusBuff();
        TellOfSet();
    }

    static void TellOfSet()
    {
        if (PublicMethod.CheckValidSetBuffTier(out var set, out var tier)) PopUpSetBuffDlg.ShowBuffInfo(set, tier);
    }

    /// <summary>A finished piece was taken out of the workshop, for one.</summary>
    void GS_EQUIPMENT_STATE_UPDATE_ACK(Fb.GS_EQUIPMENT_STATE_UPDATE_ACK ack)
    {
        PublicUIMethod.BlockInput(false);
        var bag = Inventory.Instance;
        if (ack.Result != 0)
        {
            LogRefusal(ack, ack.Result);
            return;
        }
        if (bag.GetEquipment(ack.ID) is not { } piece)
        {
            Log.Warning($"There is no equipment {ack.ID} whose state could change");
            return;
        }
        bag.SetEquipmentState(piece, (EQUIPMENT_STATE)ack.STATE);
        if (ack.STATEPREV != (byte)EQUIPMENT_STATE.CRAFTED || ack.STATE != (byte)EQUIPMENT_STATE.UNEQUIP) return;
        // Shown when its master has learned from it
        if (piece._type != 0) (bag.CraftedEquipInfo, bag.ShowEquipObtentionDlg) = (piece, true);
        else
        {
            // The workshop makes hourglasses like equipment; they go to the items.
            bag.DeleteEquipment(piece._id);
            if (TableBlacksmithInfo.Instance.Get(piece._grade) is { } row)
            {
                bag.AddItemNum(ItemTrace.EquipmentTaken, row.itemKind, row.itemAmount);
                AccelerationObtentionDlg.Present(row.itemKind, row.itemAmount, darkBack: true);
            }
        }
        Territory.PushBuildingUpdated(KIND_BUILD_WORKSHOP);
    }

    void GS_CRAFT_EQUIPMENT_CMD_ACK(Fb.GS_CRAFT_EQUIPMENT_CMD_ACK ack)
    {
        if (ack.Result != 0) return;
        foreach (var used in ack.MaterialSub)
            Inventory.Instance.AddItemNum(ItemTrace.EquipmentCrafted, used.ItemKind, -used.ItemNum);
    }

    void GS_CRAFT_EQUIPMENT_RESULT_ACK(Fb.GS_CRAFT_EQUIPMENT_RESULT_ACK ack)
    {
        if (ack.EquipmentInfo is not { } table) return;
        var piece = Piece(table);
        Inventory.Instance.SetEquipment(piece);
        if (TableItemInfo.Instance.Get(piece._kind) is { } row)
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_MESSAGE_COMPLETE_CRAFT_FORMAT"), Text(row.itemName)));
        Territory.PushBuildingUpdated(KIND_BUILD_WORKSHOP);
    }

    void GS_EQUIPMENT_PACKAGE_RESULT_ACK(Fb.GS_EQUIPMENT_PACKAGE_RESULT_ACK ack)
    {
        List<EQUIPMENT_INFO> pieces = [];
        foreach (var table in ack.EquipmentInfos)
        {
            pieces.Add(Piece(table));
            Inventory.Instance.SetEquipment(pieces[^1]);
        }
        if (pieces.Count > 0) PublicUIMethod.ShowGetItemPackageDlg(pieces, 0);
    }

    void GS_GM_EQUIPMENT_NFY(Fb.GS_GM_EQUIPMENT_NFY nfy)
    {
        if (nfy.Result != 0) return;
        var piece = new EQUIPMENT_INFO();
        piece.Set(nfy);
        Inventory.Instance.SetEquipment(piece);
        if (piece._state == (byte)EQUIPMENT_STATE.CRAFTED)
            SendBytes(b => b.GS_EQUIPMENT_STATE_UPDATE_REQ(ID: piece._id, STATE: (byte)EQUIPMENT_STATE.UNEQUIP));
    }

    // ---- presets

    void GS_USER_EQUIPPRESET_INFO_GET_NFY(Fb.GS_USER_EQUIPPRESET_INFO_GET_NFY nfy)
    {
        if (nfy.Result == 0)
            (User.Instance.Presets.MaxEquipPresetCount, User.Instance.Presets.m_CurEquipPresetNum) = (nfy.MaxPresetCount, nfy.CurPresetNum);
    }

    void GS_USER_EQUIPPRESET_INFO_INIT_NFY(Fb.GS_USER_EQUIPPRESET_INFO_INIT_NFY nfy)
    {
        if (nfy.Result != 0) return;
        (User.Instance.Presets.MaxEquipPresetCount, User.Instance.Presets.m_CurEquipPresetNum) = (nfy.MaxPresetCount, nfy.CurPresetNum);
        foreach (var id in nfy.EquipIDs)
            if (Inventory.Instance.GetEquipment(id) is { } piece) Inventory.Instance.SetEquipPreset(piece, nfy.CurPresetNum);
    }

    /// <summary>An item has opened one more preset.</summary>
    void GS_USER_EQUIPPRESET_INFO_SET_ACK(Fb.GS_USER_EQUIPPRESET_INFO_SET_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        Inventory.Instance.SetItemNum(ItemTrace.EquipmentPresetBought, ack.ItemKind, ack.ItemCount);
        User.Instance.Presets.MaxEquipPresetCount = ack.MaxPresetCount;
        if (TableEndlessItemInfo.Instance.Get(ack.ItemKind) is { } row)
            EventDirectionQueueManager.Instance.Add(new EndlessBuffDirection(Text(row.Title), Text(row.Content),
                Text("UI_ENDLESS_BUFF_EFFECT_ETERNALLY"), TableItemInfo.Instance.Get(ack.ItemKind)));
        else
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("NOTICE_EQUIPMENT_PRESETS"), ack.MaxPresetCount));
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.ChangeEquipPreset, 0);
    }

    /// <summary>The lord wears another preset.</summary>
    void GS_EQUIPMENT_PRESET_SET_ACK(Fb.GS_EQUIPMENT_PRESET_SET_ACK ack)
    {
        if (ack.Result != 0)
        {
            LogRefusal(ack, ack.Result);
            return;
        }
        var (bag, user) = (Inventory.Instance, User.Instance);
        user.Presets.m_CurEquipPresetNum = ack.CurPresetNumCur;
        bag.UnEquipAllEquipment(isPresetNumReset: false);
        user.LORD.ClearSlotItems();
        foreach (var id in ack.EquipIDs)
        {
            if (bag.GetEquipment(id) is not { } piece) continue;
            PutOn(piece);
            bag.SetEquipPreset(piece, user.Presets.m_CurEquipPresetNum);
        }
        bag.CalcSetTierBonusBuff();
        TellOfSet();
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.ChangeEquipPreset, 0);
    }

    void GS_EQUIPMENT_PRESET_UPDATE_ACK(Fb.GS_EQUIPMENT_PRESET_UPDATE_ACK ack)
    {
        if (ack.Result != 0)
        {
            LogRefusal(ack, ack.Result);
            return;
        }
        var bag = Inventory.Instance;
        if (bag.GetEquipment(ack.PresetEquipID) is { } piece) bag.SetEquipPreset(piece, ack.PresetNumNew);
        if (bag.GetEquipment(ack.UnPresetEquipID) is { } old) bag.SetEquipPreset(old, 0);
    }

    // ---- sold or taken apart

    void GS_EQUIPMENT_SELL_ACK(Fb.GS_EQUIPMENT_SELL_ACK ack)
    {
        if (!NotSold(ack, ack.Result)) Sold([ack.EquipID], ack.AddSilver, ack.AcqItemKind, ack.AcqItemCount, several: false);
    }

    void GS_EQUIPMENT_SELL_TV_ACK(Fb.GS_EQUIPMENT_SELL_TV_ACK ack)
    {
        if (NotSold(ack, ack.Result)) return;
        long[] ids = [.. ack.EquipID];
        Sold(ids, ack.AddSilver, ack.AcqItemKind, ack.AcqItemCount, several: true);
    }

    static bool NotSold(Table ack, int result)
    {
        if (result != EquipmentResult.InUse) return Refused(ack, result);
        LogRefusal(ack, result);
        PublicSoundMethod.PlayClickFail();
        PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_WORKSHOP_FORBID_DISASSEMBLE_USING_EQUIPMENT"));
        return true;
    }

    static void Sold(long[] ids, long silver, int item, long count, bool several)
    {
        foreach (var id in ids) Inventory.Instance.DeleteEquipment(id);
        if (silver > 0) User.Instance.assets.Add(eAsset.Silver, silver);
        var gained = item > 0 && count > 0;
        if (gained) Inventory.Instance.AddItemNum(several ? ItemTrace.SaleOfSeveral : ItemTrace.SaleOfOne, item, count);

        if (gained)
            EventDirectionQueueManager.Instance.Add(new GetItemPackageDirection(received =>
            {
                if (silver > 0) received.AddItem(SilverItem, silver);
                received.AddItem(item, count, EnhanceStoneFX: item == GameDefine.CONST_ENHANCE_STONE_KIND);
                received.SetConfirmSound("SFX_C_SelectClick");
            }));
        else if (silver > 0 && TableItemInfo.Instance.Get(SilverItem) is { } row)
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_SHOP_USE_CONFIRM_CONTENTS_RESOURCE"), Text(row.itemName),
                $"{silver:N0}"));
    }
}
