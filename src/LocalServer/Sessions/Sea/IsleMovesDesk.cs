namespace GaleHarbour.Server;

/// <summary>The player's isle drifts to another place of the sea, for a ticket or for gold.</summary>
sealed class IsleMovesDesk : Desk
{
    /// <summary>Some free place; the first that the current finds.</summary>
    (int X, int Y) Adrift()
    {
        for (var tries = 0; tries < 10_000; tries++)
            if (Server.Chance.Next(Server.Sea.Map.MAP_CELL_SIZE) is var x && Server.Chance.Next(Server.Sea.Map.MAP_CELL_SIZE) is var y
                && Server.Sea.Map.IsMovableZone(x - 1, y - 1, Sea.IsleSize + 2)) return (x, y);
        return default;
    }

    void GS_FIELD_MOVE_ISLE_REQ(Fb.GS_FIELD_MOVE_ISLE_REQ request)
    {
        var (x, y, item, forGold) = (request.CellX, request.CellY, request.UseItemKind, request.CurItemCount < 1);
        var ticket = TableItemInfo.Instance.Get(item) is { itemType: (int)eITEM_TYPE.ITEM_TYPE_TICKET } row ? row.GetTicketType() : 0;
        var isTicket = ticket is eTICKET_TYPE.TICKET_TERRITORY_SPECIFIC_MOVE or eTICKET_TYPE.TICKET_TERRITORY_RANDOM_MOVE;
        if (ticket == eTICKET_TYPE.TICKET_TERRITORY_RANDOM_MOVE) (x, y) = Adrift();
        var result = Judge(!isTicket || Me.Outing != null ? R_FAIL_COMMON_WRONG_REQ
            : !Server.Sea.IsFree(x, y, Sea.IsleSize) ? R_FAIL_MOVE_ISLE : R_OK);
        forGold |= Server.IsAbroad;
        if (result == 0) result = Server.IsAbroad ? Pay(new(Gold: PriceAbroad(item))) : At<BagDesk>().UseOrBuy(item, forGold);
        if (result != 0)
        {
            Send(b => b.GS_FIELD_MOVE_ISLE_ACK(result));
            return;
        }
        var (fromX, fromY) = (Me.IsleX, Me.IsleY);
        Server.Sea.Leave(fromX, fromY, Sea.IsleSize);
        (Me.IsleX, Me.IsleY) = (x, y);
        Server.Sea.Settle(x, y, Occupancy.Isle, Sea.IsleSize);
        Send(b => b.GS_FIELD_MOVE_ISLE_ACK(0, x, y, forGold ? 0 : item, forGold ? 0 : 1, Me.Gold));
        foreach (var other in Server.Sessions)
            if (other == Session || other.At<SeaDesk>().Sees(x, y) || other.At<SeaDesk>().Sees(fromX, fromY))
                other.Send(b => b.GS_FIELD_WINDOW_ISLE_MOVE_BROADCASTING_NFY(other.At<SeaDesk>().Isle(b, Me), (short)fromX,
                    (short)fromY));
        ComeTo(x, y, (fromX, fromY));
        At<TowerDesk>().WakeFromNightmare();
        At<BootyDesk>().TellWhereBootyIs();
        Me.MovedTo = RulerAt(x, y)?.Id ?? 0;
        RespectWaters(x, y);
    }

    /// <summary>Charts do not count where the last harbour afloat wins.</summary>
    long PriceAbroad(int item) =>
        TableSeaOfDeathConditionInfo.Instance.GetFromServerID(Server.Id)?._itemKind1Value ?? BagDesk.GoldFor(item);

    /// <summary>The other alliance in whose waters an isle would lie there.</summary>
    Alliance? RulerAt(int x, int y) =>
        Server.Alliances.All.FirstOrDefault(other => other != MyAlliance && Alliances.Shelters(other, x, y, Sea.IsleSize));

