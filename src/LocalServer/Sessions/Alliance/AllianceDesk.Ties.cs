using System.Text.Json;
using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour.Server;

/// <summary>How a player comes to an alliance and goes from it, and how members reach each other.</summary>
sealed partial class AllianceDesk : Desk
{
    internal const int HasLeftAlliance = (int)eUSER_LIMIT_COUNTTYPE.eUSER_LIMIT_COUNTTYPE_GUILD_LEAVED;

    // ---- invitations

    /// <summary>A letter that opens the door; an older one from there goes.</summary>
    void Invite(Alliance alliance, Person from)
    {
        if (Me.Blocked.Contains(from.Id)) return;
        Me.Invitations.Add(alliance.Id);
        At<MailDesk>().TakeBack(mail => IsFrom(mail, alliance.Id));
        WriteOf(alliance, from, eMAIL_TYPE.GUILD_INVITE);
    }

    static bool IsFrom(Mail invitation, long alliance) =>
        invitation.Type == eMAIL_TYPE.GUILD_INVITE && invitation.Param.Contains($"\"GuildID\":{alliance},");

    /// <summary>An older version left letters that open no door any more.</summary>
    void TakeBackInvitations() =>
        At<MailDesk>().TakeBack(mail => mail.Type == eMAIL_TYPE.GUILD_INVITE && !Me.Invitations.Any(id => IsFrom(mail, id)));

    /// <summary>A letter about the player's place in an alliance, which also reaches him when he is away.</summary>
    internal void WriteOf(Alliance alliance, Person from, eMAIL_TYPE type, int rankChange = 0)
    {
        var leader = Alliances.LeaderOf(alliance) ?? from;
        var rank = alliance.Members.GetValueOrDefault(Me.Uid)?.Rank ?? 0;
        At<MailDesk>().Deliver(new()
        {
            Category = eMAIL_CATEGORY.NOTICE, Type = type, Guild = alliance.Tag, Lord = from.Name, Face = from.Face,
            Head = JsonSerializer.Serialize(new { Guild = new { alliance.Name, NickName = alliance.Tag }, LordName = from.Name,
                RankChange = rankChange, Rank = rank, RankName = rank == 0 ? "" : alliance.RankTags[rank - 1] }),
            Param = JsonSerializer.Serialize(new
            {
                GuildID = alliance.Id, GuildName = alliance.Name, GuildNickName = alliance.Tag, GuildMsg = alliance.Motto,
                GuildFlagID = alliance.Flag, GuildFlagSymbol = alliance.Symbol, GuildLanguageID = alliance.Language,
                GuildCurNum = alliance.Members.Count, GuildMaxNum = Alliances.MostMembers(alliance), GuildBattlePower = PowerOf(alliance),
                MasterID = leader.Id, MasterName = leader.Name, MasterLevel = leader.Castle, SenderID = from.Id, CastleLevel = from.Castle,
                MasterVipLv = PatronLevelOf(from.Id),
            }),
        });
    }

    /// <summary>Somebody has noticed a lord who sails alone.</summary>
    void AwaitInvitation()
    {
        const int UntilNoticed = 60;
        if (Me.Invitations.Count > 0 || Me.HadAlliance || Me.Castle.Level < TableConstData.Instance.CONST_GUILD_REQUIREMENTS_TO_JOIN)
            return;
        Server.After(UntilNoticed, () =>
        {
            if (Session.Player == null || MyAlliance != null || Me.Invitations.Count > 0) return;
            var host = Alliances.All.Where(alliance => MayJoin(alliance) == 0).MinBy(alliance => alliance.Members.Count);
            if (host != null && Alliances.LeaderOf(host) is { IsNeighbour: true } leader) Invite(host, leader);
        });
    }

    void GS_GUILD_INVITE_ACCEPT_REQ(Fb.GS_GUILD_INVITE_ACCEPT_REQ request)
    {
        var alliance = Alliances.Find(request.GuildID);
        var result = Judge(alliance == null || !Me.Invitations.Contains(alliance.Id) ? R_FAIL_NOT_EXIST_GUILD
            : MayJoin(alliance, isInvited: true));
        Send(b => b.GS_GUILD_INVITE_ACCEPT_ACK(result));
        if (result != 0) return;
        Alliances.Join(alliance!, Myself);
        Server.Gossip.Welcome(alliance!, Myself, Me);
    }

    // ---- coming and going

