namespace GaleHarbour;

// Equipment that raiders carry off.
public sealed partial class NrReceiveGame
{
    /// <summary>A piece has changed hands: the player's own is gone at once.</summary>
    void GS_PLUNDER_EQUIPITEM_INFO_NFY(Fb.GS_PLUNDER_EQUIPITEM_INFO_NFY nfy)
    {
        if (nfy.PlunderEquipInfo.Count == 0 || nfy.PlunderEquipInfo[0] is not { } first) return;
        var (booty, bag) = (new PLUNDER_EQUIP_INFO(first), Inventory.Instance);
        Territory.Instance.Plunder.AddPlunderEquipWorkData(booty);
        if (booty.VALUE1 != User.Instance.UID || bag.GetEquipment(booty.VALUE0) is not { } lost) return;
        TakeOff(lost);
        bag.DeleteEquipment(lost._id);
        bag.CalcSetTierBonusBuff();
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.ChangeEquipPreset, 0);
    }

    void GS_PLUNDER_EQUIPITEM_POSITION_NFY(Fb.GS_PLUNDER_EQUIPITEM_POSITION_NFY nfy) =>
        Territory.Instance.Plunder.UpdatePlunderEquipAttackerPos(nfy.AttackerUID, nfy.PositionX, nfy.PositionY);

    void GS_PLUNDER_EQUIPITEM_RETURN_NFY(Fb.GS_PLUNDER_EQUIPITEM_RETURN_NFY nfy)
    {
        if (nfy.EquipItem is { } table) ComeBack(Piece(table));
    }

    static void ComeBack(EQUIPMENT_INFO piece)
    {
        Inventory.Instance.SetEquipment(piece);
        Territory.Instance.Plunder.RemoveWorkPlunderEquipData(piece._id);
        PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_EQUIPITEM_RECLAIM"), piece.FullName()));
    }

    /// <summary>An owner has paid for his piece, which tells both sides.</summary>
    void GS_PLUNDER_EQUIPMENTITEM_RECLAIM_ACK(Fb.GS_PLUNDER_EQUIPMENTITEM_RECLAIM_ACK ack)
    {
        if (ack.Result != 0 || ack.EquipItem is not { } table)
        {
            LogRefusal(ack, ack.Result);
            return;
        }
        var (piece, me) = (Piece(table), User.Instance);
        Territory.Instance.Plunder.RemoveWorkPlunderEquipData(ack.EquipID);   // the piece itself may have a new number
        if (ack.TargetUserID == me.UID)
        {
            me.assets.Set(eAsset.Gold, ack.GoldCurTarget);
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("NOTIFY_BOOTY_GOLD_USE_RETURN"), piece.FullName()));
        }
        else if (ack.UserID == me.UID)
        {
            me.assets.Set(eAsset.Gold, ack.CurUserGold);
            ComeBack(piece);
        }
    }

    void GS_PLUNDER_EQUIPMENTITEM_GIVEUP_ACK(Fb.GS_PLUNDER_EQUIPMENTITEM_GIVEUP_ACK ack)
    {
        if (ack.Result != 0 || ack.EquipItem is not { } table)
        {
            LogRefusal(ack, ack.Result);
            return;
        }
        var piece = Piece(table);
        if (ack.DefenseUserID == User.Instance.UID)
        {
            ComeBack(piece);
            return;
        }
        Territory.Instance.Plunder.RemoveWorkPlunderEquipData(piece._id);
        PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_EQUIPITEM_GIVEUP"), piece.FullName()));
    }

    /// <summary>What the player has carried off is his now, or what the smith gives for it.</summary>
    void GS_PLUNDER_EQUIPMENTITEM_RECEIVE_SET_ACK(Fb.GS_PLUNDER_EQUIPMENTITEM_RECEIVE_SET_ACK ack)
    {
        if (ack.Result != 0)
        {
            LogRefusal(ack, ack.Result);
            if (ack.Result == R_FAIL_MAX_EQUIPMENT)
                PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("ERROR_BOOTY_INVEN_MAX_COUNT"), EQUIPMENT_MAX));
            return;
        }
        if (Territory.Instance.Plunder.GetWorkPlunderEquipInfo(ack.EquipID)?._EquipItem is not { } taken) return;
        Territory.Instance.Plunder.RemoveWorkPlunderEquipData(ack.EquipID);
        if (ack.RewardSilver != 0)
        {
            User.Instance.assets.Set(eAsset.Silver, ack.CurSilver);
            if (ack.RewardItemKind != 0) Inventory.Instance.SetItemNum(ItemTrace.BootyTaken, ack.RewardItemKind, ack.CurItemCount);
            return;
        }
        var piece = taken.Clone();
        Array.Clear(piece._growingLv);
        Inventory.Instance.SetEquipment(piece);
    }
}
