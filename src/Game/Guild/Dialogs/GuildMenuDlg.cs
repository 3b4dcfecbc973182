using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour;

/// <summary>The player's alliance: how it stands, what happened last, and the ways to everything that its members do together.</summary>
[Form(StaysAfter = typeof(ReplayBattleStage))]
public sealed class GuildMenuDlg : GuildForm
{
    public enum Components
    {
        Button_Return, Sprite_Question, Label_GuildName, GuildFlag2, Label_GuildMasterName, Label_GuildPowerNum,
            Label_GuildMemberNum, Label_Language, Label_HonorPoint, Label_GuildNotice,
        Button_Live, Label_Live, Button_GuildLog, Sprite_Log_image_01, Label_GuildLog_01, Label_GuildTime_01, Grid_GuildMenu,
    }

    static readonly GuildMenuEntry[] _entries =
    [
        new("UI_GUILD_WORK_SUPPORT", "icon_GuildSupport", "UI_GUILD_MENU_SUPPORT", () => Mine.Works.GetSupportWorkCnt(User.Instance.UID),
            GuildSupportDlg.OpenList),
        new("UI_ALLIANCE_BATTLE_BUTTON", "icon_GuildSmash", "UI_GUILD_MENU_WAR", () => GuildBattleGround.Instance.IsDue ? 1 : 0,
            GuildMeleeDlg.Visit),
        new("UI_GUILD_MENU_LEARN", "potion", "UI_GUILD_MENU_RESEARCH", () => MayBring ? Mine.GetCurrentOpenSkillCount_AllCategory() : 0,
            () => UIFormManager.Instance.OpenUIForm<GuildResearchDlg>()),
        new("UI_GUILD_MENU_USE", "star", "UI_GUILD_MENU_BUFF", () => Mine.GetActiveGuildBuffCnt(),
            () => UIFormManager.Instance.OpenUIForm<GuildSkillTreeDlg>()) { IsNews = true },
        new("UI_GUILD_MENU_HOUSES", "castle", "UI_GUILD_MENU_BUILD",
            () => Mine.GetGuildBuildList().Count(house => new GuildHouseLine(house.Kind, house).IsSite),
            () => UIFormManager.Instance.OpenUIForm<GuildBuildingListDlg2>()),
        new("UI_GUILD_BATTLE_SITUATION", "alarm", "UI_GUILD_MENU_SITUATION",
            () => Mine.Battles.GetGuildBattleList().Count(affair => ServerClock.Left(affair.CompleteTime) > 0),
            GuildSituationReportDlg.OpenNews) { IsNews = true },
        new("UI_GUILD_MENU_PRICES", "coin", "UI_GUILD_MENU_PRICES_ABOUT", () => Mine.GetTradeQuotesUploadCount(),
            GuildCityInfoDlg.OpenList),
        new("UI_MARENTINESEA_CONQUEST", "isle", "UI_GUILD_MENU_CONQUEST", () => 0, ConquestCityPopUpDlg.OpenList),
        new("UI_GUILD_MENU_TALK", "chat", "UI_GUILD_MENU_CHAT", () => 0,
            () => UIFormManager.Instance.OpenUIForm<ChatSystemDlg>()?.ChangePage(eCHAT_CATEGORY.GUILD)),
        new("UI_GUILD_MENU_BOARD", "scroll", "UI_GUILD_MENU_NOTICES", () => Mine.Board.GetNewNoticeCount(), GuildNoticeDlg.OpenBoard),
        new("UI_GUILD_ATTENDANCE", "bell", "UI_GUILD_MENU_ATTENDANCE", () => Mine.IsEnableAttendanceMember(User.Instance.UID) ? 1 : 0,
            GuildAttendanceDlg.OpenRoll),
        new("UI_GUILD_MENU_STATS", "trophy", "UI_GUILD_MENU_FUNDS", () => 0, GuildStatsDlg.OpenStats),
        new("UI_GUILD_MENU_ME", "lord", "UI_GUILD_MENU_ME_ABOUT", () => 0, () => UIFormManager.Instance.OpenUIForm<GuildMyPageDlg>()),
        new("UI_GUILD_BUILDING_CONDITION_MEMBER_COUNT", "people", "UI_GUILD_MENU_MEMBERS",
            () => (May(eGUILD_AUTH_LET_IN) ? Mine.GetApplicantCount() : 0) + User.Instance.AsksForMasters.Count(),
            GuildMemberListDlg.OpenMine),
        new("UI_GUILD_MANAGE", "gear", "UI_GUILD_MENU_MANAGE", () => 0, () => UIFormManager.Instance.OpenUIForm<GuildManageDlg>()),
    ];

