using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour.Server;

/// <summary>Who may do what in the alliance.</summary>
sealed partial class AllianceDesk : Desk
{
    void GS_GUILD_MEMBER_JOIN_REQ(Fb.GS_GUILD_MEMBER_JOIN_REQ request)
    {
        var (mine, who, approves) = (MyAlliance, Server.Chat.Find(request.PersonIDNewMember), request.BApprove == 1);
        var result = Judge(mine == null || who == null || !May(eGUILD_AUTH_LET_IN) || !mine.Applicants.ContainsKey(who.Id)
            ? R_FAIL_GUILD_APPLIER_LEAVE
            : Alliances.Of(who.Id) != null ? R_FAIL_GUILD_ALREADYGUILD
            : approves && mine.Members.Count >= Alliances.MostMembers(mine) ? R_FAIL_GUILD_MAX_MEMBER : R_OK);
        if (result == 0 && approves)
        {
            Alliances.Join(mine!, who!, Me.Name);
            Write(eMAIL_TYPE.GUILD_JOIN, mine!, who!.Id);
            Server.Gossip.Welcome(mine!, who!, who.IsNeighbour ? Me : Server.State.Players.First(player => player.Uid == who.Id));
            return;
        }
        if (result == 0)
        {
            Alliances.TurnAway(mine!, who!);
            Alliances.Withdraw(who!.Id);   // the others who may let people in see it, too
        }
        Send(b => b.GS_GUILD_MEMBER_JOIN_ACK(result, Me.Uid, PersonIDNewMember: request.PersonIDNewMember, NameNewMember: who?.Name ?? "",
            BApprove: 0, GuildName: mine?.Name ?? "", GuildMember: who == null || mine == null ? default : Told(b, mine, who, new())));
    }

    /// <summary>Neighbours need no letter.</summary>
    void Write(eMAIL_TYPE type, Alliance alliance, long to)
    {
        if (Server.State.Players.Find(player => player.Uid == to) is { } player)
            Server.SessionOf(player).At<AllianceDesk>().WriteOf(alliance, Myself, type);
    }

    void GS_GUILD_MEMBER_RANK_CHANGE_REQ(Fb.GS_GUILD_MEMBER_RANK_CHANGE_REQ request)
    {
        var (mine, rank, target) = (MyAlliance, request.ChangeRank, request.TUserID);
        var member = mine?.Members.GetValueOrDefault(target);
        var result = Judge(mine == null || member == null || target == Me.Uid || member.Rank >= Session.GuildRank
            || !May(rank == Alliances.Leader ? eGUILD_AUTH_CHANGE_MASTER : rank > member.Rank ? eGUILD_AUTH_RANK_UP : eGUILD_AUTH_RANK_DOWN)
            || rank is < Alliances.Beginner or > Alliances.Leader || rank >= Session.GuildRank && rank != Alliances.Leader
            ? R_FAIL_GUILD_BUILD_AUTH : R_OK);
        if (result != 0)
        {
            Send(b => b.GS_GUILD_MEMBER_RANK_CHANGE_ACK(result, mine?.Id ?? 0, Me.Uid, target, rank));
            return;
        }
        Alliances.SetRank(mine!, Myself, target, rank);
        if (rank == Alliances.Leader) PassLead(mine!, Me.Uid, target);
    }

    /// <summary>There is one leader.</summary>
    void PassLead(Alliance alliance, long from, long to)
    {
        (alliance.Members[from].Rank, alliance.Members[to].Rank) = (Alliances.Deputy, Alliances.Leader);
        Alliances.Tell(alliance, session => session.Send(b =>
            b.GS_GUILD_MEMBER_MASTER_CHANGE_ACK(0, alliance.Id, from, Alliances.Deputy, to, Alliances.Leader)));
    }

    /// <summary>A deputy takes the lead from a player who has been away for long.</summary>
    void GS_GUILD_MEMBER_MASTER_CHANGE_REQ(Fb.GS_GUILD_MEMBER_MASTER_CHANGE_REQ request)
    {
        var (mine, leader) = (MyAlliance, request.MasterID);
        var result =
            Judge(mine != null && Session.GuildRank == Alliances.Deputy && mine.Members.GetValueOrDefault(leader)?.Rank == Alliances.Leader
                && AwaySince(leader) is { } last && LocalServer.Now - last > TableConstData.Instance.CONST_GUILDMASTER_OUT_TIME ? R_OK
                : R_FAIL_GUILD_BUILD_AUTH);
        if (result == 0)
        {
            PassLead(mine!, leader, Me.Uid);
            Alliances.WriteOfRank(mine!, Myself, leader, change: -1);
        }
        else Send(b => b.GS_GUILD_MEMBER_MASTER_CHANGE_ACK(result, mine?.Id ?? 0, leader, UserID: Me.Uid));
    }

