namespace GaleHarbour.Server;

/// <summary>Orders to the port: the works that they begin, their end, and the results that wait to be collected.</summary>
public sealed partial class Session
{
    static readonly Dictionary<eCOMMAND_TYPE, Func<Session, Order, int>> _orders = new()
    {
        [eCOMMAND_TYPE.BUILD_TYPE] = (s, order) => s.Build(order),
        [eCOMMAND_TYPE.EXTEND_TYPE] = (s, order) => s.Upgrade(order),
        [eCOMMAND_TYPE.REMOVE_TYPE] = (s, order) => s.Remove(order),
        [eCOMMAND_TYPE.BUILDING_REPAIR_TYPE] = (s, order) => s.Repair(order),
        [eCOMMAND_TYPE.ARMY_TYPE] = (s, order) => s.Train(order),
        [eCOMMAND_TYPE.ARMY_TIERUP_TYPE] = (s, order) => s.TierUp(order),
        [eCOMMAND_TYPE.FORGE_TYPE] = (s, order) => s.Forge(order, KIND_BUILD_FORGE),
        [eCOMMAND_TYPE.CANNON_TYPE] = (s, order) => s.Forge(order, KIND_BUILD_BOOMHOUSE),
        [eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE] = (s, order) => s.Study(order),
        [eCOMMAND_TYPE.SHIP_TYPE] = (s, order) => s.BuildShip(order),
        [eCOMMAND_TYPE.SHIP_UPGRADE] = (s, order) => s.UpgradeShip(order),
        [eCOMMAND_TYPE.SHIP_LEVELUP_TYPE] = (s, order) => s.RaiseShip(order),
        [eCOMMAND_TYPE.CRAFT_MATERIAL] = (s, order) => s.Craft(order),
        [eCOMMAND_TYPE.CRAFT_SUMMON] = (s, order) => s.CraftOfItems(order),
        [eCOMMAND_TYPE.SUMMON_TORPEDO] = (s, order) => s.MakeTorpedo(order),
        [eCOMMAND_TYPE.CRAFT_ITEM] = (s, order) => s.MakeSpeedUp(order),
        [eCOMMAND_TYPE.CRAFT_EQUIPMENT] = (s, order) => s.MakeEquipment(order),
        [eCOMMAND_TYPE.ACCELERATION] = (s, order) => s.SpeedUp(order),
        [eCOMMAND_TYPE.ACCELERATION_GOLD] = (s, order) => s.SpeedUpForGold(order),
    };

    /// <summary>What the end of a work changes. What is not listed waits until the player collects it.</summary>
    static readonly Dictionary<eCOMMAND_TYPE, Action<Session, Work>> _ends = new()
    {
        [eCOMMAND_TYPE.BUILD_TYPE] = (s, work) => s.Done(work),
        [eCOMMAND_TYPE.EXTEND_TYPE] = (s, work) => s.EndUpgrade(work),
        [eCOMMAND_TYPE.REMOVE_TYPE] = (s, work) => s.EndRemoval(work),
        [eCOMMAND_TYPE.BUILDING_REPAIR_TYPE] = (s, work) => s.EndRepair(work),
        [eCOMMAND_TYPE.SHIP_TYPE] = (s, work) => s.EndShip(work),
        [eCOMMAND_TYPE.SHIP_UPGRADE] = (s, work) => s.EndShipUpgrade(work),
        [eCOMMAND_TYPE.CRAFT_ITEM] = (s, work) => s.EndWorkshop(work),
        [eCOMMAND_TYPE.CRAFT_EQUIPMENT] = (s, work) => s.EndWorkshop(work),
        [eCOMMAND_TYPE.ITEM_PERIOD_USE] = (s, work) => s.Done(work),
        [eCOMMAND_TYPE.ISLE_SHIELD_TYPE] = (s, work) => s.EndTruce(work),
        [eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE] = (s, work) => s.EndStudy(work),
    };