    /// <summary>Whether he has come into the waters of others himself: who was there first keeps his right to a truce.</summary>
    internal bool LiesWithStrangers => Me.Outing is { } outing ? RulerAt(outing.ToX, outing.ToY) != null
        : Me.MovedTo != 0 && RulerAt(Me.IsleX, Me.IsleY)?.Id == Me.MovedTo;

    /// <summary>Whoever comes into the waters of another alliance has no truce there.</summary>
    internal void RespectWaters(int x, int y)
    {
        if (LiesWithStrangers && RulerAt(x, y) is { } ruler)
            At<EffectsDesk>().BreakTruce(ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_MOVE_ENERMY_TERRITORY, x, y, ruler.Name);
    }

    /// <summary>
    /// Those who are at sea come home to the new place, in the time that they had. A rally gathers there from now on, and allies who guard
    /// the harbour come along.
    /// </summary>
    internal void ComeTo(int x, int y, (int, int) from)
    {
        foreach (var guest in Captain.Of(Server, fleet => (fleet.ToX, fleet.ToY) == from && (fleet.Move == RalliesDesk.Guards
            || fleet.Command == eFIELD_COMMAND_TYPE.RALLY && fleet.Move == (byte)eFIELD_MOVE_GOTO.GOTO_FLEET_SUPPORT)))
        {
            var fleet = guest.Fleet;
            (fleet.ToX, fleet.ToY) = (x, y);
            fleet.Way = SeaRoute.Find(Server.Sea.Map, new(fleet.FromX, fleet.FromY, Sea.IsleSize), new(x, y, Sea.IsleSize));
            guest.Tell(Server);
        }
        if (Server.Rallies.All.Find(rally => rally.Leader == Me.Uid && rally.Fleet.Move == RalliesDesk.Gathers) is { } mine)
            Server.Rallies.GatherAt(mine, x, y);
        foreach (var fleet in Me.Fleets.Where(fleet => fleet.Story == 0))
        {
            fleet.FromX = x;
            fleet.FromY = y;
            fleet.Way = SeaRoute.Find(Server.Sea.Map, new(x, y, Sea.IsleSize), new(fleet.ToX, fleet.ToY, 1));
            At<FleetsDesk>().Tell(fleet);
        }
    }

    /// <summary>
    /// The lord is given up: his ships vanish, what he held is free, and whoever sails with him or against him turns round.
    /// </summary>
    internal void LeaveTheSea()
    {
        foreach (var beast in Server.Lures.All.FindAll(beast => beast.Lord == Me.Uid)) Server.Lures.End(beast, SeaDesk.MonsterIsSentHome);
        foreach (var rally in Server.Rallies.All.FindAll(rally => rally.Leader == Me.Uid)) Server.Rallies.CallOff(rally);
        if (Me.Outing != null) At<OutingDesk>().EndOuting();
        foreach (var fleet in Me.Fleets.ToArray())
        {
            Me.Fleets.Remove(fleet);
            At<FleetsDesk>().Forget(fleet);
            if (fleet.IsGathering && Server.Sea.At(fleet.ToX, fleet.ToY) is { } spot)
                Server.TellSea(spot.X, spot.Y, session => session.At<SeaDesk>().SendThing(spot));
        }
        foreach (var march in Server.Marches.All.FindAll(march => march.Player == Me.Uid)) Server.Marches.TurnBack(march);
        foreach (var guard in At<RalliesDesk>().GuardsAt(Me.IsleX, Me.IsleY)) guard.TurnBack(Server);
        foreach (var booty in At<BootyDesk>().Booties.FindAll(booty => booty.Raider == Me.Uid)) At<BootyDesk>().Return(booty);
        At<BootyDesk>().Booties.RemoveAll(booty => booty.Owner == Me.Uid);
        if (MyAlliance is { } mine) At<AllianceDesk>().LeaveAlliance(mine);
    }
}
