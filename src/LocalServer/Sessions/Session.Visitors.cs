namespace GaleHarbour.Server;

/// <summary>Neighbours of the player's alliance who look in, and leave something behind.</summary>
public sealed partial class Session
{
    const int FirstVisit = 25, NextVisit = 600, MostVisitors = 3;

    /// <summary>What people bring along who did not want to come with empty hands.</summary>
    static readonly int[] _brought = [1100, 1200, 2000, 2200, 2400, 1800];

    long _visitAt;

    void Visit()
    {
        if (_visitAt == 0) _visitAt = LocalServer.Now + FirstVisit;
        if (LocalServer.Now < _visitAt) return;
        var members = MyAlliance?.Members;
        _visitAt = LocalServer.Now + (members == null ? FirstVisit : NextVisit);
        var changed = false;
        for (var slot = 0; slot < Me.Visitors.Count; slot++)
            if (Me.Visitors[slot] != 0 && members?.ContainsKey(Me.Visitors[slot]) != true) (Me.Visitors[slot], changed) = (0, true);   // one of them has left the alliance
        long[] others = members == null ? [] : [.. members.Keys.Where(member => member >= SeaThing.FirstId && !Me.Visitors.Contains(member))];
        if (others.Length > 0 && Me.Visitors.Count(visitor => visitor != 0) < MostVisitors)
        {
            if (!Me.Visitors.Contains(0)) Me.Visitors.Add(0);   // the others keep their places
            Me.Visitors[Me.Visitors.IndexOf(0)] = others[_server.Chance.Next(others.Length)];
            changed = true;
        }
        if (changed || Me.Visitors.Count > 0) SendVisitors();
    }

    void SendVisitors() => Send(b => b.GS_GUILD_MEMBER_EVENT_ALL_NFY(0, Me.Visitors.Select((_, slot) => slot), Me.Visitors));

    void GS_GUILD_MEMBER_EVENT_REWARD_REQ(Fb.GS_GUILD_MEMBER_EVENT_REWARD_REQ request)
    {
        var (type, slot, member, item) =
            (request.MemberEventType, request.MemberSlotIndex, request.MemberUID, _brought[_server.Chance.Next(_brought.Length)]);
        var result = Judge(Me.Visitors.ElementAtOrDefault(slot) == member && member > 0 ? Refusal.None : Refusal.Unknown);
        if (result == 0)
        {
            Me.Visitors[slot] = 0;
            Gain(item, 1);
        }
        Send(b => b.GS_GUILD_MEMBER_EVENT_REWARD_ACK(result, Me.Uid, type, slot, member, ItemKind: item,
            ItemCountSrv: (int)Me.Items.GetValueOrDefault(item), ItemCountAdd: 1));
    }
}