    /// <summary>How a waiting result is handed out.</summary>
    static readonly Dictionary<eCOMMAND_TYPE, Action<Session, Work>> _results = new()
    {
        [eCOMMAND_TYPE.ARMY_TYPE] = (s, work) => s.CollectTroops(work),
        [eCOMMAND_TYPE.ARMY_TIERUP_TYPE] = (s, work) => s.CollectTroops(work),
        [eCOMMAND_TYPE.FORGE_TYPE] = (s, work) => s.CollectArms(work),
        [eCOMMAND_TYPE.CANNON_TYPE] = (s, work) => s.CollectArms(work),
        [eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE] = (s, work) => s.CollectCured(work),
        [eCOMMAND_TYPE.POWCAMP_COAX_TYPE] = (s, work) => s.CollectConverts(work),
        [eCOMMAND_TYPE.CRAFT_MATERIAL] = (s, work) => s.CollectCraft(work),
        [eCOMMAND_TYPE.CRAFT_SUMMON] = (s, work) => s.CollectCraft(work),
        [eCOMMAND_TYPE.SUMMON_TORPEDO] = (s, work) => s.CollectCraft(work),
        [eCOMMAND_TYPE.SHIP_LEVELUP_TYPE] = (s, work) => s.CollectShipLevel(work),
    };

    /// <summary>Which items hurry a work, besides those for all kinds.</summary>
    static readonly Dictionary<eCOMMAND_TYPE, eITEM_USE_TYPE> _speedUps = new()
    {
        [eCOMMAND_TYPE.EXTEND_TYPE] = eITEM_USE_TYPE.ACCELATOR_BUILDING,
        [eCOMMAND_TYPE.REMOVE_TYPE] = eITEM_USE_TYPE.ACCELATOR_BUILDING,
        [eCOMMAND_TYPE.BUILDING_REPAIR_TYPE] = eITEM_USE_TYPE.ACCELATOR_BUILDING,
        [eCOMMAND_TYPE.ARMY_TYPE] = eITEM_USE_TYPE.ACCELATOR_RECRUIT,
        [eCOMMAND_TYPE.ARMY_TIERUP_TYPE] = eITEM_USE_TYPE.ACCELATOR_RECRUIT,
        [eCOMMAND_TYPE.SHIP_TYPE] = eITEM_USE_TYPE.ACCELATOR_SHIP,
        [eCOMMAND_TYPE.FORGE_TYPE] = eITEM_USE_TYPE.ACCELATOR_FORGE,
        [eCOMMAND_TYPE.CANNON_TYPE] = eITEM_USE_TYPE.ACCELATOR_FORGE,
        [eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE] = eITEM_USE_TYPE.ACCELATOR_RESARCH,
        [eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE] = eITEM_USE_TYPE.ACCELATOR_HEAL,
        [eCOMMAND_TYPE.POWCAMP_COAX_TYPE] = eITEM_USE_TYPE.ACCELATOR_POW,
        [eCOMMAND_TYPE.SHIP_UPGRADE] = eITEM_USE_TYPE.ACCELATOR_SHIP_UPGRADE,
        [eCOMMAND_TYPE.SHIP_LEVELUP_TYPE] = eITEM_USE_TYPE.ACCELATOR_SHIP_LEVELUP,
        [eCOMMAND_TYPE.CRAFT_EQUIPMENT] = eITEM_USE_TYPE.ACCELATOR_CREFT,
        [eCOMMAND_TYPE.CRAFT_MATERIAL] = eITEM_USE_TYPE.ACCELATOR_CRAFT_ITEM,
    };

    /// <summary>Which orders can be called off, by the number of the request for it.</summary>
    static readonly Dictionary<eCOMMAND_TYPE, eCOMMAND_TYPE[]> _cancels = new()
    {
        [eCOMMAND_TYPE.EXTEND_CANCEL_TYPE] = [eCOMMAND_TYPE.EXTEND_TYPE],
        [eCOMMAND_TYPE.ITEMMAKE_CANCEL_TYPE] = [eCOMMAND_TYPE.CRAFT_MATERIAL, eCOMMAND_TYPE.CRAFT_ITEM],
        [eCOMMAND_TYPE.CANCEL_CRAFT_SUMMON_TYPE] = [eCOMMAND_TYPE.CRAFT_SUMMON],
        [eCOMMAND_TYPE.CANCEL_TORPEDO_TYPE] = [eCOMMAND_TYPE.SUMMON_TORPEDO],
        [eCOMMAND_TYPE.SHIP_UPGRADE_CANCLE_TYPE] = [eCOMMAND_TYPE.SHIP_UPGRADE],
    };

    void GS_COMMAND_REQ(Fb.GS_COMMAND_REQ request)
    {
        var order = new Order(request);
        var result = Judge(Refusal.None);
        if (result == 0) result = _orders.TryGetValue(order.Type, out var run) ? run(this, order) : Refusal.Unknown;
        Answer(order, result);
    }

