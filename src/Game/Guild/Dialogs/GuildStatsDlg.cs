using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour;

/// <summary>Who has brought how much, and what the leader shares out among all for it.</summary>
public sealed class GuildStatsDlg : GuildForm
{
    public enum Components
    {
        Button_Return, Sprite_Tab1, Sprite_Tab2, Tab1_On, Tab1_Off, Tab2_On, Tab2_Off, Label_GuildAllStatsNum, Label_MyContributionNum,
        Label_MyContributionPer, Contribution, Grid_RankMember, AccumulationFund, Label_TotalTax, Button_Question_Tax, Slider_Tax,
        Button_Sprite_Minus1, Button_Sprite_Plus1, Label_DistributionTax, Label_UseGuildPoint, Button_Question_GP, Slider_GuildPoint,
        Button_Sprite_Minus2, Button_Sprite_Plus2, Label_DistributionPoint, Label_Bread, Label_Wood, Label_BackupTool, Label_Explain,
        Button_Distribution, Label_Distribution,
    }

    /// <summary>Funds are shared out in tenths.</summary>
    const int Tenths = 10;

    Rows<GuildRankLine> _members = null!;
    CountChooser _tax = null!, _honour = null!;
    Tabs<bool> _showsFunds = null!;

    static bool IsEarned => GuildShare.IsEarned(Mine.GetTotalContribute());
    static bool HasTax => IsEarned && GuildShare.IsEnoughTax(Mine.GetTaxFunds());
    static bool HasHonour => IsEarned && GuildShare.IsEnoughHonour(Mine.GetGuildHonor());
    int Tax => (int)(Mine.GetTaxFunds() * _tax.Count / Tenths);
    long Honour => Mine.GetGuildHonor() * _honour.Count / Tenths;

    /// <summary>Trade fills the funds all the time, so they are asked for anew.</summary>
    public static void OpenStats() =>
        Ask(b => b.GS_GUILD_INFO_REQ(User.Instance.GUILDID), _ => UIFormManager.Instance.OpenUIForm<GuildStatsDlg>());

    public static string Percent(long person) => $"{Mine.GetMemberContributeRate(person) * 100:0.#}%";

    public override void BindUIControls()
    {
        _members = BindList<GridItem_GuildRankMember, GuildRankLine>(Components.Grid_RankMember);
        _tax = new(this, Components.Slider_Tax, Components.Button_Sprite_Minus1, Components.Button_Sprite_Plus1, null, ShowFunds);
        _honour = new(this, Components.Slider_GuildPoint, Components.Button_Sprite_Minus2, Components.Button_Sprite_Plus2, null, ShowFunds);
    }

    public override void BindUIEvents()
    {
        _showsFunds = BindTabs(Refresh, (false, Components.Sprite_Tab1, Components.Contribution),
            (true, Components.Sprite_Tab2, Components.AccumulationFund));
        BindButton(Components.Button_Question_Tax,
            () => PublicUIMethod.OpenHelpDlg(Text("UI_GUILD_FUND_TRADE_TAX"), Text("UI_GUILD_FUND_HELP_TRADE_TAX"), "coin"));
        BindButton(Components.Button_Question_GP, () => PublicUIMethod.OpenHelpDlg(Text("UI_GUILD_FUND_GUILD_POINT_DIVISION"),
            Text("UI_GUILD_FUND_HELP_GUILD_POINT_DIVISION"), "honour"));
        BindButton(Components.Button_Distribution, ShareOut);
    }

    public override void Refresh()
    {
        var (guild, me) = (Mine, User.Instance.UID);
        SetText(Components.Label_GuildAllStatsNum, guild.GetTotalContribute(), true);
        SetText(Components.Label_MyContributionNum, guild.GetMemberContribute(me), true);
        SetText(Components.Label_MyContributionPer, Percent(me));
        _members.SetData([.. guild.CreateGuildMemberList().OrderByDescending(member => member.m_i64Contribution)
            .Select((member, i) => new GuildRankLine(i + 1, member))]);

        _tax.Set(_tax.Count, HasTax ? Tenths : 0, 0);   // what the leader has chosen stays, whatever members do meanwhile
        _honour.Set(_honour.Count, HasHonour ? Tenths : 0, 0);
        Explain(Components.Label_TotalTax, HasTax, "UI_GUILD_FUND_TRADE_TAX_2", "UI_GUILD_FUND_NOT_ENOUGH_TAX");
        Explain(Components.Label_UseGuildPoint, HasHonour, "UI_GUILD_FUND_GUILD_POINT_DIVISION_2", "UI_GUILD_FUND_NOT_ENOUGH_GUILD_POINT");
        SetActive(Components.Button_Distribution, May(eGUILD_AUTH_DISTRIBUTE_FUNDS));
        SetText(Components.Label_Distribution,
            Text(HasTax || HasHonour ? "UI_GUILD_STATISTIC_DEVIDEND_BUTTON" : "UI_GUILD_FUND_FAIL_DIVISION"));
        ShowFunds();
        Node.Get<Cell>()?.Lay();
    }

    void Explain(Components label, bool isThere, string what, string whyNot)
    {
        SetText(label, isThere || IsEarned ? Text(isThere ? what : whyNot)
            : string.Format(Text("UI_GUILD_FUND_NOT_ENOUGH_GUILD_CONSTRIBUTION"),
                $"{TableConstData.Instance.CONST_GUILD_DEVIDEND_CONDITION_CONTRIBUTON:N0}", $"{Mine.GetTotalContribute():N0}"));
        SetTextColor(label, isThere ? Theme.Ink : Theme.Bad);
    }

    void ShowFunds()
    {
        SetText(Components.Label_DistributionTax, $"{Tax:N0}/{Mine.GetTaxFunds():N0}");
        SetText(Components.Label_DistributionPoint, $"{Honour:N0}/{Mine.GetGuildHonor():N0}");
        var share = GuildShare.Of(Honour);
        SetText(Components.Label_Bread, PublicUIMethod.GetUnitizedString(share.Bread));
        SetText(Components.Label_Wood, PublicUIMethod.GetUnitizedString(share.Wood));
        SetText(Components.Label_BackupTool, PublicUIMethod.GetUnitizedString(share.Tools));
        Grey(Components.Button_Distribution, Tax == 0 && Honour == 0);
    }

    void ShareOut() => Ask(b => b.GS_GUILD_FUNDS_DISTRIBUTION_REQ(User.Instance.GUILDID, Tax, Honour), _ =>
    {
        _tax.Set(0, _tax.Most, 0);
        _honour.Set(0, _honour.Most, 0);
        ShowFunds();
    });
}
