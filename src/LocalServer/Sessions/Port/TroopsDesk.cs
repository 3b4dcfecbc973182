namespace GaleHarbour.Server;

/// <summary>Troops and their training.</summary>
sealed class TroopsDesk : Desk
{
    internal const int MostTroops = 1_000_000;

    const int MealEvery = 300, Hungry = 8;

    /// <summary>Troops eat in port, aboard and in the cave, good cooks save some of it, and those who get nothing go hungry.</summary>
    internal void Feed()
    {
        if (Me.IsHungry && Me.Bread > 0)
        {
            SetHunger(false);
            Send(b => b.GS_USER_UNIT_CONSUME_RESOURCE_NFY(R_OK, Stocks(b)));   // they cheer up at once, not at the next meal
        }
        if (LocalServer.Now - Me.LastMeal is var since && since < MealEvery) return;
        Me.LastMeal = LocalServer.Now;
        double Eaten(IEnumerable<KeyValuePair<int, int>> troops, Building? place) =>
            Math.Max(0, Camp.Eaten(troops.Select(unit => (unit.Key, unit.Value)), place?.Row));
        var perMinute = Eaten(Me.Troops.Concat(Me.Ships.SelectMany(ship => ship.Crew)), Me.House(KIND_BUILD_MEALPLACE))
            + Eaten(Me.Stored, At<CaveDesk>().Cave);
        if (At<StrengthDesk>().Buffs().GetFigure((int)eBUFF_STAT_KIND.RESOURCE_TROOP_FOODCONSUMPTION, out var appetite,
            At<StrengthDesk>().OfMine)) perMinute *= 1 - appetite.mulValue * Rate;
        var eaten = (long)Math.Max(0, perMinute * Math.Min(since, MealEvery) / 60);   // nobody eats while the player is away
        var result = eaten > Me.Bread ? Hungry : R_OK;
        Me.Bread = Math.Max(0, Me.Bread - eaten);
        Send(b => b.GS_USER_UNIT_CONSUME_RESOURCE_NFY(result, Stocks(b)));
        if (result == Hungry && !Me.IsHungry) SetHunger(true);
    }

    /// <summary>Who starves fights worse.</summary>
    void SetHunger(bool on)
    {
        Me.IsHungry = on;
        SendHunger();
    }

    internal void SendHunger()
    {
        var hunger = (int)TableConstData.Instance.CONST_SYSTEMBUFF_MEALPLACE;
        if (Me.IsHungry) Send(b => b.GS_CHEATBUFF_SET_NFY(hunger, 1));
        else Send(b => b.GS_CHEATBUFF_REMOVE_NFY(hunger));
    }

    internal int Train(Order order)
    {
        if (TableBarrackInfo.Instance.Get(order.Kind) is not { } troops) return R_FAIL_COMMON_WRONG_REQ;
        if (troops.SkillKind != 0 && Me.Learned(troops.SkillKind) < troops.SkillLevel) return R_FAIL_FORGE_RSSKILL_LEVEL;
        if (order.Count is > 0 and <= MostTroops && WhyNoQuarters(new() { [order.Kind] = order.Count }) is not 0 and var full) return full;
        return Recruit(order, troops, me => OrderPrice.OfTroops(troops, order.Count, me));
    }

    /// <summary>Makes better troops out of others.</summary>
    internal int TierUp(Order order)
    {
        if (TableArmyTierupInfo.Instance.Get(order.Kind) is not { } row || TableBarrackInfo.Instance.Get(order.Kind) is not { } troops)
            return R_FAIL_COMMON_WRONG_REQ;
        // Undying troops sit apart from those who they were before
        if (order.Count is > 0 and <= MostTroops && TableBarrackInfo.IsImmortal(order.Kind)
            && WhyNoQuarters(new() { [order.Kind] = order.Count }) is not 0 and var full) return full;
        return Recruit(order, troops, me => OrderPrice.OfBetterTroops(row, order.Count, me));
    }

    int Recruit(Order order, NrBarrackDataInfo troops, Func<IBuyer, OrderPrice> price)
    {
        if (order.Count is < 1 or > MostTroops) return R_FAIL_COMMON_WRONG_REQ;
        var barrack = Me.HouseOn(order.Plate)!;
        if (barrack.Level < troops.HireBarrackLevel) return R_FAIL_BUILD_CONDITION;
        return At<WorksDesk>().Accept(order, barrack.Id, price) is var result && result == R_FAIL_PRODUCT_CONDITION_ITEM
            ? OrderResult.NoParts : result;
    }

