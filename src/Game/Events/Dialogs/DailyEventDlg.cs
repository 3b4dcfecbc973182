/*
 * Drives a weekly event as one page per day, with _showWeekDay naming the day on show and
 * EventManager holding the data. Each path asks the server first and draws in the answer: Visit
 * fetches the week and then today's ranking, and a tab fetches the ranking of its day. ShowDay
 * then draws what is fixed for the day and calls Refresh for what can change, such as points,
 * steps and ranks. Refresh also runs alone on game events, and SetLeftTime is called on a timer
 * from Open until CloseProcess.
 */
namespace GaleHarbour;

/// <summary>The week's work, a tab for each day: what counts, the rewards on the way, and who leads.</summary>
public sealed class DailyEventDlg : UIForm
{
    /// <summary>
    /// The code reaches numbered names by adding an index to the first one, so each run
    /// (Sprite_Off_, Sprite_On_, Sprite_Now) must stay unbroken, in order, and hold at least Days
    /// names.
    /// </summary>
    public enum Components
    {
        Button_Return, Sprite_Off_01, Sprite_Off_02, Sprite_Off_03, Sprite_Off_04, Sprite_Off_05, Sprite_On_01, Sprite_On_02, Sprite_On_03,
        Sprite_On_04, Sprite_On_05,
        Label_Day_01, Label_Day_02, Label_Day_03, Label_Day_04, Label_Day_05, Sprite_Now01, Sprite_Now02, Sprite_Now03,
        Sprite_Now04, Sprite_Now05,
        Sprite_OnIllust, Label_Close_Time_1, Button_WeeklyRanking, Label_Event_Title_1, Label_Event_Explanation_1, Button_Explanation_1,
        Grid_Steps, Label_My_Point_1, Grid_Top, Label_MyRanking, Sprite_RankArrow, Label_RankChang, Button_Ranking,
    }

    const int Days = EventManager.Days, Podium = 3;

    PointGauge _gauge = null!;
    Rows<RankerPlace> _top = null!;
    /// <summary>
    /// _showWeekDay counts from 1. _risen is kept here because Change overwrites the saved rank, so
    /// Refresh could not work it out a second time.
    /// </summary>
    int _showWeekDay, _risen;

    static EventManager Work => EventManager.Instance;
    EventManager.DailyEventData? Shown => Work.GetDailyEventData(_showWeekDay);

    /// <summary>The week comes first, then the ranking of the day, then the dialog opens.</summary>
    public static void Visit() => Ask(b => b.GS_DAILY_EVENT_DATA_GET_REQ(ShowUI: 1), _ => AskRanking(Work.CurrentWeekDay, () =>
    {
        if (UIFormManager.Instance.GetUIForm<DailyEventDlg>() is not { } dialog) return;
        // The day must be set before Open, which draws it through ShowDay.
        dialog._showWeekDay = Work.CurrentWeekDay;
        dialog.Open();
    }));

    /// <summary>
    /// Category is a day from 1, or 0 for the whole week. What follows runs only in the answer, so
    /// it finds the new ranking in place.
    /// </summary>
    static void AskRanking(int category, Action then) => Ask(b => b.GS_DAILY_EVENT_RANKINFO_GET_REQ((byte)category), _ => then());

