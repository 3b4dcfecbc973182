namespace GaleHarbour;

/// <summary>A privilege that a new level has brought.</summary>
public sealed class GridItem_VipBuff : Row<VipPrivilege>
{
    public enum Components { Sprite_BuffIcon, Label_Buff, Label_BuffNum }

    protected override void Show(VipPrivilege privilege)
    {
        SetSprite(Components.Sprite_BuffIcon, privilege.Row.AtlasName, privilege.Row.Vip_Icon);
        SetText(Components.Label_Buff, Text(privilege.Row.Vip_Desc));
        SetText(Components.Label_BuffNum, privilege.Now);
    }
}
