/*
 * Shows one ranking in three tabs: current places, past weeks and prizes. OpenOf sends no request
 * itself; it draws what EventManager holds, so a caller fetches the ranking first, as
 * DailyEventDlg does. Fill loads all three lists at once for the given category, and Prizes picks
 * the matching rows from the reward tables.
 */
namespace GaleHarbour;

/// <summary>The ranking of the week's work or of one of its days: who leads, who led before, and what the places bring.</summary>
public sealed class EventRankDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return, Tap_Button_Rank, Tap_Button_History, Tap_Button_Rewar, Tap_Button_01, Tap_Button_02, Tap_Button_03,
        Label_Detail_MyRank, View_EventRank, View_History, View_Rewar, Grid_RankDetailList, Grid_HistoryList, Grid_RankRewar,
    }

    enum eTAB_TYPE { DAILY_RANKING, HISTORY, REWARD }

    Tabs<eTAB_TYPE> _tabs = null!;
    Rows<RankerPlace> _places = null!;
    Rows<GridItem_DailyEventRankingHistroy.Week> _history = null!;
    Rows<RankPrize> _rewards = null!;

    /// <param name="category">A day, or 0 for the whole week.</param>
    public static void OpenOf(int category) => UIFormManager.Instance.OpenUIForm<EventRankDlg>()?.Fill(category);

    public override void BindUIControls()
    {
        _places = BindList<GridItem_RankDetail, RankerPlace>(Components.Grid_RankDetailList);
        _history = BindList<GridItem_DailyEventRankingHistroy, GridItem_DailyEventRankingHistroy.Week>(Components.Grid_HistoryList);
        _rewards = BindList<GridItem_TotalEventRankReward, RankPrize>(Components.Grid_RankRewar);
    }

    /// <summary>
    /// The tab callback is empty because Fill has already filled every view; a tab only switches
    /// between them.
    /// </summary>
    public override void BindUIEvents() => _tabs = BindTabs(() => { },
        (eTAB_TYPE.DAILY_RANKING, Components.Tap_Button_Rank, Components.View_EventRank),
        (eTAB_TYPE.HISTORY, Components.Tap_Button_History, Components.View_History),
        (eTAB_TYPE.REWARD, Components.Tap_Button_Rewar, Components.View_Rewar));

    void Fill(int category)
    {
        var set = EventManager.RankingOf(category);
        var work = EventManager.Instance;
        // The week and today take the name that comes with the ranking. Another day takes its own
        // event name, or an empty title if its data is not there.
        SetText(Components.Label_Title, category == 0 || category == work.CurrentWeekDay ? Text(set.Name)
            : work.GetDailyEventData(category)?.Name ?? "");
        // A rank of 0 or less means that the player has no place, and the text for those outside
        // the ranking is shown.
        SetText(Components.Label_Detail_MyRank, set.Ranking.MyRank is > 0 and var mine ? string.Format(Text("UI_DAILYEVENT_RANK_MY"), mine)
            : Text("UI_RANK_1000_OVER"));
        // Each fill goes back to the first tab, since the dialog may have been left on another,
        // even on the history that is hidden below.
        _tabs.Chosen = eTAB_TYPE.DAILY_RANKING;
        _places.SetData(RankerPlace.Of(set));
        // Weeks without rankers are left out.
        _history.SetData(EventManager.Instance.HistoryOf(category).Where(week => week.Rankers.Count > 0)
            .Select(week => new GridItem_DailyEventRankingHistroy.Week(week.Week, week.Rankers)));
        // Count must be read after SetData; with no week left the tab is hidden.
        SetActive(Components.Tap_Button_History, _history.Count > 0);
        _rewards.SetData(Prizes(category));
    }

    static IEnumerable<RankPrize> Prizes(int category)
    {
        var mine = EventManager.RankingOf(category).Ranking.MyRank;
        // The player's own rank goes into each prize beside its range of places, so a row has both
        // at hand.
        RankPrize Prize(int best, int worst, List<RewardItem> items) =>
            new(best, worst, [.. items.Select(item => new Item(item.itemKind, item.itemCnt))], mine);
        var work = EventManager.Instance;
        // The week has no mission type of its own here and borrows that of the current day.
        var mission = work.GetDailyEventData(category == 0 ? work.CurrentWeekDay : category)?.MissionType;
        // Both tables are filtered by mission type. The daily one must also match the day, as it
        // holds rows for several days.
        return category == 0
            ? TableDailyEventWeekRewardInfo.Instance.GetEnum().Values.Where(row => row.MissionType == mission)
                .Select(row => Prize(row.MinRanking, row.MaxRanking, row.listRewards))
            : TableDailyEventRewardInfo.Instance.GetEnum().Values.Where(row => row.DayOfWeek == category && row.MissionType == mission)
                .Select(row => Prize(row.MinRanking, row.MaxRanking, row.listRewards));
    }
}
