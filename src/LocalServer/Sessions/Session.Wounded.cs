namespace GaleHarbour.Server;

/// <summary>The wounded in the hospital, and the prisoners in their camp.</summary>
public sealed partial class Session
{
    const double Rate = 0.0001;

    Dictionary<int, int> UnderTreatment =>
        Me.Works.Concat(Me.Results).LastOrDefault(work => work.Type == eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE)?.Cured ?? [];

    void GS_HOSPITAL_GET_REQ(Fb.GS_HOSPITAL_GET_REQ request) => SendPatients();

    void SendPatients() => Send(b => b.GS_HOSPITAL_GET_ACK(Patients, Patients.Select(Waiting), Patients.Select(Treated)));

    void GS_CORPSSTATUS_GET_REQ(Fb.GS_CORPSSTATUS_GET_REQ request) => 
        Send(b => b.GS_CORPSSTATUS_GET_ACK(Patients, Patients.Select(Waiting), Patients.Select(Treated)));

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
        var result = Judge(Refusal.None);
        if (result == 0) result = Cure(order, id, chosen);
        if (result == 0)
        {
            int[] kinds = [.. chosen.Keys];
            Send(b => b.GS_WORK_HOSPITAL_SET_ACK(WorkID: order.Work!.Id, UnitKind: kinds, UnitCount: chosen.Values));
            Send(b => b.GS_HOSPITAL_SET_ACK(kinds, kinds.Select(kind => Me.Wounded[kind])));
        }
        Answer(order, result);
    }

    int Cure(Order order, long building, Dictionary<int, int> chosen)
    {
        if (!Me.Buildings.Exists(hospital => hospital.Id == building && hospital.Kind == KIND_BUILD_HOSPITAL) || chosen.Count == 0)
            return Refusal.Unknown;
        if (UnderTreatment.Count > 0) return Refusal.Working;
        if (chosen.Any(patients => patients.Value < 1 || Me.Wounded.GetValueOrDefault(patients.Key) < patients.Value
            || TableBarrackInfo.Instance.Get(patients.Key) == null)) return Refusal.Unknown;
        var patients = chosen.Select(patients => (TableBarrackInfo.Instance.Get(patients.Key)!, patients.Value));
        if (Accept(order, building, me => OrderPrice.OfCure(patients, me)) is not 0 and var refused) return refused;
        foreach (var (kind, count) in chosen) Me.Wounded[kind] -= count;
        order.Work!.Cured = chosen;
        return Refusal.None;
    }

    void CollectCured(Work work)
    {
        foreach (var (kind, count) in work.Cured) Quarter(kind, count);
        Send(b => b.GS_WORK_HOSPITAL_COMPLETE_NEW_ACK(work.Id,
            work.Cured.Keys.Select(kind => b.UNIT(kind, Me.Troops[kind])), Waiting(b, work.Cured.Keys),
            HospitalUnits: Me.Wounded.Select(x => b.UNIT_HOSPITAL(x.Key, x.Value))));
        FillCrews(Me.Ships.Where(ship => FleetOf(ship) == null));
        Count(eEVENTCONDITION_TYPE.HEAL_UNIT, 0, work.Count);
    }

    /// <summary>The alliance's surgeons send a part of those who wait back to their crews.</summary>
    internal void CureByAllies(Alliance alliance, Person caster, float part)
    {
        var cured = Me.Wounded.Where(hurt => hurt.Value > 0).ToDictionary(hurt => hurt.Key, hurt => (int)MathF.Ceiling(hurt.Value * part));
        foreach (var (kind, count) in cured)
        {
            Me.Wounded[kind] -= count;
            Me.Troops[kind] = Me.Troops.GetValueOrDefault(kind) + count;
        }
        if (cured.Count > 0) Send(b => b.GS_GUILD_BUFF_CURE_HOSPITAL_ACK(GuildID: alliance.Id, Kind: GameDefine.SURGEONS_SKILL_KIND,
            CasterID: caster.Id, UserUnitInfo: cured.Select(each =>
                b.GUILD_BUFF_SKILL_UNIT_INFO(each.Key, each.Value, Me.Troops[each.Key], Me.Wounded[each.Key]))));
    }

    void GS_POW_CAMP_GET_REQ(Fb.GS_POW_CAMP_GET_REQ request) => Send(b => b.GS_POW_CAMP_GET_ACK(
        Me.Prisoners.Select(x => b.UNIT(x.Key, x.Value))));

    /// <summary>Lets prisoners go for a ransom.</summary>
    void GS_POW_CAMP_CONVERSION_REQ(Fb.GS_POW_CAMP_CONVERSION_REQ request)
    {
        if (request.UnitKind.Count == 0 || request.UnitCount.Count == 0 || Judge(Refusal.None) != 0) return;
        var (type, kind, count) = (request.CommandType, request.UnitKind[0], request.UnitCount[0]);
        if (count < 1 || Me.Prisoners.GetValueOrDefault(kind) < count || TableBarrackInfo.Instance.Get(kind) is not { } row) return;
        Me.Prisoners[kind] -= count;
        var ransom = OrderPrice.Ransom(row, count, Orderer);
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
        var result = Judge(Refusal.None);
        if (result == 0) result = Persuade(order);
        Answer(order, result);
    }

    int Persuade(Order order)
    {
        if (Me.Buildings.Find(building => building.Kind == KIND_BUILD_POWCAMP) is not { } camp
            || TableBarrackInfo.Instance.Get(order.Kind) is not { } row) return Refusal.Unknown;
        if (order.Count < 1 || Me.Prisoners.GetValueOrDefault(order.Kind) < order.Count) return Refusal.Unknown;
        return Accept(order, camp.Id, me => OrderPrice.OfPersuasion(row, order.Count, me));
    }

    void CollectConverts(Work work)
    {
        var count = Math.Min(work.Count, Me.Prisoners.GetValueOrDefault(work.Kind));
        Me.Prisoners[work.Kind] -= count;
        Quarter(work.Kind, count);
        Send(b => b.GS_WORK_POWCAMP_COMPLETE_NEW_ACK(0, work.Id, [b.UNIT(work.Kind, Me.Troops[work.Kind])], Waiting(b, [work.Kind]), count));
    }
}
