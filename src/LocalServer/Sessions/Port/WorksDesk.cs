namespace GaleHarbour.Server;

/// <summary>Orders to the port: the works that they begin, their end, and the results that wait to be collected.</summary>
sealed class WorksDesk : Desk
{
    /// <summary>What the server does with a kind of order.</summary>
    /// <param name="Begin">None where a request of its own begins it.</param>
    /// <param name="End">What its end changes; without it the result waits until the player collects it.</param>
    /// <param name="Collect">How a waiting result is handed out.</param>
    sealed record Doing(Func<Session, Order, int>? Begin, Action<Session, Work>? End = null, Action<Session, Work>? Collect = null);

    static Doing By<T>(Func<T, Order, int>? begin, Action<T, Work>? end = null, Action<T, Work>? collect = null) where T : Desk, new() =>
        new(begin == null ? null : (session, order) => begin(session.At<T>(), order),
            end == null ? null : (session, work) => end(session.At<T>(), work),
            collect == null ? null : (session, work) => collect(session.At<T>(), work));

    static readonly Dictionary<eCOMMAND_TYPE, Doing> _orders = new()
    {
        [eCOMMAND_TYPE.BUILD_TYPE] = By<BuildingsDesk>((desk, order) => desk.Build(order), (desk, work) => desk.EndBuilding(work)),
        [eCOMMAND_TYPE.EXTEND_TYPE] = By<BuildingsDesk>((desk, order) => desk.Upgrade(order), (desk, work) => desk.EndUpgrade(work)),
        [eCOMMAND_TYPE.REMOVE_TYPE] = By<BuildingsDesk>((desk, order) => desk.Remove(order), (desk, work) => desk.EndRemoval(work)),
        [eCOMMAND_TYPE.BUILDING_REPAIR_TYPE] = By<BuildingsDesk>((desk, order) => desk.Repair(order), (desk, work) => desk.EndRepair(work)),
        [eCOMMAND_TYPE.ARMY_TYPE] = By<TroopsDesk>((desk, order) => desk.Train(order), collect: (desk, work) => desk.CollectTroops(work)),
        [eCOMMAND_TYPE.ARMY_TIERUP_TYPE] = By<TroopsDesk>((desk, order) => desk.TierUp(order),
            collect: (desk, work) => desk.CollectTroops(work)),
        [eCOMMAND_TYPE.FORGE_TYPE] = By<CraftsDesk>((desk, order) => desk.Forge(order), collect: (desk, work) => desk.CollectArms(work)),
        [eCOMMAND_TYPE.CANNON_TYPE] = By<CraftsDesk>((desk, order) => desk.Forge(order), collect: (desk, work) => desk.CollectArms(work)),
        [eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE] = By<CraftsDesk>((desk, order) => desk.Study(order), (desk, work) => desk.EndStudy(work)),
        [eCOMMAND_TYPE.SHIP_TYPE] = By<ShipsDesk>((desk, order) => desk.BuildShip(order), (desk, work) => desk.EndShip(work)),
        [eCOMMAND_TYPE.SHIP_UPGRADE] = By<ShipsDesk>((desk, order) => desk.UpgradeShip(order), (desk, work) => desk.EndShipUpgrade(work)),
        [eCOMMAND_TYPE.SHIP_LEVELUP_TYPE] = By<ShipsDesk>((desk, order) => desk.RaiseShip(order),
            collect: (desk, work) => desk.CollectShipLevel(work)),
        [eCOMMAND_TYPE.SHIP_RECOVERY] = By<ShipsDesk>((desk, order) => desk.Raise(order), (desk, work) => desk.EndSinking(work)),
        [eCOMMAND_TYPE.CRAFT_MATERIAL] = By<CraftsDesk>((desk, order) => desk.Craft(order),
            collect: (desk, work) => desk.CollectCraft(work)),
        [eCOMMAND_TYPE.CRAFT_SUMMON] = By<CraftsDesk>((desk, order) => desk.CraftOfItems(order),
            collect: (desk, work) => desk.CollectCraft(work)),
        [eCOMMAND_TYPE.SUMMON_TORPEDO] = By<CraftsDesk>((desk, order) => desk.MakeTorpedo(order),
            collect: (desk, work) => desk.CollectCraft(work)),
        [eCOMMAND_TYPE.CRAFT_ITEM] = By<EquipmentDesk>((desk, order) => desk.MakeSpeedUp(order), (desk, work) => desk.EndWorkshop(work)),
        [eCOMMAND_TYPE.CRAFT_EQUIPMENT] = By<EquipmentDesk>((desk, order) => desk.MakeEquipment(order),
            (desk, work) => desk.EndWorkshop(work)),
        [eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE] = By<WoundedDesk>(null, collect: (desk, work) => desk.CollectCured(work)),
        [eCOMMAND_TYPE.POWCAMP_COAX_TYPE] = By<WoundedDesk>(null, collect: (desk, work) => desk.CollectConverts(work)),
        [eCOMMAND_TYPE.ITEM_PERIOD_USE] = By<EffectsDesk>(null, (desk, work) => desk.EndEffect(work)),
        [eCOMMAND_TYPE.BUFF_WORK] = By<WorksDesk>(null, (desk, work) => desk.Done(work)),
        [eCOMMAND_TYPE.ISLE_INSURANCE_TYPE] = By<WorksDesk>(null, (desk, work) => desk.Done(work)),
        [eCOMMAND_TYPE.TERRITORY_FIRE_SYSTEM_TYPE] = By<BuildingsDesk>(null, (desk, work) => desk.EndCastleFire(work)),
        [eCOMMAND_TYPE.ISLE_SHIELD_TYPE] = By<EffectsDesk>(null, (desk, work) => desk.EndTruce(work)),
        [eCOMMAND_TYPE.SHIELD_RESTRICTION_TYPE] = By<WorksDesk>(null, (desk, work) => desk.Done(work)),
        [eCOMMAND_TYPE.MASTER_BUFF_SUPPORT_TYPE] = By<MastersDesk>(null, (desk, work) => desk.GiveBack(work)),
        [eCOMMAND_TYPE.ACCELERATION] = By<WorksDesk>((desk, order) => desk.SpeedUp(order)),
        [eCOMMAND_TYPE.ACCELERATION_GOLD] = By<WorksDesk>((desk, order) => desk.SpeedUpForGold(order)),
        [eCOMMAND_TYPE.ACCELERATION_NPC] = By<VisitorsDesk>((desk, order) => desk.SpeedUpByVisitor(order)),
    };

