namespace GaleHarbour;

/// <summary>What is to be done in this step of the story: large at first, then small at the edge, with how far it is.</summary>
public sealed class StoryModeTimeDlg : UIForm
{
    public enum Components { Condition_Position, Sprite_BackDark, Label_Title, Label_Explanation, Time_Position, Label_Mission, Label_Time }

    const float Solemn = 3;

    static User Me => User.Instance;

    /// <summary>It has gone to the edge, and the sea is free.</summary>
    public bool IsRead => Visible && IsActive(Components.Time_Position);

    public override void BindUIEvents() => BindButton(Components.Sprite_BackDark, Shrink);

    public override void Init()
    {
        ignoreDeviceEsc = true;
        ignoreOpenCheck = true;
        IsStatic = true;
    }

    /// <param name="isNew">The player has not read it yet.</param>
    public void Tell(bool isNew)
    {
        Open();
        if (TableStoryTriggerInfo.Instance.Get(Me.Story.m_story_ID, Me.Story.m_story_STEP) is not { } step) return;
        SetText(Components.Label_Title,
            $"{StoryEpisode.TitleOf(StoryOrder.Chapter(Me.Story.m_story_ID))} · {Text(TableStoryInfo.Instance.Get(Me.Story.m_story_ID)!.Subject)}");
        SetText(Components.Label_Explanation, Text(step.InitNotice));
        var (goal, done) = (step.StoryClear?.Quantity ?? 0, Me.Story.m_story_ClearCount);
        SetText(Components.Label_Mission, goal > 1 ? $"{Text(step.InitNotice)} ({done}/{goal})" : Text(step.InitNotice));
        CancelCall(ShowTime);
        Call(ShowTime, 0, 1);
        if (!isNew) return;
        SetActive(Components.Condition_Position, true);
        SetActive(Components.Time_Position, false);
        PublicUIMethod.MainUI(false);
        CancelCall(Shrink);
        Call(Shrink, Solemn);
    }

    void Shrink()
    {
        CancelCall(Shrink);
        SetActive(Components.Condition_Position, false);
        SetActive(Components.Time_Position, true);
        PublicUIMethod.MainUI(true);
    }

    void ShowTime()
    {
        SetActive(Components.Label_Time, Me.Story.m_story_TIME > 0);
        if (Me.Story.m_story_TIME > 0)
            SetText(Components.Label_Time, PublicMethod.TimeToString(Math.Max(0, ServerClock.Left(Me.Story.m_story_TIME))));
    }
}
