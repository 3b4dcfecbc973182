namespace GaleHarbour;

/// <summary>All seas that there are: who rules them, how old they are, how far their lords have come.</summary>
public sealed class WorldMapListDlg : UIForm
{
    public enum Components { Button_Return, Grid_ServerList, Button_Map }

    const int MostRows = 6;

    Rows<GridItem_ServerList.Info> _seas = null!;

    public override void BindUIControls() => _seas = BindList<GridItem_ServerList, GridItem_ServerList.Info>(Components.Grid_ServerList);

    public override void BindUIEvents() => BindButton(Components.Button_Map, () =>
    {
        Close();
        GameMain.Instance.ChangeStage(typeof(WorldMapStage));
    });

    public override void Open()
    {
        base.Open();
        _seas.SetFitting(WorldMap.Instance.Shown, MostRows);
        SetActive(Components.Button_Map, GameMain.IsFieldMapStage);
    }
}
