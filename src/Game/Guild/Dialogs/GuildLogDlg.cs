namespace GaleHarbour;

/// <summary>What has happened in the alliance, the latest first.</summary>
public sealed class GuildLogDlg : GuildForm
{
    public enum Components { Button_GuildLog, Grid_GuildLogExtension }

    Rows<GuildLog> _lines = null!;
    /// <summary>The server has nothing older.</summary>
    bool _isMax;

    public static void OpenLog() => AskFor(0, () =>
    {
        if (Mine.Board.GetGuildLogList().Count == 0) Refuse("UI_GUILD_LOG_EMPTY");
        else UIFormManager.Instance.OpenUIForm<GuildLogDlg>();
    });

    /// <summary>The answer stands in the model by then.</summary>
    static void AskFor(long before, Action answered) => Ask(b => b.GS_GUILD_LOG_GET_REQ(User.Instance.GUILDID, before), _ => answered());

    public override void BindUIControls()
    {
        _lines = BindList<GridItem_GuildLog, GuildLog>(Components.Grid_GuildLogExtension);
        _lines.Grid.SetLimitOverCallback(null, () =>
        {
            var held = Mine.Board.GetGuildLogList();
            var count = held.Count;
            if (!_isMax) AskFor(held[count - 1].logID, () => _isMax = Mine.Board.GetGuildLogList().Count == count);
        });
    }

    public override void Refresh() => _lines.SetData(Mine.Board.GetGuildLogList().Where(line => line.logText != ""),
        toStart: _lines.Count == 0);
}
