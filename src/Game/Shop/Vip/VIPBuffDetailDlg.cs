namespace GaleHarbour;

/// <summary>What one privilege of patrons is worth at each level.</summary>
public sealed class VIPBuffDetailDlg : UIForm
{
    public enum Components { Label_Title, Button_X, Sprite_SkillIcon, Label_Name, Grid_Info, Back_Collider }

    public static void Show(NrVipUiDataInfo privilege) => UIFormManager.Instance.OpenUIForm<VIPBuffDetailDlg>()?.SetBuffInfo(privilege);

    void SetBuffInfo(NrVipUiDataInfo privilege)
    {
        SetText(Components.Label_Title, Text("UI_VIP_LEVEL_INFO_DETAIL"));
        SetSprite(Components.Sprite_SkillIcon, privilege.AtlasName, privilege.Vip_Icon);
        SetText(Components.Label_Name, Text(privilege.Vip_Desc));
        GridItem_VipDetailnfoList.ListLevels(this, Components.Grid_Info,
            level => VipInfo.Worth(privilege.VipKind, level.VipLevel) is { Length: > 0 } worth ? worth : "–");
    }
}
