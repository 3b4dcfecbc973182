/*
 * Answers the client's alliance requests for one player and passes alliance news on to his client.
 * A handler works out a result code through Judge, and on anything but zero it answers the asker
 * alone and stops. Otherwise it changes the shared Alliance object and tells the members through
 * Alliances.Tell. The callback given to Tell gets the receiving session, so inside it Me is still
 * the player who acted and session is the one who hears. When members go, the order is Part, Tell,
 * then Leave or End, so that those who go are still told.
 */
using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour.Server;

/// <summary>The player's alliance: finding one, founding one, and who may do what in it.</summary>
public sealed partial class Session
{
    /// <summary>
    /// LogPage is how many log entries one answer holds. TradeTax is no rate: it goes out as the
    /// first value of FUND_INFO, beside the amount from alliance.Tax.
    /// </summary>
    const int AlliancesPerPage = 6, LogPage = 20, TradeTax = 0;
    /// <summary>Seconds until an alliance has thought about an applicant.</summary>
    const float Thinking = 4;

    /// <summary>
    /// The property has the name of its type, so Alliances.Of goes to the server's instance, while
    /// constants such as Alliances.Leader, which the patterns below need, come from the type.
    /// </summary>
    Alliances Alliances => _server.Alliances;
    /// <summary>
    /// Looked up anew at each read, so its answer can change in the middle of a handler that joins
    /// or leaves. Handlers therefore read it once into a local and go on with that.
    /// </summary>
    internal Alliance? MyAlliance => Player == null ? null : Alliances.Of(Me.Uid);
    byte GuildRank => MyAlliance?.Members[Me.Uid].Rank ?? 0;
    /// <summary>
    /// Without an alliance the rank is 0, and the table is asked about rank 0. Some handlers, such
    /// as those for leaving and disbanding, use mine! after this check alone, so they rest on the
    /// table refusing rank 0.
    /// </summary>
    internal bool May(eGUILD_AUTH_KIND right) => TableGuildRankAuthorityInfo.Instance.Allows(right, GuildRank);

    // ---- what is told of an alliance

    static Offset<Fb.GUILDFLAG> FlagOf(FlatBufferBuilder b, Alliance alliance) => b.GUILDFLAG(alliance.Flag, alliance.Symbol);
    internal long PowerOf(Alliance alliance) => Alliances.Members(alliance).Sum(each => (long)each.Person.Power);

    /// <summary>
    /// Rank is that of the player who is told, and 0 when he is no member. OccupationCityKind lists
    /// the cities held now, while CityConquestInfo also keeps those lost since. The motto fills
    /// both message fields.
    /// </summary>
    internal Offset<Fb.GUILD> Told(FlatBufferBuilder b, Alliance alliance) =>
        b.GUILD(alliance.Id, alliance.Founded, ImmediateJoin: (sbyte)(alliance.IsOpen ? 1 : 0),
        Rank: alliance.Members.TryGetValue(Me.Uid, out var me) ? me.Rank : (short)0, JoinConditionLevel: alliance.LeastLevel,
            JoinConditionPoint: alliance.LeastPower,
        GuildName: alliance.Name, GuildNickName: alliance.Tag, MasterName: Alliances.LeaderOf(alliance)?.Name ?? "",
            GuildMessage: alliance.Motto,
        RecruitMessage: alliance.Motto, LanguageID: alliance.Language, FlagInfo: FlagOf(b, alliance), GuildHonorPoint: alliance.Honour,
            NationalFlag: alliance.NationalFlag, OccupationCityKind: Towns.All.Where(city => city.Holder == alliance.Id).Select(city => city.Kind),
            RelocationPoint: Alliances.Points(alliance), RelocationTime: alliance.PointsAt, CityConquestInfo: ConqueredBy(alliance));

    /// <summary>A bit for each city that an alliance has ever taken.</summary>
    long ConqueredBy(Alliance alliance)
    {
        var bits = 0L;
        // Only cities whose row has Type 1 count. City kind k sets bit k - 1, so kinds 1 and 3
        // give 1 + 4 = 5. The 1L matters: with a plain 1 the shift would wrap after 32 kinds. A
        // city held now counts even when Taken does not list it.
        foreach (var city in Towns.All)
            if (Markets.Row(city.Kind) is { Type: 1 } && (city.Holder == alliance.Id || alliance.Taken.Contains(city.Kind)))
                bits |= 1L << (city.Kind - 1);
        return bits;
    }

    /// <summary>
    /// Sends the whole set of bits, not just the city that was won, so the client can replace what
    /// it knew.
    /// </summary>
    internal void TellConquest(Alliance alliance) =>
        Send(b => b.GS_GUILD_CONQUEST_COMPLETE_NFY(alliance.Id, ConqueredBy(alliance), GuildName: alliance.Name, GuildNickName: alliance.Tag));

    Offset<Fb.GUILDMEMBER> Told(FlatBufferBuilder b, Alliance alliance, Person person, AllianceMember member)
    {
        // The clock is read once, because IsOnline below compares seen with this very value, and a
        // second reading could differ by then.
        var (now, (x, y)) = (LocalServer.Now, HomeOf(person.Id));
        // Null means "not known to be away": it comes out so for a player who is connected and for
        // every neighbour.
        var away = person.IsNeighbour ? null : AwaySince(person.Id);
        // A neighbour who is not among Me.Visitors gets the time that Alliances.SeenAt gives.
        // Anybody else gets the time he left, or now when he is here. So a neighbour among the
        // visitors shows as online, and a player who has gone does not.
        var seen = person.IsNeighbour && !Me.Visitors.Contains(person.Id) ? Alliances.SeenAt(alliance, person, member) : away ?? now;
        // Cool times go out as what is left, together with the moment from which it counts. With
        // Waits at 1000 and now at 940 the client gets 60 and 940; once the time has passed it
        // gets 0, never less.
        return b.GUILDMEMBER(person.Id, alliance.Id, person.Level, member.Rank,
            seen, person.Face, person.Name,
            Contribution: member.Contribution, BattlePower: person.Power, IsOnline: (byte)(away == null && seen == now ? 1 : 0), JoinTime: member.Joined,
            AttendanceTime: Alliances.Answered(alliance, person, member), CellX: (short)x, CellY: (short)y,
            LastFundsReceiveTime: member.SharedAt,
            BuildCoolTime: Math.Max(0, member.BuildWaits - now), BuildLastCoolTime: now,
            SkillCoolTime: Math.Max(0, member.Waits - now), SkillLastCoolTime: now,
            BuffSkillCoolTime: Math.Max(0, member.SkillWaits - now), BuffSkillLastCoolTime: now);
    }

