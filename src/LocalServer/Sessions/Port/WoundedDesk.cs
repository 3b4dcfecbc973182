namespace GaleHarbour.Server;

/// <summary>The wounded in the hospital, and the prisoners in their camp.</summary>
sealed class WoundedDesk : Desk
{
    Dictionary<int, int> UnderTreatment =>
        Me.Works.Concat(Me.Results).LastOrDefault(work => work.Type == eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE)?.Cured ?? [];

    void GS_HOSPITAL_GET_REQ(Fb.GS_HOSPITAL_GET_REQ request) => SendPatients();

    internal void SendPatients() => Send(b => b.GS_HOSPITAL_GET_ACK(Patients, Patients.Select(Waiting), Patients.Select(Treated)));

    void GS_CORPSSTATUS_GET_REQ(Fb.GS_CORPSSTATUS_GET_REQ request) =>
        Send(b => b.GS_CORPSSTATUS_GET_ACK(Patients, Patients.Select(Waiting), Patients.Select(Treated)));

    internal long Beds => At<StrengthDesk>().Whole(Houses.Beds(Me.Buildings.Select(building => building.Row)),
        eBUFF_STAT_KIND.AMOUNT_HOSPITAL_CAPACITY);

    /// <summary>So many wounded still find a bed.</summary>
    int FreeBeds => (int)Math.Max(0, Beds - Me.Wounded.Values.Concat(UnderTreatment.Values).Sum(count => (long)count));

    /// <summary>Whom no bed is left for does not come back.</summary>
    /// <returns>How many were taken in.</returns>
    internal int TakeIn(int kind, int wounded)
    {
        var taken = Math.Min(wounded, FreeBeds);
        if (taken > 0) Me.Wounded[kind] = Me.Wounded.GetValueOrDefault(kind) + taken;
        return taken;
    }

    IEnumerable<int> Patients => Me.Wounded.Keys.Union(UnderTreatment.Keys);
    int Waiting(int kind) => Me.Wounded.GetValueOrDefault(kind);
    int Treated(int kind) => UnderTreatment.GetValueOrDefault(kind);

    void GS_WORK_HOSPITAL_SET_REQ(Fb.GS_WORK_HOSPITAL_SET_REQ request)
    {
        var chosen = new Dictionary<int, int>();
        foreach (var (kind, count) in request.UnitKind.Zip(request.UnitCount)) chosen[kind] = count;
        var id = request.BuildID;
        var order = new Order(eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE, KIND_BUILD_HOSPITAL, (int)chosen.Values.Sum(count => (long)count),
            AtOnce: request.ImmediatelyComplete != 0);
        var result = Judge(R_OK);
        if (result == 0) result = Cure(order, id, chosen);
        if (result == 0)
        {
            int[] kinds = [.. chosen.Keys];
            Send(b => b.GS_WORK_HOSPITAL_SET_ACK(WorkID: order.Work!.Id, UnitKind: kinds, UnitCount: chosen.Values));
            Send(b => b.GS_HOSPITAL_SET_ACK(kinds, kinds.Select(kind => Me.Wounded[kind])));
        }
        At<WorksDesk>().Answer(order, result);
    }

    int Cure(Order order, long building, Dictionary<int, int> chosen)
    {
        if (!Me.Buildings.Exists(hospital => hospital.Id == building && hospital.Kind == KIND_BUILD_HOSPITAL) || chosen.Count == 0)
            return R_FAIL_COMMON_WRONG_REQ;
        if (UnderTreatment.Count > 0) return R_FAIL_ALREADY_WORK;
        if (chosen.Any(patients => patients.Value < 1 || Me.Wounded.GetValueOrDefault(patients.Key) < patients.Value
            || TableBarrackInfo.Instance.Get(patients.Key) == null)) return R_FAIL_COMMON_WRONG_REQ;
        var patients = chosen.Select(patients => (TableBarrackInfo.Instance.Get(patients.Key)!, patients.Value));
        if (At<TroopsDesk>().WhyNoQuarters(chosen) is not 0 and var full) return full;
        if (At<WorksDesk>().Accept(order, building, me => OrderPrice.OfCure(patients, me)) is not 0 and var refused) return refused;
        foreach (var (kind, count) in chosen) Me.Wounded[kind] -= count;
        order.Work!.Cured = chosen;
        return R_OK;
    }

