namespace GaleHarbour;

/// <summary>The levels of patronage, and the points that they take.</summary>
public sealed class VIPLevelDetailDlg : UIForm
{
    public enum Components { Label_Title, Button_X, Label_DetailInfo, Grid_Info, Back_Collider }

    Rows<GridItem_VipDetailnfoList.Line> _levels = null!;

    public override void BindUIControls()
    {
        _levels = BindList<GridItem_VipDetailnfoList, GridItem_VipDetailnfoList.Line>(Components.Grid_Info);
    }

    public override void Open()
    {
        base.Open();
        SetText(Components.Label_DetailInfo, Text("UI_VIP_POINTS"));
        _levels.SetFitting(TableVipInfo.Instance.GetAll().Values.Select(level => new GridItem_VipDetailnfoList.Line(level,
            string.Format(Text("UI_BUILDING_MENU_POINTSHOP_USABLE"), PublicUIMethod.ThousandSeparateString(level.VipPoint)))), 10);
    }
}
