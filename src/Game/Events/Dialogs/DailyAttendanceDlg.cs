namespace GaleHarbour;

/// <summary>A gift for every day on which the player comes, better ones at the end of the week.</summary>
public sealed class DailyAttendanceDlg : UIForm
{
    public enum Components { Button_Return, Label_Title, Grid_Days, Label_Time }

    const int DaysOfWeek = 7;

    Rows<GridItem_DailyGift.Day> _days = null!;
    /// <summary>The day whose gift comes next.</summary>
    int _next;

    public override eGameEvent[] updateEventIDs => [eGameEvent.EventsUpdated];

    /// <summary>The gift of a day has been taken: its cell gets the stamp.</summary>
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        var taken = _next;
        Refresh();
        if (_next == taken) return;
        foreach (var row in _days.Grid.Rows.OfType<GridItem_DailyGift>())
            if (row.Record.Number == taken) row.Stamp();
    }

    public override void BindUIControls()
    {
        _days = BindList<GridItem_DailyGift, GridItem_DailyGift.Day>(Components.Grid_Days);
    }

    public override void Open()
    {
        base.Open();
        SetText(Components.Label_Title, Text("UI_DAILYBONUS_TITLE"));
        Refresh();
        Call(ShowTime, 0, 1);
    }

    /// <summary>A full week stays until the first gift of the next one is ready.</summary>
    public override void Refresh()
    {
        var user = User.Instance;
        (int number, _next) = (user.DailyBonus.m_i32NumberOfWeeks, user.DailyBonus.m_i32NumberOfDays);
        if (_next == 0 && number > 0 && !user.DailyBonus.IsDailyBonusDay()) (number, _next) = (number - 1, DaysOfWeek);
        var week = TableDailyBonusInfo.Instance.Get(Territory.Instance.GetCastleLevel(), number + 1)?.dbsItemData ?? [];
        _days.SetData(week.Select((gifts, i) => new GridItem_DailyGift.Day(i, gifts, _next)));
        ShowTime();
    }

    /// <summary>The next gift becomes ready while the player looks on.</summary>
    void ShowTime()
    {
        var left = User.Instance.DailyBonus.GetLeftTimeDailyBonus();
        SetText(Components.Label_Time, left > 0 ? string.Format(Text("UI_DAILYBONUS_NEXT"), PublicMethod.TimeToString(left))
            : Text("UI_DAILYBONUS_READY"));
        if (_next == DaysOfWeek && User.Instance.DailyBonus.IsDailyBonusDay()) Refresh();
        else _days.RefreshRows();
    }
}
