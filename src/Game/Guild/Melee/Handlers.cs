namespace GaleHarbour;

// The alliance war.
public sealed partial class NrReceiveGame
{
    static GuildBattleGround War => GuildBattleGround.Instance;

    static bool HasWars => GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_GUILD_MERIDIA_BATTLE_FIELD);

    /// <summary>Tells of the war as soon as the player looks at port or sea.</summary>
    static void TellOfWar(string contents, Func<bool>? isNews = null)
    {
        if (!GameMain.IsStartStage) PopupOccupyCityDlg.Set(Text("NOTICE_ALLIANCE_BATTLE_TITLE"), Text(contents), isNews);
    }

    // ---- the season

    void GS_GUILD_BATTLEGROUND_SEASON_NFY(Fb.GS_GUILD_BATTLEGROUND_SEASON_NFY nfy)
    {
        if (!HasWars) return;
        War.nowSeason = nfy.Season;
        War.startTime = nfy.StartTime;
        War.completeTime = nfy.CompleteTime;
        War.regDeckCompleteTime = nfy.RegDeckTime;
        War.matchCompleteTime = nfy.MatchTime;
        War.remaningCompleteTime = nfy.RemaningTime;
        GuildBattleGround.Tell();
    }

    void GS_GUILD_BATTLEGROUND_SEASON_STARTED_NFY(Fb.GS_GUILD_BATTLEGROUND_SEASON_STARTED_NFY nfy)
    {
        if (!HasWars) return;
        War.nowSeason = nfy.Season;
        War.startTime = nfy.StartTime;
        War.completeTime = nfy.CompleteTime;
        War.myGuildRank = 0;   // that was of the last season
        GuildBattleGround.Tell();
        TellOfWar("NOTICE_ALLIANCE_BATTLE_CONTENTS");
    }

    void GS_GUILD_BATTLEGROUND_SUB_SEASON_NFY(Fb.GS_GUILD_BATTLEGROUND_SUB_SEASON_NFY nfy)
    {
        if (!HasWars) return;
        War.regDeckCompleteTime = nfy.RegDeckTime;
        War.matchCompleteTime = nfy.MatchTime;
        War.remaningCompleteTime = nfy.RemaningTime;
        GuildBattleGround.Tell();
    }

    void GS_GUILD_BATTLEGROUND_SEASON_COMPLETE_NFY(Fb.GS_GUILD_BATTLEGROUND_SEASON_COMPLETE_NFY nfy)
    {
        if (!HasWars) return;
        War.EndGuildBattleGroundSeason();
        TellOfWar("UI_MESSAGE_ALLIANCE_BATTLE_DESC_4");
    }

    /// <summary>A day begins, its opponents are drawn, or it is over.</summary>
    void GS_GUILD_BATTLEGROUND_ROLLINGMSG_NFY(Fb.GS_GUILD_BATTLEGROUND_ROLLINGMSG_NFY nfy)
    {
        const int Begins = 0, Over = 1, Drawn = 2;
        if (!HasWars) return;
        var (day, asksForFleets) = (nfy.RollMessageType, War.isFirstDeckRegTime);
        TellOfWar(day switch
        {
            Begins => asksForFleets ? "UI_MESSAGE_ALLIANCE_BATTLE_DESC_1" : "NOTICE_ALLIANCE_BATTLE_NOENTRY",
            Over => "UI_MESSAGE_ALLIANCE_BATTLE_DESC_2", Drawn => "UI_MESSAGE_ALLIANCE_BATTLE_DESC_3", _ => "",
        }, () => day switch
        {
            Begins => War.isRegisterDeck && !(asksForFleets && War.HasFleets), Drawn => War.isMatch && War.guildDataYour.IsEmptyGuildInfo(), _ => !War.isMatch,
        });
        if (day != Begins) return;
        var (mine, rules) = (War.guildDataMe, GD_GuildPVPReward.Ref);
        if (mine.memberCnt < rules.CONST_GUILD_BATTLEGROUND_JOIN_MIN_MEMBER || mine.defMeDeckData == null) War.ClearGuildData();
        War.guildDataMe.ticket = rules.CONST_GUILD_BATTLEGROUND_FREE_TICKET_COUNT;
        GuildBattleGround.Tell();
    }

    // ---- the player's side

    void GS_GUILD_BATTLEGROUND_GET_INFO_ACK(Fb.GS_GUILD_BATTLEGROUND_GET_INFO_ACK ack)
    {
        if (!HasWars) return;
        var rank = War.myGuildRank;
        War.ClearGuildData();
        if (ack.Result != 0) return;
        War.myGuildRank = rank;   // this does not tell it
        War.nowSeason = ack.Season;
        War.startTime = ack.StartTime;
        War.completeTime = ack.CompleteTime;
        War.regDeckCompleteTime = ack.RegDeckTime;
        War.matchCompleteTime = ack.MatchTime;
        War.remaningCompleteTime = ack.RemaningTime;
        var mine = War.guildDataMe;
        mine.ticket = ack.BattleTicket;
        mine.memberCnt = ack.GuildMemberCount;
        mine.winCount = ack.GuildWin;
        mine.loseCount = ack.GuildLose;
        mine.drawCount = ack.GuildDraw;
        mine.guildBaseData = new()
        {
            guildID = ack.GuildID, guildName = ack.GuildName, guildNickName = ack.GuildNick,
            guildFlagID = ack.GuildFlagID, guildSymbolID = ack.GuildSymbolID,
            totalWinPoint = ack.GuildPoint, guildNationalFlagID = ack.GuildNationFlagID, season = ack.Season,
        };
        mine.attMeDeckData = ReadDeck(ack.AttBattleData.Span, ack.AttOriginalSize, ack.AttDeckVer);
        mine.defMeDeckData = ReadDeck(ack.DefBattleData.Span, ack.DefOriginalSize, ack.DefDeckVer);
        GuildBattleGround.Tell();
    }

    /// <summary>A leader has signed the alliance up.</summary>
    void GS_GUILD_BATTLEGROUND_GUILD_INFO_SET_ACK(Fb.GS_GUILD_BATTLEGROUND_GUILD_INFO_SET_ACK ack)
    {
        if (!HasWars || ack is not { Result: 0, GuildInfo: { } guild }) return;
        War.guildDataMe.guildBaseData.SetGuildInfo(guild);
        GuildBattleGround.Tell();
    }

    void GS_GUILD_BATTLEGROUND_ATTACK_DECK_SET_ACK(Fb.GS_GUILD_BATTLEGROUND_ATTACK_DECK_SET_ACK ack)
    {
        if (!HasWars || ack.Result != 0 || ReadDeck(ack.BattleData.Span, ack.OriginalSize, ack.DeckVer) is not { } deck) return;
        War.guildDataMe.attMeDeckData = deck;
        GuildBattleGround.Tell();
    }

    void GS_GUILD_BATTLEGROUND_DEFENSE_DECK_SET_ACK(Fb.GS_GUILD_BATTLEGROUND_DEFENSE_DECK_SET_ACK ack)
    {
        if (!HasWars || ack.Result != 0 || ReadDeck(ack.BattleData.Span, ack.OriginalSize, ack.DeckVer) is not { } deck) return;
        (War.guildDataMe.defMeDeckData, War.guildDataMe.memberCnt) = (deck, ack.GuildMemberCount);
        GuildBattleGround.Tell();
    }

    void GS_GUILD_BATTLEGROUND_MEMBER_DEFENSE_DECK_SET_NFY(Fb.GS_GUILD_BATTLEGROUND_MEMBER_DEFENSE_DECK_SET_NFY nfy)
    {
        War.guildDataMe.memberCnt = nfy.DeckMemberCount;
        GuildBattleGround.Tell();
    }

    void GS_GUILD_BATTLEGROUND_ERASE_MEMBER_ACK(Fb.GS_GUILD_BATTLEGROUND_ERASE_MEMBER_ACK ack)
    {
        if (ack.Result != 0) return;
        if (ack.EraseUserID == User.Instance.UID) War.ClearGuildData();
        else War.guildDataMe.memberCnt = ack.MemberCount;
        GuildBattleGround.Tell();
    }

    void GS_GUILD_BATTLEGROUND_ERASE_GUILD_ACK(Fb.GS_GUILD_BATTLEGROUND_ERASE_GUILD_ACK ack)
    {
        if (ack.Result == 0) War.ClearGuildData();
    }

    void GS_GUILD_BATTLEGROUND_TICKET_ADD_ACK(Fb.GS_GUILD_BATTLEGROUND_TICKET_ADD_ACK ack)
    {
        if (ack.Result != 0) return;
        War.guildDataMe.ticket = ack.TicketCount;
        GuildBattleGround.Tell();
    }

    // ---- the day's battle

    void GS_GUILD_BATTLEGROUND_MATCH_INFO_GET_ACK(Fb.GS_GUILD_BATTLEGROUND_MATCH_INFO_GET_ACK ack)
    {
        if (ack is not { Result: 0, MatchInfo: { } match }) return;
        var (mine, me) = (War.guildDataMe, User.Instance.UID);
        mine.guildBaseData.guildMasterLordImgID = match.OurMasterImgID;
        mine.guildBaseData.SetUsers(match.OurUsers, match.OurBattles);
        var myself = mine.guildBaseData.userList.GetValueOrDefault(me);
        if (myself != null) mine.ticket = myself.userTicket;
        War.guildDataYour = new();
        if (match.EnemyGuild is { } enemy)
        {
            War.guildDataYour.SetGuildInfo(enemy);
            War.guildDataYour.SetUsers(match.EnemyUsers, match.EnemyBattles);
            foreach (var user in War.guildDataYour.userList.Values) user.fightCheck = myself?.battleInfo.CheckEnemy(user.uId) == true;
        }
        GuildBattleGround.Tell();
    }

    void GS_GUILD_BATTLEGROUND_UPDATE_RESULT_NFY(Fb.GS_GUILD_BATTLEGROUND_UPDATE_RESULT_NFY nfy)
    {
        if (nfy.Result != 0) return;
        War.Take(new(nfy.AttackerUserID, nfy.DefenderUserID, nfy.TotalWinPoint, nfy.AddWinPoint, nfy.ResultWinPoint, nfy.TicketCount));
    }

    void GS_GUILD_BATTLEGROUND_HONOR_INCREASE_NFY(Fb.GS_GUILD_BATTLEGROUND_HONOR_INCREASE_NFY nfy)
    {
        if (nfy.Result != 0) return;
        if (nfy.UserID == User.Instance.UID)
        {
            User.Instance.assets.Add(eAsset.Honor, nfy.HonorPointAdd);
            War.getHonorPoint = nfy.HonorPointAdd;
        }
        if (!User.Instance.HasGuild()) return;
        MyGuild.SetGuildHonor(MyGuild.GetGuildHonor() + nfy.GuildHonorPointAdd);
        GuildChanged();
    }

    void GS_GUILD_BATTLEGROUND_BATTLE_SEASON_RESULT_ACK(Fb.GS_GUILD_BATTLEGROUND_BATTLE_SEASON_RESULT_ACK ack)
    {
        if (ack is not { Result: 0, BattleResult: { } result }) return;
        var mine = War.guildDataMe;
        mine.winCount = result.WinCount;
        mine.drawCount = result.DrawCount;
        mine.loseCount = result.LoseCount;
        GuildBattleGround.Tell();
    }

    void GS_GUILD_BATTLEGROUND_RANKING_ACK(Fb.GS_GUILD_BATTLEGROUND_RANKING_ACK ack)
    {
        War.myGuildRank = ack.UserRank;
        GuildBattleGround.Tell();
    }
}
