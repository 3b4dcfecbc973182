namespace GaleHarbour.Server;

/// <summary>Everything that goes on at sea between the player's alliance and others: its rallies, attacks and raids.</summary>
sealed class AllianceNewsDesk : Desk
{
    const int NewsPerPage = 20;

    /// <summary>One thing that goes on, as all members are told of it.</summary>
    /// <param name="IsOurs">A member has begun it.</param>
    /// <param name="Mine">Of the alliance who leads it, or is attacked.</param>
    readonly record struct Affair(Fleet Fleet, eWT_ACTION_TYPE Action, bool IsOurs, Person Mine, RalliesDesk.Aim Other, int Members =
        1, long Rally = 0,
        ReportLord? Raider = null);

    IEnumerable<Affair> Affairs(Alliance mine)
    {
        foreach (var rally in Server.Rallies.All)
            if (AffairOf(mine, rally) is { } affair) yield return affair;
        foreach (var player in Server.State.Players)
            foreach (var fleet in player.Fleets)
                if (!fleet.GoesHome && AffairOf(mine, player, fleet) is { } affair) yield return affair;
        foreach (var march in Server.Marches.All)
            if (!march.Fleet.GoesHome && AffairOf(mine, march) is { } affair) yield return affair;
    }

    static eWT_ACTION_TYPE ActionOf(Fleet fleet) => fleet.GoesOut ? eWT_ACTION_TYPE.eATTACK : eWT_ACTION_TYPE.eATTACKING;

    /// <summary>What a single fleet does between lords; nothing for all else.</summary>
    internal static eWT_ACTION_TYPE? BetweenLords(Fleet fleet) => fleet.Command switch
    {
        eFIELD_COMMAND_TYPE.BATTLE_USER or eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT => ActionOf(fleet),
        eFIELD_COMMAND_TYPE.RECONNAISSANCE => eWT_ACTION_TYPE.eRECON_MOVING,
        eFIELD_COMMAND_TYPE.ASSAULT => eWT_ACTION_TYPE.eASSAULT_BLOCK,
        eFIELD_COMMAND_TYPE.BATTLE_TORPEDO => eWT_ACTION_TYPE.eWT_TORPEDO,
        eFIELD_COMMAND_TYPE.RALLY when fleet.GoesHome
            || fleet.Move is RalliesDesk.Guards or (byte)eFIELD_MOVE_GOTO.GOTO_FLEET_SUPPORT => eWT_ACTION_TYPE.eSUPPORT,
        _ => null,
    };

    /// <summary>
    /// A member's fleet on its way to another lord or to what others have built; or another player's against the alliance.
    /// </summary>
    Affair? AffairOf(Alliance mine, Player player, Fleet fleet)
    {
        if (fleet.Story != 0 || BetweenLords(fleet) is not { } action) return null;
        if (mine.Members.ContainsKey(player.Uid))
            return At<RalliesDesk>().AimOf(fleet) is { Seen: eWT_TARGET_ISLE_TYPE.eISLE or eWT_TARGET_ISLE_TYPE.eWT_GUILDOBJECT } aim
                ? new(fleet, action, true, Person.Of(player), aim) : null;
        return VictimOf(mine, fleet) is var (victim, what)
            ? new(fleet, action, false, victim, what, Raider: Server.SessionOf(player).At<RalliesDesk>().Aboard(fleet)) : null;
    }

    /// <summary>A rally of the alliance; one of others against it as soon as it is at sea.</summary>
    Affair? AffairOf(Alliance mine, Rally rally)
    {
        var (fleet, members) = (rally.Fleet, Server.Rallies.Members(rally));
        var action = fleet.Move == RalliesDesk.Gathers ? eWT_ACTION_TYPE.eRALLY_WAIT
            : fleet.GoesOut ? eWT_ACTION_TYPE.eRALLY_ATTACK : eWT_ACTION_TYPE.eRALLY_ATTACKING;
        if (rally.Alliance == mine.Id)
            return Server.Chat.Find(rally.Leader) is { } leader
                ? new(fleet, action, true, leader, At<RalliesDesk>().AimOf(fleet), members.Length, rally.Id) : null;
        return fleet.Move != RalliesDesk.Gathers && VictimOf(mine, fleet) is var (victim, aim)
            ? new(fleet, action, false, victim, aim, members.Length, rally.Id, members.FirstOrDefault()?.Lord) : null;
    }

    /// <summary>Whose port it is that a fleet sails against, or who leads those whose building it is.</summary>
    (Person Who, RalliesDesk.Aim What)? VictimOf(Alliance mine, Fleet fleet)
    {
        if (Server.Alliances.HouseAt(mine, fleet.ToX, fleet.ToY) is { } house)
            return Server.Alliances.LeaderOf(mine) is { } leader
                ? (leader, new(eWT_TARGET_ISLE_TYPE.eWT_GUILDOBJECT, default, house.Kind, house.Level)) : null;
        var lord = Server.State.Players.Find(player => player.LiesAt(fleet.ToX, fleet.ToY))?.Uid
            ?? (Server.Sea.At(fleet.ToX, fleet.ToY) is { What: Occupancy.Isle } isle ? isle.Id : 0);
        return mine.Members.ContainsKey(lord) && Server.Chat.Find(lord) is { } member
            ? (member, new(eWT_TARGET_ISLE_TYPE.eISLE, default, 0, 0)) : null;
    }

