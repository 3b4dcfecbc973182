using static GaleHarbour.Inventory;

namespace GaleHarbour;

// Equipment becomes better: it grows, its growth is shared out anew, and it is reforged.
public sealed partial class NrReceiveGame
{
    static void Spend(ItemTrace why, Fb.ITEM? used)
    {
        if (used is { ItemKind: > 0, ItemNum: > 0 }) Bag.AddItemNum(why, used.ItemKind, -used.ItemNum);
    }

    /// <summary>The piece has grown so far now; what it gives more counts at once when it is worn.</summary>
    static void TakeGrowth(Fb.EQUIP_GROW_DISTRIBUTE? grown)
    {
        if (grown == null || Bag.GetEquipment(grown.EquipID) is not { } piece) return;
        for (var i = 0; i < Math.Min(piece._growingLv.Length, grown.GrowingLv.Count); i++) piece._growingLv[i] = grown.GrowingLv[i];
        Bag.DeleteEquipmentsDistribute(piece._id);
        Bag.UpdateEquipmentGrowBuffData(piece);
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.Items, 0);
    }

    void GS_EQUIPMENT_GROWUP_ACK(Fb.GS_EQUIPMENT_GROWUP_ACK ack)
    {
        if (ack.Result != 0) return;
        Spend(ItemTrace.EquipmentRaised, ack.Item);
        TakeGrowth(ack.AfterGrow);
    }

    static void Propose(Fb.EQUIP_GROW_DISTRIBUTE? proposal)
    {
        if (proposal == null) return;
        var kept = new EQUIPMENT_DISTRIBUTE_INFO();
        kept.Set(proposal);
        Bag.SetEquipmentsDistribute(kept);
    }

    /// <summary>All that the player has not decided about yet.</summary>
    void GS_EQUIPMENT_REDISTRIBUTE_NFY(Fb.GS_EQUIPMENT_REDISTRIBUTE_NFY nfy)
    {
        Bag.ClearEquipmentDistribute();
        foreach (var proposal in nfy.Infos) Propose(proposal);
    }

    void GS_EQUIPMENT_REDISTRIBUTE_ACK(Fb.GS_EQUIPMENT_REDISTRIBUTE_ACK ack)
    {
        if (ack.Result != 0) return;
        Spend(ItemTrace.EquipmentShared, ack.Item);
        Propose(ack.Info);
    }

    void GS_EQUIPMENT_REDISTRIBUTE_APPLY_ACK(Fb.GS_EQUIPMENT_REDISTRIBUTE_APPLY_ACK ack)
    {
        if (ack.Result == 0) TakeGrowth(ack.AfterGrow);
    }

    void GS_EQUIPMENT_REDISTRIBUTE_CLEAR_ACK(Fb.GS_EQUIPMENT_REDISTRIBUTE_CLEAR_ACK ack)
    {
        if (ack.Result == 0) Bag.DeleteEquipmentsDistribute(ack.EquipID);
    }

    // ---- reforging

    void GS_EQUIPMENT_REFORGE_DATA_GET_ACK(Fb.GS_EQUIPMENT_REFORGE_DATA_GET_ACK ack) => EquipEnchantManager.Instance.Add(ack.ReforgeBuff);

    void GS_EQUIPMENT_REFORGE_BUFF_GET_ACK(Fb.GS_EQUIPMENT_REFORGE_BUFF_GET_ACK ack)
    {
        foreach (var buff in ack.ReforgeBuffs) EquipEnchantManager.Instance.Add(buff);
    }

    void GS_EQUIPMENT_REFORGE_ACK(Fb.GS_EQUIPMENT_REFORGE_ACK ack)
    {
        if (ack.Result != 0) return;
        if (ack.ItemTotal is { ItemKind: > 0 } stones) Bag.SetItemNum(ItemTrace.EquipmentReforged, stones.ItemKind, stones.ItemNum);
        EquipEnchantManager.Instance.Add(ack.ReforgeBuff);
        if (ack.Equip is not { } table || Bag.GetEquipment(table.Id) is not { } piece) return;
        PublicMethod.CheckValidSetBuffTier(out _, out var before);
        var set = piece._setKind;
        piece.Set(table);
        piece._setKind = set;   // the message has none
        if (piece._state == (byte)EQUIPMENT_STATE.EQUIP)
        {
            Bag.SetEquipmentBuffData(piece);
            Bag.CalcSetTierBonusBuff();
            if (PublicMethod.CheckValidSetBuffTier(out var full, out var tier) && tier != before) PopUpSetBuffDlg.ShowBuffInfo(full, tier);
        }
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.Items, 0);
    }
}