    internal void CollectCured(Work work)
    {
        foreach (var (kind, count) in work.Cured) At<TroopsDesk>().Quarter(kind, count);
        Send(b => b.GS_WORK_HOSPITAL_COMPLETE_NEW_ACK(work.Id,
            work.Cured.Keys.Select(kind => b.UNIT(kind, Me.Troops[kind])), At<TroopsDesk>().Waiting(b, work.Cured.Keys),
            HospitalUnits: Me.Wounded.Select(x => b.UNIT_HOSPITAL(x.Key, x.Value))));
        At<ShipsDesk>().FillCrews(Me.Ships.Where(ship => Me.FleetOf(ship) == null));
        Count(eEVENTCONDITION_TYPE.HEAL_UNIT, 0, work.Count);
    }

    /// <summary>The alliance's surgeons send a part of those who wait back to their crews; whom nobody could feed keeps his bed.</summary>
    internal void CureByAllies(Alliance alliance, Person caster, float part)
    {
        var (cured, wait) = (new Dictionary<int, int>(), 0);
        foreach (var (kind, hurt) in Me.Wounded.Where(hurt => hurt.Value > 0).ToArray())
        {
            var count = cured[kind] = (int)Math.Clamp(At<TroopsDesk>().FreePlaces(TableBarrackInfo.IsImmortal(kind)), 0,
                (int)MathF.Ceiling(hurt * part));
            Me.Wounded[kind] -= count;
            wait += At<TroopsDesk>().Quarter(kind, count);
        }
        if (wait > 0) At<CaveDesk>().SendCave();
        if (cured.Count > 0) Send(b => b.GS_GUILD_BUFF_CURE_HOSPITAL_ACK(GuildID: alliance.Id, Kind: GameDefine.SURGEONS_SKILL_KIND,
            CasterID: caster.Id, UserUnitInfo: cured.Select(each =>
                b.GUILD_BUFF_SKILL_UNIT_INFO(each.Key, each.Value, Me.Troops[each.Key], Me.Wounded[each.Key]))));
        if (cured.Values.Sum() is not (> 0 and var healed)) return;
        Count(eEVENTCONDITION_TYPE.HEAL_UNIT, 0, healed);
    }

    /// <summary>One in so many of those who would be dead is led away.</summary>
    const int Captured = 5;

    /// <summary>They come ashore with the next fleet that lands.</summary>
    int _capturedAtSea;

    /// <summary>After a victory over a lord, as many prisoners come along as there are cells for.</summary>
    internal void Capture(FoughtBattle battle, ReportLord beaten, bool isAtSea)
    {
        var cells = Me.Buildings.Find(building => building is { Kind: KIND_BUILD_POWCAMP, Status: not BuildStatus.Locked }) is { } camp
            && camp.Row is { } row
            ? At<StrengthDesk>().Whole(row.Room, eBUFF_STAT_KIND.BATTLE_TROOP_PRISONERCAPACITY) : 0;
        var (free, captured) = (cells - Me.Prisoners.Values.Sum(count => (long)count), 0);
        foreach (var (ship, fallen) in battle.AllLosses(beaten))
        {
            var left = fallen.Dead - fallen.MayHide - battle.Aftermath.Living(ship, fallen.Kind).Captured;   // by others who fought along
            var held = (int)Math.Min(Math.Min((fallen.Dead + Captured - 1) / Captured, left), free - captured);
            if (held < 1) continue;
            Me.Prisoners[fallen.Kind] = Me.Prisoners.GetValueOrDefault(fallen.Kind) + held;
            captured += held;
            battle.Aftermath.Capture(ship, fallen.Kind, held);
        }
        if (captured > 0) Server.Battles.Amend(battle);
        if (isAtSea) _capturedAtSea += captured;
        else Push(() => TellNew(GameDefine.eUSER_LIMIT_COUNTTYPE.eUSER_LIMIT_COUNTTYPE_POWCAMP_NEW, captured));
    }