    /// <summary>Where somebody's harbour lies; (-1, -1) for who has none.</summary>
    (int X, int Y) HomeOf(long lord) =>
        _server.State.Players.Find(player => player.Uid == lord) is { } player ? (player.IsleX, player.IsleY)
        : Neighbours.HomeOf(lord) is { } home ? (home.X, home.Y) : (-1, -1);

    /// <summary>
    /// The flag after the name is 1 for whoever AwaySince knows no absence of, so neighbours count
    /// as present here. A since of 0 is used for an application that has ended.
    /// </summary>
    Offset<Fb.GUILDMEMBER_APPLICANT> Applicant(FlatBufferBuilder b, Person person, long since) =>
        b.GUILDMEMBER_APPLICANT(person.Id, person.Level, since, person.Face, person.Name, (sbyte)(AwaySince(person.Id) == null ? 1 : 0), person.Power);

    /// <summary>
    /// An applicant whom Chat.Find no longer knows becomes an empty offset, and the last filter
    /// drops it, so that no empty entry gets into the list.
    /// </summary>
    IEnumerable<Offset<Fb.GUILDMEMBER_APPLICANT>> Applicants(FlatBufferBuilder b, Alliance alliance) => alliance.Applicants
        .Select(each => Chat.Find(each.Key) is { } person ? Applicant(b, person, each.Value) : default).Where(each => each.Value != 0);

    /// <summary>
    /// An entry has one of two layouts. With a place, say X 120 and Y 45, the coordinates take the
    /// slots where otherwise Kind and Level go. The two trade city battles use the place layout
    /// even when X and Y are 0.
    /// </summary>
    static Offset<Fb.GUILD_LOG> Told(FlatBufferBuilder b, Alliance alliance, AllianceEvent entry) =>
        entry.X + entry.Y > 0 || (eGUILD_LOG_TYPE)entry.Type is eGUILD_LOG_TYPE.eGUILD_LOG_BATTLE_WIN_TRADECITY
            or eGUILD_LOG_TYPE.eGUILD_LOG_BATTLE_LOSE_TRADECITY
            ? b.GUILD_LOG(entry.Id, alliance.Id, entry.Type, entry.At, entry.X, entry.Y, entry.Kind, entry.Who, entry.Whom)
            : b.GUILD_LOG(entry.Id, alliance.Id, entry.Type, entry.At, entry.Kind, entry.Level, CharParam1: entry.Who, CharParam2: entry.Whom);

    /// <summary>All about an alliance.</summary>
    /// <param name="quietly">Nothing opens by it.</param>
    internal void SendAlliance(Alliance alliance, bool quietly)
    {
        // Log[0] is the newest entry, and the count is checked first because a new log may be
        // empty. Funds go only to the alliance's own members, with Tax capped since the cast to
        // int would otherwise wrap. RankTags must hold at least five entries.
        Send(b => b.GS_GUILD_INFO_ACK(0, (sbyte)(quietly ? 1 : 0),
            TableConstData.Instance.CONST_GUILD_CREATE_GOLD, NumGuildMembers: (short)alliance.Members.Count,
                NumGuildApplicants: (short)alliance.Applicants.Count,
            Guild: Told(b, alliance), GuildMember: Alliances.Members(alliance).Select(each => Told(b, alliance, each.Person, each.Member)),
            GuildMemberApplicant: Applicants(b, alliance),
            GuildMaxMemberNum: Alliances.MostMembers(alliance), GuildLog: alliance.Log.Count > 0 ? Told(b, alliance, alliance.Log[0]) : default,
            DepotAsset: Cellar(b, alliance, member => member.Cellar), DepotDayAsset: Cellar(b, alliance, StowedToday),
            Funds: alliance == MyAlliance ? [b.FUND_INFO(TradeTax, (int)Math.Min(alliance.Tax, int.MaxValue))] : null,
            GuildNoticeID: alliance.Notices.Select(notice => notice.Id), RankTag1: alliance.RankTags[0], RankTag2: alliance.RankTags[1], RankTag3: alliance.RankTags[2], RankTag4: alliance.RankTags[3],
                RankTag5: alliance.RankTags[4]));
        // An alliance may also be shown to a stranger, who has no part in its offers.
        if (alliance == MyAlliance) TellOffer();
    }

    /// <summary>
    /// "is var goods" always matches and only gives the array a name, which must hold at least four
    /// amounts. Who is no member gets no asset at all, rather than four zeros.
    /// </summary>
    Offset<Fb.ASSET> Cellar(FlatBufferBuilder b, Alliance alliance, Func<AllianceMember, long[]> which) =>
        alliance.Members.TryGetValue(Me.Uid, out var me) && which(me) is var goods ? b.ASSET(goods[0], goods[1], goods[2], goods[3]) : default;

    /// <summary>
    /// Sends the whole alliance state in one go, as after founding. Rulers and cities go first
    /// because a player without an alliance needs them too.
    /// </summary>
    void SendMyAlliance()
    {
        SendRulers();
        At<CitiesDesk>().SendAll();
        // Everything further down needs an alliance. Who has none waits for an invitation instead.
        if (MyAlliance is not { } mine)
        {
            AwaitInvitation();
            return;
        }
        SendAlliance(mine, quietly: true);
        Alliances.TellPresence(Me);
        Alliances.Begin();
        SendStudies(mine);
        SendHouses(mine);
        At<MastersDesk>().TellWhoAsks();
        TellWorks();
    }