    void GS_COMMAND_REQ(Fb.GS_COMMAND_REQ request)
    {
        var order = new Order(request);
        var result = Judge(R_OK);
        if (result == 0)
            result = IsAtItsPlace(order) && _orders.GetValueOrDefault(order.Type)?.Begin is { } begin ? begin(Session, order)
                : R_FAIL_COMMON_WRONG_REQ;
        Answer(order, result);
    }

    /// <summary>Nothing is done in a house that has not been opened yet.</summary>
    bool IsAtItsPlace(Order order) => Me.HouseOn(order.Plate) is not { IsOpen: false }
        && OrderKind.Of(order.Type).Place is var place && (place == 0 || Me.HouseOn(order.Plate)?.Kind == place);

    internal void Answer(Order order, int result)
    {
        var work = result == 0 && order.Work != null ? order.Work : new();
        // A craft asks by building and is told by item
        var (kind, count) = work.Type == order.Type ? (work.Kind, work.Count) : (order.Kind, order.Count);
        Send(b => b.GS_COMMAND_ACK(result, work.Target, WORKIDX: work.Id, CommandType: (sbyte)order.Type, Kind: kind, Cnt: count,
            Level: (int)work.Level, PosIndex: order.Plate, Bread: Me.Bread, Wood: Me.Wood, Iron: 0, Silver: Me.Silver, Gold: Me.Gold,
            StartTime: work.Start, CompleteTime: work.End, CurrentItem: Items(b, order.Changed), Value1: work.Told.Value1,
            Value2: work.Told.Value2, Value3: order.Taken.Count > 0 ? order.Taken[0].Kind : work.Gained,
            Value4: order.Taken.ElementAtOrDefault(0).Count, Value5: order.Taken.ElementAtOrDefault(1).Kind,
            Value6: order.Taken.ElementAtOrDefault(1).Count));
    }

