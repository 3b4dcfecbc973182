namespace GaleHarbour;

/// <summary>An exchange of an event: items given, items received, and how often.</summary>
public sealed class NrPeriodEventItemInfo : ISetRow
{
    public int eventKind, combinationKind;
    /// <summary>The items given, as one or two columns show them.</summary>
    public List<List<RewardItem>> eventValue = [];
    public int ValueColsCnt => eventValue.Count;
    public List<RewardItem> eventRewards = [];
    /// <summary>0 without limit, 1 for the whole event, 2 for each day.</summary>
    public int eventTradeType;
    public int eventTradeCount;

    /// <summary>The player's limits count exchanges under these numbers, a number for each.</summary>
    public const int FirstCounter = 200, LastCounter = 300;
    public int Counter => FirstCounter + combinationKind;
    public bool IsDaily => eventTradeType == 2;

    public void SetData(Row row)
    {
        row.Cells().To(ref eventKind).To(ref combinationKind).Text(out var given).To(ref eventRewards).To(ref eventTradeType)
            .To(ref eventTradeCount);
        var read = true;
        eventValue =
            [.. given.Split('#').Select(list => Columns.ToPairs<RewardItem>(list, (kind, count) => new(kind, count), Bad.Ends, ref read))];

        Limit(eventValue, PERIODEVENT_VALUE_MAX_COUNT_COLS, "too many columns of things to combine");
        foreach (var list in eventValue) Limit(list, PERIODEVENT_VALUE_MAX_COUNT_ROWS, "too many rows of things to combine");
        Limit(eventRewards, PERIODEVENT_REWARD_MAX_COUNT, "too many rewards");
    }

    static void Limit<T>(List<T> list, int most, string tooMany)
    {
        if (list.Count <= most) return;
        NDebug.LogError(tooMany);
        list.RemoveRange(most, list.Count - most);
    }
}
