namespace GaleHarbour;

/// <summary>
/// What the adviser says to a new level of the castle, and then whenever he has put something aside; each time something else.
/// </summary>
public sealed class StoryScriptManager : NrTSingleton<StoryScriptManager>
{
    const float Pause = 600;

    double _tellsAt;

    StoryScriptManager() { }

    static StoryRewardList Presents => QuestManager.Instance.RewardList;
    /// <summary>A level has a talk for each of its presents.</summary>
    static NrStoryQuestDataInfo? Next => TableStoryQuestInfo.Instance.Get(Territory.Instance.GetCastleLevel()) is { Count: > 0 } talks
        ? talks[Math.Min(Presents.Given, talks.Count - 1)] : null;

    public bool HasScript() => Clock.RealNow >= _tellsAt && Next != null && Presents.HasReward;

    /// <summary>The lines of his next talk; the last of them is of the present.</summary>
    public string[]? Read(bool present)
    {
        if (Next is not { } talk) return null;
        _tellsAt = Clock.RealNow + Pause;
        return [.. Presents.Given == 0 ? [talk.dialog1] : Array.Empty<string>(), talk.dialog2,
            .. present ? [talk.dialog3] : Array.Empty<string>()];
    }

    public void Clear() => _tellsAt = 0;
}
