using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour.Server;

/// <summary>The player's alliance: finding one, founding one, and who may do what in it.</summary>
sealed partial class AllianceDesk : Desk
{
    const int AlliancesPerPage = 6, LogPage = 20;
    /// <summary>Seconds until an alliance has thought about an applicant.</summary>
    const float Thinking = 4;

    Alliances Alliances => Server.Alliances;

    // ---- what is told of an alliance

    internal static Offset<Fb.GUILDFLAG> FlagOf(FlatBufferBuilder b, Alliance alliance) => b.GUILDFLAG(alliance.Flag, alliance.Symbol);
    internal long PowerOf(Alliance alliance) => Alliances.Members(alliance).Sum(each => (long)each.Person.Power);

    internal Offset<Fb.GUILD> Told(FlatBufferBuilder b, Alliance alliance) => b.GUILD(alliance.Id, alliance.Founded,
        ImmediateJoin: (sbyte)(alliance.IsOpen ? 1 : 0), Rank: alliance.Members.TryGetValue(Me.Uid, out var me) ? me.Rank : (short)0,
        JoinConditionLevel: alliance.LeastLevel, JoinConditionPoint: alliance.LeastPower, GuildName: alliance.Name,
        GuildNickName: alliance.Tag, MasterName: Alliances.LeaderOf(alliance)?.Name ?? "", GuildMessage: alliance.Motto,
        RecruitMessage: alliance.Motto, LanguageID: alliance.Language, FlagInfo: FlagOf(b, alliance), GuildHonorPoint: alliance.Honour,
        NationalFlag: alliance.NationalFlag,
        OccupationCityKind: Server.Cities.All.Where(city => city.Holder == alliance.Id).Select(city => city.Kind),
        RelocationPoint: Alliances.Points(alliance), RelocationTime: alliance.PointsAt, CityConquestInfo: ConqueredBy(alliance));

    /// <summary>A bit for each city that an alliance has ever taken.</summary>
    long ConqueredBy(Alliance alliance)
    {
        var bits = 0L;
        foreach (var city in Server.Cities.All)
            if (Markets.Row(city.Kind) is { Type: 1 } && (city.Holder == alliance.Id || alliance.Taken.Contains(city.Kind)))
                bits |= 1L << (city.Kind - 1);
        return bits;
    }

    internal void TellConquest(Alliance alliance) =>
        Send(b => b.GS_GUILD_CONQUEST_COMPLETE_NFY(alliance.Id, ConqueredBy(alliance), GuildName: alliance.Name,
            GuildNickName: alliance.Tag));

    internal Offset<Fb.GUILDMEMBER> Told(FlatBufferBuilder b, Alliance alliance, Person person, AllianceMember member)
    {
        var (now, (x, y)) = (LocalServer.Now, HomeOf(person.Id));
        var away = person.IsNeighbour ? null : AwaySince(person.Id);
        var seen = person.IsNeighbour && !Me.Visitors.Contains(person.Id) ? Alliances.SeenAt(person) : away ?? now;
        return b.GUILDMEMBER(person.Id, alliance.Id, Level: person.Castle, Rank: member.Rank, LoginDate: seen, FaceCharKind: person.Face,
            CharName: person.Name, Contribution: member.Contribution, BattlePower: person.Power,
            IsOnline: (byte)(away == null && seen == now ? 1 : 0), JoinTime: member.Joined,
            AttendanceTime: Alliances.Answered(alliance, person, member), CellX: (short)x, CellY: (short)y,
            LastFundsReceiveTime: member.SharedAt, BuildCoolTime: Math.Max(0, member.BuildWaits - now), BuildLastCoolTime: now,
            SkillCoolTime: Math.Max(0, member.Waits - now), SkillLastCoolTime: now, BuffSkillCoolTime: Math.Max(0, member.SkillWaits - now),
            BuffSkillLastCoolTime: now, VipLevel: PatronLevelOf(person.Id), IsSleep: (byte)(IsAsleep(person.Id) ? 1 : 0));
    }

