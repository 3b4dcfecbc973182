using System.Text.Json;
using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour.Server;

/// <summary>How a player comes to an alliance and goes from it, and how members reach each other.</summary>
public sealed partial class Session
{
    const int HasLeftAlliance = (int)eUSER_LIMIT_COUNTTYPE.eUSER_LIMIT_COUNTTYPE_GUILD_LEAVED;

    // ---- invitations

    /// <summary>A letter that opens the door.</summary>
    internal void Invite(Alliance alliance, Person from)
    {
        Me.Invitations.Add(alliance.Id);
        var id = $"\"GuildID\":{alliance.Id},";
        if (Me.Mails?.Exists(mail => mail.Type == eMAIL_TYPE.GUILD_INVITE && mail.Param.Contains(id)) == true) return;   // he has not answered yet
        WriteOf(alliance, from, eMAIL_TYPE.GUILD_INVITE);
    }

    /// <summary>A letter about the player's place in an alliance, which also reaches him when he is away.</summary>
    internal void WriteOf(Alliance alliance, Person from, eMAIL_TYPE type, int rankChange = 0)
    {
        var leader = Alliances.LeaderOf(alliance) ?? from;
        Deliver(new()
        {
            Category = eMAIL_CATEGORY.NOTICE, Type = type, Guild = alliance.Tag, Lord = from.Name, Face = from.Face,
            Head = JsonSerializer.Serialize(new { Guild = new { alliance.Name, NickName = alliance.Tag }, LordName = from.Name,
                RankChange = rankChange }),
            Param = JsonSerializer.Serialize(new
            {
                GuildID = alliance.Id, GuildName = alliance.Name, GuildNickName = alliance.Tag, GuildMsg = alliance.Motto,
                GuildFlagID = alliance.Flag, GuildFlagSymbol = alliance.Symbol, GuildLanguageID = alliance.Language,
                GuildCurNum = alliance.Members.Count, GuildMaxNum = Alliances.MostMembers(alliance), GuildBattlePower = PowerOf(alliance),
                MasterID = leader.Id, MasterName = leader.Name, MasterLevel = leader.Level, SenderID = from.Id, CastleLevel = from.Level,
            }),
        });
    }

    /// <summary>Somebody has noticed a lord who sails alone.</summary>
    void AwaitInvitation()
    {
        const int UntilNoticed = 60;
        if (Me.Invitations.Count > 0 || Me.HadAlliance || Castle.Level < TableConstData.Instance.CONST_GUILD_REQUIREMENTS_TO_JOIN) return;
        _server.After(UntilNoticed, () =>
        {
            if (Player == null || MyAlliance != null || Me.Invitations.Count > 0) return;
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
        _server.Gossip.Welcome(alliance!, Myself);
    }

    // ---- coming and going

    /// <summary>Whoever has left an alliance as a grown lord waits for the next one.</summary>
    bool IsWaitingToJoin => TableConstData.Instance is var rules && Castle.Level >= rules.CONST_GUILD_LEAVE_LIMIT_LEVEL
        && LocalServer.Now < Me.LeftAllianceAt + rules.CONST_GUILD_LEAVE_LIMIT_TIME * 60;

    /// <param name="isInvited">The terms are for who asks himself.</param>
    int MayJoin(Alliance alliance, bool isInvited = false) =>
        MyAlliance != null ? R_FAIL_GUILD_ALREADYGUILD
        : IsWaitingToJoin ? R_FAIL_GUILD_LEAVE_LIMIT_TIME
        : alliance.Members.Count >= Alliances.MostMembers(alliance) ? R_FAIL_GUILD_MAX_MEMBER
        : !isInvited && Castle.Level < alliance.LeastLevel ? R_FAIL_GUILD_APPLY_CONDITION_LEVEL
        : !isInvited && Myself.Power < alliance.LeastPower ? R_FAIL_GUILD_APPLY_CONDITION_POINT : R_OK;

    /// <summary>An alliance has taken the player in, whoever has decided it, and whether he is there or not.</summary>
    internal void HaveJoined()
    {
        (Me.HidesAllies, Me.Invitations) = (false, []);
        WelcomeToFirstAlliance();
        Count(eEVENTCONDITION_TYPE.GUILD_JOIN, 0, 1);
    }

    /// <summary>The first alliance brings a small present.</summary>
    void WelcomeToFirstAlliance()
    {
        const int Gold = 50, Tickets = 2;
        if (Me.HadAlliance) return;
        Me.HadAlliance = true;
        Give("SYSTEM_MAIL_FIRST_ALLIANCE_TITLE", "SYSTEM_MAIL_FIRST_ALLIANCE_TEXT", Gold, [(FreightTicket, Tickets)]);
    }

    /// <summary>What the player has in the cellar goes home with him.</summary>
    internal void EmptyCellar(AllianceMember member)
    {
        if (member.Cellar.Sum() == 0) return;
        (Me.Bread, Me.Wood, Me.Silver) = (Me.Bread + member.Cellar[0], Me.Wood + member.Cellar[1], Me.Silver + member.Cellar[3]);
        member.Cellar = new long[4];
        Send(b => b.GS_GUILD_DEPOT_RESOURCE_WITHDRAW_ALL_NFY(0, Stocks(b), b.ASSET()));
    }

    internal void PartFromAlliance(AllianceMember member)
    {
        EmptyCellar(member);
        foreach (var fleet in Me.Fleets.Where(fleet => fleet.Move == GathersAtHouse).ToArray()) EndGatheringAtHouse(fleet);
        Me.Counts.Remove(TradePoints);
        (Me.War.Attack, Me.War.Defence) = ([], []);
        (Me.LeftAllianceAt, Me.Counts[HasLeftAlliance]) = (LocalServer.Now, 1);
        Send(b => b.GS_USER_LIMIT_COUNT_SET_ACK(Limit(b, HasLeftAlliance)));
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
        else Tell(this);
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
            Alliances.ShowIsles(mine!);
        }
        else Send(b => b.GS_GUILD_NATIONALFLAG_SET_ACK(result, flag));
    }

    // ---- reaching each other

    /// <summary>A message to the device of a member. A neighbour who was away comes, and answers where all allies hear it.</summary>
    void GS_GUILD_MEMBER_PUSH_SEND_REQ(Fb.GS_GUILD_MEMBER_PUSH_SEND_REQ request)
    {
        var (mine, who, text) = (MyAlliance, Chat.Find(request.UserID), Cut(request.PushMessage));
        if (mine == null || who == null || who.Id == Me.Uid || text == "" || !mine.Members.ContainsKey(who.Id) || Judge(0) != 0) return;
        if (who.IsNeighbour) Alliances.Call(mine, who, Me, text);
        else foreach (var player in _server.State.Players.Where(player => player.Uid == who.Id && !player.Blocked.Contains(Me.Uid)))
            _server.SessionOf(player).Receive(Myself, "", text);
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
}
