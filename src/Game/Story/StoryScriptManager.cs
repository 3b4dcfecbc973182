namespace GaleHarbour;

/// <summary>
/// What the adviser says to a new level of the castle, and then whenever he has put something aside; never twice in a row.
/// </summary>
public sealed class StoryScriptManager : NrTSingleton<StoryScriptManager>
{
    const float Pause = 600;

    /// <summary>The castle level that he has spoken of.</summary>
    int _told;
    float _tellsAt;

    StoryScriptManager() { }

    static NrStoryQuestDataInfo? OfLevel => TableStoryQuestInfo.Instance.Get(Territory.Instance.GetCastleLevel())?.FirstOrDefault();

    public bool HasScript() => Clock.RealNow >= _tellsAt && OfLevel is { } talk
        && (_told != talk.RequiredCastleLevel || QuestManager.Instance.RewardList.HasReward);

    /// <summary>The lines of his next talk; the last of them is of the present.</summary>
    public string[]? Read(bool present)
    {
        if (OfLevel is not { } talk) return null;
        var isNew = _told != talk.RequiredCastleLevel;
        _told = talk.RequiredCastleLevel;
        _tellsAt = Clock.RealNow + Pause;
        return [.. isNew ? [talk.dialog1] : Array.Empty<string>(), talk.dialog2, .. present ? [talk.dialog3] : Array.Empty<string>()];
    }

    public void Clear()
    {
        _told = 0;
        _tellsAt = 0;
    }
}
