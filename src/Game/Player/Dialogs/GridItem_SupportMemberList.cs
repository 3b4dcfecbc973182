namespace GaleHarbour;

/// <summary>An ally who asks for masters.</summary>
public sealed class GridItem_SupportMemberList : Row<GuildMember>
{
    public enum Components { Sprite_GuildMemberImg, Label_GuildMemberName, Label_GuildMemberLevel }

    protected override void Show(GuildMember ally)
    {
        SetPortrait_Lord(Components.Sprite_GuildMemberImg, ally.m_iFaceCharKind, ally.m_iVipLevel);
        SetText(Components.Label_GuildMemberName, Markup.Escape(TableAINameInfo.Instance.Parse(ally.m_strCharName)));
        SetText(Components.Label_GuildMemberLevel, PublicUIMethod.GetCastleLevelString(ally.m_iLevel));
    }
}
