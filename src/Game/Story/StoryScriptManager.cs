namespace GaleHarbour;

/// <summary>
/// What the adviser says to a new level of the castle, and then whenever he has put something aside; never twice in a row.
/// </summary>
public sealed class StoryScriptManager : NrTSingleton<StoryScriptManager>
{
    const float Pause = 600;

    double _tellsAt;

    StoryScriptManager() { }

    static StoryRewardList Presents => QuestManager.Instance.RewardList;
    static NrStoryQuestDataInfo? OfLevel => TableStoryQuestInfo.Instance.Get(Territory.Instance.GetCastleLevel())?.FirstOrDefault();

    public bool HasScript() => Clock.RealNow >= _tellsAt && OfLevel != null && Presents.HasReward;

    /// <summary>The lines of his next talk; the last of them is of the present.</summary>
    public string[]? Read(bool present)
    {
        if (OfLevel is not { } talk) return null;
        _tellsAt = Clock.RealNow + Pause;
        return [.. Presents.IsWhole ? [talk.dialog1] : Array.Empty<string>(), talk.dialog2,
            .. present ? [talk.dialog3] : Array.Empty<string>()];
    }

    public void Clear() => _tellsAt = 0;
}
