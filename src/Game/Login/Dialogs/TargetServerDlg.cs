namespace GaleHarbour;

/// <summary>Lets testers play on another of the sets of servers that the configuration names for this version.</summary>
public sealed class TargetServerDlg : UIForm
{
    public enum Components { Button_Exit, Back_Collider, Grid_Serverlist }

    public sealed record TargetServerListInfo(string serverName, bool isSelected);

    Rows<TargetServerListInfo> _servers = null!;

    public override void BindUIControls()
    {
        _servers = BindList<GridItem_TargetServerList, TargetServerListInfo>(Components.Grid_Serverlist, Connect);
    }

    public override void Open()
    {
        base.Open();
        _servers.SetData(PromiseLoader.Instance.ServerNames.Select(name =>
            new TargetServerListInfo(name, name.Equals(GameDefine.ServeName, StringComparison.OrdinalIgnoreCase))));
    }

    void Connect(TargetServerListInfo server)
    {
        PromiseLoader.ReserveServer(server.serverName);
        Close();
    }
}