    /// <summary>Whoever has left an alliance as a grown lord waits for the next one.</summary>
    bool IsWaitingToJoin => TableConstData.Instance is var rules && Me.Castle.Level >= rules.CONST_GUILD_LEAVE_LIMIT_LEVEL
        && LocalServer.Now < Me.LeftAllianceAt + rules.CONST_GUILD_LEAVE_LIMIT_TIME * 60;

    /// <param name="isInvited">The terms are for who asks himself.</param>
    int MayJoin(Alliance alliance, bool isInvited = false) =>
        MyAlliance != null ? R_FAIL_GUILD_ALREADYGUILD
        : IsWaitingToJoin ? R_FAIL_GUILD_LEAVE_LIMIT_TIME
        : alliance.Members.Count >= Alliances.MostMembers(alliance) ? R_FAIL_GUILD_MAX_MEMBER
        : !isInvited && Me.Castle.Level < alliance.LeastLevel ? R_FAIL_GUILD_APPLY_CONDITION_LEVEL
        : !isInvited && Myself.Power < alliance.LeastPower ? R_FAIL_GUILD_APPLY_CONDITION_POINT : R_OK;

    /// <summary>An alliance has taken the player in, whoever has decided it, and whether he is there or not.</summary>
    internal void HaveJoined()
    {
        Me.HidesAllies = false;
        Me.Invitations = [];
        At<MailDesk>().TakeBack(mail => mail.Type == eMAIL_TYPE.GUILD_INVITE);
        WelcomeToFirstAlliance();
        At<WatchDesk>().SendWatch();   // he may still join a rally that gathers
        Count(eEVENTCONDITION_TYPE.GUILD_JOIN, 0, 1);
    }

    /// <summary>The first alliance brings a small present.</summary>
    void WelcomeToFirstAlliance()
    {
        const int Gold = 50, Tickets = 2;
        if (Me.HadAlliance) return;
        Me.HadAlliance = true;
        At<MailDesk>().Give("SYSTEM_MAIL_FIRST_ALLIANCE_TITLE", "SYSTEM_MAIL_FIRST_ALLIANCE_TEXT", Gold,
            [(FreightDesk.FreightTicket, Tickets)]);
    }

    /// <summary>What the player has in the cellar goes home with him.</summary>
    internal void EmptyCellar(AllianceMember member)
    {
        if (member.Cellar.Sum() == 0) return;
        Me.Bread += member.Cellar[0];
        Me.Wood += member.Cellar[1];
        Me.Silver += member.Cellar[3];
        member.Cellar = new long[4];
        Send(b => b.GS_GUILD_DEPOT_RESOURCE_WITHDRAW_ALL_NFY(0, Stocks(b), b.ASSET()));
    }

    internal void PartFromAlliance(AllianceMember member)
    {
        EmptyCellar(member);
        foreach (var fleet in Me.Fleets.Where(fleet => fleet.Command == eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT).ToArray())
            if (fleet.Move == AllianceHousesDesk.GathersAtHouse) At<AllianceHousesDesk>().EndGatheringAtHouse(fleet);
            else At<FleetsDesk>().TurnBack(fleet);
        Me.Visitors.Clear();
        Me.Counts.Remove(QuotesDesk.TradePoints);
        (Me.War.Attack, Me.War.Defence) = ([], []);
        (Me.LeftAllianceAt, Me.Counts[HasLeftAlliance]) = (LocalServer.Now, 1);
        Send(b => b.GS_USER_LIMIT_COUNT_SET_ACK(At<AccountDesk>().Limit(b, HasLeftAlliance)));
    }

    // ---- names and flags

    void GS_GUILD_SET_RANK_TAG_REQ(Fb.GS_GUILD_SET_RANK_TAG_REQ request)
    {
        const int Longest = 16;
        var (mine, result) = (MyAlliance, Judge(!May(eGUILD_AUTH_NAME_RANKS) ? R_FAIL_GUILD_BUILD_AUTH : R_OK));
        string[] tags = [request.RankTag1, request.RankTag2, request.RankTag3, request.RankTag4, request.RankTag5];
        if (result == 0) mine!.RankTags = [.. tags.Select(tag => tag.Trim() is var name && name.Length > Longest ? name[..Longest] : name)];
        tags = mine?.RankTags ?? ["", "", "", "", ""];
        void Tell(Session session) =>
            session.Send(b => b.GS_GUILD_SET_RANK_TAG_ACK(result, tags[0], tags[1], tags[2], tags[3], tags[4]));
        if (result == 0) Alliances.Tell(mine!, Tell);
        else Tell(Session);
    }

