namespace GaleHarbour;

/// <summary>
/// The order in which the story is played: chapter after chapter, part after part, each with a castle that is large enough. Its ids leave
/// room for ten parts a chapter: 1, 2, 3, 4, then 11, 12 and so on.
/// </summary>
public static class StoryOrder
{
    /// <summary>What is in the way.</summary>
    public enum Gate { Open, Chapter, Castle, Part, Quest }

    /// <summary>The fourth part of a chapter is talked about, not sailed.</summary>
    public const int Talked = 4;

    public static int Id(int chapter, int part) => chapter * 10 + part - 10;
    public static int Chapter(int story) => story / 10 + 1;
    public static int Part(int story) => story % 10;

    const int Marks = 20_000, After = 5;

    /// <summary>
    /// What has been told of a part, before and after it, in the harbour and in the cave, is remembered among the lessons under this
    /// number.
    /// </summary>
    public static int Mark(int story, bool after, bool inCave) => Marks + story * 10 + (after ? After : 0) + (inCave ? 1 : 0);

    public static bool IsMark(int lesson) =>
        lesson > Marks && (lesson - Marks) % 10 is 0 or 1 or After or After + 1
            && TableStoryInfo.Instance.Get((lesson - Marks) / 10) != null;

    /// <summary>With this part the whole story is told.</summary>
    public static bool IsEnd(int story) => TableStoryInfo.Instance.Get(story + 1) == null && Parts(Chapter(story) + 1) == 0;

    public static int Parts(int chapter)
    {
        var count = 0;
        while (TableStoryInfo.Instance.Get(Id(chapter, count + 1)) != null) count++;
        return count;
    }

    /// <summary>Whoever has gone on to the next chapter is through with this one.</summary>
    public static bool IsThrough(int chapter, IReadOnlySet<int> cleared) =>
        cleared.Contains(Id(chapter + 1, 1)) || Enumerable.Range(1, Parts(chapter)).All(part => cleared.Contains(Id(chapter, part)));

    public static Gate Before(int story, IReadOnlySet<int> cleared, int castle, Func<int, bool> questIsDone)
    {
        var row = TableStoryInfo.Instance.Get(story);
        return Enumerable.Range(1, Chapter(story) - 1).Any(chapter => !IsThrough(chapter, cleared)) ? Gate.Chapter
            : row == null || castle < row.UnlockCastleLevel ? Gate.Castle
            : Part(story) > 1 && !cleared.Contains(story) && !cleared.Contains(story - 1) ? Gate.Part
            : row.UnlockQuestKind > 0 && !questIsDone(row.UnlockQuestKind) ? Gate.Quest : Gate.Open;
    }
}
