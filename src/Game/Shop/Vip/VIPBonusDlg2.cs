namespace GaleHarbour;

/// <summary>The thirty presents of a patron. Today's is taken by a tap.</summary>
public sealed class VIPBonusDlg2 : UIForm
{
    public enum Components { Label_Title, Label_Vip, Label_Vip_Explanation, Label_RewardTime, Grid_DayItem, Button_Exit, Back_Collider }

    Rows<GridItem_DayItem.Day> _days = null!;
    int _shown, _taken;

    static VipInfo Vip => User.Instance.vipInfo;

    public override eGameEvent[] updateEventIDs => [eGameEvent.ShopUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        var before = _taken;
        Refresh_BonusState();
        if (_taken > before) Stamp(Vip.BonusDay);
    }

    public override void BindUIControls() => _days = BindList<GridItem_DayItem, GridItem_DayItem.Day>(Components.Grid_DayItem);

    public override void Open()
    {
        base.Open();
        VipInfo.Send_GS_VIP_DAILY_BONUS_INFO_GET_REQ();
        SetText(Components.Label_Title, Text("UI_VIP_DAYLYBONUS_TITLE"));
        SetText(Components.Label_Vip_Explanation, Text("UI_VIP_DAYLYBONUS_NOTICE_1"));
        Refresh_BonusState();
        Call(UpdateTimeText, 0, 1);
    }

    void Refresh_BonusState()
    {
        var levels = TableVipInfo.Instance;
        SetText(Components.Label_Vip, levels.Get(Vip.Level) is { } level
            ? string.Format(Text(level.VipTextLevel), levels.GetLevelInGroup(Vip.Level))
            : Text("UI_VIP_NONE"));
        (_shown, _taken) = (Vip.GetRemainDay(), Vip.attendedDays.Count);
        _days.SetData(Enumerable.Range(1, PatronDays.Days).Select(day => new GridItem_DayItem.Day(day)), toStart: false);
        UpdateTimeText();
    }

    void UpdateTimeText()
    {
        if (Vip.GetRemainDay() != _shown) Refresh_BonusState();   // another day has begun
        SetText(Components.Label_RewardTime, Vip.Level == 0 ? "" : Vip.HasPresent ? Text("UI_VIP_DAYLYBONUS_NOTICE_2")
            : _shown < 1 ? Text("UI_VIP_DAYLYBONUS_NOTICE_END")
            : string.Format(Text("UI_VIP_REFRESH_REMAINTIME_FORMAT"), PublicMethod.TimeToString(Vip.GetNextRefreshTime())));
    }

    /// <summary>The present of a day has been taken: its cell gets the mark.</summary>
    void Stamp(int day)
    {
        foreach (var cell in _days.Grid.Rows.OfType<GridItem_DayItem>())
            if (cell.Record.Number == day) cell.Stamp();
    }

    public override void Close_End()
    {
        base.Close_End();
        CancelCall(UpdateTimeText);
    }
}