    // ---- finding one

    void GS_GUILD_LIST_REQ(Fb.GS_GUILD_LIST_REQ request)
    {
        // The page is at least 1, for the places in the list are counted from it: page 0 would
        // start them at -5.
        var (sought, page) = (request.GuildName.Trim(), Math.Max((short)1, request.CurPageNum));
        bool Fits(string text) => text.Contains(sought, StringComparison.OrdinalIgnoreCase);
        Alliance[] found = [.. Alliances.All
            .Where(alliance => sought == "" || Fits(alliance.Name) || Fits(alliance.Tag) || Fits(Alliances.LeaderOf(alliance)?.Name ?? ""))
            .OrderByDescending(PowerOf)];
        // A search shows all its hits at once, and only the full list is cut into pages. With 14
        // alliances, page 3 skips 12, shows 2 and numbers them 13 and 14.
        Alliance[] shown = sought != "" ? found : [.. found.Skip((page - 1) * AlliancesPerPage).Take(AlliancesPerPage)];
        // The page count is rounded up: 14 alliances give (14 + 5) / 6 = 3, 12 give 2, and none
        // give 0.
        Send(b => b.GS_GUILD_LIST_ACK(page, (short)((found.Length + AlliancesPerPage - 1) / AlliancesPerPage), (short)shown.Length,
            IsSearch: (sbyte)(sought != "" ? 1 : 0),
            GuildList: shown
                .Select((alliance, i) => b.GUILD_LIST(alliance.Id, (short)((page - 1) * AlliancesPerPage + i + 1), alliance.Name,
                alliance.Tag,
                CurGuildNum: (short)alliance.Members.Count, MaxGuildNum: (short)Alliances.MostMembers(alliance),
                    MasterName: Alliances.LeaderOf(alliance)?.Name ?? "",
                ImmediateJoin: (sbyte)(alliance.IsOpen ? 1 : 0), JoinConditionLevel: alliance.LeastLevel,
                    JoinConditionPoint: alliance.LeastPower,
                LanguageID: alliance.Language, FlagInfo: FlagOf(b, alliance), BattlePower: PowerOf(alliance)))));
    }

    /// <summary>
    /// Open to everybody, member or not. GuildFirstJoin is 1 only as long as the player has never
    /// been marked as having had an alliance.
    /// </summary>
    void GS_GUILD_DETAILINFO_REQ(Fb.GS_GUILD_DETAILINFO_REQ request)
    {
        if (Alliances.Find(request.GuildID) is not { } alliance)
        {
            Deny(R_FAIL_NOT_EXIST_GUILD);
            return;
        }
        var leader = Alliances.LeaderOf(alliance);
        Send(b => b.GS_GUILD_DETAILINFO_ACK(request.OpenDlgType, alliance.Id, alliance.Name, alliance.Tag, leader?.Id ?? 0,
            leader?.Name ?? "",
            CurMemberNum: (short)alliance.Members.Count, MaxMemberNum: (short)Alliances.MostMembers(alliance), GuildMessage: alliance.Motto,
                ApplicantNum: (short)alliance.Applicants.Count,
            CreateDate: alliance.Founded, LanguageID: alliance.Language, FlagInfo: FlagOf(b, alliance),
                ImmediateJoin: (sbyte)(alliance.IsOpen ? 1 : 0),
            LevelCondition: alliance.LeastLevel, PointCondition: alliance.LeastPower, GuildHonor: alliance.Honour,
                BattlePower: PowerOf(alliance),
            NationalFlag: alliance.NationalFlag, MasterCharID: leader?.Face ?? 0, GuildFirstJoin: (sbyte)(Me.HadAlliance ? 0 : 1)));
    }

    void GS_GUILD_INFO_REQ(Fb.GS_GUILD_INFO_REQ request)
    {
        // The alliance need not be the player's own. An unknown id and a refusal by Judge get the
        // same answer.
        if (Alliances.Find(request.GuildID) is { } alliance && Judge(0) == 0) SendAlliance(alliance, quietly: false);
        else Send(b => b.GS_GUILD_INFO_ACK(R_FAIL_NOT_GUILD));
    }

    /// <summary>
    /// Letters and digits of any script pass, not only A to Z: "AB7" is a tag, "A-B" and "ABCD" are
    /// not.
    /// </summary>
    static bool IsTag(string tag) => tag.Length == 3 && tag.All(char.IsLetterOrDigit);

    void GS_GUILD_CREATE_REQ(Fb.GS_GUILD_CREATE_REQ request)
    {
        // Trimmed before the checks, so spaces around a name do not help it to its four letters.
        // The tag is stored in capitals.
        var (name, tag) = (request.GuildName.Trim(), request.GuildNickName.Trim().ToUpperInvariant());
        bool Same(string one, string other) => string.Equals(one, other, StringComparison.OrdinalIgnoreCase);
        // The first reason that applies is the one the client hears, so the order of these cases
        // matters. Names and tags are compared without regard to case.
        var result = Judge(MyAlliance != null ? R_FAIL_GUILD_ALREADYGUILD
            : IsWaitingToJoin ? R_FAIL_GUILD_LEAVE_LIMIT_TIME
            : name.Length is < 4 or > 20 || !IsTag(tag) ? R_FAIL_BUILD_CONDITION
            : Alliances.All.Any(other => Same(other.Name, name)) ? R_FAIL_GUILD_CREATE_NAME_OVERLAP
            : Alliances.All.Any(other => Same(other.Tag, tag)) ? R_FAIL_GUILD_CREATE_NICKNAME_OVERLAP : R_OK);
        // Paying comes last and only when all else is in order, because it takes the gold: a
        // refused founding costs nothing. Whatever Pay finds wrong is told as TooPoor.
        if (result == 0 && Pay(new(Gold: TableConstData.Instance.CONST_GUILD_CREATE_GOLD)) != 0) result = AllianceResult.TooPoor;
        if (result != 0)
        {
            Send(b => b.GS_GUILD_CREATE_ACK(result));
            return;
        }
        Alliances.Withdraw(Me.Uid);
        // Next(n) gives 0 to n - 1, so the 1 added makes flags and symbols run from 1 to n.
        // HasNoFlagYet lets the first change of flag go free in GS_GUILD_UPDATE_REQ.
        var mine = new Alliance { Id = _server.State.NextId(), Founded = LocalServer.Now, Name = name, Tag = tag,
            Motto = Cut(request.GuildMessage), HasNoFlagYet = true, Flag = (short)(1 + _server.Chance.Next(TableGuildFlagInfo.Instance.GetAll().Count)),
            Symbol = (short)(1 + _server.Chance.Next(TableGuildSymbolInfo.Instance.GetAll().Count)) };   // its leader may choose another
        // The founder must be in Members before anything is told, since Told reads his rank there
        // and MyAlliance depends on him being a member.
        var me = mine.Members[Me.Uid] = new() { Rank = Alliances.Leader, Joined = LocalServer.Now };
        _server.State.Alliances.Add(mine);
        Alliances.Note(mine, eGUILD_LOG_TYPE.eGUILD_LOG_MEMBER_JOIN, Me.Name);
        Send(b => b.GS_GUILD_CREATE_ACK(0, name, tag, mine.Motto, mine.Id, Guild: Told(b, mine), GuildMember: Told(b, mine, Myself, me),
            CurGold: Me.Gold));
        SendMyAlliance();
        _server.ShowIsle(Me);
        HaveJoined();
    }

