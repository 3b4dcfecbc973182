namespace GaleHarbour;

/// <summary>How the player stands in his alliance: what he has brought and put aside, and what the last share gave him.</summary>
public sealed class GuildMyPageDlg : GuildForm
{
    public enum Components
    {
        Button_Return, Sprite_Question, Sprite_Back, Label_GuildMemberName, Label_Rank, Label_HonorPoint, Label_TradePoint,
        Label_ContributePoint, Label_Resources_Number_01_00, Label_Resources_Number_02_00, Label_Resources_Number_04_00,
        Label_Dividend, Grid_Distribution,
    }

    const int MostKinds = 5;

    Rows<QuestReward> _share = null!;

    public override void BindUIControls() => _share = BindList<GridItem_Distribution, QuestReward>(Components.Grid_Distribution);

    public override void BindUIEvents()
    {
        BindButton(Components.Sprite_Question, () => GuildMainQuestionDlg.OpenAbout(GuildMainQuestionDlg.Subject.Member));
    }

    public override void Open()
    {
        base.Open();
        SendBytes(b => b.GS_GUILD_MEMBER_LASTFUNDS_GET_REQ(User.Instance.GUILDID, User.Instance.UID));
    }

    public override void Refresh()
    {
        var me = User.Instance;
        if (Mine.GetMemberInfoFromPersonID(me.UID) is not { } member) return;
        SetPortrait_Lord(Components.Sprite_Back, member.m_iFaceCharKind);
        SetText(Components.Label_GuildMemberName, Markup.Escape(me.LORD.GetName()));
        SetText(Components.Label_Rank, string.Format(Text("UI_GUILD_MYPAGE_RANK"),
            Mine.GetRankTag((int)member.m_eRank - 1) is { Length: > 0 } own
            ? Markup.Escape(own) : Text($"UI_GUILD_RANK_{(int)member.m_eRank}")));
        SetText(Components.Label_HonorPoint, me.HonorPoint, true);
        SetText(Components.Label_TradePoint, GridItem_GuildCity.TradePoints, true);
        SetText(Components.Label_ContributePoint, GuildStatsDlg.Percent(me.UID));
        var depot = member.m_DepotAsset;
        SetText(Components.Label_Resources_Number_01_00, PublicUIMethod.GetUnitizedString(depot.i64Bread));
        SetText(Components.Label_Resources_Number_02_00, PublicUIMethod.GetUnitizedString(depot.i64Wood));
        SetText(Components.Label_Resources_Number_04_00, PublicUIMethod.GetUnitizedString(depot.i64Silver));

        // What trade has brought comes as silver
        var share = member.m_dicLastFunds.Where(fund => fund.Value > 0)
            .Select(fund => new QuestReward(fund.Key == GuildShare.TradeTax ? (int)eRESOURCE_TYPE.eSILVERMINE : fund.Key, fund.Value))
            .ToArray();
        SetText(Components.Label_Dividend, share.Length == 0 ? Text("UI_GUILD_MYPAGE_DIVIDEND")
            : string.Format(Text("UI_GUILD_MYPAGE_SHARE"), ChatItem.Ago(member.m_i64LastFundsReceiveTime)));
        SetActive(Components.Grid_Distribution, share.Length > 0);
        _share.SetFitting(share, MostKinds);
        Node.Get<Cell>()?.Lay();
    }
}