    /// <summary>Where somebody's harbour lies; (-1, -1) for who has none.</summary>
    (int X, int Y) HomeOf(long lord) =>
        Server.State.Players.Find(player => player.Uid == lord) is { } player ? (player.IsleX, player.IsleY)
        : Neighbours.HomeOf(lord) is { } home ? (home.X, home.Y) : (-1, -1);

    Offset<Fb.GUILDMEMBER_APPLICANT> Applicant(FlatBufferBuilder b, Person person, long since) => b.GUILDMEMBER_APPLICANT(person.Id,
        person.Castle, ApplicantDate: since, FaceCharKind: person.Face, CharName: person.Name,
        IsOnline: (sbyte)(AwaySince(person.Id) == null ? 1 : 0), BattlePower: person.Power, VipLevel: PatronLevelOf(person.Id));

    IEnumerable<Offset<Fb.GUILDMEMBER_APPLICANT>> Applicants(FlatBufferBuilder b, Alliance alliance) =>
        alliance.Applicants.Select(each => Server.Chat.Find(each.Key) is { } person ? Applicant(b, person, each.Value) : default)
            .Where(each => each.Value != 0);

    static Offset<Fb.GUILD_LOG> Told(FlatBufferBuilder b, Alliance alliance, AllianceEvent entry) =>
        entry.X + entry.Y > 0
            || (eGUILD_LOG_TYPE)entry.Type is eGUILD_LOG_TYPE.eGUILD_LOG_BATTLE_WIN_TRADECITY
                or eGUILD_LOG_TYPE.eGUILD_LOG_BATTLE_LOSE_TRADECITY
            ? b.GUILD_LOG(entry.Id, alliance.Id, GuildLogType: entry.Type, ServerTime: entry.At, Param1: entry.X, Param2: entry.Y,
                Param3: entry.Kind, CharParam1: entry.Who, CharParam2: entry.Whom)
            : b.GUILD_LOG(entry.Id, alliance.Id, GuildLogType: entry.Type, ServerTime: entry.At, Param1: entry.Kind, Param2: entry.Level,
                CharParam1: entry.Who, CharParam2: entry.Whom);

    /// <summary>All about an alliance.</summary>
    /// <param name="quietly">Nothing opens by it.</param>
    internal void SendAlliance(Alliance alliance, bool quietly)
    {
        Send(b => b.GS_GUILD_INFO_ACK(0, (sbyte)(quietly ? 1 : 0), CreateMoney: TableConstData.Instance.CONST_GUILD_CREATE_GOLD,
            NumGuildMembers: (short)alliance.Members.Count, NumGuildApplicants: (short)alliance.Applicants.Count, Guild: Told(b, alliance),
            GuildMember: Alliances.Members(alliance).Select(each => Told(b, alliance, each.Person, each.Member)),
            GuildMemberApplicant: Applicants(b, alliance), GuildMaxMemberNum: Alliances.MostMembers(alliance),
            GuildLog: alliance.Log.Count > 0 ? Told(b, alliance, alliance.Log[0]) : default,
            DepotAsset: Cellar(b, alliance, member => member.Cellar), DepotDayAsset: Cellar(b, alliance, AllianceHousesDesk.StowedToday),
            Funds: alliance == MyAlliance ? [b.FUND_INFO(GuildShare.TradeTax, (int)Math.Min(alliance.Tax, int.MaxValue))] : null,
            GuildNoticeID: alliance.Notices.Select(notice => notice.Id), RankTag1: alliance.RankTags[0], RankTag2: alliance.RankTags[1],
            RankTag3: alliance.RankTags[2], RankTag4: alliance.RankTags[3], RankTag5: alliance.RankTags[4]));
        if (alliance == MyAlliance) At<StudiesDesk>().TellOffer();
    }

    Offset<Fb.ASSET> Cellar(FlatBufferBuilder b, Alliance alliance, Func<AllianceMember, long[]> which) =>
        alliance.Members.TryGetValue(Me.Uid, out var me) && which(me) is var goods
            ? b.ASSET(goods[0], goods[1], goods[2], goods[3]) : default;

