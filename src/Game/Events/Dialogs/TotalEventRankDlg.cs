namespace GaleHarbour;

/// <summary>The whole ranking of a race, and what its places bring.</summary>
public sealed class TotalEventRankDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return, Tap_Button_Rank, Tap_Button_Rewar, Inert_01, Inert_02, Tap_Button_01, Tap_Button_02, Label_01, Label_02,
        Label_Detail_MyRank, Grid_RankDetailList, Grid_RankRewar, View, View_Rewar,
    }

    Rows<RankerPlace> _places = null!;
    Rows<RankPrize> _rewards = null!;
    Tabs<bool> _showsRewards = null!;
    CombineEventData? _data;

    EventRanking? Ranking => _data == null ? null : User.Instance.Events.GetEventRanking(_data);

    public static void OpenOf(CombineEventData data) => User.Instance.Events.GetEventRanking(data).AskAnew(() =>
    {
        if (UIFormManager.Instance.GetUIForm<TotalEventRankDlg>() is not { } dialog) return;
        dialog._data = data;
        dialog.Open();
    });

    public override void BindUIControls()
    {
        _places = BindList<GridItem_TotalEventRank, RankerPlace>(Components.Grid_RankDetailList);
        _rewards = BindList<GridItem_TotalEventRankReward, RankPrize>(Components.Grid_RankRewar);
    }

    public override void BindUIEvents() => _showsRewards = BindTabs(() => { }, (false, Components.Tap_Button_Rank, Components.View),
        (true, Components.Tap_Button_Rewar, Components.View_Rewar));

    public override eGameEvent[] updateEventIDs => [eGameEvent.EventsUpdated];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (Visible) Fill(toStart: false);
    }

    public override void Open()
    {
        base.Open();
        SetText(Components.Label_Title, Text(_data?.TitleKey));
        _showsRewards.Chosen = false;
        Fill(toStart: true);
    }

    void Fill(bool toStart)
    {
        if (_data == null || Ranking is not { } ranking) return;
        SetText(Components.Label_Detail_MyRank, TotalEvent3Dlg.SayRank(_data, ranking.MyRank));
        _places.SetData(ranking.Places, toStart);
        if (toStart)
            _rewards.SetData(User.Instance.Events.Get_CombineEventRewardList(_data.EventID, eCOMBINE_REWARD_TYPE.TYPE_RANK)
                .Select(reward => new RankPrize(reward.Condition[0], reward.Condition[^1], reward.RewardItems, ranking.MyRank)));
    }

    /// <summary>The player looks at the end of what is known.</summary>
    internal void Reach(RankerPlace place)
    {
        const int Near = 2;
        if (_places.Count > 0 && place.Place >= _places[^1].Place - Near) Ranking?.AskMore();
    }
}