    void GS_GUILD_MEMBER_APPLY_REQ(Fb.GS_GUILD_MEMBER_APPLY_REQ request)
    {
        var alliance = Alliances.Find(request.GuildID);
        var result = Judge(alliance == null ? R_FAIL_NOT_EXIST_GUILD : MayJoin(alliance));
        // The name and the terms go along with a refusal too, so the client can show what was
        // lacking. An unknown alliance gives empty ones.
        Send(b => b.GS_GUILD_MEMBER_APPLY_ACK(result, request.GuildID, alliance?.Name ?? "", GuildJoinLevel: alliance?.LeastLevel ?? 0,
            GuildJoinPoint: alliance?.LeastPower ?? 0));
        if (result != 0) return;
        // Withdraw is given no alliance, only the player, so it has to come before the new entry
        // is made; afterwards it could take that one away as well.
        Alliances.Withdraw(Me.Uid);
        // An open alliance lets him in after 1 second and one led by a neighbour after Thinking, 4
        // seconds, both by a promise that ends in LetInto. In a closed alliance led by a player
        // nothing is promised: a member has to answer by GS_GUILD_MEMBER_JOIN_REQ.
        var (who, leader) = (Myself, Alliances.LeaderOf(alliance!));
        alliance!.Applicants[who.Id] = LocalServer.Now;
        Alliances.Tell(alliance, session => session.TellApplicant(alliance, who));
        if (alliance.IsOpen || leader is { IsNeighbour: true })
            At<PromiseDesk>().Give(Promise.Deed.LetIn, alliance.IsOpen ? 1 : Thinking, leader?.Id ?? Me.Uid, alliance.Id);
    }

    /// <summary>
    /// Time has passed since the application, so all is checked again: the alliance may be gone or
    /// full, the application withdrawn, or the player in another alliance. In each case nothing
    /// happens and nobody is told.
    /// </summary>
    internal void LetInto(long id)
    {
        if (Alliances.Find(id) is not { } alliance || !alliance.Applicants.ContainsKey(Me.Uid) || MyAlliance != null
            || alliance.Members.Count >= Alliances.MostMembers(alliance)) return;
        var me = Myself;
        Alliances.Join(alliance, me);
        _server.Gossip.Welcome(alliance, me);
    }

    /// <summary>
    /// One message serves for coming and going: CurApplicantGuildID names the alliance for a new
    /// applicant, PrevApplicantGuildID, in TellWithdrawn, for one who has gone.
    /// </summary>
    internal void TellApplicant(Alliance alliance, Person person) =>
        Send(b => b.GS_GUILD_MEMBER_APPLICANT_CHANGE_NFY(CurApplicantGuildID: alliance.Id,
            GuildMemberApplicant: Applicant(b, person, LocalServer.Now)));

    /// <summary>Somebody has thought better of it, or has found another alliance.</summary>
    internal void TellWithdrawn(Alliance alliance, Person person) => Send(b =>
        b.GS_GUILD_MEMBER_APPLICANT_CHANGE_NFY(PrevApplicantGuildID: alliance.Id, GuildMemberApplicant: Applicant(b, person, 0)));

    /// <summary>
    /// Runs in the session of the one who hears, who may be the newcomer himself. The person must
    /// already be in alliance.Members, or the lookup below throws.
    /// </summary>
    internal void TellJoined(Alliance alliance, Person person)
    {
        if (person.Id == Me.Uid) SendAlliance(alliance, quietly: true);   // the answer itself does not name the alliance
        Send(b => b.GS_GUILD_MEMBER_JOIN_ACK(0, 0, person.Id, person.Name, person.Level, 1, alliance.Name,
            Told(b, alliance, person, alliance.Members[person.Id]), CurGuildID: alliance.Id));
        // Older members know the studies and houses already; only the newcomer needs them.
        if (person.Id != Me.Uid) return;
        SendStudies(alliance);
        SendHouses(alliance);
        At<MastersDesk>().TellWhoAsks();
    }

