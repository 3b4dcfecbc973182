namespace GaleHarbour;

/// <summary>Equipment that attackers carry off, the player's own or others'. On battle royal servers nobody does.</summary>
public sealed class PlunderedEquipment
{
    /// <summary>By the id of the equipment.</summary>
    public readonly Dictionary<long, PLUNDER_EQUIP_INFO> WorkPlunderEquipDic = [];

    public bool AddPlunderEquipWorkData(PLUNDER_EQUIP_INFO info) =>
        !PublicMethod.IsBattleRoyalServer() && Told(WorkPlunderEquipDic.TryAdd(info._EquipItem._id, info));
    public PLUNDER_EQUIP_INFO? GetWorkPlunderEquipInfo(long equipID) =>
        PublicMethod.IsBattleRoyalServer() ? null : WorkPlunderEquipDic.GetValueOrDefault(equipID);
    public bool RemoveWorkPlunderEquipData(long equipID) => Told(WorkPlunderEquipDic.Remove(equipID));

    static bool Told(bool changed)
    {
        if (changed) RunningWorks.PushWorksUpdated();
        return changed;
    }

    public void ClearWorkPlunderEquipData() => WorkPlunderEquipDic.Clear();

    /// <summary>The piece stays with its new owner; one of the player's is lost.</summary>
    public void CompleteWorkPlunderEquipInfo(long workID)
    {
        if (workID == 0 || Plundered.FirstOrDefault(info => info.WorkID == workID) is not { } info) return;
        if (info.VALUE1 == User.Instance.UID)
        {
            RemoveWorkPlunderEquipData(info._EquipItem._id);
            PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text("UI_EQUIPITEM_LOST"), info._EquipItem.FullName(),
                Markup.Escape(TKString.NEWString(info.AttackerUserName))));
            return;
        }
        info.WorkID = info.STARTTIME = info.COMPLETETIME = 0;
        RunningWorks.PushWorksUpdated();
    }

    public int GetPlunderEquipCnt(long userID) => Plundered.Count(info => info.UserID == userID);
    /// <summary>Those that can still be taken back.</summary>
    public int GetPlunderValidEquipCnt(long userID) => Plundered.Count(info => info.UserID == userID && info.WorkID > 0);
    public int GetStolenEquipCnt(long userID) => Plundered.Count(info => info.VALUE1 == userID);

    public void UpdatePlunderEquipAttackerPos(long attackerID, short x, short y)
    {
        foreach (var info in WorkPlunderEquipDic.Values)
            if (info.UserID == attackerID) (info.CellX, info.CellY) = (x, y);
        RunningWorks.PushWorksUpdated();
    }

    public void ReturnMyPlunderEquipAll()
    {
        foreach (var (id, info) in WorkPlunderEquipDic)
            if (info.COMMANDTYPE == (byte)eCOMMAND_TYPE.EQUIPMENT_PLUNDER_TYPE && info.UserID == User.Instance.UID && info.WorkID != 0)
                RemoveWorkPlunderEquipData(id);
    }

    IEnumerable<PLUNDER_EQUIP_INFO> Plundered =>
        PublicMethod.IsBattleRoyalServer() ? []
            : WorkPlunderEquipDic.Values.Where(info => info.COMMANDTYPE == (byte)eCOMMAND_TYPE.EQUIPMENT_PLUNDER_TYPE);
}
