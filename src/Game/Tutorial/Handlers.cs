namespace GaleHarbour;

public sealed partial class NrReceiveGame
{
    void GS_TUTORIAL_GET_NFY(Fb.GS_TUTORIAL_GET_NFY nfy)
    {
        if (PublicMethod.IsBattleRoyalServer()) return;
        TutorialManager.Instance.Init();
        TutorialManager.Instance.TutorialGetNfy(nfy);
        TutorialManager.Instance.Start();
        StoryTalks.TellRest();
    }

    void GS_TUTORIAL_SET_NFY(Fb.GS_TUTORIAL_SET_NFY nfy) => TutorialManager.Instance.TutorialSetNfy(nfy);
    void GS_TUTORIAL_UPDATE_NFY(Fb.GS_TUTORIAL_UPDATE_NFY nfy) => TutorialManager.Instance.TutorialUpdateNfy(nfy);

    /// <summary>The lord has got his name in a lesson.</summary>
    void GS_TUTORIAL_RENAME_SET_ACK(Fb.GS_TUTORIAL_RENAME_SET_ACK ack)
    {
        if (ack.Result != 0)
        {
            LogRefusal(ack, ack.Result);
            Box(Text("ERROR_LORD_DUPLICATION_CHECK_NAME"));
            return;
        }
        if (MyLord.GetName() != ack.LordName)
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_LORD_NAME_CHANGE_SUCCESS_MESSAGE"), ack.LordName));
        User.Instance.TutorialStatus |= ack.TutorialStatus;
        Rename(ack.LordName);
    }

    void GS_TUTORIAL_REWARD_NFY(Fb.GS_TUTORIAL_REWARD_NFY nfy) => TansTutorial.CreateTansTutorialBehaviors(nfy.TutorialKind % 32);

    void GS_USERINFO_TUTORIAL_SET_ACK(Fb.GS_USERINFO_TUTORIAL_SET_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        User.Instance.TutorialStatus |= ack.TutorialStatus;
        if (ack.ItemKind <= 0) return;
        Inventory.Instance.SetItemNum(ItemTrace.LessonReward, ack.ItemKind, ack.ItemCount);
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.Items, 0);
    }
}
