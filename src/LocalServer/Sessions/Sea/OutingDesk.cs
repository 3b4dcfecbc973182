namespace GaleHarbour.Server;

/// <summary>
/// The player's harbour itself sails out for a while, to lie close to what he is after: his fleets leave from there and come back there.
/// Its own place stays free for it.
/// </summary>
sealed class OutingDesk : Desk
{
    internal const int HasSailed = (int)GameDefine.eUSER_LIMIT_COUNTTYPE.eUSER_LIMIT_COUNTTYPE_ASSAULT_COOLTIME;

    /// <summary>From then on it may sail without orders again.</summary>
    long MaySailAgain => Me.SailedAt == 0 ? 0
        : Me.SailedAt + Math.Max(TableConstData.Instance.CONST_ASSAULT_REDUCE_COOLTIME_MINIMUM_LIMIT,
            At<StrengthDesk>().Whole(TableConstData.Instance.CONST_ASSAULT_COOLTIME_SEC, eBUFF_STAT_KIND.TIME_ASSAULT_COOLDOWN));

    void GS_FIELD_MOVE_ASSAULT_ISLE_REQ(Fb.GS_FIELD_MOVE_ASSAULT_ISLE_REQ request)
    {
        var (x, y, orders) = (request.CellX, request.CellY, request.UseItemKind);
        var isOrder = TableItemInfo.Instance.Get(orders) is { itemType: (int)eITEM_TYPE.ITEM_TYPE_TICKET,
            itemvalue1: (int)eTICKET_TYPE.TICKET_ASSAULT_USE };
        var result = Judge(Me.Outing != null || request.StoryID > 0 || orders != 0 && !isOrder ? R_FAIL_COMMON_WRONG_REQ
            : !Server.Sea.IsFree(x, y, Sea.IsleSize) ? R_FAIL_MOVE_ISLE
            : orders != 0 && Server.IsAbroad ? R_FAIL_BATTLEROYAL_USE_ITEM
            : orders == 0 && MaySailAgain > LocalServer.Now ? R_FAIL_ASSAULT_COOLTIME : R_OK);
        if (result == 0 && orders != 0) result = At<BagDesk>().UseOrBuy(orders, forGold: false);
        if (result != 0)
        {
            Send(b => b.GS_FIELD_MOVE_ASSAULT_ISLE_ACK(result));
            return;
        }
        if (orders == 0)
        {
            (Me.SailedAt, Me.Counts[HasSailed]) = (LocalServer.Now, 1);
            Send(b => b.GS_USER_LIMIT_COUNT_SET_ACK(At<AccountDesk>().Limit(b, HasSailed)));
        }
        var outing = Me.Outing = new()
        {
            Id = Server.State.NextId(), Command = eFIELD_COMMAND_TYPE.ASSAULT, FromX = Me.IsleX, FromY = Me.IsleY, ToX = x, ToY = y,
            Way = [new(Me.IsleX, Me.IsleY), new(x, y)], End = LocalServer.Now,
        };
        Server.Sea.Settle(x, y, Occupancy.AssaultIsle, Sea.IsleSize);
        Send(b => b.GS_FIELD_MOVE_ASSAULT_ISLE_ACK(0, x, y, orders));
        TellOfOuting(outing, leaves: true);
        At<FleetsDesk>().Begin(outing, (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_ASSAULT_ATTACK_WAIT,
            TableConstData.Instance.CONST_ASSAULT_ACTIVETIME_SEC);
        At<IsleMovesDesk>().ComeTo(x, y, (Me.IsleX, Me.IsleY));
        At<TowerDesk>().WakeFromNightmare();
        At<IsleMovesDesk>().RespectWaters(x, y);
    }

    void GS_FIELD_ASSAULT_RETREAT_REQ(Fb.GS_FIELD_ASSAULT_RETREAT_REQ request)
    {
        var result = Judge(Me.Outing == null ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        Send(b => b.GS_FIELD_ASSAULT_RETREAT_ACK(result));
        if (result == 0) EndOuting();
    }

    internal void EndOuting()
    {
        var outing = Me.Outing!;
        Me.Outing = null;
        Server.Sea.Leave(outing.ToX, outing.ToY, Sea.IsleSize);
        Send(b => b.GS_FIELD_MOVE_ASSAULT_ISLE_ACK(0, -1, -1));
        TellOfOuting(outing, leaves: false);
        Send(b => b.GS_WORK_FIELD_COMPLETE_NFY(CommandType: (sbyte)outing.Command, MoveType: (sbyte)eFIELD_MOVE_RETURN.RETURN_ASSAULT,
            ShipGroupIDX: outing.Id));
        At<FleetsDesk>().Forget(outing);
        At<IsleMovesDesk>().ComeTo(Me.IsleX, Me.IsleY, (outing.ToX, outing.ToY));
        At<IsleMovesDesk>().RespectWaters(Me.IsleX, Me.IsleY);
        At<WatchDesk>().SendWatch();   // whoever sails against the port may find it at home after all
    }

    /// <summary>All who see either place see the harbour sail; what it leaves behind is only a shadow.</summary>
    void TellOfOuting(Fleet outing, bool leaves)
    {
        foreach (var other in Server.Sessions)
            if (other == Session || other.At<SeaDesk>().Sees(outing))
            {
                other.Send(b => b.GS_FIELD_WINDOW_ASSAULT_ISLE_BROADCASTING_NFY(other.At<SeaDesk>().Isle(b, Me, outing), leaves,
                    (short)Me.IsleX, (short)Me.IsleY, true));
                other.Send(b => b.GS_FIELD_WINDOW_ISLE_BROADCASTING_NFY(other.At<SeaDesk>().Isle(b, Me)));
            }
    }

    // ---- chains for those of others

    /// <summary>Somebody else whose harbour has sailed out from there.</summary>
    Player? OutFrom(int x, int y) =>
        Server.State.Players.Find(lord => lord != Me && lord.Outing != null && (lord.IsleX, lord.IsleY) == (x, y));

    /// <summary>A boat brings the chain to the place that the harbour has left.</summary>
    internal void SailToChain(int x, int y, bool forGold)
    {
        var victim = OutFrom(x, y);
        var chain = TableItemInfo.Instance.GetFromItemTicketType(eTICKET_TYPE.TICKET_ASSAULT_BLOCK)?.itemKind ?? 0;
        var isAlly = victim != null && MyAlliance?.Members.ContainsKey(victim.Uid) == true;
        SeaThing isle = new(Occupancy.Isle, -1, 0, x, y);
        var result = Judge(victim == null || chain == 0 || isAlly ? R_FAIL_COMMON_WRONG_REQ : At<FleetsDesk>().MayReach(isle));
        if (result == 0) result = At<BagDesk>().UseOrBuy(chain, forGold);
        Send(b => b.GS_ASSAULT_BLOCK_ACK(result, forGold ? 0 : chain, forGold ? 0 : 1, GoldCur: Me.Gold));
        if (result != 0) return;
        At<EffectsDesk>().BreakTruce(ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_ASSAULT_BLOCK, x, y, victim!.Name);
        var boat = At<FleetsDesk>().Muster(eFIELD_COMMAND_TYPE.ASSAULT, [], isle);
        At<FleetsDesk>().Begin(boat, (byte)eFIELD_MOVE_GOTO.GOTO_ASSAULT_BLOCK, boat.Journey);
    }

    /// <summary>The harbour at the other end of the chain comes home.</summary>
    internal void Chain(Fleet boat)
    {
        if (OutFrom(boat.ToX, boat.ToY) is { } victim) Server.SessionOf(victim).At<OutingDesk>().EndOuting();
        At<FleetsDesk>().SailHome(boat);
    }
}