    void Answer(Order order, int result)
    {
        var work = result == 0 && order.Work != null ? order.Work : new();
        var (kind, count) = work.Type == order.Type ? (work.Kind, work.Count) : (order.Kind, order.Count);   // a craft asks by building and is told by item
        Send(b => Fb.GS_COMMAND_ACK.CreateGS_COMMAND_ACK(b, result, work.Target, work.Id, (sbyte)order.Type, kind, count, (int)work.Level, order.Plate,
            Me.Bread, Me.Wood, 0, Me.Silver, Me.Gold, work.Start, work.End,   // the client takes the stocks of a refusal too
            Fb.GS_COMMAND_ACK.CreateCurrentItemVector(b, Items(b, order.Changed)), work.Level, work.Slot,
            order.Taken.Count > 0 ? order.Taken[0].Kind : work.Gained, order.Taken.ElementAtOrDefault(0).Count, order.Taken.ElementAtOrDefault(1).Kind, order.Taken.ElementAtOrDefault(1).Count));
    }

    void GS_COMMAND_CANCEL_REQ(Fb.GS_COMMAND_CANCEL_REQ request)
    {
        var (target, type) = (request.BIDX, request.CommandType);
        var work = _cancels.TryGetValue((eCOMMAND_TYPE)type, out var types) ? Me.Works.Find(w => w.Target == target && types.Contains(w.Type)) : null;
        var result = Judge(work == null ? Refusal.Unknown : Refusal.None);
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
        Send(b => Fb.GS_COMMAND_CANCEL_ACK.CreateGS_COMMAND_CANCEL_ACK(b, result, work?.Id ?? 0, target, type, Me.Bread, Me.Wood, 0, Me.Silver));
    }

    /// <summary>The end of the work is the answer.</summary>
    void GS_COMMAND_FREE_COMPLETE_REQ(Fb.GS_COMMAND_FREE_COMPLETE_REQ request)
    {
        var id = request.WorkID;
        if (Me.Works.Find(work => work.Id == id) is { } work && work.End - LocalServer.Now <= FreeSeconds && Judge(Refusal.None) == 0) work.End = LocalServer.Now;
    }

    void GS_COMMAND_REQTIME_UPDATE_REQ(Fb.GS_COMMAND_REQTIME_UPDATE_REQ request)
    {
        var (type, plate, seconds) = (request.CommandType, request.PosIndex, request.ReqTime);
        if ((eCOMMAND_TYPE)type == eCOMMAND_TYPE.EXTEND_TYPE && At(plate) is { } building && Next(building) is { } next) seconds = (int)UpgradeCost(next).Seconds;
        else if ((eCOMMAND_TYPE)type == eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE && TableRoyalSocietyInfo.Instance.GetAny(request.Kind, 0) is { } research) seconds = (int)ResearchTime(research._category, seconds);
        Send(b => Fb.GS_COMMAND_REQTIME_UPDATE_ACK.CreateGS_COMMAND_REQTIME_UPDATE_ACK(b, type, seconds));
    }

    void GS_WORK_REWARD_REQ(Fb.GS_WORK_REWARD_REQ request)
    {
        var id = request.IDX;
        if (Me.Results.Find(work => work.Id == id) is not { } work) return;
        Me.Results.Remove(work);
        _results[work.Type](this, work);
        SendBattlePower();
    }

    /// <summary>Begins a work; one of 0 seconds ends in this same step, after the answer.</summary>
    Work Begin(Order order, long target, long seconds, Price paid = default)
    {
        var now = LocalServer.Now;
        order.Work = new()
        {
            Id = _server.State.NextId(), Type = order.Type, Target = target, Kind = order.Kind, Count = order.Count, Start = now, End = now + (order.AtOnce ? 0 : seconds), Paid = paid,
        };
        Me.Works.Add(order.Work);
        return order.Work;
    }

    void EndWorks()
    {
        foreach (var work in Me.Works.Where(work => work.End <= LocalServer.Now).ToArray())
        {
            Me.Works.Remove(work);
            if (_ends.TryGetValue(work.Type, out var end))
            {
                end(this, work);
                SendBattlePower();
                UpdateQuests();
                continue;
            }
            Me.Results.Add(work);
            SendWaiting(work);
        }
    }

    /// <summary>Ends what was due while the player was away; what comes next tells the client all at once.</summary>
    void CatchUp()
    {
        _mute = true;
        EndWorks();
        SailOn();
        UpdateQuests();
        _mute = false;
        _inPort = true;
    }

    void SendWaiting(Work work) =>
        Send(b => Fb.GS_WORK_REWARD_STANDBY_NFY.CreateGS_WORK_REWARD_STANDBY_NFY(b, 0, work.Id, work.Target, (sbyte)work.Type, work.Kind, work.Count));