    void GS_COMMAND_CANCEL_REQ(Fb.GS_COMMAND_CANCEL_REQ request)
    {
        var (target, type) = (request.BIDX, request.CommandType);
        var work = type == 0 ? null : Me.Works.Find(work => work.Target == target && OrderKind.Of(work.Type).Cancel == (eCOMMAND_TYPE)type);
        var result = Judge(work == null ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0)
        {
            Me.Works.Remove(work!);
            Me.Bread += work!.Paid.Bread;
            Me.Wood += work.Paid.Wood;
            Me.Silver += work.Paid.Silver;
            foreach (var (kind, count) in work.Used)
            {
                Gain(kind, count);
                Push(() => SendItem(kind));
            }
        }
        Send(b => b.GS_COMMAND_CANCEL_ACK(result, work?.Id ?? 0, BIDX: target, CommandType: type, Bread: Me.Bread, Wood: Me.Wood, Iron: 0,
            Silver: Me.Silver));
    }

    /// <summary>The end of the work is the answer.</summary>
    void GS_COMMAND_FREE_COMPLETE_REQ(Fb.GS_COMMAND_FREE_COMPLETE_REQ request)
    {
        var id = request.WorkID;
        if (Me.Works.Find(work => work.Id == id) is { } work && OrderKind.Of(work.Type).TakesBuilder
            && work.End - LocalServer.Now <= OrderPrice.FreeBuildingSeconds(At<StrengthDesk>().Orderer) && Judge(R_OK) == 0)
            work.End = LocalServer.Now;
    }

    void GS_COMMAND_REQTIME_UPDATE_REQ(Fb.GS_COMMAND_REQTIME_UPDATE_REQ request)
    {
        var (type, plate) = (request.CommandType, request.PosIndex);
        var price = (eCOMMAND_TYPE)type switch
        {
            eCOMMAND_TYPE.EXTEND_TYPE when Me.HouseOn(plate) is { } building
                && BuildingsDesk.Next(building) is { } next => OrderPrice.OfBuilding(next, At<StrengthDesk>().Orderer),
            eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE when TableRoyalSocietyInfo.Instance.GetAny(request.Kind,
                Me.Learned(request.Kind)) is { } research => OrderPrice.OfResearch(research, At<StrengthDesk>().Orderer),
            _ => null,
        };
        var seconds = (int)(price?.Seconds ?? request.ReqTime);
        Send(b => b.GS_COMMAND_REQTIME_UPDATE_ACK(type, seconds));
    }

    void GS_WORK_REWARD_REQ(Fb.GS_WORK_REWARD_REQ request)
    {
        var id = request.IDX;
        if (Me.Results.Find(work => work.Id == id) is not { } work) return;
        Me.Results.Remove(work);
        _orders[work.Type].Collect!(Session, work);
    }

    /// <summary>Takes the price of an order and begins the work, unless something is being done there or waits to be collected.</summary>
    /// <param name="busy">How that is refused.</param>
    internal int Accept(Order order, long target, Func<IBuyer, OrderPrice> price, int busy = R_FAIL_ALREADY_WORK)
    {
        if (Me.Works.Exists(work => work.Target == target)) return busy;
        if (Me.Results.Exists(work => work.Target == target)) return OrderResult.StillInTheWay;   // the client then collects it first
        if (PayFor(order, price, out var paid) is not 0 and var refused) return refused;
        Begin(order, target, paid.Seconds, new(paid.Bread, paid.Wood, paid.Silver));
        return R_OK;
    }

    /// <summary>Begins a work; one of 0 seconds ends in this same step, after the answer.</summary>
    internal Work Begin(Order order, long target, long seconds, Price paid = default)
    {
        var now = LocalServer.Now;
        order.Work = new()
        {
            Id = Server.State.NextId(), Type = order.Type, Target = target, Kind = order.Kind, Count = order.Count, Start = now,
            End = now + (order.AtOnce ? 0 : seconds), Paid = paid,
        };
        Me.Works.Add(order.Work);
        return order.Work;
    }

