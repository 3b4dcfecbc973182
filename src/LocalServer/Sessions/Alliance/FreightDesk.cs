namespace GaleHarbour.Server;

/// <summary>What members of an alliance send each other; each load takes a ticket.</summary>
sealed class FreightDesk : Desk
{
    internal static int FreightTicket => TableConstData.Instance.CONST_GUILD_RESOURCES_SUPPORT_NEEDITEM;

    /// <summary>A neighbour's stores have room for so much a day, the larger his harbour the more.</summary>
    static AllyFreight RoomOf(Person ally, AllianceMember member)
    {
        const int PerLevel = 8;
        var (load, got) = (AllyFreight.OfTicket, member.GotDay == Alliances.Today ? member.Got : new long[3]);
        long Left(long one, long had) => Math.Max(0, one * ally.Level / PerLevel - had);
        return new(Left(load.Bread, got[0]), Left(load.Wood, got[1]), Left(load.Silver, got[2]));
    }

    void GS_GUILD_RESORUCE_MEMBER_LIST_REQ(Fb.GS_GUILD_RESORUCE_MEMBER_LIST_REQ request)
    {
        if (MyAlliance is not { } mine) return;
        var members = Server.Alliances.Members(mine).ToArray();
        Send(b => b.GS_GUILD_RESORUCE_MEMBER_LIST_ACK(members.Select(each => At<AllianceDesk>().Told(b, mine, each.Person, each.Member)),
            members.Select(each => RoomOf(each.Person, each.Member) is var room
                ? b.ASSET(room.Bread, room.Wood, Silver: room.Silver) : default),
            mine.Members[Me.Uid].Sent.Select(sent => b.GUILD_MEMBER_SUPPORT_INFO(mine.Id, 0, Me.Uid, sent.Key, sent.Value,
                mine.Members[Me.Uid].SentDay))));
    }

    void GS_GUILD_RESOURCE_MEMBER_SEND_REQ(Fb.GS_GUILD_RESOURCE_MEMBER_SEND_REQ request)
    {
        var (mine, ally, asset) = (MyAlliance, Server.Chat.Find(request.ReceiveUID), request.SupportAsset);
        var member = mine?.Members.GetValueOrDefault(request.ReceiveUID);
        var freight = asset == null ? default
            : new AllyFreight(Math.Max(0, asset.Bread), Math.Max(0, asset.Wood), Math.Max(0, asset.Silver));
        var room = ally == null || member == null ? default : RoomOf(ally, member);
        var result = Judge(member == null || ally == null || ally.Id == Me.Uid ? R_FAIL_NOT_FIND_GUILD_MEMBER
            : freight.IsNothing || Me.Castle.Level < TableConstData.Instance.CONST_GUILD_RESOURCES_SUPPORT_LEVEL ? R_FAIL_BUILD_CONDITION
            : freight.Bread > room.Bread || freight.Wood > room.Wood || freight.Silver > room.Silver
                ? R_FAIL_GUILD_DEPOT_MAX_ASSET
            : Me.Items.GetValueOrDefault(FreightTicket) < freight.Tickets ? R_FAIL_PRODUCT_CONDITION_ITEM
            : Pay(new(Bread: freight.Bread, Wood: freight.Wood, Silver: freight.Silver)));
        if (result == 0)
        {
            Me.Items[FreightTicket] -= freight.Tickets;
            if (member!.GotDay != Alliances.Today) (member.GotDay, member.Got) = (Alliances.Today, new long[3]);
            member.Got = [member.Got[0] + freight.Bread, member.Got[1] + freight.Wood, member.Got[2] + freight.Silver];
            mine!.Members[Me.Uid].Contribution += 10 * freight.Tickets;
            if (request.WriteGuildLog != 0) Server.Alliances.Note(mine, eGUILD_LOG_TYPE.eGUILD_LOG_RESOUCES_SEND, Me.Name, ally!.Name);
            if (ally!.IsNeighbour) Server.Gossip.Thank(mine, ally, Me);
            else Server.State.Players.Where(player => player.Uid == ally.Id).ToList()
                .ForEach(player => Server.SessionOf(player).At<FreightDesk>().Receive(Me, freight));
        }
        Send(b => b.GS_GUILD_RESOURCE_MEMBER_SEND_ACK(result, Me.Uid, request.ReceiveUID, Stocks(b), ItemKind: FreightTicket,
            CurItemCnt: (int)Me.Items.GetValueOrDefault(FreightTicket)));
    }

