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
    CombineEventData? _data;

    EventRanking? Ranking => _data == null ? null : User.Instance.GetEventRanking(_data);

    public static void OpenOf(CombineEventData data) => User.Instance.GetEventRanking(data).AskAnew(() =>
    {
        if (UIFormManager.Instance.GetUIForm<TotalEventRankDlg>() is not { } dialog) return;
        dialog._data = data;
        dialog.Open();
    });

    public override void BindUIControls()
    {
        BindControl<Components>();
        _places = BindList<GridItem_TotalEventRank, RankerPlace>(Components.Grid_RankDetailList);
        _rewards = BindList<GridItem_TotalEventRankReward, RankPrize>(Components.Grid_RankRewar);
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Return);
        BindButton(Components.Tap_Button_Rank, () => SelectTab(rewards: false));
        BindButton(Components.Tap_Button_Rewar, () => SelectTab(rewards: true));
    }

    public override eGameEvent[] updateEventIDs => [eGameEvent.EventsUpdated];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (Visible) Fill(toStart: false);
    }

    public override void Open()
    {
        base.Open();
        SetText(Components.Label_Title, Text(_data?.TitleKey));
        SelectTab(rewards: false);
        Fill(toStart: true);
    }

    void SelectTab(bool rewards)
    {
        SetActive(Components.Inert_01, !rewards);
        SetActive(Components.Tap_Button_01, rewards);
        SetActive(Components.Inert_02, rewards);
        SetActive(Components.Tap_Button_02, !rewards);
        SetActive(Components.View, !rewards);
        SetActive(Components.View_Rewar, rewards);
    }

    void Fill(bool toStart)
    {
        if (_data == null || Ranking is not { } ranking) return;
        SetText(Components.Label_Detail_MyRank, TotalEvent3Dlg.SayRank(_data, ranking.MyRank));
        _places.SetData(ranking.Places, toStart);
        if (toStart)
            _rewards.SetData(User.Instance.Get_CombineEventRewardList(_data.EventID, eCOMBINE_REWARD_TYPE.TYPE_RANK)
                .Select(reward => new RankPrize(reward.Condition[0], reward.Condition[^1], reward.RewardItems)));
    }

    /// <summary>The player looks at the end of what is known.</summary>
    internal void Reach(RankerPlace place)
    {
        const int Near = 2;
        if (_places.Count > 0 && place.Place >= _places[^1].Place - Near) Ranking?.AskMore();
    }
}
