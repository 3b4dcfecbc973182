namespace GaleHarbour;

// The points of the day and their chests.
public sealed partial class TansyDlg
{
    Rows<DailyPointInfo> _chests = null!;
    long _today;

    void BindPoints()
    {
        _chests = BindList<GridItem_DailyPoint, DailyPointInfo>(Components.Grid_Point);
    }

    void UpdatePoints()
    {
        var (castle, table, points) = (Territory.Instance.GetCastleLevel(), TableDailyPointInfo.Instance, User.Instance.DPoint);
        SetText(Components.Label_My_Point, points.CurrentPoint, true);
        _chests.SetData(table.GetList().Values.Where(row => row.RequiredCastleLevel <= castle).Select(row => new DailyPointInfo(row)),
            toStart: false);
        var bar = GetControl<ProgressBar>(Components.Slider_Progress_1);
        Tween.Kill(bar);
        Tween.Float(bar.Value, ShareOfBar(points.CurrentPoint), 0.5f, value => bar.Value = value, bar);
        var next = _chests.FirstOrDefault(chest => points.GetPointState(chest.Row.Kind) != DailyPoint.PointState.REWARDED);
        if (next != null && next != _chests[0]) _chests.ScrollIntoView(next);
    }

    /// <summary>The bar has come to a chest when the points are enough for it; the chests stand below it in equal distances.</summary>
    float ShareOfBar(int points)
    {
        var (reached, before) = (0, 0);
        foreach (var needed in _chests.Select(chest => chest.Row.RequiredPoint))
        {
            if (points < needed)
            {
                var way = (points - before) / (float)(needed - before);
                return (reached == 0 ? way / 2 : reached - 0.5f + way) / _chests.Count;
            }
            (reached, before) = (reached + 1, needed);
        }
        return 1;
    }

    /// <summary>The day ends at midnight of the server's clock; then the list is asked for anew.</summary>
    void SetLeftTime()
    {
        var now = ServerClock.Utc;
        var left = OneDay - now % OneDay;
        SetText(Components.Label_Close_Time, string.Format(Text("UI_QUEST_DAILY_RESET_TIME"), PublicMethod.TimeToString(left)));
        if (_today != 0 && now / OneDay != _today) SendBytes<Fb.GS_QUEST_DAILY_LIST_GET_REQ>();
        _today = now / OneDay;
    }
}