    /// <summary>When a player was seen last; nothing for one who is here, and for neighbours.</summary>
    long? AwaySince(long lord) => Server.Everybody.Any(session => session.Player?.Uid == lord) ? null
        : Server.State.Players.Find(player => player.Uid == lord)?.SeenAt;

    /// <summary>A player who seems to have given up playing.</summary>
    internal bool IsAsleep(long lord) => AwaySince(lord) is > 0 and var last && LocalServer.Now - last >= GiftsDesk.LongAway;

    void GS_GUILD_MEMBER_OUT_REQ(Fb.GS_GUILD_MEMBER_OUT_REQ request)
    {
        var (mine, target) = (MyAlliance, request.TUserID);
        var result = Judge(mine == null ? R_FAIL_NOT_EXIST_GUILD : !mine.Members.TryGetValue(target, out var member)
            ? R_FAIL_GUILD_ALREADY_OUT_MEMBER
            : !May(eGUILD_AUTH_OUT_MEMBER) || member.Rank >= Session.GuildRank ? R_FAIL_GUILD_BUILD_AUTH
            : Captain.Of(Server, IsWithAllies).Any(captain => captain.Id == target) ? R_FAIL_ALREADY_RALLY_ATTACK : R_OK);
        var who = Server.Chat.Find(target);
        var name = who?.Name ?? "";
        void Tell(Session session) => session.Send(b => b.GS_GUILD_MEMBER_OUT_ACK(result, Me.Uid, target, name, target, session.Stocks(b)));
        if (result != 0)
        {
            Tell(Session);
            return;
        }
        Alliances.Part(mine!, target);
        if (who != null) Alliances.TurnAway(mine!, who);
        Alliances.Tell(mine!, Tell);
        Alliances.Leave(mine!, target);
        Write(eMAIL_TYPE.GUILD_KICKED, mine!, target);
        Alliances.Note(mine!, eGUILD_LOG_TYPE.eGUILD_LOG_MEMBER_OUT, name);   // he hears no more of it
    }

    /// <summary>It fights beside allies, or guards their port.</summary>
    static bool IsWithAllies(Fleet fleet) => fleet.Command == eFIELD_COMMAND_TYPE.RALLY && !fleet.GoesHome;

    bool IsInRally => Me.Fleets.Exists(fleet => IsWithAllies(fleet) && fleet.Rally != 0);
    bool Guards => Me.Fleets.Exists(fleet => IsWithAllies(fleet) && fleet.Rally == 0);

    void GS_GUILD_MEMBER_LEAVE_REQ(Fb.GS_GUILD_MEMBER_LEAVE_REQ request)
    {
        var mine = MyAlliance;
        var result = Judge(!May(eGUILD_AUTH_LEAVE_MEMBER) ? R_FAIL_NOT_EXIST_GUILD
            : IsInRally ? R_FAIL_RALLYL_NOT_GUILD_WITHDRW
            : Guards ? R_FAIL_SUPPORT_NOT_GUILD_WITHDRW : R_OK);
        if (result != 0) Send(b => b.GS_GUILD_MEMBER_LEAVE_ACK(result, Me.Uid, Me.Name, Me.Uid, Stocks(b)));
        else LeaveAlliance(mine!);
    }

    internal void LeaveAlliance(Alliance mine)
    {
        Alliances.Part(mine, Me.Uid);
        Alliances.Tell(mine, session => session.Send(b => b.GS_GUILD_MEMBER_LEAVE_ACK(0, Me.Uid, Me.Name, Me.Uid, session.Stocks(b))));
        Alliances.Leave(mine, Me.Uid);
        Alliances.Note(mine, eGUILD_LOG_TYPE.eGUILD_LOG_MEMBER_LEAVE, Me.Name);   // he hears no more of it
    }

    void GS_GUILD_DELETE_REQ(Fb.GS_GUILD_DELETE_REQ request)
    {
        var mine = MyAlliance;
        var result = Judge(!May(eGUILD_AUTH_DELETE_GUILD) ? R_FAIL_GUILD_BUILD_AUTH
            : IsInRally || Server.Rallies.All.Any(rally => rally.Alliance == mine!.Id) ? R_FAIL_GUILD_DELETE_ON_RALLY
            : Guards ? R_FAIL_SUPPORT_NOT_GUILD_WITHDRW
            : Server.Cities.All.Any(city => city.Holder == mine!.Id) ? R_FAIL_GUILD_DELETE_ON_HAVE_CITY : R_OK);
        if (result != 0) Send(b => b.GS_GUILD_DELETE_ACK(result));
        else
        {
            Alliances.Part(mine!);
            Alliances.Tell(mine!, session => session.Send(b => b.GS_GUILD_DELETE_ACK(0, [session.Me.Uid], [session.Stocks(b)])));
            foreach (var player in Server.State.Players.Where(player => mine!.Members.ContainsKey(player.Uid)))
                Server.SessionOf(player).At<MailDesk>().TellAway("SYSTEM_MAIL_DISBANDED_TITLE", "UI_GUILD_LOG_DISBAND");
            Alliances.End(mine!);
        }
    }

