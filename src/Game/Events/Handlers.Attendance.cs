namespace GaleHarbour;

// Presents for those who come each day, event quests, and exchanges.
public sealed partial class NrReceiveGame
{
    void GS_ATTENDANCE_INFO_ACK(Fb.GS_ATTENDANCE_INFO_ACK ack)
    {
        if (ack.Result == 0) UserDataMgr.Instance.Take(ack);
    }

    void GS_ATTENDANCE_REWARD_ACK(Fb.GS_ATTENDANCE_REWARD_ACK ack)
    {
        if (ack.Result != 0 || !UserDataMgr.Instance.Take(ack.AttendKind, ack.AttendDate)) return;
        foreach (var (kind, count) in ack.ResultItemKind.Zip(ack.ResultItemCount)) Bag.SetItemNum(ItemTrace.EventReward, kind, count);
    }

    void GS_ATTENDANCE_CHANGE_NFY(Fb.GS_ATTENDANCE_CHANGE_NFY nfy) => UserDataMgr.Instance.Change(nfy.ChangeType, nfy.EnableCnt);

    /// <summary>An event quest is done: its name is shown, and whoever looks at the list sees the stamp.</summary>
    void GS_EVENT_MISSION_UPDATE_NFY(Fb.GS_EVENT_MISSION_UPDATE_NFY nfy)
    {
        if (nfy.Result != 0) return;
        if (nfy.Hidden == 0 && nfy.Subject != "")
        {
            var direction = new PopUpSetBuffDlgDirection(Text("UI_EVENTMISSION_NOTIES_END"), EventMission.Say(nfy.Subject));
            GameMain.Instance.Call(() => EventDirectionQueueManager.Instance.Add(direction), Math.Clamp(nfy.DelayTime, 0, 60));
        }
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.EventsUpdated, (long)eGameEvent.Events_Mission);
    }

    /// <summary>An exchange of the flotsam market: what is left of the things given, and what there is now of the others.</summary>
    void GS_PERIODEVENT_REWARD_ACK(Fb.GS_PERIODEVENT_REWARD_ACK ack)
    {
        if (ack.Result != 0) return;
        foreach (var item in ack.UseItemCur.Concat(ack.RewardItemCur)) Bag.SetItemNum(ItemTrace.EventReward, item.ItemKind, item.ItemNum);
        PublicUIMethod.RefreshCombineEventUI();
    }

    /// <summary>Something was won by the way, mostly in a fight.</summary>
    void GS_EVENT_REWARD_GET_NFY(Fb.GS_EVENT_REWARD_GET_NFY nfy)
    {
        List<string> won = [];
        foreach (var item in nfy.RewardItems)
        {
            if (item.ItemKind == 0) continue;
            var more = item.ItemNum - Bag.GetItemKindNum(item.ItemKind);
            if (more > 0 && TableItemInfo.Instance.Get(item.ItemKind) is { } row)
                won.Add(string.Format(Text("UI_EVENT_GET_REWARD_MESSAGE"), Text(row.itemName), more));
            Bag.SetItemNum(ItemTrace.EventReward, item.ItemKind, item.ItemNum);
        }
        if (nfy.PktType == GameDefine.WON_ELSEWHERE) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_COMMON_GET_REWARD_MESSAGE"));
        else if (nfy.PktType == GameDefine.WON_IN_BATTLE && won.Count > 0) PublicUIMethod.AddPopUpAlarmMsg(string.Join('\n', won));
    }

    /// <summary>The first monsters of a day have more on them than others.</summary>
    void GS_BONUS_MONSTER_INFO_NFY(Fb.GS_BONUS_MONSTER_INFO_NFY nfy) =>
        (User.Instance.MonsterJackpotCount, User.Instance.MonsterJackpotRecordTime) =
            (nfy.MonsterJackpotCount, nfy.MonsterJackpotRecordTime);
}
