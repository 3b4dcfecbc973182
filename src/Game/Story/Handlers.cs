namespace GaleHarbour;

// The story: how far it is, how it ends, and what it gives.
public sealed partial class NrReceiveGame
{
    void GS_STORY_PROGRESS_NFY(Fb.GS_STORY_PROGRESS_NFY nfy)
    {
        if (nfy.Story is { } story) StoryField.Instance.Take(story);
        TellStory();
    }

    /// <summary>Only the hole in the sea goes this way; ships are told of as on any sea.</summary>
    void GS_STORY_OBJECT_DELETE_NFY(Fb.GS_STORY_OBJECT_DELETE_NFY nfy)
    {
        if (nfy.UserID == StoryChart.Swirl) StoryField.Instance.CloseSwirl();
    }

    static void TellStory() => GameEventController.Instance.PushUpdatedEvent(eGameEvent.StoryModeUpdated, 0);

    /// <summary>The player has given a story up, or it is lost. Who gives up in port chooses another one there.</summary>
    void GS_STORY_CANCEL_ACK(Fb.GS_STORY_CANCEL_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        EndStory();
        if (ack.ReasonCode != (int)eSTORY_RESULT_CODE.USER_CANCEL)
        {
            if (GameMain.IsStoryStage)
                EventDirectionQueueManager.Instance.Add(new StoryResultDirection(ack.StoryID, (eSTORY_RESULT_CODE)ack.ReasonCode));
            else PublicUIMethod.SetPopUpAlarmMsg(Text(ack.ReasonCode == (int)eSTORY_RESULT_CODE.DEFEATED
                ? "UI_STORYMODE_MISSION_FAIL_BATTLE_LOSSE" : "UI_STORYMODE_MESSAGE_TIMEOUT"));
        }
        else if (GameMain.IsStoryStage) StoryStage.BackToCave();
    }

    void GS_STORY_CLEAR_REWARD_NFY(Fb.GS_STORY_CLEAR_REWARD_NFY nfy)
    {
        var (story, isFirst) = (nfy.ClearStoryID, nfy.IsReward > 0);
        var gains = TakeItems(ItemTrace.StoryReward, nfy.Rewards);
        if (isFirst) User.Instance.Story.m_story_ClearedIDs.Add(story);
        if (User.Instance.Story.m_story_ID == story) EndStory();
        TakeGift(nfy.Ship, 0);
        TellStory();
        if (StoryOrder.Part(story) != StoryOrder.Talked)
            EventDirectionQueueManager.Instance.Add(new StoryResultDirection(story, eSTORY_RESULT_CODE.STORY_SUCCESS) { Gains = gains });
    }

    /// <summary>Ships that sailed there are home at once.</summary>
    static void EndStory()
    {
        StoryField.Instance.Leave();
        User.Instance.Story.EndStory();
        foreach (var fleet in Fleets.Mine.Where(fleet => fleet.Story > 0).ToArray())
        {
            FieldMapManager.Get(fleet.Sea)?.DeleteFleetCommandInstance(fleet.Id);
            Fleets.Remove(fleet.Id);
            User.Instance.Ships.MakeTerritoryShip(fleet.Id);
        }
        TellStory();
    }
}
