using static GaleHarbour.Things;

namespace GaleHarbour.Server;

/// <summary>Neighbours of the player's alliance who look in, and leave something behind.</summary>
sealed class VisitorsDesk : Desk
{
    const int FirstVisit = 25, NextVisit = 900, MostVisitors = 3, HelpingHand = 3600;
    /// <summary>What one of them takes off a work: a share of what is left, in seconds at most.</summary>
    const int Share = 10, MostSaved = 300;

    /// <summary>What people bring along who did not want to come with empty hands.</summary>
    static readonly int[] _brought = [PurseOfBread, PurseOfWood, Hourglass1, ScholarsHourglass1, MasonsHourglass1, SmallDraught];

    long _visitAt;

    internal void Visit()
    {
        if (_visitAt == 0) _visitAt = LocalServer.Now + FirstVisit;
        if (LocalServer.Now < _visitAt) return;
        var members = MyAlliance?.Members;
        _visitAt = LocalServer.Now + (members == null ? FirstVisit : NextVisit);
        var changed = false;
        for (var slot = 0; slot < Me.Visitors.Count; slot++)
            // One of them has left the alliance
            if (Me.Visitors[slot] != 0 && members?.ContainsKey(Me.Visitors[slot]) != true) (Me.Visitors[slot], changed) = (0, true);
        long[] others = members == null ? []
            : [.. members.Keys.Where(member => member >= SeaThing.FirstId && !Me.Visitors.Contains(member))];
        if (others.Length > 0 && Me.Visitors.Count(visitor => visitor != 0) < MostVisitors)
        {
            if (!Me.Visitors.Contains(0)) Me.Visitors.Add(0);   // the others keep their places
            var guest = others[Server.Chance.Next(others.Length)];
            Me.Visitors[Me.Visitors.IndexOf(0)] = guest;
            var (person, member) = Server.Alliances.Members(MyAlliance!).First(each => each.Person.Id == guest);
            Send(b => b.GS_GUILD_MEMBER_LOGIN_NFY(At<AllianceDesk>().Told(b, MyAlliance!, person, member)));
            changed = true;
        }
        if (changed || Me.Visitors.Count > 0) SendVisitors();
    }

    void SendVisitors() => Send(b => b.GS_GUILD_MEMBER_EVENT_ALL_NFY(0, Me.Visitors.Select((_, slot) => slot), Me.Visitors));

    /// <summary>Whoever has helped goes home.</summary>
    bool Leaves(long visitor)
    {
        var slot = visitor > 0 ? Me.Visitors.IndexOf(visitor) : -1;
        if (slot < 0) return false;
        Me.Visitors[slot] = 0;
        Push(SendVisitors);
        return true;
    }

    /// <summary>He brings in what the field yields in an hour, and what grows there stays.</summary>
    void GS_PRODUCTION_BY_NPC_REQ(Fb.GS_PRODUCTION_BY_NPC_REQ request)
    {
        if (Me.Buildings.Find(building => building.Id == request.BIDXCOLLECT) is not { } field || !Leaves(request.MemberUID)) return;
        var since = field.ProductionStart;
        field.ProductionStart = LocalServer.Now - HelpingHand;
        var (harvest, slot) = (At<BuildingsDesk>().Harvest(field), request.MemberSlotIndex);
        field.ProductionStart = since;
        var total = (int)At<BuildingsDesk>().StockOf(field.Kind);
        Send(b => b.GS_PRODUCTION_BY_NPC_ACK(0, field.Id, AddCollect: harvest, LastCollect: harvest, TotalResourceCnt: total,
            ProductionStartTime: since, PosIndex: field.Plate, ClientViewCollect: harvest, MemberSlotIndex: slot));
    }

    internal int SpeedUpByVisitor(Order order)
    {
        var target = Me.HouseOn(order.Plate)?.Id;
        if (Me.Works.Find(work => work.Target == target) is not { } work || !Leaves(order.ShipId)) return R_FAIL;
        order.Work = work;
        WorksDesk.Shorten(work, Math.Clamp((work.End - LocalServer.Now) / Share, 60, MostSaved));
        return R_OK;
    }

    void GS_GUILD_MEMBER_EVENT_REWARD_REQ(Fb.GS_GUILD_MEMBER_EVENT_REWARD_REQ request)
    {
        var (type, slot, member, (item, count)) =
            (request.MemberEventType, request.MemberSlotIndex, request.MemberUID, Grown(_brought[Server.Chance.Next(_brought.Length)]));
        var result = Judge(Me.Visitors.ElementAtOrDefault(slot) == member && member > 0 ? R_OK : R_FAIL_COMMON_WRONG_REQ);
        if (result == 0)
        {
            Me.Visitors[slot] = 0;
            Gain(item, count);
        }
        Send(b => b.GS_GUILD_MEMBER_EVENT_REWARD_ACK(result, Me.Uid, MemberEventType: type, MemberSlotIndex: slot, MemberUID: member,
            ItemKind: item, ItemCountSrv: (int)Me.Items.GetValueOrDefault(item), ItemCountAdd: count));
    }
}