    /// <summary>Tells that a work has ended. Without the start of production a farm would look full.</summary>
    void Done(Work work, int number = 0, long value = 0, int upgrade = 0) =>
        Send(b => Fb.GS_WORK_COMPLETE_NFY.CreateGS_WORK_COMPLETE_NFY(b, work.Id, work.Target, (sbyte)work.Type, work.Kind, number, upgrade, GoldCur: Me.Gold,
            ProductionStartTime: Me.Buildings.Find(building => building.Id == work.Target)?.ProductionStart ?? LocalServer.Now, Value1: value, Value2: work.Slot));

    /// <summary>Takes the price from the stocks, or says what is missing.</summary>
    int Pay(Price price)
    {
        if (price.Bread > Me.Bread) return Refusal.Bread;
        if (price.Wood > Me.Wood) return Refusal.Wood;
        if (price.Silver > Me.Silver) return Refusal.Silver;
        if (price.Gold > Me.Gold) return Refusal.Gold;
        Me.Bread -= price.Bread;
        Me.Wood -= price.Wood;
        Me.Silver -= price.Silver;
        Me.Gold -= price.Gold;
        return Refusal.None;
    }

    /// <summary>Pays for an order. One that is to be done at once costs gold for the time and for all that is missing.</summary>
    int Pay(Price price, long seconds, bool atOnce, bool crafting = false)
    {
        if (!atOnce) return Pay(price);
        var (bread, wood, silver) = (Math.Min(price.Bread, Me.Bread), Math.Min(price.Wood, Me.Wood), Math.Min(price.Silver, Me.Silver));
        var time = crafting ? (long)Math.Ceiling(GoldPrice.OfCrafting(seconds)) : 0;
        return Pay(new(bread, wood, silver, price.Gold + time + GoldPrice.Of(price.Bread - bread, price.Wood - wood, 0, price.Silver - silver, crafting ? 0 : seconds)));
    }

    bool Holds(IEnumerable<(int Kind, long Count)> items) => items.All(need => need.Kind == 0 || Me.Items.GetValueOrDefault(need.Kind) >= need.Count);

    void Take(Order order, IEnumerable<(int Kind, long Count)> items)
    {
        foreach (var (kind, count) in items)
        {
            if (kind == 0) continue;
            Me.Items[kind] -= count;
            order.Changed.Add(kind);
        }
    }

    int SpeedUp(Order order)
    {
        if (Running(order) is not { } work || TableItemInfo.Instance.Get(order.Item) is not { itemType: (int)eITEM_TYPE.ITEM_TYPE_ACCELATOR } item) return Refusal.NoSpeedUp;
        if ((eITEM_USE_TYPE)item.itemUseType is var use && use != eITEM_USE_TYPE.ACCELATOR_COMMON && use != _speedUps.GetValueOrDefault(work.Type)) return Refusal.NoSpeedUp;
        if (order.Count < 1 || Me.Items.GetValueOrDefault(order.Item) < order.Count) return Refusal.NoSpeedUp;
        Me.Items[order.Item] -= order.Count;
        order.Changed.Add(order.Item);
        Gain(work, Math.Abs((long)item.itemvalue1) * order.Count);
        return Refusal.None;
    }

    /// <summary>Buys as many seconds as the gold is worth; without a sum, all that are left.</summary>
    int SpeedUpForGold(Order order)
    {
        if (Running(order) is not { } work) return Refusal.NoSpeedUp;
        var left = work.End - LocalServer.Now;
        var all = work.Type == eCOMMAND_TYPE.CRAFT_MATERIAL ? (long)Math.Ceiling(GoldPrice.OfCrafting(left)) : GoldPrice.Of(0, 0, 0, 0, left);
        var gold = Math.Min(all, Math.Max(order.Count, order.CostGold) is > 0 and var offered ? offered : all);
        if (Pay(new(Gold: gold)) is not 0 and var refused) return refused;
        Gain(work, gold == all ? left : (long)(left * (double)gold / all));
        return Refusal.None;
    }

    Work? Running(Order order)
    {
        var target = order.ShipId > 0 ? order.ShipId : At(order.Plate)?.Id;
        return order.Work = Me.Works.Find(work => work.Target == target);
    }

    static void Gain(Work work, long seconds)
    {
        seconds = Math.Min(seconds, work.End - LocalServer.Now);
        work.End -= seconds;
        work.Gained += seconds;
    }
}
