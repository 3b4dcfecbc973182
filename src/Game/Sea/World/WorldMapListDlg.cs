namespace GaleHarbour;

/// <summary>All seas that there are: who rules them, how old they are, how far their lords have come.</summary>
public sealed class WorldMapListDlg : UIForm
{
    public enum Components { Button_Return, Grid_ServerList }

    Rows<GridItem_ServerList.Info> _seas = null!;

    public static void OpenList() => Ask(b => b.GS_SERVERLIST_GET_REQ(IsShowUI: 1), ack =>
    {
        GridItem_ServerList.Info[] seas = [.. ack.ServerInfo.Where(sea => !PublicMethod.IsSeaOfDeathServer(sea.ServerID))
            .OrderBy(sea => sea.ServerID).Select(GridItem_ServerList.Info.Of)];
        UIFormManager.Instance.OpenUIForm<WorldMapListDlg>()?._seas.SetData(seas);
    });

    public override void BindUIControls()
    {
        BindControl<Components>();
        _seas = BindList<GridItem_ServerList, GridItem_ServerList.Info>(Components.Grid_ServerList);
    }

    public override void BindUIEvents() => BindClose(Components.Button_Return);
}
