namespace GaleHarbour;

/// <summary>The levels of patronage, and the points that they take.</summary>
public sealed class VIPLevelDetailDlg : UIForm
{
    public enum Components { Label_Title, Button_X, Label_DetailInfo, Grid_Info, Back_Collider }

    public override void Open()
    {
        base.Open();
        SetText(Components.Label_DetailInfo, Text("UI_VIP_POINTS"));
        GridItem_VipDetailnfoList.ListLevels(this, Components.Grid_Info,
            level => Text("UI_BUILDING_MENU_POINTSHOP_USABLE", $"{level.VipPoint:N0}"));
    }
}
