namespace GaleHarbour;

/// <summary>What goes on at sea between the alliance and others: its rallies, and who sails against its members.</summary>
public sealed class GuildSituationReportDlg : GuildForm
{
    public enum Components { Label_Title, Button_Return, Label_None, Grid_SituationReport }

    Rows<GuildBattleReport> _affairs = null!;
    short _page, _pages;

    public static void OpenNews() => Ask(b => b.GS_GUILD_BATTLE_REPORT_REQ(0, User.Instance.GUILDID), ack =>
    {
        if (ack.BattleReportNum == 0) return;   // that there is peace has been told
        if (UIFormManager.Instance.OpenUIForm<GuildSituationReportDlg>() is { } dialog) dialog._pages = ack.MaxPageNum;
    });

    public override void BindUIControls()
    {
        _affairs = BindList<GridItem_GuildBattleList, GuildBattleReport>(Components.Grid_SituationReport);
        GetControl<InfinityGrid>(Components.Grid_SituationReport).SetLimitOverCallback(() => { }, RearOverCallback);
    }

    public override void Open()
    {
        base.Open();
        Call(RefreshTimes, 1, 1);
    }

    public override void Refresh()
    {
        _affairs.SetData(Mine.Battles.GetGuildBattleList().Where(affair => ServerClock.Left(affair.CompleteTime) > 0), toStart: false);
        SetActive(Components.Label_None, _affairs.Count == 0);
        Node.Get<Cell>()?.Lay();
    }

    void RefreshTimes()
    {
        if (_affairs.Any(affair => ServerClock.Left(affair.CompleteTime) <= 0)) Refresh();
        else _affairs.RefreshRows();
    }

    /// <summary>The end of the list asks for the next page, as long as there is one.</summary>
    void RearOverCallback()
    {
        if (++_page < _pages) SendBytes(b => b.GS_GUILD_BATTLE_REPORT_REQ(_page, User.Instance.GUILDID));
    }
}
