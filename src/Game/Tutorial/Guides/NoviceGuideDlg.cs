namespace GaleHarbour;

/// <summary>How a young harbour grows stronger, with the way to each place. It is offered after a lost fight.</summary>
public sealed class NoviceGuideDlg : UIForm
{
    public enum Components { Button_Storage, Grid_GuideList }

    Rows<NrNoviceGuideInfo> _tips = null!;

    public override void BindUIControls()
    {
        _tips = BindList<GridItem_NoviceGuide, NrNoviceGuideInfo>(Components.Grid_GuideList);
    }

    public override void Open()
    {
        base.Open();
        Refresh();
        User.Instance.NeedsNoviceGuide = false;
    }

    public override void Refresh()
    {
        var level = Territory.Instance.GetCastleLevel();
        _tips.SetData(TableNoviceGuideInfo.Instance.Get().Values.Where(tip => tip.LevelMin <= level && level <= tip.LevelMax));
    }
}
