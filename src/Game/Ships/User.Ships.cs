namespace GaleHarbour;

// What is asked of the server for fleets.
public sealed partial class User
{
    /// <summary>By kind.</summary>
    public readonly Dictionary<int, ShipMate> _dicMateInfo = [];
    public long LastMateHireTime { get; set; }
    public bool VaildShipMateAnimation { get; set; }
    public long LastNormalMateIN { get; set; }
    public long LastNormalMateOUT { get; set; }
    /// <summary>What the lessons of navigators point at.</summary>
    public TerritoryObjectController? shipMateTutorial;
    public int m_TorpedoAttackMaxDistance, m_LastAttackTorpedoKind;
    public readonly int[] empireEvent_ShipKind = new int[EMPIRE_FLEET_EVENT_REWARD_MAX_COUNT];
    public void AddShipMate(ShipMate mate) => _dicMateInfo.TryAdd(mate.mateKind, mate);

    public void UnEquipAllEquipment(bool isPresetNumReset)
    {
        Inventory.Instance.UnEquipAllEquipment(isPresetNumReset);
        LORD.ClearSlotItems();
    }

    public int GetMateBorderTypeByMateID(long mateID) =>
        Territory.Instance.GetShipMateByUID(mateID)?.borderType ?? TableConstData.Instance.CONST_MATE_BORDER_TYPE_NONE;

    /// <summary>Navigators come once a period; for the last part of it they stay away.</summary>
    public long GetHireMateWaitTime() => VisitPeriod - ServerClock.Utc % VisitPeriod;

    public bool ValidVisitMateNormal(long compare)
    {
        var now = ServerClock.Utc;
        return now % VisitPeriod <= VisitPeriod - TableConstData.Instance.CONST_MATE_VISIT_OUT_TIME * 60L
            && now / VisitPeriod != compare / VisitPeriod;
    }

    /// <summary>Somebody stands at the door and can be let in.</summary>
    public bool IsInviteMateNormal() => PublicMethod.CheckShipMateUnLock() && !Territory.Instance.ExistsNotGreetingMate()
        && (IsTaughtToInvite || ValidVisitMateNormal(LastMateHireTime));

    /// <summary>For the lesson somebody comes at any time.</summary>
    public static bool IsTaughtToInvite =>
        TutorialManager.Instance.CurrentGuide is { IsRunning: true, Kind: (int)eTUTORIAL_TYPE.SHIP_MATE_INVITE };

    static long VisitPeriod => Math.Max(1, TableConstData.Instance.CONST_MATE_VISIT_TIME * 60L);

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
