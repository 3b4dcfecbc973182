namespace GaleHarbour;

/// <summary>An ally whose stores have room.</summary>
public sealed class GridItem_GuildResourceList : Row<GuildMember>
{
    public enum Components
    {
        Sprite_Grade, Label_GuildMemberName, Label_LoginTime_GuildMember, Label_MemberResource, Sprite_Lordportrait,
        Button_Window_Option_004,
    }

    protected override void BindEvents() => BindButton(Components.Button_Window_Option_004, () => GuildResourceSupportDlg.OpenFor(Record));

    protected override void Show(GuildMember member)
    {
        SetSprite(Components.Sprite_Grade, member.m_eRank.GetSpriteName());
        SetPortrait_Lord(Components.Sprite_Lordportrait, member.m_iFaceCharKind, member.m_iVipLevel);
        SetText(Components.Label_GuildMemberName, Markup.Escape(TableAINameInfo.Instance.Parse(member.m_strCharName)));
        var room = member.m_TerritoryDepotAsset;
        SetText(Components.Label_MemberResource, string.Format(Text("UI_GUILD_SUPPORT_ROOM"),
            PublicUIMethod.GetUnitizedString(room.i64Bread),
            PublicUIMethod.GetUnitizedString(room.i64Wood), PublicUIMethod.GetUnitizedString(room.i64Silver)));
        SetText(Components.Label_LoginTime_GuildMember, member.m_i8IsOnline != 0 ? Text("UI_GUILD_MEMBER_ONLINE")
            : ChatItem.Ago(member.m_lLoginDate));
        SetTextColor(Components.Label_LoginTime_GuildMember, member.m_i8IsOnline != 0 ? Theme.Good : Theme.InkDim);
    }
}