    internal void SendMyAlliance()
    {
        At<CitiesDesk>().SendRulers();
        At<CitiesDesk>().SendAll();
        Alliances.Begin();
        TakeBackInvitations();
        if (MyAlliance is not { } mine)
        {
            AwaitInvitation();
            return;
        }
        SendAlliance(mine, quietly: true);
        Alliances.TellPresence(Me);
        At<StudiesDesk>().SendStudies(mine);
        At<AllianceHousesDesk>().SendHouses(mine);
        At<AllianceNewsDesk>().SendNews(mine);
        At<MastersDesk>().TellWhoAsks();
        TellWorks();
    }

    // ---- finding one

    void GS_GUILD_LIST_REQ(Fb.GS_GUILD_LIST_REQ request)
    {
        var (sought, page) = (request.GuildName.Trim(), Math.Max((short)1, request.CurPageNum));
        bool Fits(string text) => text.Contains(sought, StringComparison.OrdinalIgnoreCase);
        Alliance[] found = [.. Alliances.All
            .Where(alliance => sought == "" || Fits(alliance.Name) || Fits(alliance.Tag) || Fits(Alliances.LeaderOf(alliance)?.Name ?? ""))
            .OrderByDescending(PowerOf)];
        Alliance[] shown = sought != "" ? found : [.. found.Skip((page - 1) * AlliancesPerPage).Take(AlliancesPerPage)];
        Send(b => b.GS_GUILD_LIST_ACK(page, (short)((found.Length + AlliancesPerPage - 1) / AlliancesPerPage), (short)shown.Length,
            IsSearch: (sbyte)(sought != "" ? 1 : 0),
            GuildList: shown.Select((alliance, i) => b.GUILD_LIST(alliance.Id, (short)((page - 1) * AlliancesPerPage + i + 1),
                GuildName: alliance.Name, GuildNickName: alliance.Tag, CurGuildNum: (short)alliance.Members.Count,
                MaxGuildNum: (short)Alliances.MostMembers(alliance), MasterName: Alliances.LeaderOf(alliance)?.Name ?? "",
                ImmediateJoin: (sbyte)(alliance.IsOpen ? 1 : 0), JoinConditionLevel: alliance.LeastLevel,
                JoinConditionPoint: alliance.LeastPower, LanguageID: alliance.Language, FlagInfo: FlagOf(b, alliance),
                BattlePower: PowerOf(alliance), MasterCharID: Alliances.LeaderOf(alliance)?.Face ?? 0))));
    }

    void GS_GUILD_DETAILINFO_REQ(Fb.GS_GUILD_DETAILINFO_REQ request)
    {
        if (Alliances.Find(request.GuildID) is not { } alliance)
        {
            Deny(R_FAIL_NOT_EXIST_GUILD);
            return;
        }
        var leader = Alliances.LeaderOf(alliance);
        Send(b => b.GS_GUILD_DETAILINFO_ACK(request.OpenDlgType, alliance.Id, GuildName: alliance.Name, GuildNickName: alliance.Tag,
            MasterID: leader?.Id ?? 0, MasterName: leader?.Name ?? "", CurMemberNum: (short)alliance.Members.Count,
            MaxMemberNum: (short)Alliances.MostMembers(alliance), GuildMessage: alliance.Motto,
            ApplicantNum: (short)alliance.Applicants.Count, CreateDate: alliance.Founded, LanguageID: alliance.Language,
            FlagInfo: FlagOf(b, alliance), ImmediateJoin: (sbyte)(alliance.IsOpen ? 1 : 0), LevelCondition: alliance.LeastLevel,
            PointCondition: alliance.LeastPower, GuildHonor: alliance.Honour, BattlePower: PowerOf(alliance),
            NationalFlag: alliance.NationalFlag, MasterCharID: leader?.Face ?? 0, GuildFirstJoin: (sbyte)(Me.HadAlliance ? 0 : 1)));
    }

    void GS_GUILD_INFO_REQ(Fb.GS_GUILD_INFO_REQ request)
    {
        if (Alliances.Find(request.GuildID) is { } alliance && Judge(0) == 0) SendAlliance(alliance, quietly: false);
        else Send(b => b.GS_GUILD_INFO_ACK(R_FAIL_NOT_GUILD));
    }