    void GS_GUILD_UPDATE_REQ(Fb.GS_GUILD_UPDATE_REQ request)
    {
        var (mine, rules) = (MyAlliance, TableConstData.Instance);
        var (name, tag) = (request.GuildName.Trim(), request.GuildNickName.Trim());
        bool Same(string one, string other) => string.Equals(one, other, StringComparison.OrdinalIgnoreCase);
        var renames = request.IsNameChange == 1 || request.IsNickNameChange == 1;
        var result = Judge(renames && !May(eGUILD_AUTH_CHANGE_GUILDNAME) || request.IsFlagChange == 1 && !May(eGUILD_AUTH_CHANGE_FLAG)
            || !May(eGUILD_AUTH_CHANGE_RECRUIT_MSG) ? R_FAIL_GUILD_BUILD_AUTH
            : renames && (!GuildNaming.IsName(name) || !GuildNaming.IsTag(tag)) ? R_FAIL_BUILD_CONDITION
            : request.IsNameChange == 1 && Alliances.All.Any(other => other != mine && Same(other.Name, name))
                ? R_FAIL_GUILD_CREATE_NAME_OVERLAP
            : request.IsNickNameChange == 1 && Alliances.All.Any(other => other != mine && Same(other.Tag, tag))
                ? R_FAIL_GUILD_CREATE_NICKNAME_OVERLAP
            : R_OK);
        var price =
            (request.IsFlagChange == 1 && mine?.HasNoFlagYet == false ? rules.CONST_GUILD_CHANGE_FLAG_GOLD : 0)
                + (renames ? rules.CONST_GUILD_CHANGE_NAME_GOLD : 0);
        if (result == 0) result = Pay(new(Gold: price));
        if (result != 0)
        {
            Send(b => b.GS_GUILD_UPDATE_ACK(result));
            return;
        }
        if (request.IsNameChange == 1) mine!.Name = name;
        if (request.IsNickNameChange == 1) mine!.Tag = tag.ToUpperInvariant();
        if (request is { IsFlagChange: 1, FlagInfo: { } flag })
        {
            mine!.Flag = flag.FlagID;
            mine.Symbol = flag.SymbolID;
            mine.HasNoFlagYet = false;
        }
        (mine!.Motto, mine.Language) = (ChatDesk.Cut(request.GuildMessage), request.LanguageID);
        Alliances.Tell(mine,
            session => session.Send(b => b.GS_GUILD_UPDATE_ACK(0, Me.Uid, IsNameChange: request.IsNameChange,
                IsNickNameChange: request.IsNickNameChange, IsFlagChange: request.IsFlagChange, CurGold: Me.Gold, GuildName: mine.Name,
                GuildNickName: mine.Tag, GuildMessage: mine.Motto, LanguageID: mine.Language, FlagInfo: FlagOf(b, mine))));
        Alliances.ShowFlag(mine);
    }

    void GS_GUILD_IMMEDIATEJOIN_SET_REQ(Fb.GS_GUILD_IMMEDIATEJOIN_SET_REQ request)
    {
        var (mine, result) = (MyAlliance, Judge(!May(eGUILD_AUTH_CHANGE_APPLY_CONDITION) ? R_FAIL_GUILD_BUILD_AUTH
            : !GuildTerms.Can(request.LevelCondition, request.PointCondition) ? R_FAIL_COMMON_WRONG_REQ : R_OK));
        if (result == 0)
        {
            mine!.IsOpen = request.ImmediateJoin == 1;
            mine.LeastLevel = request.LevelCondition;
            mine.LeastPower = request.PointCondition;
        }
        Send(b => b.GS_GUILD_IMMEDIATEJOIN_SET_ACK(result, request.ImmediateJoin, mine?.LeastLevel ?? 0, mine?.LeastPower ?? 0));
    }

    void GS_GUILD_LOG_GET_REQ(Fb.GS_GUILD_LOG_GET_REQ request)
    {
        if (MyAlliance is not { } mine) return;
        Send(b => b.GS_GUILD_LOG_GET_ACK(0, request.LogID,
            mine.Log.Where(entry => request.LogID == 0 || entry.Id < request.LogID).Take(LogPage).Select(entry => Told(b, mine, entry))));
    }

    /// <summary>The last line of the alliance's log.</summary>
    internal void TellNoted(Alliance mine) => Send(b => b.GS_GUILD_LOG_GET_ACK(0, 0, [Told(b, mine, mine.Log[0])]));
}
