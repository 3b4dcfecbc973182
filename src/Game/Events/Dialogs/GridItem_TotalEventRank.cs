namespace GaleHarbour;

/// <summary>A place in the ranking of a race. When it stays in view at the end of the list, more are fetched.</summary>
public sealed class GridItem_TotalEventRank : GridItem_RankDetail
{
    const float Pause = 0.5f;

    protected override void Show(RankerPlace place)
    {
        base.Show(place);
        CancelCall(RequestRankInfo);
        Call(RequestRankInfo, Pause);
    }

    void RequestRankInfo() => UIFormManager.Instance.FindUIForm<TotalEventRankDlg>()?.Reach(Record);
}