    void GS_GUILD_CREATE_REQ(Fb.GS_GUILD_CREATE_REQ request)
    {
        var (name, tag) = (request.GuildName.Trim(), request.GuildNickName.Trim().ToUpperInvariant());
        bool Same(string one, string other) => string.Equals(one, other, StringComparison.OrdinalIgnoreCase);
        var result = Judge(MyAlliance != null ? R_FAIL_GUILD_ALREADYGUILD
            : Server.IsAbroad ? R_FAIL_BATTLEROYAL_USE_ITEM   // it would be gone when he is home again
            : IsWaitingToJoin ? R_FAIL_GUILD_LEAVE_LIMIT_TIME
            : !GuildNaming.IsName(name) || !GuildNaming.IsTag(tag) ? R_FAIL_BUILD_CONDITION
            : Alliances.All.Any(other => Same(other.Name, name)) ? R_FAIL_GUILD_CREATE_NAME_OVERLAP
            : Alliances.All.Any(other => Same(other.Tag, tag)) ? R_FAIL_GUILD_CREATE_NICKNAME_OVERLAP : R_OK);
        if (result == 0 && Pay(new(Gold: TableConstData.Instance.CONST_GUILD_CREATE_GOLD)) != 0) result = AllianceResult.TooPoor;
        if (result != 0)
        {
            Send(b => b.GS_GUILD_CREATE_ACK(result));
            return;
        }
        Alliances.Withdraw(Me.Uid);
        // its leader may choose another
        var mine = new Alliance { Id = Server.State.NextId(), Founded = LocalServer.Now, Name = name, Tag = tag,
            Motto = ChatDesk.Cut(request.GuildMessage), HasNoFlagYet = true,
            Flag = (short)(1 + Server.Chance.Next(TableGuildFlagInfo.Instance.GetAll().Count)),
            Symbol = (short)(1 + Server.Chance.Next(TableGuildSymbolInfo.Instance.GetAll().Count)) };
        var me = mine.Members[Me.Uid] = new() { Rank = Alliances.Leader, Joined = LocalServer.Now };
        Server.State.Alliances.Add(mine);
        Alliances.Note(mine, eGUILD_LOG_TYPE.eGUILD_LOG_MEMBER_JOIN, Me.Name);
        Send(b => b.GS_GUILD_CREATE_ACK(0, name, GuildNickName: tag, GuildMessage: mine.Motto, GuildID: mine.Id, Guild: Told(b, mine),
            GuildMember: Told(b, mine, Myself, me), CurGold: Me.Gold));
        SendMyAlliance();
        Server.ShowIsle(Me);
        HaveJoined();
    }

    void GS_GUILD_MEMBER_APPLY_REQ(Fb.GS_GUILD_MEMBER_APPLY_REQ request)
    {
        var alliance = Alliances.Find(request.GuildID);
        var result = Judge(alliance == null ? R_FAIL_NOT_EXIST_GUILD : MayJoin(alliance));
        Send(b => b.GS_GUILD_MEMBER_APPLY_ACK(result, request.GuildID, alliance?.Name ?? "", GuildJoinLevel: alliance?.LeastLevel ?? 0,
            GuildJoinPoint: alliance?.LeastPower ?? 0));
        if (result != 0) return;
        Alliances.Withdraw(Me.Uid);
        var (who, leader) = (Myself, Alliances.LeaderOf(alliance!));
        alliance!.Applicants[who.Id] = LocalServer.Now;
        Alliances.Tell(alliance, session => session.At<AllianceDesk>().TellApplicant(alliance, who));
        if (alliance.IsOpen || leader is { IsNeighbour: true })
            At<PromiseDesk>().Give(Promise.Deed.LetIn, alliance.IsOpen ? 1 : Thinking, leader?.Id ?? Me.Uid, alliance.Id);
    }

    internal void LetInto(long id)
    {
        if (Alliances.Find(id) is not { } alliance || !alliance.Applicants.ContainsKey(Me.Uid) || MyAlliance != null
            || alliance.Members.Count >= Alliances.MostMembers(alliance)) return;
        var me = Myself;
        Alliances.Join(alliance, me);
        Server.Gossip.Welcome(alliance, me, Me);
    }