    void Receive(Player from, AllyFreight freight)
    {
        Me.Bread += freight.Bread;
        Me.Wood += freight.Wood;
        Me.Silver += freight.Silver;
        SendStocks();
        Send(b => b.GS_GUILD_RESOURCE_MEMBER_SEND_NFY(from.Uid, Me.Uid));
        At<MailDesk>().TellOfGoods("SYSTEM_MAIL_FREIGHT_TEXT", from.Name, freight.Bread, freight.Wood, freight.Silver);
    }

    void GS_GUILD_MEMBER_SUPPORT_INFO_UPDATE_REQ(Fb.GS_GUILD_MEMBER_SUPPORT_INFO_UPDATE_REQ request)
    {
        var (mine, ally) = (MyAlliance, Server.Chat.Find(request.TargetUserID));
        var me = mine?.Members[Me.Uid];
        if (me != null && me.SentDay / OneDay != LocalServer.Now / OneDay) (me.SentDay, me.Sent) = (LocalServer.Now, []);
        (int Kind, int Count)[] things = [.. request.SupportItems.Select(item => (item.ItemKind, item.ItemCount))];
        var worth = things.Sum(thing => (long)Math.Max(0, thing.Count) * (TableGuildSupportItemInfo.Instance.Get(thing.Kind)?.Value ?? 0));
        var result = Judge(ally == null || ally.Id == Me.Uid || mine?.Members.ContainsKey(ally.Id) != true ? R_FAIL_NOT_FIND_GUILD_MEMBER
            : things.Length == 0 || Array.Exists(things, thing => TableGuildSupportItemInfo.Instance.Get(thing.Kind) is not { Value: > 0 })
                || things.DistinctBy(thing => thing.Kind).Count() < things.Length
                || me!.Sent.GetValueOrDefault(ally.Id) + worth > TableConstData.Instance.CONST_GUILD_TRANSPORT_DAY_LIMIT
            ? R_FAIL_BUILD_CONDITION
            : Me.Items.GetValueOrDefault(FreightTicket) < worth
                || things.Any(thing => thing.Count < 1 || Me.Items.GetValueOrDefault(thing.Kind) < thing.Count)
            ? R_FAIL_PRODUCT_CONDITION_ITEM : R_OK);
        if (result != 0)
        {
            Send(b => b.GS_GUILD_MEMBER_SUPPORT_INFO_UPDATE_ACK(result, mine?.Id ?? 0, UserID: Me.Uid, TargetUserID: request.TargetUserID));
            return;
        }
        Me.Items[FreightTicket] -= worth;
        foreach (var (kind, count) in things) Me.Items[kind] -= count;
        me!.Sent[ally!.Id] = me.Sent.GetValueOrDefault(ally.Id) + worth;
        if (request.WriteGuildLog != 0) Server.Alliances.Note(mine!, eGUILD_LOG_TYPE.eGUILD_LOG_ECONOMICIAL_SUPPORT, Me.Name, ally.Name);
        if (ally.IsNeighbour) Server.Gossip.Thank(mine!, ally, Me);
        else Server.State.Players.Where(player => player.Uid == ally.Id).ToList()
            .ForEach(player => Server.SessionOf(player).At<MailDesk>().Give("SYSTEM_MAIL_ALLY_TITLE", "SYSTEM_MAIL_ALLY_TEXT", 0, things));
        Send(b => b.GS_GUILD_MEMBER_SUPPORT_INFO_UPDATE_ACK(0, mine!.Id, SupportType: 0, UserID: Me.Uid, TargetUserID: ally.Id,
            AccumSupportValue: me.Sent[ally.Id], LastSupportUTCTime: LocalServer.Now, NeedItems: [b.NEED_ITEM(FreightTicket, (int)worth)],
            SupportItems: things.Select(thing => b.NEED_ITEM(thing.Kind, thing.Count))));
    }
}
