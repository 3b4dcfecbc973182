namespace GaleHarbour;

/// <summary>Which rank may do what in an alliance.</summary>
public sealed class GuildAuthorityDlg : UIForm
{
    public enum Components { Button_Close, Grid_Authority_List }

    Rows<NrGuildRankAuthorityInfo> _rights = null!;

    public override void BindUIControls()
    {
        _rights = BindList<GridItem_Authority, NrGuildRankAuthorityInfo>(Components.Grid_Authority_List);
    }

    public override void Open()
    {
        base.Open();
        _rights.SetData(TableGuildRankAuthorityInfo.Instance.GetAll().Values.Where(right => right.LIST_ARRAY != 0)
            .OrderBy(right => right.LIST_ARRAY));
    }
}
