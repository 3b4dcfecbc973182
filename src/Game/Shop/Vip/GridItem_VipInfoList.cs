namespace GaleHarbour;

/// <summary>A privilege of patrons. A tap shows it for all levels.</summary>
public sealed class GridItem_VipInfoList : Row<VipPrivilege>
{
    public enum Components { Sprite_BuffIcon, Label_BuffName, Label_Next, Label_InfoNum }

    protected override void BindEvents() => BindTap(() => VIPBuffDetailDlg.Show(Record.Row));

    protected override void Show(VipPrivilege privilege)
    {
        var (row, opens) = (privilege.Row, TableVipInfo.Instance.Get(privilege.OpensAt));
        var locked = privilege.Now == "";
        SetSprite(Components.Sprite_BuffIcon, row.AtlasName, row.Vip_Icon);
        SetSpriteGray(Components.Sprite_BuffIcon, locked);
        SetText(Components.Label_BuffName, Text(row.Vip_Desc));
        SetText(Components.Label_InfoNum, privilege.Now);
        SetText(Components.Label_Next, locked && opens != null
            ? string.Format(Text(opens.VipTextLockLevel), TableVipInfo.Instance.GetLevelInGroup(opens.VipLevel))
            : privilege.Next == "" ? "" : string.Format(Text("UI_VIP_NEXT"), privilege.Next));
    }
}
