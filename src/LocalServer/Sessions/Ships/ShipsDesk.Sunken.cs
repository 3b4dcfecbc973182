namespace GaleHarbour.Server;

/// <summary>Ships at the bottom of the sea: for a day they can be raised, then they are lost.</summary>
sealed partial class ShipsDesk : Desk
{
    const int SinkSeconds = OneDay;
    /// <summary>The day begins when her lord has seen that she is gone.</summary>
    internal const long Unseen = 36_500L * OneDay;

    /// <summary>Newcomers' ships always limp home.</summary>
    bool Sinks(Ship ship) => ship.Durability < 1 && Me.Castle.Level > BuildingsDesk.NewcomersCastle && ship.Row?.IsUniqueShip() == false;

    /// <summary>Takes ships down that have lost their hulls; for each a work says how long she can be raised.</summary>
    internal Work[] Sink(IEnumerable<Ship> ships) => [.. ships.Where(Sinks).ToArray().Select(ship =>
    {
        ship.Berth = RECOVERY_SHIP_POSINDEX;
        foreach (var kind in ship.Crew.Keys.ToArray()) ship.Crew[kind] = 0;
        if (Me.NavigatorOn(ship) is { } mate) mate.Ship = 0;
        ship.Halted = Me.Works.FindAll(work => work.Target == ship.Id);
        Me.Works.RemoveAll(ship.Halted.Contains);
        return At<WorksDesk>().Begin(new(eCOMMAND_TYPE.SHIP_RECOVERY, 0, 0, ShipId: ship.Id), ship.Id,
            Session.Hears ? SinkSeconds : Unseen);
    })];

    /// <summary>The player is back, and has a day for what has sunk meanwhile, or was to be given up.</summary>
    internal void ShowWrecks()
    {
        foreach (var work in Me.Works.Where(work => work.Type == eCOMMAND_TYPE.SHIP_RECOVERY))
            work.End = Math.Min(work.End, LocalServer.Now + SinkSeconds);
    }

    internal int Raise(Order order)
    {
        if (Me.Ship(order.ShipId) is not { Row: { } row } ship
            || Me.Works.Find(work => work.Type == eCOMMAND_TYPE.SHIP_RECOVERY
                && work.Target == ship.Id) is not { } work) return R_FAIL_COMMON_WRONG_REQ;
        if (At<ContestDesk>().IsOut) return R_FAIL_BATTLEROYAL_USE_ITEM;
        if (FreeBerth() is not { } berth) return R_FAIL_BUILD_CONDITION_POSSESSION_LIMIT;
        var tackle = Salvage.Item?.itemKind ?? 0;
        var price = Salvage.Of(row, Me.Items.GetValueOrDefault(tackle),
            Server.IsAbroad ? (int)TableConstData.Instance.CONST_BATTLEROYAL_SHIP_RECOVERY_GOLD_RATE : 0);
        if (Pay(new(Gold: price.Gold)) is not 0 and var refused) return refused;
        if (price.Tackle > 0)
        {
            Spend(tackle, price.Tackle);
            order.Changed.Add(tackle);
        }
        ship.Berth = berth;
        work.Slot = berth;
        work.End = LocalServer.Now;
        order.Work = work;
        return R_OK;
    }

    /// <summary>The shipwrights go back to what they were doing for her.</summary>
    void GoOn(Ship ship, long later)
    {
        foreach (var work in ship.Halted)
        {
            (work.Start, work.End) = (work.Start + later, work.End + later);
            Me.Works.Add(work);
            At<WorksDesk>().Answer(new(work.Type, work.Kind, work.Count) { Work = work }, R_OK);
        }
        ship.Halted = [];
    }

    /// <summary>She has been raised, or her time is up.</summary>
    internal void EndSinking(Work work)
    {
        var ship = Me.Ship(work.Target);
        var isBack = ship is { Berth: not RECOVERY_SHIP_POSINDEX };
        if (!isBack && !Session.Hears && !work.Spared)
        {
            (work.End, work.Spared) = (work.End + Unseen, true);   // he could not raise her, so once he gets another day
            Me.Works.Add(work);
            return;
        }
        At<WorksDesk>().Done(work, value: isBack ? 1 : 0);
        if (isBack) GoOn(ship!, LocalServer.Now - work.Start);
        else if (ship != null)
        {
            Me.Ships.Remove(ship);
            At<MailDesk>().TellAway("SYSTEM_MAIL_WRECK_TITLE", "SYSTEM_MAIL_WRECK_TEXT",
                ship.Name != "" ? new MailFact(ship.Name) : new MailFact(ship.Row?.strName ?? "", IsKey: true));
            TakeFromReserve();
        }
    }
}
