namespace GaleHarbour;

/// <summary>One ranking: the first three above all others, then the rest.</summary>
public sealed class RankDetailDlg : UIForm
{
    public enum Components { Button_Return, Label_Title, Grid_Top, Label_Middle_Title2, Label_Detail_MyRank, Grid_RankDetailList,
        Label_Nobody }

    const int Top = 3;

    RankSet _set = RankSet.All[0];
    Rows<RankerPlace> _top = null!, _others = null!;

    public static void OpenPage(int kind) => Ask(b => b.GS_RANKING_LIST_GET_REQ(kind), _ =>
    {
        if (RankSet.Get(kind) is { } set) Show(set);
    });

    /// <summary>Shows what is known of a ranking.</summary>
    public static void Show(RankSet set)
    {
        if (UIFormManager.Instance.GetUIForm<RankDetailDlg>() is not { } dialog) return;
        dialog._set = set;
        dialog.Open();
    }

    public override void BindUIControls()
    {
        _top = BindList<GridItem_RankTop, RankerPlace>(Components.Grid_Top);
        _others = BindList<GridItem_RankDetail, RankerPlace>(Components.Grid_RankDetailList);
    }

    public override void Open()
    {
        base.Open();
        var places = RankerPlace.Of(_set).ToList();
        SetText(Components.Label_Title, Text(_set.Name));
        SetText(Components.Label_Middle_Title2, Text(_set.Value));
        SetText(Components.Label_Detail_MyRank, _set.Ranking.MyRank is > 0 and var mine ? string.Format(Text("UI_RANK_RANKING"), mine)
            : Text(_set.IsOfGuilds && !User.Instance.HasGuild() ? "ERROR_NOT_JOIN_GUILD" : "UI_RANK_1000_OVER"));
        SetActive(Components.Label_Nobody, places.Count == 0);
        SetText(Components.Label_Nobody, Text("UI_RANK_NOBODY"));
        Node.Get<Cell>()?.Lay();
        _top.SetData(places.Take(Top));
        _others.SetData(places.Skip(Top));
    }
}