    internal static long Sum(IEnumerable<KeyValuePair<int, int>> troops, bool areImmortal) =>
        troops.Where(each => TableBarrackInfo.IsImmortal(each.Key) == areImmortal).Sum(each => (long)each.Value);

    /// <summary>Those in the camp, and those aboard, for whom it cooks, too.</summary>
    long Fed(bool areImmortal) => Sum(Me.Troops.Concat(Me.Ships.SelectMany(ship => ship.Crew)), areImmortal);

    /// <summary>How many more the camp can feed; less than none when it has too many.</summary>
    internal long FreeInCamp(bool areImmortal) => CampRoom(areImmortal) - Fed(areImmortal);

    /// <summary>How many more find a place there, or else in the cave.</summary>
    internal long FreePlaces(bool areImmortal) =>
        FreeInCamp(areImmortal) + Math.Max(0, At<CaveDesk>().CaveRoom(areImmortal) - Sum(Me.Stored, areImmortal)) - Coming(areImmortal);

    /// <summary>Who is trained, cured or persuaded has a place already.</summary>
    long Coming(bool areImmortal) => Me.Works.Concat(Me.Results).Sum(work => work.Type switch
    {
        eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE => Sum(work.Cured, areImmortal),
        eCOMMAND_TYPE.ARMY_TYPE or eCOMMAND_TYPE.ARMY_TIERUP_TYPE or eCOMMAND_TYPE.POWCAMP_COAX_TYPE =>
            TableBarrackInfo.IsImmortal(work.Kind) == areImmortal ? work.Count : 0,
        _ => 0L,
    });

    /// <summary>Nobody takes on troops who would find a place neither in the camp nor in the cave.</summary>
    internal int WhyNoQuarters(Dictionary<int, int> more) => WhyNoRoom(more, FreePlaces);

    internal static int WhyNoRoom(Dictionary<int, int> more, Func<bool, long> free)
    {
        bool Fit(bool areImmortal) => Sum(more, areImmortal) is var count && (count == 0 || count <= free(areImmortal));
        return !Fit(false) ? R_FAIL_EXCEED_UNITCOUNT : !Fit(true) ? R_FAIL_EXCEED_IMMORTALUNITCOUNT : R_OK;
    }

    /// <summary>Troops come to the camp. Whom it cannot feed waits in the cave.</summary>
    /// <returns>How many wait.</returns>
    internal int Quarter(int kind, int count)
    {
        var inCamp = (int)Math.Clamp(FreeInCamp(TableBarrackInfo.IsImmortal(kind)), 0, count);
        Me.Troops[kind] = Me.Troops.GetValueOrDefault(kind) + inCamp;
        if (count > inCamp) Me.Stored[kind] = Me.Stored.GetValueOrDefault(kind) + count - inCamp;
        return count - inCamp;
    }

    /// <summary>Without a mess hall everybody cooks for himself.</summary>
    long CampRoom(bool isImmortal) => Me.House(KIND_BUILD_MEALPLACE)?.Row is not { } row ? int.MaxValue
        : Camp.Room(row, At<StrengthDesk>().Whole(row.Room, eBUFF_STAT_KIND.VIP_SOLDIER_COUNT), isImmortal);

    internal IEnumerable<Offset<Fb.UNIT>> Waiting(FlatBufferBuilder b, IEnumerable<int> kinds) =>
        kinds.Where(Me.Stored.ContainsKey).Select(kind => b.UNIT(kind, Me.Stored[kind]));

    internal void CollectTroops(Work work)
    {
        Quarter(work.Kind, work.Count);
        Send(b => b.GS_WORK_REWARD_STANDBY_UNIT_COMPLETE_NFY(work.Id, (sbyte)work.Type, work.Kind, Me.Troops[work.Kind],
            Me.Stored.GetValueOrDefault(work.Kind)));
        if (work.Type == eCOMMAND_TYPE.ARMY_TYPE) Count(eEVENTCONDITION_TYPE.RECRUIT_UNIT, work.Kind, work.Count);
    }

    void GS_UNIT_DELETE_REQ(Fb.GS_UNIT_DELETE_REQ request)
    {
        var (kind, count) = (request.UnitKind, request.UnitCountSub);
        var result = Judge(count < 1 || Me.Troops.GetValueOrDefault(kind) < count ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0) Me.Troops[kind] -= count;
        Send(b => b.GS_UNIT_DELETE_ACK(result, Me.Uid, kind, Me.Troops.GetValueOrDefault(kind), count));
    }
}
