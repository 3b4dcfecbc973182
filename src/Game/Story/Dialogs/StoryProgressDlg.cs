namespace GaleHarbour;

/// <summary>What the story is about, what has been done, and the way out of it.</summary>
public sealed class StoryProgressDlg : UIForm
{
    public enum Components
    {
        Label_Title, Label_Description, Mission1, Mission2, Mission3, Label_Mission1, Label_Mission2, Label_Mission3,
        Sprite_Check1, Sprite_Check2, Sprite_Check3, Time, Label_Time, Button_Abandon, Button_Confirm, Back_Collider,
    }

    static User Me => User.Instance;

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Abandon, () => PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), Text("UI_STORYMODE_ABANDON"),
            Text("UI_STORYMODE_WAKE_UP"), () => Ask(b => b.GS_STORY_CANCEL_REQ(Me.Story.m_story_ID), _ => { }),
            Text("UI_COMMON_CONFIRM_CANCEL")));
    }

    public override eGameEvent[] updateEventIDs => [eGameEvent.StoryModeUpdated];

    public override void Open()
    {
        base.Open();
        Refresh();
    }

    public override void Refresh()
    {
        if (!Visible || Closing) return;
        if (TableStoryInfo.Instance.Get(Me.Story.m_story_ID) is not { } story
            || TableStoryTriggerInfo.Instance.Get(Me.Story.m_story_ID, Me.Story.m_story_STEP) is not { } step)
        {
            Close();
            return;
        }
        SetText(Components.Label_Title, Text(story.Subject));
        SetText(Components.Label_Description, Text(story.Description));
        string[] missions = [story.Mission01, story.Mission02, story.Mission03];
        for (var i = 0; i < missions.Length; i++)
        {
            // In a talk after a fight that fight is over, too.
            var told = i < step.noticeCount;
            SetActive(Components.Mission1 + i, told && missions[i] != "");
            SetText(Components.Label_Mission1 + i, Text(missions[i]));
            SetActive(Components.Sprite_Check1 + i, i < step.noticeCount - 1 || step.InitNotice == "");
        }
        SetActive(Components.Time, Me.Story.m_story_TIME > 0);
        if (!IsCalling(ShowTime)) Call(ShowTime, 0, 1);
        Node.Get<Cell>()?.Lay();
    }

    void ShowTime()
    {
        var left = ServerClock.Left(Me.Story.m_story_TIME);
        if (Me.Story.m_story_TIME > 0 && left < 1) Close();
        else SetText(Components.Label_Time, PublicMethod.TimeToString(left));
    }
}