    /// <summary>Lords without an alliance, the strongest first; or those of a name.</summary>
    void GS_GUILD_INVITE_USER_LIST_REQ(Fb.GS_GUILD_INVITE_USER_LIST_REQ request)
    {
        const int PerPage = 10;
        // Without IsSearch the name sent is ignored. The empty text that remains is contained in
        // every name, so the filter below lets all through.
        var (sought, page) = (request.IsSearch == 1 ? request.UserName.Trim() : "", Math.Max((short)1, request.CurPageNum));
        // Neighbours and players are taken together, but only players whose LeftAt is 0, and never
        // the asker.
        Person[] free = [.. Person.AllNeighbours.Concat(_server.State.Players.Where(player => player.LeftAt == 0).Select(Person.Of))
            .Where(person => person.Id != Me.Uid && Alliances.Of(person.Id) == null
                && person.Name.Contains(sought, StringComparison.OrdinalIgnoreCase)).OrderByDescending(person => person.Power)];
        // With 23 free lords page 3 shows the last 3, and the count sent is (23 + 9) / 10 = 3
        // pages.
        Person[] shown = [.. free.Skip((page - 1) * PerPage).Take(PerPage)];
        Send(b => b.GS_GUILD_INVITE_USER_LIST_ACK(page, (short)((free.Length + PerPage - 1) / PerPage), (short)shown.Length,
            (sbyte)(sought != "" ? 1 : 0), shown.Select(person =>
                b.SEARCH_USER(person.Id, person.Name, (short)person.Face, (int)Math.Min(int.MaxValue, person.Power), (short)person.Level))));
    }

    /// <summary>Neighbours without an alliance like to be asked.</summary>
    void GS_GUILD_INVITE_REQ(Fb.GS_GUILD_INVITE_REQ request)
    {
        var (mine, who) = (MyAlliance, Chat.Find(request.TUserID));
        // The first case comes first for a reason: the later ones use who and mine, which are not
        // null once it has been passed.
        var result = Judge(mine == null || who == null || !May(eGUILD_AUTH_INVITE) ? R_FAIL_GUILD_BUILD_AUTH
            : Alliances.Of(who.Id) != null ? R_FAIL_GUILD_ALREADYGUILD
            : mine.Members.Count >= Alliances.MostMembers(mine) ? R_FAIL_GUILD_MAX_MEMBER : R_OK);
        Send(b => b.GS_GUILD_INVITE_ACK(result, request.TUserID));
        if (result != 0) return;
        // A player decides for himself, so his own session puts the question to him and nobody
        // joins here.
        if (!who!.IsNeighbour)
        {
            _server.SessionOf(_server.State.Players.First(player => player.Uid == who.Id)).Invite(mine!, Myself);
            return;
        }
        // The promise keeps ids and not objects, so person and alliance are looked up again when
        // it falls due.
        At<PromiseDesk>().Give(Promise.Deed.JoinAlliance, Thinking, who.Id, mine!.Id);
    }

    void GS_GUILD_MEMBER_APPLYLIST_GET_REQ(Fb.GS_GUILD_MEMBER_APPLYLIST_GET_REQ request)
    {
        if (MyAlliance is { } mine)
            Send(b => b.GS_GUILD_MEMBER_APPLYLIST_GET_ACK(mine.Id, (short)mine.Applicants.Count, Applicants(b, mine)));
    }

    // ---- who may do what

    void GS_GUILD_MEMBER_JOIN_REQ(Fb.GS_GUILD_MEMBER_JOIN_REQ request)
    {
        var (mine, who) = (MyAlliance, Chat.Find(request.PersonIDNewMember));
        // One code covers four cases: no alliance, unknown person, no right, or no such
        // application any more. The null checks must stay in front, as ContainsKey needs both.
        var result = Judge(mine == null || who == null || !May(eGUILD_AUTH_LET_IN) || !mine.Applicants.ContainsKey(who.Id)
            ? R_FAIL_GUILD_APPLIER_LEAVE
            : Alliances.Of(who.Id) != null ? R_FAIL_GUILD_ALREADYGUILD
            : mine.Members.Count >= Alliances.MostMembers(mine) ? R_FAIL_GUILD_MAX_MEMBER : R_OK);
        // An approval returns before the answer at the end, which is for errors and for turning
        // somebody down: there result is 0 and BApprove is 0 too.
        if (result == 0 && request.BApprove == 1)
        {
            Alliances.Join(mine!, who!, Me.Name);
            Write(eMAIL_TYPE.GUILD_JOIN, mine!, who!.Id);
            _server.Gossip.Welcome(mine!, who!);
            return;
        }
        if (result == 0) Alliances.Withdraw(who!.Id);   // the others who may let people in see it, too
        // Somebody who was turned down has no entry in Members, so an empty one fills the record.
        Send(b => b.GS_GUILD_MEMBER_JOIN_ACK(result, Me.Uid, request.PersonIDNewMember, who?.Name ?? "", BApprove: 0,
            GuildName: mine?.Name ?? "",
            GuildMember: who == null || mine == null ? default : Told(b, mine, who, new())));
    }

    /// <summary>Neighbours need no letter.</summary>
    void Write(eMAIL_TYPE type, Alliance alliance, long to, int rankChange = 0)
    {
        // The letter goes through the session of the one who gets it, with the player here as its
        // sender. A rankChange above 0 means a rise, below 0 a fall.
        if (_server.State.Players.Find(player => player.Uid == to) is { } player)
            _server.SessionOf(player).WriteOf(alliance, Myself, type, rankChange);
    }

    void GS_GUILD_MEMBER_RANK_CHANGE_REQ(Fb.GS_GUILD_MEMBER_RANK_CHANGE_REQ request)
    {
        var (mine, rank, target) = (MyAlliance, request.ChangeRank, request.TUserID);
        var member = mine?.Members.GetValueOrDefault(target);
        // The member must stand below the player and be somebody else. Making a leader, raising
        // and lowering each need their own right, and a new rank must stay below the player's own
        // unless it is Leader. So somebody of rank 4, below the leader, may raise a member from 2
        // to 3 but not to 4.
        var result = Judge(mine == null || member == null || target == Me.Uid || member.Rank >= GuildRank
            || !May(rank == Alliances.Leader ? eGUILD_AUTH_CHANGE_MASTER : rank > member.Rank ? eGUILD_AUTH_RANK_UP : eGUILD_AUTH_RANK_DOWN)
            || rank is < Alliances.Beginner or > Alliances.Leader || rank >= GuildRank && rank != Alliances.Leader
            ? R_FAIL_GUILD_BUILD_AUTH : R_OK);
        if (result != 0)
        {
            Send(b => b.GS_GUILD_MEMBER_RANK_CHANGE_ACK(result, mine?.Id ?? 0, Me.Uid, target, rank));
            return;
        }
        // The letter has to be written before the rank is set, as it compares the new rank with
        // the old one.
        if (rank != member!.Rank) Write(eMAIL_TYPE.MAIL_TYPE_GUILD_RANKCHANGED, mine!, target, rank.CompareTo(member.Rank));
        member.Rank = rank;
        // A new leader also means that the old one steps down, which PassLead does; it has its own
        // message.
        if (rank != Alliances.Leader)
        {
            Alliances.Tell(mine!, session => session.Send(b => b.GS_GUILD_MEMBER_RANK_CHANGE_ACK(0, mine!.Id, Me.Uid, target, rank)));
            return;
        }
        PassLead(mine!, Me.Uid, target);
    }

