namespace GaleHarbour;

/// <summary>Whose navigators win in the arena: in this season, and in those before.</summary>
public sealed class SeasonRankDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return, Label_ResetTime, Button_CurrentSeason, On_Current, Button_Fame, On_Fame, Grid_CurrentSeason,
        Grid_Fame, Label_Nobody,
    }

    Rows<GridItem_CurrentSeasonInfo> _current = null!;
    Rows<GridItem_FameInfo> _fame = null!;
    Tabs<bool> _showsFame = null!;

    public static void OpenList() => Ask(b => b.GS_BATTLEGROUND_CURRENT_SEASON_MATE_RANK_GET_REQ(), ack =>
    {
        GridItem_CurrentSeasonInfo[] mates = [.. ack.MateData.SelectMany(row => row.MateKind.Where(mate => mate > 0)
            .Select(mate => new GridItem_CurrentSeasonInfo(row.Rank, row.WinCount, mate)))];
        if (UIFormManager.Instance.OpenUIForm<SeasonRankDlg>() is not { } dialog) return;
        dialog._current.SetData(mates);
        dialog._fame.SetData([]);   // a season may have ended since
        dialog._showsFame.Choose(!Meridia.Instance.IsSeason);
    });

    public override void BindUIControls()
    {
        _current = BindList<GridItem_CurrentSeason, GridItem_CurrentSeasonInfo>(Components.Grid_CurrentSeason);
        _fame = BindList<GridItem_Fame, GridItem_FameInfo>(Components.Grid_Fame);
    }

    public override void BindUIEvents()
    {
        _showsFame = BindTabs(Turn, (false, Components.Button_CurrentSeason, Components.Grid_CurrentSeason),
            (true, Components.Button_Fame, Components.Grid_Fame));
    }

    public override void Open()
    {
        base.Open();
        Call(() => SetText(Components.Label_ResetTime, Meridia.Instance.TimeLeft), 0, 1);
    }

    void Turn()
    {
        var fame = _showsFame.Chosen;
        SetActive(Components.Label_Nobody, (fame ? _fame.Count : _current.Count) == 0);
        if (fame && _fame.Count == 0)
            Ask(b => b.GS_BATTLEGROUND_MATEFAME_REQ(), ack =>
            {
                _fame.SetData(ack.MateInfo.Select(season => new GridItem_FameInfo(season.Season,
                    [.. season.MateKind.Where(mate => mate > 0)]))
                    .OrderByDescending(season => season.Season));
                SetActive(Components.Label_Nobody, _fame.Count == 0);
            });
    }
}