    /// <summary>All that the menu's entries have to offer.</summary>
    public static int Waiting => User.Instance.HasGuild() ? _entries.Sum(entry => entry.IsNews ? 0 : entry.Waiting()) : 0;

    /// <summary>Who has just brought a lot waits a while.</summary>
    static bool MayBring => Mine.GetMemberInfoFromPersonID(User.Instance.UID)?.GetSkillCoolTime_RemainSec() <= GuildGift.LongestWait;

    Rows<GuildMenuEntry> _menu = null!;

    /// <summary>The way in, also for who has no alliance yet.</summary>
    public static void OpenOrFind()
    {
        if (User.Instance.HasGuild()) UIFormManager.Instance.OpenUIForm<GuildMenuDlg>();
        else PublicMethod.Find_GuildList();
    }

    public override void BindUIControls() => _menu = BindList<GridItem_GuildMenu, GuildMenuEntry>(Components.Grid_GuildMenu);

    public override void BindUIEvents()
    {
        BindButton(Components.Sprite_Question, () => GuildMainQuestionDlg.OpenAbout(GuildMainQuestionDlg.Subject.Alliance));
        BindButton(Components.Button_GuildLog, GuildLogDlg.OpenLog);
        BindButton(Components.Button_Live, () => GuildLivePageDlg.OpenOf(User.Instance.GUILDID));
    }

    public override void Open()
    {
        base.Open();
        _menu.SetData(_entries);
        GuildManager.AskAnew();
        User.Instance.SendGS_GUILD_WORK_SUPPORT_LIST_REQ(0);   // how many ask for help
        SendBytes(b => b.GS_QUOTES_TRADE_GET_REQ(Dummy: 1));   // and which prices the player could tell
        SendBytes(b => b.GS_GUILD_QUOTES_TRADE_GET_REQ(User.Instance.GUILDID));
    }

    public override eGameEvent[] updateEventIDs => [.. base.updateEventIDs, eGameEvent.TradeUpdated];

    public override void Refresh()
    {
        var guild = Mine;
        SetText(Components.Label_GuildName,
            PublicUIMethod.MergeGuildAndLrodName(guild.GetGuildNickName(), Markup.Escape(guild.GetGuildName())));
        ShowFlag(Components.GuildFlag2);
        SetText(Components.Label_GuildMasterName, string.Format(Text("UI_GUILD_LEADER_NAME_FORMAT"), Markup.Escape(guild.GetMasterName())));
        SetText(Components.Label_GuildPowerNum, guild.GetBattlePower(), true);
        SetText(Components.Label_GuildMemberNum, $"{guild.GetMemberCount()}/{guild.GetMaxMemberNum()}");
        SetText(Components.Label_Language, guild.GetGuildLanguageID().GetName());
        SetText(Components.Label_HonorPoint, guild.GetGuildHonor(), true);
        SetText(Components.Label_GuildNotice,
            Markup.Escape(PublicUIMethod.GetGuildMessage(guild.GetGuildMessage(), guild.GetGuildNickName())));
        var (cities, skills) = (GuildLivePageDlg.CitiesOf(guild.GetGuildID()).Length, guild.GetActiveGuildBuffCnt());
        SetActive(Components.Button_Live, GuildLivePageDlg.Has(guild.GetGuildID()));
        SetText(Components.Label_Live, string.Format(Text("UI_GUILD_MENU_LIVE"), cities, skills));
        var last = guild.Board.GetLatestGuildLog();
        SetSprite(Components.Sprite_Log_image_01, last == null ? "scroll" : GridItem_GuildLog.Icon(last.eLogType));
        SetText(Components.Label_GuildLog_01, last?.logText ?? Text("UI_GUILD_LOG_EMPTY"));
        SetText(Components.Label_GuildTime_01, last == null ? "" : ChatItem.Ago(last.time));
        _menu.RefreshRows();
        Node.Get<Cell>()?.Lay();
    }
}