    /// <summary>There is one leader.</summary>
    void PassLead(Alliance alliance, long from, long to)
    {
        (alliance.Members[from].Rank, alliance.Members[to].Rank) = (Alliances.Deputy, Alliances.Leader);
        // Both ranks have changed by now, so nobody is told while there are two leaders. The old
        // one becomes a deputy, whether he gave up the lead or lost it while away.
        Alliances.Tell(alliance, session => session.Send(b =>
            b.GS_GUILD_MEMBER_MASTER_CHANGE_ACK(0, alliance.Id, from, Alliances.Deputy, to, Alliances.Leader)));
    }

    /// <summary>A deputy takes the lead from a player who has been away for long.</summary>
    void GS_GUILD_MEMBER_MASTER_CHANGE_REQ(Fb.GS_GUILD_MEMBER_MASTER_CHANGE_REQ request)
    {
        var (mine, leader) = (MyAlliance, request.MasterID);
        // AwaySince gives null for a leader who is here and for a neighbour, so neither can be
        // replaced this way. Only a deputy may ask, and the absence must be longer than the limit,
        // not just equal to it.
        var result = Judge(mine != null && GuildRank == Alliances.Deputy && mine.Members.GetValueOrDefault(leader)?.Rank == Alliances.Leader
            && AwaySince(leader) is { } last && LocalServer.Now - last > TableConstData.Instance.CONST_GUILDMASTER_OUT_TIME
            ? R_OK : R_FAIL_GUILD_BUILD_AUTH);
        if (result == 0) PassLead(mine!, leader, Me.Uid);
        else Send(b => b.GS_GUILD_MEMBER_MASTER_CHANGE_ACK(result, mine?.Id ?? 0, leader, UserID: Me.Uid));
    }

    /// <summary>When a player was seen last; nothing for one who is here, and for neighbours.</summary>
    long? AwaySince(long lord) => _server.Everybody.Any(session => session.Player?.Uid == lord) ? null
        : _server.State.Players.Find(player => player.Uid == lord)?.SeenAt;

    void GS_GUILD_MEMBER_OUT_REQ(Fb.GS_GUILD_MEMBER_OUT_REQ request)
    {
        var (mine, target) = (MyAlliance, request.TUserID);
        // As the member's rank must be below the player's, he cannot put himself out by this. A
        // member who leads a rally of allied fleets stays until that is over.
        var result = Judge(mine == null ? R_FAIL_NOT_EXIST_GUILD : !mine.Members.TryGetValue(target, out var member)
            ? R_FAIL_GUILD_ALREADY_OUT_MEMBER
            : !May(eGUILD_AUTH_OUT_MEMBER) || member.Rank >= GuildRank ? R_FAIL_GUILD_BUILD_AUTH
            : Captain.Of(_server, IsWithAllies).Any(captain => captain.Id == target) ? R_FAIL_ALREADY_RALLY_ATTACK : R_OK);
        var name = Chat.Find(target)?.Name ?? "";
        // The same answer serves for the refusal, sent to the asker alone, and for the news to
        // all. Stocks are those of the session that hears it.
        void Tell(Session session) => session.Send(b => b.GS_GUILD_MEMBER_OUT_ACK(result, Me.Uid, target, name, target, session.Stocks(b)));
        if (result != 0)
        {
            Tell(this);
            return;
        }
        // Tell must come before Leave, or the member who is put out would not hear of it himself.
        Alliances.Part(mine!, target);
        Alliances.Tell(mine!, Tell);
        Alliances.Leave(mine!, target);
        Write(eMAIL_TYPE.GUILD_KICKED, mine!, target);
        Alliances.Note(mine!, eGUILD_LOG_TYPE.eGUILD_LOG_MEMBER_OUT, name);   // he hears no more of it
    }

    /// <summary>It fights beside allies, or guards their port.</summary>
    static bool IsWithAllies(Fleet fleet) => fleet.Command == eFIELD_COMMAND_TYPE.RALLY && !fleet.GoesHome;
    /// <summary>
    /// Fleets already on their way home do not count, so the player may leave the alliance before
    /// they arrive.
    /// </summary>
    bool IsInRally => Me.Fleets.Exists(IsWithAllies);

    void GS_GUILD_MEMBER_LEAVE_REQ(Fb.GS_GUILD_MEMBER_LEAVE_REQ request)
    {
        var mine = MyAlliance;
        // Without an alliance the rank is 0, so this question of right also stands for the
        // question whether there is an alliance at all.
        var result = Judge(!May(eGUILD_AUTH_LEAVE_MEMBER) ? R_FAIL_NOT_EXIST_GUILD
            : IsInRally ? R_FAIL_RALLYL_NOT_GUILD_WITHDRW : R_OK);
        if (result != 0) Send(b => b.GS_GUILD_MEMBER_LEAVE_ACK(result, Me.Uid, Me.Name, Me.Uid, Stocks(b)));
        else LeaveAlliance(mine!);
    }

