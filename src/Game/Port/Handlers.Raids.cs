namespace GaleHarbour;

// Hostile ships off the port.
public sealed partial class NrReceiveGame
{
    void GS_EMPIRE_EVENT_NFY(Fb.GS_EMPIRE_EVENT_NFY nfy)
    {
        if (nfy.Result != 0 || nfy.RewardSlotIndex is < 0 or >= TerritoryUnit_EmpireShip.Slots) return;
        User.Instance.empireEvent_ShipKind[nfy.RewardSlotIndex] = nfy.ShipKind;
        TerritoryUnit_EmpireShip.UpdateUnits();
        // Only who sees the bay is told to look there: not over the opening film, nor over a dialog.
        if (nfy.ShipKind > 0 && GameMain.IsTerritoryStage && UIFormManager.Instance.IsStandBy()
            && !TutorialManager.Instance.IsRunningGuide())
            PublicUIMethod.AddPopUpAlarmMsg(Text("UI_EMPIRE_SHIP_COMES"));
    }

    /// <summary>Those that are still there; one that was sunk while the answer got lost is claimed again.</summary>
    void GS_ALL_EMPIRE_EVENT_NFY(Fb.GS_ALL_EMPIRE_EVENT_NFY nfy)
    {
        var kinds = User.Instance.empireEvent_ShipKind;
        for (var slot = 0; slot < kinds.Length; slot++)
            if (TerritoryUnit_EmpireShip.GetEmpireShip(slot) is { IsDead: true }) User.Instance.SendGS_EMPIRE_EVENT_REWARD_REQ(slot);
        Array.Clear(kinds);
        foreach (var ship in nfy.EmpireShips)
            if (ship is { RewardSlotIndex: >= 0 and < TerritoryUnit_EmpireShip.Slots }) kinds[ship.RewardSlotIndex] = ship.ShipKind;
        TerritoryUnit_EmpireShip.UpdateUnits();
    }

    void GS_EMPIRE_EVENT_REWARD_ACK(Fb.GS_EMPIRE_EVENT_REWARD_ACK ack)
    {
        if (ack.Result != 0)
        {
            LogRefusal(ack, ack.Result);
            return;
        }
        Inventory.Instance.SetItemNum(ItemTrace.RaiderSunk, ack.ItemKind, ack.ItemCountCur);
        if (TerritoryUnit_EmpireShip.GetEmpireShip(ack.RewardSlotIndex) is not { } ship) return;
        N3DHarvestNum.RiseAt(ship.Node.Pos + new Vector3(0, 4, 0), ack.ItemKind, ack.ItemCountAdd);
        ship.Die();
    }
}