    internal void TellApplicant(Alliance alliance, Person person) =>
        Send(b => b.GS_GUILD_MEMBER_APPLICANT_CHANGE_NFY(CurApplicantGuildID: alliance.Id,
            GuildMemberApplicant: Applicant(b, person, LocalServer.Now)));

    /// <summary>Somebody has thought better of it, or has found another alliance.</summary>
    internal void TellWithdrawn(Alliance alliance, Person person) => Send(b =>
        b.GS_GUILD_MEMBER_APPLICANT_CHANGE_NFY(PrevApplicantGuildID: alliance.Id, GuildMemberApplicant: Applicant(b, person, 0)));

    internal void TellJoined(Alliance alliance, Person person)
    {
        if (person.Id == Me.Uid) SendAlliance(alliance, quietly: true);   // the answer itself does not name the alliance
        Send(b => b.GS_GUILD_MEMBER_JOIN_ACK(0, 0, PersonIDNewMember: person.Id, NameNewMember: person.Name, Level: person.Castle,
            BApprove: 1, GuildName: alliance.Name, GuildMember: Told(b, alliance, person, alliance.Members[person.Id]),
            CurGuildID: alliance.Id));
        At<MastersDesk>().TellWhoAsks();
        if (person.Id != Me.Uid) return;
        At<StudiesDesk>().SendStudies(alliance);
        At<AllianceHousesDesk>().SendHouses(alliance);
        At<AllianceNewsDesk>().SendNews(alliance);
    }

    /// <summary>Lords without an alliance, the strongest first; or those of a name.</summary>
    void GS_GUILD_INVITE_USER_LIST_REQ(Fb.GS_GUILD_INVITE_USER_LIST_REQ request)
    {
        const int PerPage = 10;
        var (sought, page) = (request.IsSearch == 1 ? request.UserName.Trim() : "", Math.Max((short)1, request.CurPageNum));
        Person[] free = [.. Person.AllNeighbours.Concat(Server.State.Lords.Select(Person.Of))
            .Where(person => person.Id != Me.Uid && Alliances.Of(person.Id) == null
                && person.Name.Contains(sought, StringComparison.OrdinalIgnoreCase)).OrderByDescending(person => person.Power)];
        Person[] shown = [.. free.Skip((page - 1) * PerPage).Take(PerPage)];
        Send(b => b.GS_GUILD_INVITE_USER_LIST_ACK(page, (short)((free.Length + PerPage - 1) / PerPage), (short)shown.Length,
            (sbyte)(sought != "" ? 1 : 0),
            shown.Select(person => b.SEARCH_USER(person.Id, person.Name, (short)person.Face, (int)Math.Min(int.MaxValue, person.Power),
                person.Castle))));
    }

    /// <summary>Neighbours without an alliance like to be asked.</summary>
    void GS_GUILD_INVITE_REQ(Fb.GS_GUILD_INVITE_REQ request)
    {
        var (mine, who) = (MyAlliance, Server.Chat.Find(request.TUserID));
        var result = Judge(mine == null || who == null || !May(eGUILD_AUTH_INVITE) ? R_FAIL_GUILD_BUILD_AUTH
            : Alliances.Of(who.Id) != null ? R_FAIL_GUILD_ALREADYGUILD
            : mine.Members.Count >= Alliances.MostMembers(mine) ? R_FAIL_GUILD_MAX_MEMBER : R_OK);
        Send(b => b.GS_GUILD_INVITE_ACK(result, request.TUserID));
        if (result != 0) return;
        mine!.TurnedAway.Remove(who!.Id);
        if (!who.IsNeighbour)
        {
            Server.SessionOf(Server.State.Players.First(player => player.Uid == who.Id)).At<AllianceDesk>().Invite(mine!, Myself);
            return;
        }
        At<PromiseDesk>().Give(Promise.Deed.JoinAlliance, Thinking, who.Id, mine!.Id);
    }

    void GS_GUILD_MEMBER_APPLYLIST_GET_REQ(Fb.GS_GUILD_MEMBER_APPLYLIST_GET_REQ request)
    {
        if (MyAlliance is { } mine)
            Send(b => b.GS_GUILD_MEMBER_APPLYLIST_GET_ACK(mine.Id, (short)mine.Applicants.Count, Applicants(b, mine)));
    }
}