    /// <summary>
    /// Keep the order: the player is still a member while the news goes out, and so gets the answer
    /// to his own request by it.
    /// </summary>
    void LeaveAlliance(Alliance mine)
    {
        Alliances.Part(mine, Me.Uid);
        Alliances.Tell(mine, session => session.Send(b => b.GS_GUILD_MEMBER_LEAVE_ACK(0, Me.Uid, Me.Name, Me.Uid, session.Stocks(b))));
        Alliances.Leave(mine, Me.Uid);
        Alliances.Note(mine, eGUILD_LOG_TYPE.eGUILD_LOG_MEMBER_LEAVE, Me.Name);   // he hears no more of it
    }

    void GS_GUILD_DELETE_REQ(Fb.GS_GUILD_DELETE_REQ request)
    {
        var mine = MyAlliance;
        // The right is checked first, as the cases after it use mine!. An alliance with a rally
        // under way or a city in hand cannot be ended.
        var result = Judge(!May(eGUILD_AUTH_DELETE_GUILD) ? R_FAIL_GUILD_BUILD_AUTH
            : IsInRally || Rallies.All.Any(rally => rally.Alliance == mine!.Id) ? R_FAIL_GUILD_DELETE_ON_RALLY
            : Towns.All.Any(city => city.Holder == mine!.Id) ? R_FAIL_GUILD_DELETE_ON_HAVE_CITY : R_OK);
        if (result != 0) Send(b => b.GS_GUILD_DELETE_ACK(result));
        else
        {
            Alliances.Part(mine!);
            // Each member gets his own id and stocks, and this has to happen before End, while
            // there still are members to tell.
            Alliances.Tell(mine!, session => session.Send(b => b.GS_GUILD_DELETE_ACK(0, [session.Me.Uid], [session.Stocks(b)])));
            Alliances.End(mine!);
        }
    }

    void GS_GUILD_UPDATE_REQ(Fb.GS_GUILD_UPDATE_REQ request)
    {
        var (mine, rules) = (MyAlliance, TableConstData.Instance);
        var (name, tag) = (request.GuildName.Trim(), request.GuildNickName.Trim());
        bool Same(string one, string other) => string.Equals(one, other, StringComparison.OrdinalIgnoreCase);
        var renames = request.IsNameChange == 1 || request.IsNickNameChange == 1;
        // The right to change the recruiting message is always needed, since each update sets
        // motto and language. A rename checks both name and tag, even if just one changes, so the
        // client must send both. Leaving out the own alliance allows a change from small letters
        // to capitals.
        var result = Judge(renames && !May(eGUILD_AUTH_CHANGE_GUILDNAME) || request.IsFlagChange == 1 && !May(eGUILD_AUTH_CHANGE_FLAG)
            || !May(eGUILD_AUTH_CHANGE_RECRUIT_MSG) ? R_FAIL_GUILD_BUILD_AUTH
            : renames && (name.Length is < 4 or > 20 || !IsTag(tag)) ? R_FAIL_BUILD_CONDITION
            : request.IsNameChange == 1 && Alliances.All.Any(other => other != mine && Same(other.Name, name))
                ? R_FAIL_GUILD_CREATE_NAME_OVERLAP
            : request.IsNickNameChange == 1 && Alliances.All.Any(other => other != mine && Same(other.Tag, tag))
                ? R_FAIL_GUILD_CREATE_NICKNAME_OVERLAP
            : R_OK);
        // The first flag is free. Name and tag cost the name price once, even when both change, so
        // a later flag with a new name and tag costs the flag price plus one name price.
        var price = (request.IsFlagChange == 1 && mine?.HasNoFlagYet == false ? rules.CONST_GUILD_CHANGE_FLAG_GOLD : 0) + (renames ? rules.CONST_GUILD_CHANGE_NAME_GOLD : 0);
        // Paid only when nothing else speaks against it, and before anything is changed, so a
        // player short of gold leaves the alliance as it was.
        if (result == 0) result = Pay(new(Gold: price));
        if (result != 0)
        {
            Send(b => b.GS_GUILD_UPDATE_ACK(result));
            return;
        }
        if (request.IsNameChange == 1) mine!.Name = name;
        if (request.IsNickNameChange == 1) mine!.Tag = tag.ToUpperInvariant();
        if (request is { IsFlagChange: 1, FlagInfo: { } flag }) (mine!.Flag, mine.Symbol, mine.HasNoFlagYet) = (flag.FlagID, flag.SymbolID, false);
        (mine!.Motto, mine.Language) = (Cut(request.GuildMessage), request.LanguageID);
        Alliances.Tell(mine,
            session => session.Send(b => b.GS_GUILD_UPDATE_ACK(0, Me.Uid, request.IsNameChange, request.IsNickNameChange,
            request.IsFlagChange, Me.Gold,
            mine.Name, mine.Tag, mine.Motto, LanguageID: mine.Language, FlagInfo: FlagOf(b, mine))));
        Alliances.ShowIsles(mine);
    }

    void GS_GUILD_IMMEDIATEJOIN_SET_REQ(Fb.GS_GUILD_IMMEDIATEJOIN_SET_REQ request)
    {
        var (mine, result) = (MyAlliance, Judge(!May(eGUILD_AUTH_CHANGE_APPLY_CONDITION) ? R_FAIL_GUILD_BUILD_AUTH
            : !GuildTerms.Can(request.LevelCondition, request.PointCondition) ? R_FAIL_COMMON_WRONG_REQ : R_OK));
        if (result == 0) (mine!.IsOpen, mine.LeastLevel, mine.LeastPower) = (request.ImmediateJoin == 1, request.LevelCondition, request.PointCondition);
        // Level and power are read back from the alliance, so after a refusal the client gets the
        // terms that still hold.
        Send(b => b.GS_GUILD_IMMEDIATEJOIN_SET_ACK(result, request.ImmediateJoin, mine?.LeastLevel ?? 0, mine?.LeastPower ?? 0));
    }