    internal void EndWorks()
    {
        foreach (var work in Me.Works.Where(work => work.End <= LocalServer.Now).ToArray())
        {
            Me.Works.Remove(work);
            if (_orders[work.Type].End is { } end)
            {
                end(Session, work);
                At<QuestsDesk>().UpdateQuests();
                continue;
            }
            Me.Results.Add(work);
            SendWaiting(work);
        }
    }

    internal void SendWaiting(Work work) =>
        Send(b => b.GS_WORK_REWARD_STANDBY_NFY(0, work.Id, work.Target, (sbyte)work.Type, work.Kind, work.Count));

    /// <summary>Tells that a work has ended. Without the start of production a farm would look full.</summary>
    internal void Done(Work work, int number = 0, long value = 0, int upgrade = 0) =>
        Send(b => b.GS_WORK_COMPLETE_NFY(work.Id, work.Target, CommandType: (sbyte)work.Type, Kind: work.Kind, Num: number,
            SkillKind: upgrade, GoldCur: Me.Gold,
            ProductionStartTime: Me.Buildings.Find(building => building.Id == work.Target)?.ProductionStart ?? LocalServer.Now,
            Value1: value, Value2: work.Slot));

    /// <summary>Takes what an order costs. One that is to be done at once costs gold for the time and for all that is missing.</summary>
    internal int PayFor(Order order, Func<IBuyer, OrderPrice> price, out OrderPrice paid)
    {
        var me = At<StrengthDesk>().Orderer;
        paid = price(me);
        if (paid.Lack(me, order.AtOnce) is not R_OK and var lack) return (int)lack;
        Me.Gold -= order.AtOnce ? paid.Gold(me) : 0;
        Me.Bread -= Math.Min(paid.Bread, Me.Bread);
        Me.Wood -= Math.Min(paid.Wood, Me.Wood);
        Me.Silver -= Math.Min(paid.Silver, Me.Silver);
        foreach (var item in paid.Items)
        {
            Me.Items[item.kind] = Math.Max(0, me.Items(item.kind) - item.num);   // gold stood in for arms that were missing
            order.Changed.Add(item.kind);
        }
        foreach (var troops in paid.Troops)
        {
            Me.Troops[troops.kind] -= (int)troops.num;
            order.Taken.Add((troops.kind, (int)troops.num));
        }
        return R_OK;
    }

    int SpeedUp(Order order)
    {
        if (Running(order) is not { } work || TableItemInfo.Instance.Get(order.Item) is not { } item
            || !OrderKind.Of(work.Type).IsHurriedBy(item)) return R_FAIL;
        if (order.Count < 1 || Me.Items.GetValueOrDefault(order.Item) < order.Count) return R_FAIL;
        Spend(order.Item, order.Count);
        order.Changed.Add(order.Item);
        Shorten(work, (long)item.Saves * order.Count);
        return R_OK;
    }

    /// <summary>Buys as many seconds as the gold is worth; without a sum, all that are left.</summary>
    int SpeedUpForGold(Order order)
    {
        if (Running(order) is not { } work) return R_FAIL;
        var left = work.End - LocalServer.Now;
        var kind = OrderKind.Of(work.Type);
        var all = kind.GoldFor(left);
        var gold = Math.Min(all, Math.Max(order.Count, order.CostGold) is > 0 and var offered ? offered : all);
        if (Pay(new(Gold: gold)) is not 0 and var refused) return refused;
        Shorten(work, gold == all ? left : kind.SecondsFor(gold));
        return R_OK;
    }

    Work? Running(Order order)
    {
        var target = order.ShipId > 0 ? order.ShipId : Me.HouseOn(order.Plate)?.Id;
        return order.Work = Me.Works.Find(work => work.Target == target);
    }

    internal static void Shorten(Work work, long seconds)
    {
        seconds = Math.Min(seconds, work.End - LocalServer.Now);
        work.End -= seconds;
        work.Gained += seconds;
    }
}
