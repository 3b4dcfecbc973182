namespace GaleHarbour;

// What is asked of the server for fleets.
public sealed partial class User
{
    public int m_TorpedoAttackMaxDistance, m_LastAttackTorpedoKind;
    public readonly int[] empireEvent_ShipKind = new int[EMPIRE_FLEET_EVENT_REWARD_MAX_COUNT];

    public void UnEquipAllEquipment(bool isPresetNumReset)
    {
        Inventory.Instance.UnEquipAllEquipment(isPresetNumReset);
        LORD.ClearSlotItems();
    }

    public void Send_GS_SHIPWRECK_REWARD_GET_REQ()
    {
        if (ShipWreckRewardIndex != 0) Send_GS_SHIPWRECK_EVENT_REWARD_GET_REQ();
    }

    public void Send_GS_SHIPWRECK_EVENT_REWARD_GET_REQ()
    {
        m_sendShipWreckReward = true;
        SendBytes(b => b.GS_SHIPWRECK_REWARD_GET_REQ(UserID: UID, RewardIndex: ShipWreckRewardIndex));
    }

    public void SendGS_TORPEDO_RELEASE_REQ(int torpedoKind, int subTorpedoCount)
    {
        var count = Inventory.Instance.GetItemNum(torpedoKind);
        if (count < subTorpedoCount)
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_SYSTEM_WRONG_REQUEST"));
            return;
        }
        SendBytes(b => b.GS_TORPEDO_RELEASE_REQ(UID: UID, TorpedoKind: torpedoKind, TorpedoCountBefore: count,
            TorpedoCountSub: subTorpedoCount));
    }
}
