namespace GaleHarbour;

/// <summary>The player's masters, what they have learned and what they give.</summary>
public sealed class MasterLvDlg : UIForm
{
    public enum Components { Label_Title, Button_Return, Button_Question, Label_Explain, Grid_MasterItem }

    DynamicGrid _masters = null!;

    /// <summary>By category.</summary>
    static int[] Kinds => [.. TableMasterInfo.Instance.GetCategories().Keys.SelectMany(TableMasterInfo.Instance.GetMasterKindsFromGroup)];

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserLordInfoUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => _masters.Refresh();

    public override void BindUIControls()
    {
        BindControl<Components>();
        _masters = GetControl<DynamicGrid>(Components.Grid_MasterItem);
        var kinds = Kinds;
        _masters.Init<GridItem_Master>(() => kinds.Length, (index, row) => row.Show(kinds[index]));
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Return);
        BindButton(Components.Button_Question, () => PublicUIMethod.OpenHelpDlg(Text("UI_LORD_MASTER_BUFF_HELP_TITLE"),
            Text("UI_LORD_MASTER_BUFF_HELP_DESC"), "icon_Workshop"));
    }

    public override void Open()
    {
        base.Open();
        _masters.MoveTo(0);
    }
}