    public override void BindUIControls()
    {
        _gauge = new(this, Components.Grid_Steps, Components.Label_My_Point_1);
        _top = BindList<GridItem_RankTop, RankerPlace>(Components.Grid_Top);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_WeeklyRanking, () => AskRanking(0, () => EventRankDlg.OpenOf(0)));
        BindButton(Components.Button_Ranking, () => AskRanking(_showWeekDay, () => EventRankDlg.OpenOf(_showWeekDay)));
        BindButton(Components.Button_Explanation_1, () =>
        {
            // The list pattern needs at least one detail; with none, or with no data for the day,
            // the tap does nothing.
            if (Shown is { Details: [var detail, ..] } day) PublicUIMethod.OpenHelpDlg(day.Name, detail, "star");
        });
        for (var i = 0; i < Days; i++)
        {
            // A copy for each turn of the loop: the handlers run later, when the shared i has
            // already reached Days.
            var day = i + 1;
            BindButton(Components.Sprite_Off_01 + i, () => AskRanking(day, () =>
            {
                _showWeekDay = day;
                _gauge.Clear();
                ShowDay();
            }));
        }
    }

    public override eGameEvent[] updateEventIDs => [eGameEvent.EventsUpdated];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (Visible) Refresh();
    }

    public override void Open()
    {
        base.Open();
        ShowDay();
        // Cancelling first keeps a second Open from leaving two timers running.
        CancelCall(SetLeftTime);
        Call(SetLeftTime, 0, 1);
    }

    public override void CloseProcess()
    {
        base.CloseProcess();
        CancelCall(SetLeftTime);
        _gauge.Clear();
    }

    void ShowDay()
    {
        for (var i = 0; i < Days; i++) SetActive(Components.Sprite_On_01 + i, i + 1 == _showWeekDay);
        // Without data for the day only the tabs change, and the texts stay as they were.
        if (Shown is not { } day) return;
        SetText(Components.Label_Event_Title_1, day.Name);
        SetText(Components.Label_Event_Explanation_1, PublicUIMethod.WithOpening(string.Join('\n', day.Explains), day.Opens));
        EventPicture.Show(GetControl<Picture>(Components.Sprite_OnIllust), day.Image, 0);
        // Must come before Refresh, which draws the arrow from _risen.
        _risen = Change(EventManager.RankingOf(_showWeekDay).Ranking.MyRank);
        SetLeftTime();
        Refresh();
    }

    /// <summary>How many places the player has risen since the last look at today's ranking.</summary>
    int Change(int rank)
    {
        // Ranks are compared for today's page alone; other days show no change and leave the saved
        // rank untouched.
        if (_showWeekDay != Work.CurrentWeekDay) return 0;
        var key = $"DailyEventRank_{User.Instance.UID}";
        // Monday's day number plus the weekday differs for each day of each week, so a rank saved
        // on another day counts as 0, which means none.
        var begun = (int)(Monday / OneDay) + _showWeekDay;
        var before = Prefs.GetInt($"{key}_Day", 0) == begun ? Prefs.GetInt(key, 0) : 0;
        Prefs.Set($"{key}_Day", begun);
        Prefs.Set(key, rank);
        // From place 12 to place 9 gives 3, a fall from 9 to 12 gives -3. If either rank is 0
        // there is nothing to compare.
        return before > 0 && rank > 0 ? before - rank : 0;
    }

    public override void Refresh()
    {
        for (var i = 0; i < Days; i++) SetActive(Components.Sprite_Now01 + i, i + 1 == Work.CurrentWeekDay);   // also at midnight
        if (Shown is not { } day) return;
        var (isToday, set) = (_showWeekDay == Work.CurrentWeekDay, EventManager.RankingOf(_showWeekDay));
        var points = isToday ? Work.Points : 0;
        // Each step starts where the one before ends: with steps at 100 and 300, the second runs
        // from 100 to 300. At 150 points the first is Reached, or Taken once its reward is had,
        // and the second stays Open. Steps count from 1 towards the server, and the request reads
        // Work.Points at the tap, not the number drawn here.
        _gauge.Show([.. day.Steps.Select((step, i) => new PointStep(i == 0 ? 0 : day.Steps[i - 1].Points, step.Points,
            $"{step.Points:N0}", step.Rewards,
            !isToday ? PointStep.States.Open : Work.HasRewardStep(i + 1) ? PointStep.States.Taken
                : points >= step.Points ? PointStep.States.Reached : PointStep.States.Open,
            () => Ask(b => b.GS_DAILY_EVENT_POINT_REWARD_SET_REQ((sbyte)day.DayOfWeek, i + 1, Work.Points))))],
            points, count => isToday ? Text("UI_FESTIVAL_EVENT_MY_POINTS", $"{count:N0}") : "");
        _top.SetData(RankerPlace.Of(set).Take(Podium), toStart: false);
        var rank = set.Ranking.MyRank;
        // An unranked player sees the points of the first step as the goal, but only for today or
        // a day to come; on a past day the rank is a dash.
        var canStillRank = rank < 1 && _showWeekDay >= Work.CurrentWeekDay && day.Steps.Length > 0;
        SetText(Components.Label_MyRanking, canStillRank ? string.Format(Text("UI_FESTIVAL_EVENT_UNRANKED"), $"{day.Steps[0].Points:N0}")
            : string.Format(Text("UI_DAILYEVENT_RANK_MY"), rank > 0 ? rank : "-"));
        SetActive(Components.Sprite_RankArrow, _risen != 0);
        SetActive(Components.Label_RankChang, _risen != 0);
        SetSprite(Components.Sprite_RankArrow, _risen > 0 ? "up" : "down");
        SetText(Components.Label_RankChang, Math.Abs(_risen), true);
    }

    /// <summary>
    /// Day 0 of the Unix clock was a Thursday, so adding 3 makes the remainder the days since
    /// Monday: (0 + 3) % 7 = 3. The last term takes off the time of day, and "is var now" reads the
    /// clock just once.
    /// </summary>
    static long Monday => ServerClock.Utc is var now ? now - (now / OneDay + 3) % 7 * OneDay - now % OneDay : 0;

    /// <summary>Until today's work ends, or until that of another day begins. The last day lasts until Monday.</summary>
    void SetLeftTime()
    {
        var (today, now, monday) = (Work.CurrentWeekDay, ServerClock.Utc, Monday);
        long Begin(int day) => monday + (day - 1) * OneDay;
        var nextMonday = monday + 7 * OneDay;
        // On day 3, the page of day 5 counts down to Monday plus 4 days, and the page of day 1 to
        // next Monday, when it begins again.
        SetText(Components.Label_Close_Time_1, _showWeekDay == today
            ? string.Format(Text("UI_EVENT_TIME_PROGRESSING"),
                PublicMethod.TimeToString(Work.TimeLeft))
            : string.Format(Text(_showWeekDay > today ? "UI_DAILYEVENT_STARTING_TIME" : "UI_DAILYEVENT_OVER_TIME"),
                PublicMethod.TimeToString((_showWeekDay > today ? Begin(_showWeekDay)
                    : nextMonday + (_showWeekDay - 1) * OneDay) - now)));
    }
}
