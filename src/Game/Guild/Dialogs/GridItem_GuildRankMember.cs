namespace GaleHarbour;

/// <summary>How much a member has brought, and which part of the whole that is.</summary>
public sealed class GridItem_GuildRankMember : Row<GuildRankLine>
{
    public enum Components
    {
        Label_Lord_NickName, Label_RankNum, Sprite_lord, Sprite_VipLv1, Sprite_Grade, Label_StatsNum, Label_StatsPerNum,
    }

    protected override void Show(GuildRankLine line)
    {
        var member = line.Member;
        SetText(Components.Label_RankNum, line.Place, false);
        SetTextColor(Components.Label_RankNum, line.Place <= 3 ? Theme.Accent : Theme.Ink);
        SetPortrait_Lord(Components.Sprite_lord, member.m_iFaceCharKind);
        PublicUIMethod.SetVipFrameAndEffect(GetGameObject(Components.Sprite_VipLv1), member.m_iVipLevel);
        SetSprite(Components.Sprite_Grade, member.m_eRank.GetSpriteName());
        SetText(Components.Label_Lord_NickName, Markup.Escape(TableAINameInfo.Instance.Parse(member.m_strCharName)));
        SetTextColor(Components.Label_Lord_NickName, member.m_lPersonID == User.Instance.UID ? Theme.Accent : Theme.Ink);
        SetText(Components.Label_StatsNum, member.m_i64Contribution, true);
        SetText(Components.Label_StatsPerNum, GuildStatsDlg.Percent(member.m_lPersonID));
    }
}