    void GS_GUILD_NATIONALFLAG_SET_REQ(Fb.GS_GUILD_NATIONALFLAG_SET_REQ request)
    {
        var (mine, flag) = (MyAlliance, request.NationalFlag);
        var result = Judge(!May(eGUILD_AUTH_NAME_RANKS) ? R_FAIL_GUILD_BUILD_AUTH
            : TableGuildNationalFlagInfo.Instance.Get(flag) == null ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0) mine!.NationalFlag = flag;
        if (result == 0)
        {
            Alliances.Tell(mine!, session => session.Send(b => b.GS_GUILD_NATIONALFLAG_SET_ACK(0, flag)));
            Alliances.ShowFlag(mine!);
        }
        else Send(b => b.GS_GUILD_NATIONALFLAG_SET_ACK(result, flag));
    }

    // ---- reaching each other

    /// <summary>A message to the device of a member. A neighbour who was away comes, and answers where all allies hear it.</summary>
    void GS_GUILD_MEMBER_PUSH_SEND_REQ(Fb.GS_GUILD_MEMBER_PUSH_SEND_REQ request)
    {
        var (mine, who, text) = (MyAlliance, Server.Chat.Find(request.UserID), ChatDesk.Cut(request.PushMessage));
        if (text.StartsWith($"{Me.Name}:")) text = text[(Me.Name.Length + 1)..];   // a letter says elsewhere who has written it
        if (mine == null || who == null || who.Id == Me.Uid || text == "" || !mine.Members.ContainsKey(who.Id) || Judge(0) != 0) return;
        if (who.IsNeighbour) Alliances.Call(mine, who, Me, text);
        else foreach (var player in Server.State.Players.Where(player => player.Uid == who.Id && !player.Blocked.Contains(Me.Uid)))
            Server.SessionOf(player).At<MailDesk>().Receive(Myself, "Your allies call", text);
    }

    internal void TellPresence(Alliance alliance, Person person)
    {
        if (alliance.Members.TryGetValue(person.Id, out var member))
            Send(b => b.GS_GUILD_MEMBER_LOGIN_NFY(Told(b, alliance, person, member)));
    }

    /// <summary>Where a member's harbour lies, for who wants to send him ships.</summary>
    void GS_GUILD_FLEET_SUPPORT_GET_POS_REQ(Fb.GS_GUILD_FLEET_SUPPORT_GET_POS_REQ request)
    {
        var (x, y) = HomeOf(request.TargetID);
        var result = Judge(MyAlliance?.Members.ContainsKey(request.TargetID) != true || x < 0 ? R_FAIL_NOT_FIND_GUILD_MEMBER
            : R_OK);
        Send(b => b.GS_GUILD_FLEET_SUPPORT_GET_POS_ACK(result, request.TargetID, 0, (short)x, (short)y));
    }

    void GS_GUILD_MEMBER_LASTFUNDS_GET_REQ(Fb.GS_GUILD_MEMBER_LASTFUNDS_GET_REQ request)
    {
        var (mine, who) = (MyAlliance, request.UserID);
        var share = mine?.Members.GetValueOrDefault(who)?.Share ?? [];
        Send(b => b.GS_GUILD_MEMBER_LASTFUNDS_GET_ACK(0, mine?.Id ?? 0, who, share.Select(fund => b.FUND_INFO(fund.Key, fund.Value))));
    }

    /// <summary>Whoever has never had an alliance gets a present with the first one.</summary>
    void GS_FIRSTGUILD_REQ(Fb.GS_FIRSTGUILD_REQ request)
    {
        var page = request.OpenUIType;
        Send(b => b.GS_FIRSTGUILD_ACK((sbyte)(Me.HadAlliance ? 0 : 1), page));
    }

    // ---- help

    void GS_GUILD_WORK_SUPPORT_REQUEST_REQ(Fb.GS_GUILD_WORK_SUPPORT_REQUEST_REQ request)
    {
        if (MyAlliance is not { } mine || Me.Works.Find(work => work.Id == request.WorkID) is not { } work
            || !Alliances.Ask(mine, Me, work))
        {
            Deny(R_FAIL_COMMON_WRONG_REQ);
            return;
        }
        Send(b => b.GS_GUILD_WORK_SUPPORT_REQUEST_ACK(Me.Uid, work.Id));
    }

    void GS_GUILD_WORK_SUPPORT_LIST_REQ(Fb.GS_GUILD_WORK_SUPPORT_LIST_REQ request) => TellWorks(request.OpenFromGuildMenu, request.UIType);

