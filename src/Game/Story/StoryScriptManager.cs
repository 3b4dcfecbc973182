namespace GaleHarbour;

/// <summary>
/// The stories that the adviser tells: each once, the next one after a while, and more of them with every level of the castle.
/// </summary>
public sealed class StoryScriptManager : NrTSingleton<StoryScriptManager>
{
    const float Pause = 600;

    readonly HashSet<int> _told = [];
    float _tellsAt;

    StoryScriptManager() { }

    static IEnumerable<NrStoryQuestDataInfo> Open =>
        TableStoryQuestInfo.Instance.GetAll().Where(level => level.Key <= Territory.Instance.GetCastleLevel())
            .SelectMany(level => level.Value);
    NrStoryQuestDataInfo[] Untold => [.. Open.Where(talk => !_told.Contains(talk.Kind))];

    public bool HasScript() => Clock.RealNow >= _tellsAt && Untold.Length > 0;

    /// <summary>The lines of one that he has not told yet.</summary>
    public string[]? ReadRandomly()
    {
        if (Untold is not { Length: > 0 } left) return null;
        var talk = left[Random.Shared.Next(left.Length)];
        _told.Add(talk.Kind);
        _tellsAt = Clock.RealNow + Pause;
        return [talk.dialog1, talk.dialog2, talk.dialog3];
    }

    public void Clear()
    {
        _told.Clear();
        _tellsAt = 0;
    }
}