    void GS_GUILD_LOG_GET_REQ(Fb.GS_GUILD_LOG_GET_REQ request)
    {
        if (MyAlliance is not { } mine) return;
        // The client pages backwards: 0 asks for the newest, any other id for what came before it.
        // With unbroken ids, 81 gives 80 down to 61. This needs the log to be kept newest first.
        Send(b => b.GS_GUILD_LOG_GET_ACK(0, request.LogID,
            mine.Log.Where(entry => request.LogID == 0 || entry.Id < request.LogID).Take(LogPage).Select(entry => Told(b, mine, entry))));
    }

    /// <summary>The last line of the alliance's log.</summary>
    internal void TellNoted(Alliance mine) => Send(b => b.GS_GUILD_LOG_GET_ACK(0, 0, [Told(b, mine, mine.Log[0])]));

    // ---- help

    void GS_GUILD_WORK_SUPPORT_REQUEST_REQ(Fb.GS_GUILD_WORK_SUPPORT_REQUEST_REQ request)
    {
        // Help can be asked only for the player's own works. If the work is unknown or Ask says
        // no, the client gets no answer.
        if (MyAlliance is not { } mine || Me.Works.Find(work => work.Id == request.WorkID) is not { } work
            || !Alliances.Ask(mine, Me, work)) return;
        Send(b => b.GS_GUILD_WORK_SUPPORT_REQUEST_ACK(Me.Uid, work.Id));
    }

    void GS_GUILD_WORK_SUPPORT_LIST_REQ(Fb.GS_GUILD_WORK_SUPPORT_LIST_REQ request) => TellWorks(request.OpenFromGuildMenu, request.UIType);

    /// <summary>Whom the player can help just now.</summary>
    internal void TellWorks(sbyte fromMenu = 0, sbyte opens = 0)
    {
        var mine = MyAlliance;
        // Works he has helped with already are left out. Without an alliance an empty list still
        // goes out, so the client drops what it showed before.
        AllyWork[] works = mine is null ? [] : [.. Alliances.WorksOf(mine).Where(work => !work.Helpers.Contains(Me.Uid))];
        Send(b => b.GS_GUILD_WORK_SUPPORT_LIST_ACK(works.Length, works
            .Select(work => b.GUILD_SUPPORT_WORK(work.Owner.Name, work.Id, mine!.Id, work.Owner.Id, work.Owner.Face,
            (sbyte)work.Type, work.Kind, work.Start, work.End, work.Helpers.Count, work.Most)), fromMenu, opens, Me.Uid));
    }

    void GS_GUILD_WORK_SUPPORT_REQ(Fb.GS_GUILD_WORK_SUPPORT_REQ request)
    {
        if (MyAlliance is not { } mine) return;
        var all = request.AllSupport != 0;
        // Count does the helping as it counts, and only works where Help says yes are counted.
        // ToArray fixes the list first, because helping may change what WorksOf runs through.
        var helped = Alliances.WorksOf(mine)
            .Where(work => all || work.Id == request.WorkID).ToArray().Count(work => Alliances.Help(mine, work, Myself, all));
        // Each work helped brings 10, so three at once bring 30, and none bring nothing.
        mine.Members[Me.Uid].Contribution += helped * 10;
        if (helped > 0) Count(eEVENTCONDITION_TYPE.SUPPORT_GUILD_WORK, 0, helped);
        Send(b => b.GS_GUILD_WORK_SUPPORT_ACK(request.AllSupport, Me.Uid, 0, mine.Id, request.WorkID, TotalSupportCount: (short)helped));
        Alliances.TellWorks(mine);   // who came too late sees that, too
    }

    /// <summary>Somebody has helped with a work of the player.</summary>
    internal void TellHelped(Alliance alliance, AllyWork work, Person helper, bool all)
    {
        // Only the owner's client is told; in any other session the call does nothing, so it may
        // be made for all members.
        if (work.Owner.Id != Me.Uid) return;
        Send(b => b.GS_GUILD_WORK_SUPPORT_ACK((sbyte)(all ? 1 : 0), helper.Id, Me.Uid, alliance.Id, work.Id, work.End,
            (short)work.Helpers.Count, helper.Face));
    }

    // ---- what allies say

    void GS_CHAT_GUILD_SEND_REQ(Fb.GS_CHAT_GUILD_SEND_REQ request)
    {
        if (MyAlliance is not { } mine || !MaySay(request.ChatType, request.Message, request.Param))
        {
            Send(b => b.GS_CHAT_GUILD_SEND_ACK(R_FAIL_NOT_GUILD));
            return;
        }
        Chat.SayToAllies(mine, Myself, Cut(request.Message), request.Param, (eCHAT_TYPE)request.ChatType, Read(request.TranslationInfo));
        if (request.ChatType == (byte)eCHAT_TYPE.NORMAL) _server.Gossip.AnswerAlly(mine, Me, request.Message);
        // Param holds a place as "x&y", such as "12&40". Sharing the own harbour calls the allies
        // there, and sharing the goal of an own fleet asks for company for that fleet. Any other
        // place is only said.
        if (request.ChatType == (byte)eCHAT_TYPE.COORD_SHARE && request.Param == $"{Me.IsleX}&{Me.IsleY}") CallAllies(mine);
        else if (request.ChatType == (byte)eCHAT_TYPE.COORD_SHARE && Me.Fleets.Find(fleet => request.Param == $"{fleet.ToX}&{fleet.ToY}") is { } fleet)
            HaveCompany(fleet, isAsked: true);
    }

    internal void HearAlly(ChatLine line)
    {
        // Blocking works on the hearer's side: the line is dropped here, and the other allies
        // still get it.
        if (Me.Blocked.Contains(line.From)) return;
        var (x, y) = HomeOf(line.From);
        Send(b => b.GS_CHAT_GUILD_SEND_ACK(0, (short)x, (short)y, Line(b, line)));
    }

    void GS_CHAT_GUILD_GET_REQ(Fb.GS_CHAT_GUILD_GET_REQ request)
    {
        if (MyAlliance is { } mine) Send(b => b.GS_CHAT_GUILD_GET_ACK(Page(b, request.FromSendTime, request.ChatCnt,
            Chat.Alliance(mine.Id))));
    }
}
