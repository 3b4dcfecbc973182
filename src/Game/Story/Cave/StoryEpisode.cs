namespace GaleHarbour;

/// <summary>A part of a chapter as the player finds it: done, under way, open, or with something still before it.</summary>
public sealed record StoryEpisode(int Id)
{
    static User Me => User.Instance;

    public static StoryEpisode[] Of(int chapter) =>
        [.. Enumerable.Range(1, StoryOrder.Parts(chapter)).Select(part => new StoryEpisode(StoryOrder.Id(chapter, part)))];

    public static string TitleOf(int chapter) => Text($"STORYMODE_UI_TITLE_CHAPTER_{chapter:D2}");

    public int Chapter => StoryOrder.Chapter(Id);
    public int Part => StoryOrder.Part(Id);
    public NrStoryDataInfo Row => TableStoryInfo.Instance.Get(Id)!;
    public bool IsDone => Me.Story.IsClearStory(Id);
    public bool IsUnderWay => Me.Story.m_story_ID == Id;
    public StoryOrder.Gate Gate => StoryOrder.Before(Id, Me.Story.m_story_ClearedIDs, Territory.Instance.GetCastleLevel(),
        QuestManager.Instance.NormalQuestList.HasCompletedOrRewarded);

    /// <summary>What the player must do first; nothing when the part is open.</summary>
    public string Obstacle => Gate switch
    {
        StoryOrder.Gate.Chapter => Text($"UI_STORYMODE__REQUIRE_CHAPTER{Chapter - 1}_CLEAR"),
        StoryOrder.Gate.Castle => string.Format(Text("UI_STORYMODE_NOTENOUGH_FORTLEVEL"), Row.UnlockCastleLevel),
        StoryOrder.Gate.Part => Text("STORYMODE_UI_EPISODE_NOTREADY"),
        StoryOrder.Gate.Quest => Text($"ERROR_STORYMODE_CH{Chapter}_EP{Part}_QUEST"),
        _ => "",
    };
}