    /// <summary>A fleet has landed: the wounded and the prisoners are led to their houses.</summary>
    internal void ComeAshore()
    {
        TellNew(GameDefine.eUSER_LIMIT_COUNTTYPE.eUSER_LIMIT_COUNTTYPE_HOSPITAL_NEW, At<FightsDesk>().WoundedAtSea);
        TellNew(GameDefine.eUSER_LIMIT_COUNTTYPE.eUSER_LIMIT_COUNTTYPE_POWCAMP_NEW, _capturedAtSea);
        (At<FightsDesk>().WoundedAtSea, _capturedAtSea) = (0, 0);
    }

    void TellNew(GameDefine.eUSER_LIMIT_COUNTTYPE who, int count)
    {
        if (count > 0) Send(b => b.GS_USER_LIMIT_COUNT_SET_ACK(b.USER_LIMITCOUNT((int)who, LocalServer.Now, count)));
    }

    void GS_POW_CAMP_GET_REQ(Fb.GS_POW_CAMP_GET_REQ request) => Send(b => b.GS_POW_CAMP_GET_ACK(
        Me.Prisoners.Select(x => b.UNIT(x.Key, x.Value))));

    /// <summary>Lets prisoners go for a ransom.</summary>
    void GS_POW_CAMP_CONVERSION_REQ(Fb.GS_POW_CAMP_CONVERSION_REQ request)
    {
        if (request.UnitKind.Count == 0 || request.UnitCount.Count == 0 || Judge(R_OK) != 0) return;
        var (type, kind, count) = (request.CommandType, request.UnitKind[0], request.UnitCount[0]);
        if (count < 1 || Me.Prisoners.GetValueOrDefault(kind) < count || TableBarrackInfo.Instance.Get(kind) is not { } row) return;
        Me.Prisoners[kind] -= count;
        var ransom = OrderPrice.Ransom(row, count, At<StrengthDesk>().Orderer);
        Me.Bread += ransom.Bread;
        Me.Wood += ransom.Wood;
        Me.Silver += ransom.Silver;
        Send(b => b.GS_POW_CAMP_CONVERSION_ACK(type, [b.UNIT(kind, count)], Me.Bread, Me.Wood, 0, Me.Silver));
    }

    /// <summary>Persuades prisoners to change sides.</summary>
    void GS_WORK_POWCAMP_SET_REQ(Fb.GS_WORK_POWCAMP_SET_REQ request)
    {
        var prisoners = request.ConversionUnits.Count > 0 ? request.ConversionUnits[0] : null;
        var order = new Order(eCOMMAND_TYPE.POWCAMP_COAX_TYPE, prisoners?.UnitKind ?? 0, prisoners?.UnitCount ?? 0);
        var result = Judge(R_OK);
        if (result == 0) result = Persuade(order);
        At<WorksDesk>().Answer(order, result);
    }

    int Persuade(Order order)
    {
        if (Me.House(KIND_BUILD_POWCAMP) is not { } camp
            || TableBarrackInfo.Instance.Get(order.Kind) is not { } row) return R_FAIL_COMMON_WRONG_REQ;
        if (order.Count < 1 || Me.Prisoners.GetValueOrDefault(order.Kind) < order.Count) return R_FAIL_COMMON_WRONG_REQ;
        if (At<TroopsDesk>().WhyNoQuarters(new() { [order.Kind] = order.Count }) is not 0 and var full) return full;
        return At<WorksDesk>().Accept(order, camp.Id, me => OrderPrice.OfPersuasion(row, order.Count, me));
    }

    internal void CollectConverts(Work work)
    {
        var count = Math.Min(work.Count, Me.Prisoners.GetValueOrDefault(work.Kind));
        Me.Prisoners[work.Kind] -= count;
        At<TroopsDesk>().Quarter(work.Kind, count);
        Send(b => b.GS_WORK_POWCAMP_COMPLETE_NEW_ACK(0, work.Id, [b.UNIT(work.Kind, Me.Troops[work.Kind])],
            At<TroopsDesk>().Waiting(b, [work.Kind]), count));
    }
}
