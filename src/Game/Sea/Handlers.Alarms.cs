namespace GaleHarbour;

// What comes up at sea for a while, for everybody.
public sealed partial class NrReceiveGame
{
    static bool IsPlaying => !GameMain.IsStartStage;

    void GS_VETERAN_EMPIRE_EMERSION_NFY(Fb.GS_VETERAN_EMPIRE_EMERSION_NFY nfy) => VeteransCome(nfy.StartTime, nfy.EndTime);
    void GS_STRONG_EMPIRE_EMERSION_NFY(Fb.GS_STRONG_EMPIRE_EMERSION_NFY nfy) => VeteransCome(nfy.StartTime, nfy.EndTime);

    static void VeteransCome(long from, long to)
    {
        if (IsPlaying) AlarmQueue.Instance.AddAlarmInfo(new(AlarmInfo.eTYPE.VETERAN, from, to));
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.SeaUpdated, (long)eGameEvent.Sea_Patrols);
    }

    void GS_MERMAIDISLE_EMERSION_NFY(Fb.GS_MERMAIDISLE_EMERSION_NFY nfy)
    {
        if (IsPlaying && !GameMain.IsStoryStage && nfy.IsAlarmSet)
            AlarmQueue.Instance.AddAlarmInfo(AlarmInfo.FromNow(AlarmInfo.eTYPE.MERMAIDISLE,
                TableConstData.Instance.CONST_MERMAID_ALARM_TIME,
                x: nfy.PosX, y: nfy.PosY));
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.SeaUpdated, (long)eGameEvent.Sea_Deep);
    }

    void GS_WORLD_BOSS_STATE_NFY(Fb.GS_WORLD_BOSS_STATE_NFY nfy)
    {
        if (nfy.WorldBossCnt > User.Instance.WorldBossCount)
            AlarmQueue.Instance.AddAlarmInfo(AlarmInfo.FromNow(AlarmInfo.eTYPE.WORLDBOSS,
                TableConstData.Instance.CONST_WORLDBOSS_FILEDMAP_ICON_NOTICE_TIME));
        else if (nfy.WorldBossCnt == 0) AlarmQueue.Instance.Forget(AlarmInfo.eTYPE.WORLDBOSS);
        User.Instance.WorldBossCount = nfy.WorldBossCnt;
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.SeaUpdated, (long)eGameEvent.Sea_Deep);
    }
}
