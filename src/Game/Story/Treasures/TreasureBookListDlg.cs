namespace GaleHarbour;

/// <summary>The book of treasures: its sets, and the skills that they give.</summary>
public sealed class TreasureBookListDlg : UIForm
{
    public enum Components { Button_Return, Sheet_TreasureBook }

    Rows<TreasureSet> _sets = null!;

    public override eGameEvent[] updateEventIDs => [eGameEvent.BuildingDataUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => _sets.RefreshRows();

    public override void BindUIControls()
    {
        _sets = BindList<GridItem_TreasureSet, TreasureSet>(Components.Sheet_TreasureBook);
    }

    public override void Open()
    {
        base.Open();
        _sets.SetData(TreasureSet.All);
        Call(_sets.RefreshRows, 1, 1);   // skills run out and rest
    }
}
