namespace GaleHarbour;

/// <summary>A set of servers.</summary>
public sealed class GridItem_TargetServerList : Row<TargetServerDlg.TargetServerListInfo>
{
    public enum Components { Label_Name, Sprite_Selected, Button_Select }

    protected override void BindEvents() => BindButton(Components.Button_Select, Choose);

    protected override void Show(TargetServerDlg.TargetServerListInfo server)
    {
        SetText(Components.Label_Name, server.serverName);
        SetActive(Components.Sprite_Selected, server.isSelected);
        SetActive(Components.Button_Select, !server.isSelected);
    }
}
