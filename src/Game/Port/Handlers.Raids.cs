namespace GaleHarbour;

// Hostile ships off the port.
public sealed partial class NrReceiveGame
{
    void GS_EMPIRE_EVENT_NFY(Fb.GS_EMPIRE_EVENT_NFY nfy)
    {
        if (nfy.Result != 0 || nfy.RewardSlotIndex is < 0 or >= TerritoryUnit_EmpireShip.Slots) return;
        User.Instance.empireEvent_ShipKind[nfy.RewardSlotIndex] = nfy.ShipKind;
        TerritoryUnit_EmpireShip.UpdateUnits();
    }

    /// <summary>Those that are still there; one that was sunk while the answer got lost is claimed again.</summary>
    void GS_ALL_EMPIRE_EVENT_NFY(Fb.GS_ALL_EMPIRE_EVENT_NFY nfy)
    {
        var kinds = User.Instance.empireEvent_ShipKind;
        Array.Clear(kinds);
        foreach (var ship in nfy.EmpireShips)
            if (ship is { RewardSlotIndex: >= 0 and < TerritoryUnit_EmpireShip.Slots }) kinds[ship.RewardSlotIndex] = ship.ShipKind;
        TerritoryUnit_EmpireShip.UpdateUnits();
        for (var slot = 0; slot < kinds.Length; slot++)
            if (TerritoryUnit_EmpireShip.GetEmpireShip(slot) is { IsDead: true }) User.Instance.SendGS_EMPIRE_EVENT_REWARD_REQ(slot);
    }

    void GS_EMPIRE_EVENT_REWARD_ACK(Fb.GS_EMPIRE_EVENT_REWARD_ACK ack)
    {
        if (ack.Result != 0)
        {
            Log.Error($"GS_EMPIRE_EVENT_REWARD_ACK Result:{ack.Result}");
            return;
        }
        Inventory.Instance.SetItemNum(ItemTrace.RaiderSunk, ack.ItemKind, ack.ItemCountCur);
        TerritoryUnit_EmpireShip.GetEmpireShip(ack.RewardSlotIndex)?.Die();
        if (TableItemInfo.Instance.Get(ack.ItemKind) is { } item) PublicUIMethod.AddPopUpAlarmMsg($"{Text(item.itemName)} +{ack.ItemCountAdd}");
    }
}