    /// <summary>Whom the player can help just now.</summary>
    internal void TellWorks(sbyte fromMenu = 0, sbyte opens = 0)
    {
        var mine = MyAlliance;
        AllyWork[] works = mine is null ? [] : [.. Alliances.WorksOf(mine).Where(work => !work.Helpers.Contains(Me.Uid))];
        Send(b => b.GS_GUILD_WORK_SUPPORT_LIST_ACK(works.Length, works
            .Select(work => b.GUILD_SUPPORT_WORK(work.Owner.Name, work.Id, GuildID: mine!.Id, UserID: work.Owner.Id,
                LordImage: work.Owner.Face, WorkType: (sbyte)work.Order.Type, WorkKind: work.Order.Kind, StartTime: work.Order.Start,
                CompleteTime: work.Order.End, SupportCount: work.Helpers.Count, MaxSupportCount: work.Most)), fromMenu, opens,
            Me.Uid));
    }

    void GS_GUILD_WORK_SUPPORT_REQ(Fb.GS_GUILD_WORK_SUPPORT_REQ request)
    {
        if (MyAlliance is not { } mine) return;
        var all = request.AllSupport != 0;
        var helped = Alliances.WorksOf(mine)
            .Where(work => all || work.Id == request.WorkID).ToArray().Count(work => Alliances.Help(mine, work, Myself, all));
        mine.Members[Me.Uid].Contribution += helped * 10;
        if (helped > 0) Count(eEVENTCONDITION_TYPE.SUPPORT_GUILD_WORK, 0, helped);
        Send(b => b.GS_GUILD_WORK_SUPPORT_ACK(request.AllSupport, Me.Uid, 0, mine.Id, request.WorkID, TotalSupportCount: (short)helped));
        Alliances.TellWorks(mine);   // who came too late sees that, too
    }

    /// <summary>Somebody has helped with a work of the player.</summary>
    internal void TellHelped(Alliance alliance, AllyWork work, Person helper, bool all)
    {
        if (work.Owner.Id != Me.Uid) return;
        Send(b => b.GS_GUILD_WORK_SUPPORT_ACK((sbyte)(all ? 1 : 0), helper.Id, WorkOwnerUID: Me.Uid, GuildID: alliance.Id, WorkID: work.Id,
            CompleteTime: work.Order.End, TotalSupportCount: (short)work.Helpers.Count, SupportUserImageID: helper.Face));
    }

    // ---- what allies say

    void GS_CHAT_GUILD_SEND_REQ(Fb.GS_CHAT_GUILD_SEND_REQ request)
    {
        if (MyAlliance is not { } mine || !At<ChatDesk>().MaySay(request.ChatType, request.Message, request.Param))
        {
            Send(b => b.GS_CHAT_GUILD_SEND_ACK(R_FAIL_NOT_GUILD));
            return;
        }
        if (At<ChatDesk>().IsTooFast()) return;
        Server.Chat.SayToAllies(mine, Myself, ChatDesk.Cut(request.Message), request.Param, (eCHAT_TYPE)request.ChatType,
            ChatDesk.Read(request.TranslationInfo));
        if (request.ChatType == (byte)eCHAT_TYPE.NORMAL) Server.Gossip.AnswerAlly(mine, Me, request.Message);
        if (request.ChatType == (byte)eCHAT_TYPE.COORD_SHARE && request.Param == $"{Me.IsleX}&{Me.IsleY}")
            At<ThreatsDesk>().CallAllies(mine);
        else if (request.ChatType == (byte)eCHAT_TYPE.COORD_SHARE
            && Me.Fleets.Find(fleet => request.Param == $"{fleet.ToX}&{fleet.ToY}") is { } fleet)
            At<JointBattlesDesk>().HaveCompany(fleet, isAsked: true);
    }

    internal void HearAlly(ChatLine line)
    {
        if (Me.Blocked.Contains(line.From)) return;
        var (x, y) = HomeOf(line.From);
        Send(b => b.GS_CHAT_GUILD_SEND_ACK(0, (short)x, (short)y, At<ChatDesk>().Line(b, line)));
    }

    void GS_CHAT_GUILD_GET_REQ(Fb.GS_CHAT_GUILD_GET_REQ request)
    {
        if (MyAlliance is { } mine) Send(b => b.GS_CHAT_GUILD_GET_ACK(At<ChatDesk>().Page(b, request.FromSendTime, request.ChatCnt,
            Chat.Alliance(mine.Id))));
    }
}
