namespace GaleHarbour;

/// <summary>The sea of death: who leads in each of its grades, where the player stands, and the way there or home.</summary>
public sealed class SeaOfDeathMainDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return, Sprite_Question, Sprite_Flag, Label_flag_title, Label_Return, Label_Time, Label_myname,
        Sprite_Myportrait, Grid_Servers, Button_Join, Label_Join,
    }

    /// <summary>How a season has ended for the player.</summary>
    readonly record struct Result(int Season, int ServerID, int Rank);

    Rows<SeaOfDeathServer> _servers = null!;
    Result _last, _before;
    int _grade;
    bool _runs;

    static SeaOfDeathSeason Season => User.Instance.m_SeaOfDeathSeasonInfo;
    static bool HasTicket => Inventory.Instance.GetItemKindNum(TableConstData.Instance.CONST_SEAOFDEATH_TICKET_ITEM_KIND) > 0;

    public static void Visit()
    {
        if (User.Instance.m_SeaOfDeathGrade < 1) User.Instance.Send_GS_SEAOFDEATH_GRADE_REQ();
        SeasRanking.Request(BATTLE_ROYAL_UI.NONE, () => Ask(b => b.GS_SEAOFDEATH_MAIN_INFO_REQ(User.Instance.UID), ack =>
        {
            if (UIFormManager.Instance.GetUIForm<SeaOfDeathMainDlg>() is not { } dialog) return;
            dialog._last = new(ack.Season, ack.MyServerID, ack.MyRank);
            dialog._before = new(ack.PrevSeason, ack.PrevServerID, ack.PrevRank);
            dialog._grade = ack.MyGrade;
            dialog.Open();
            if (PublicMethod.IsBattleRoyalServer())
                IntegratedServerRankDlg.OpenOf(PublicMethod.GetSeaOfDeathServerGrade(User.Instance.m_ServerID));
        }));
    }

    public override void BindUIControls() => _servers = BindList<GridItem_SeaOfDeathServer, SeaOfDeathServer>(Components.Grid_Servers);

    public override void BindUIEvents()
    {
        BindButton(Components.Sprite_Question, () =>
            UIFormManager.Instance.GetUIForm<BaseQuestionDlg>()?.OpenAnswer(eANSWER_TTYPE.SEAOFDEATH));
        BindButton(Components.Button_Join, OnClick_Button_Join);
    }

    public override eGameEvent[] updateEventIDs => [eGameEvent.BattleRoyalUpdated, eGameEvent.UserAssetsUpdated];

    public override void Open()
    {
        base.Open();
        _runs = PublicMethod.IsInProgressBattleRoyal();
        Refresh();
        Call(Tick, 0, 1);
    }

    public override void Refresh()
    {
        var (runs, isThere) = (PublicMethod.IsInProgressBattleRoyal(), PublicMethod.IsBattleRoyalServer());
        SetText(Components.Label_flag_title, Text(runs ? "UI_SEA_OF_DEATH_MAIN_TITLE_01" : "UI_SEA_OF_DEATH_MAIN_TITLE_02"));
        SetText(Components.Label_Return, Text(runs ? "UI_SEA_OF_DEATH_MAIN_CONTENTS_01" : "UI_SEA_OF_DEATH_MAIN_CONTENTS_02"));
        if (runs != _runs) DoScale(Components.Sprite_Flag, new(0.4f), Vector3.One, 0.6f, Ease.OutBack, null);
        _runs = runs;
        var guild = User.Instance.HasGuild() ? GuildManager.Instance.GetGuildNickName() : "";
        SetText(Components.Label_myname, PublicUIMethod.MergeGuildAndLrodName(guild, User.Instance.LORD.GetName()));
        SetPortrait_Lord(Components.Sprite_Myportrait, User.Instance.LORD.GetImage(), User.Instance.vipInfo.Level);
        SetText(Components.Label_Join, Text(isThere ? "UI_COMBINE_SERVER_BATTLE_BUTTON_RETURN"
            : User.Instance.BattleUserStatus > eBATTLE_ROYAL_CHAR_STATUS.eBATTLE_ROYAL_CHAR_COPY_COMPLETE
            ? "UI_COMBINE_SERVER_BATTLE_BUTTON_JOIN_AGAIN" : "UI_COMBINE_SERVER_BATTLE_BUTTON_JOIN"));
        SetSpriteGray(Components.Button_Join, !isThere && !(runs && HasTicket));
        Node.Get<Cell>()?.Lay();   // the text of the other phase may be longer
        _servers.SetData([.. TableSeaOfDeathConditionInfo.Instance.GetAll().Values.Take(TableConstData.Instance.CONST_SEAOFDEATH_SERVER_COUNT).Select(ServerOf)]);
    }

    SeaOfDeathServer ServerOf(NrSeaOfDeathConditionInfo row)
    {
        var mine = SeaOfDeathSeason.HasFought ? User.Instance.m_SeaOfDeathGrade : _grade;
        int RankOf(Result result, int back) => result.Season == Season.Season - back && result.ServerID == row._serverID ? result.Rank : 0;
        var (now, before) = SeaOfDeathSeason.HasFought
            ? (mine == row._grade ? SeasRanking.Now.MyRank : 0, RankOf(_last, 1)) : (RankOf(_last, 1), RankOf(_before, 2));
        var leader = SeasRanking.Now.Rankers.Find(ranker => ranker.ServerID == row._serverID);
        return new(row._grade, row._rankingMin, row._rangkingMax, leader, mine == row._grade, now, before);
    }

    void Tick() => SetText(Components.Label_Time,
        string.Format(Text(PublicMethod.IsInProgressBattleRoyal() ? "UI_COMBINE_SERVER_BATTLE_TIME_CLOSE"
            : "UI_COMBINE_SERVER_BATTLE_TIME_NEXT"), Season.TimeLeft));

    void OnClick_Button_Join()
    {
        if (PublicMethod.IsBattleRoyalServer()) IntegratedServerInfoDlg.AskToGoHome();
        else if (!PublicMethod.IsInProgressBattleRoyal()) Refuse("ERROR_COMBINE_SERVER_BATTLE_NOT_OPEN", Season.TimeLeft);
        else if (!HasTicket) Refuse("SEA_OF_DEATH_NOTICE_NO_TARGET_USER");
        else IntegratedServerGoldDlg.Apply();
    }
}
