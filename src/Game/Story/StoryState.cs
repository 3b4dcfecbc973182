namespace GaleHarbour;

/// <summary>The story episode that is under way, how far it is, and those that are over.</summary>
public sealed class StoryState
{
    public int m_story_ID, m_story_STEP;
    public long m_story_TIME;
    public int m_story_ClearType, m_story_ClearKind, m_story_ClearCount;
    public readonly HashSet<int> m_story_ClearedIDs = [];
    public short m_story_Pos_X, m_story_Pos_Y;

    public void SetStory(Fb.STORY? now, IEnumerable<int> cleared)
    {
        if (now is { } story)
        {
            m_story_ID = story.ID;
            m_story_STEP = story.Step;
            m_story_TIME = story.Time;
            m_story_ClearType = story.ClearType;
            m_story_ClearKind = story.ClearKind;
            m_story_ClearCount = story.ClearCount;
            if (m_story_ID >= 1 && TableStoryTriggerInfo.Instance.Get(m_story_ID, m_story_STEP) is { } step)
                (m_story_Pos_X, m_story_Pos_Y) = (step.HomeX, step.HomeY);
        }
        m_story_ClearedIDs.Clear();
        foreach (var clearedStory in cleared) m_story_ClearedIDs.Add(clearedStory);
    }

    public bool IsClearStory(int storyID) => m_story_ClearedIDs.Contains(storyID);

    /// <summary>From its first step; the story's sea asks the server for it.</summary>
    public void BeginStory(int story)
    {
        m_story_ID = story;
        m_story_STEP = 0;
        m_story_TIME = 0;
        m_story_ClearCount = 0;
        (User.Instance.ForceField_Pos_X, User.Instance.ForceField_Pos_Y) = (-1, -1);
        if (TableStoryTriggerInfo.Instance.Get(story, 0) is { } step) (m_story_Pos_X, m_story_Pos_Y) = (step.HomeX, step.HomeY);
    }

    public void EndStory()
    {
        m_story_ID = 0;
        m_story_STEP = 0;
        m_story_TIME = 0;
        m_story_ClearType = 0;
        m_story_ClearKind = 0;
        m_story_ClearCount = 0;
    }
}