    /// <summary>Somebody sails against a member's port, or against what the alliance has built.</summary>
    Affair? AffairOf(Alliance mine, March march)
    {
        var fleet = march.Fleet;
        if (Neighbours.AtSea(march) is not { } raider) return null;
        if (Marches.IsRaid(march))
            return fleet.Alliance == mine.Id && Server.Alliances.HouseAt(mine, fleet.ToX, fleet.ToY) is { } house
                && Server.Alliances.LeaderOf(mine) is { } leader
                ? new(fleet, ActionOf(fleet), false, leader, new(eWT_TARGET_ISLE_TYPE.eWT_GUILDOBJECT, default, house.Kind, house.Level),
                    Raider: raider)
                : null;
        if (!Marches.IsAttack(march)) return null;
        var victim = march.Player != 0 ? march.Player : Server.Sea.At(fleet.ToX, fleet.ToY)?.Id ?? 0;
        return mine.Members.ContainsKey(victim) && Server.Chat.Find(victim) is { } member
            ? new(fleet, ActionOf(fleet), false, member, new(eWT_TARGET_ISLE_TYPE.eISLE, default, 0, 0), Raider: raider) : null;
    }

    /// <summary>The alliance's side is always told first, whoever has begun it.</summary>
    Offset<Fb.GUILD_BATTLE_REPORT> Told(FlatBufferBuilder b, Alliance mine, Affair affair)
    {
        var (fleet, other, lord) = (affair.Fleet, affair.Other, affair.Raider ?? affair.Other.Lord);
        var (mineX, mineY, otherX, otherY) = affair.IsOurs ? (fleet.FromX, fleet.FromY, fleet.ToX, fleet.ToY) : (fleet.ToX, fleet.ToY,
            fleet.FromX, fleet.FromY);
        return b.GUILD_BATTLE_REPORT(true, (sbyte)fleet.Move, CommandType: (sbyte)fleet.Command, WTTargetIsleType: (short)other.Seen,
            UserType: (short)(affair.Mine.Id == Me.Uid ? eWT_USER_TYPE.eMINE : eWT_USER_TYPE.eMEMBER), WTActionType: (short)affair.Action,
            TargetIsleKind: other.Kind, IsMyAction: affair.IsOurs, RallyID: affair.Rally, LeaderID: affair.Mine.Id, ShipGroupID: fleet.Id,
            MyMemberCount: (short)(affair.IsOurs ? affair.Members : 1), MyCellX: (short)mineX, MyCellY: (short)mineY,
            MyImgID: (short)affair.Mine.Face, MyVip: PatronLevelOf(affair.Mine.Id), MyLevel: affair.Mine.Castle, MyName: affair.Mine.Name,
            MyGuildNickName: mine.Tag, MyGuildID: mine.Id, OtherMemberCount: (short)(affair.IsOurs ? 1 : affair.Members),
            OtherCellX: (short)otherX, OtherCellY: (short)otherY, OtherImgID: (short)(lord?.Image ?? 0), OtherVip: (short)(lord?.Patron ?? 0),
            OtherLevel: (short)(lord?.Castle ?? other.Level), OtherGuildNickName: lord?.Guild ?? other.Tag, OtherName: lord?.Name ?? "",
            StartTime: fleet.Start, CompleteTime: fleet.End, OtherRallyShipCount: lord?.Ships.Length ?? 0,
            OtherRallyFreightNum: lord == null ? 0 : RalliesDesk.Hands(lord),
            OtherUserType: (short)(lord == null ? eWT_USER_TYPE.eWT_MONSTER : eWT_USER_TYPE.eENEMY),
            OtherGuildID: Neighbours.HouseIdOf(lord));
    }

    void GS_GUILD_BATTLE_REPORT_REQ(Fb.GS_GUILD_BATTLE_REPORT_REQ request)
    {
        if (MyAlliance is { } mine) SendNews(mine, Math.Max((short)0, request.CurPageNum), isAsked: true);
    }

    /// <param name="isAsked">The player looks at the page, and wants to hear of peace, too.</param>
    internal void SendNews(Alliance mine, short page = 0, bool isAsked = false)
    {
        var all = Affairs(mine).OrderBy(affair => affair.Fleet.Start).ToArray();
        Affair[] shown = [.. all.Skip(page * NewsPerPage).Take(NewsPerPage)];
        Send(b => b.GS_GUILD_BATTLE_REPORT_ACK(0, page, (short)((all.Length + NewsPerPage - 1) / NewsPerPage), (short)shown.Length,
            shown.Select(affair => Told(b, mine, affair)), UseUIMenu: isAsked));
    }

    /// <summary>Something has begun, gone on or ended.</summary>
    internal void TellNews(Player player, Fleet fleet) =>
        TellNews(fleet, MyAlliance is { } mine ? AffairOf(mine, player, fleet) : null);
    internal void TellNews(March march) => TellNews(march.Fleet, MyAlliance is { } mine ? AffairOf(mine, march) : null);
    internal void TellNews(Rally rally, bool ends) =>
        TellNews(rally.Fleet, MyAlliance is { } mine ? AffairOf(mine, rally) : null, ends, rally.Id);

    void TellNews(Fleet fleet, Affair? what, bool ends = false, long rally = 0)
    {
        if (MyAlliance is not { } mine) return;
        // What it was about may be gone by the end
        if (ends || fleet.GoesHome)
            Send(b => b.GS_GUILD_BATTLE_REPORT_REFRESH_ACK(true, b.GUILD_BATTLE_REPORT(RallyID: rally, ShipGroupID: fleet.Id)));
        else if (what is { } affair) Send(b => b.GS_GUILD_BATTLE_REPORT_REFRESH_ACK(false, Told(b, mine, affair)));
    }
}
