namespace GaleHarbour;

/// <summary>What the lookout sees: fleets that come to the player, and rallies of his alliance.</summary>
public sealed class WatchtowerDlg : UIForm
{
    public enum Components { Button_Return, Grid_Watchlist }

    const int MostRows = 5;

    Rows<WatchInfo> _rows = null!;

    public override eGameEvent[] updateEventIDs => [eGameEvent.FleetsUpdated];

    /// <summary>Who is there first, or all when there are several.</summary>
    public static void OpenFirst()
    {
        if (User.Instance.Marches.Threats.ToArray() is [var only]) Look(only);
        else UIFormManager.Instance.OpenUIForm<WatchtowerDlg>();
    }

    /// <summary>Shows what can be done about a march.</summary>
    public static void Look(WatchInfo march)
    {
        if (march.IsThreat) UIFormManager.Instance.OpenUIForm<WatchDetail1Dlg>()?.Set(march);
        else if (march.IsRally) AssembleDetailDlg.OpenFor(march.rallyID);
        else if (march.Guards) FleetSupportDlg.OpenForHome();
    }

    public override void BindUIControls()
    {
        _rows = BindList<GridItem_Watchlist, WatchInfo>(Components.Grid_Watchlist);
    }

    public override void Open()
    {
        base.Open();
        Refresh();
        if (_rows.Count == 0) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_WATCHTOWER_SITUATION_PEACE"));
        if (!IsCalling(Refresh)) Call(Refresh, 1, 1);
    }

    public override void Refresh()
    {
        if (!Visible || Closing) return;
        User.Instance.Marches.CheckWatchInfo();
        _rows.SetFitting(User.Instance.Marches.WatchInfos.Where(info => info.StoryID < 1), MostRows);
        if (_rows.Count == 0) Close();
    }
}
