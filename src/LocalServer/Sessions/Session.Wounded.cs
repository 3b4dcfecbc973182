namespace GaleHarbour.Server;

/// <summary>The wounded in the hospital, and the prisoners in their camp.</summary>
public sealed partial class Session
{
    const double Rate = 0.0001;

    Dictionary<int, int> UnderTreatment => Me.Works.Concat(Me.Results).LastOrDefault(work => work.Type == eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE)?.Cured ?? [];

    void GS_HOSPITAL_GET_REQ(Fb.GS_HOSPITAL_GET_REQ request) => SendPatients();

    void SendPatients() => Send(b =>
    {
        var (kinds, waiting, treated) = Patients(b);
        return Fb.GS_HOSPITAL_GET_ACK.CreateGS_HOSPITAL_GET_ACK(b, kinds, waiting, treated);
    });

    void GS_CORPSSTATUS_GET_REQ(Fb.GS_CORPSSTATUS_GET_REQ request) => Send(b =>
    {
        var (kinds, waiting, treated) = Patients(b);
        return Fb.GS_CORPSSTATUS_GET_ACK.CreateGS_CORPSSTATUS_GET_ACK(b, kinds, waiting, treated);
    });

    (VectorOffset Kinds, VectorOffset Waiting, VectorOffset Treated) Patients(FlatBufferBuilder b)
    {
        int[] kinds = [.. Me.Wounded.Keys.Union(UnderTreatment.Keys)];
        VectorOffset Of(IEnumerable<int> numbers) => Fb.GS_HOSPITAL_GET_ACK.CreateUnitKindVector(b, [.. numbers]);
        return (Of(kinds), Of(kinds.Select(kind => Me.Wounded.GetValueOrDefault(kind))), Of(kinds.Select(kind => UnderTreatment.GetValueOrDefault(kind))));
    }

    void GS_WORK_HOSPITAL_SET_REQ(Fb.GS_WORK_HOSPITAL_SET_REQ request)
    {
        var chosen = new Dictionary<int, int>();
        for (var i = 0; i < Math.Min(request.UnitKindLength, request.UnitCountLength); i++) chosen[request.GetUnitKind(i)] = request.GetUnitCount(i);
        var id = request.BuildID;
        var order = new Order(eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE, KIND_BUILD_HOSPITAL, (int)chosen.Values.Sum(count => (long)count), AtOnce: request.ImmediatelyComplete != 0);
        var result = Judge(Refusal.None);
        if (result == 0) result = Cure(order, id, chosen);
        if (result == 0)
        {
            int[] kinds = [.. chosen.Keys];
            Send(b => Fb.GS_WORK_HOSPITAL_SET_ACK.CreateGS_WORK_HOSPITAL_SET_ACK(b, WorkID: order.Work!.Id, UnitKind: Fb.GS_WORK_HOSPITAL_SET_ACK.CreateUnitKindVector(b, kinds),
                UnitCount: Fb.GS_WORK_HOSPITAL_SET_ACK.CreateUnitCountVector(b, [.. chosen.Values])));
            Send(b => Fb.GS_HOSPITAL_SET_ACK.CreateGS_HOSPITAL_SET_ACK(b, Fb.GS_HOSPITAL_SET_ACK.CreateUnitKindVector(b, kinds),
                Fb.GS_HOSPITAL_SET_ACK.CreateUnitCountVector(b, [.. kinds.Select(kind => Me.Wounded[kind])])));
        }
        Answer(order, result);
    }

    int Cure(Order order, long building, Dictionary<int, int> chosen)
    {
        if (!Me.Buildings.Exists(hospital => hospital.Id == building && hospital.Kind == KIND_BUILD_HOSPITAL) || chosen.Count == 0) return Refusal.Unknown;
        if (UnderTreatment.Count > 0) return Refusal.Working;
        if (chosen.Any(patients => patients.Value < 1 || Me.Wounded.GetValueOrDefault(patients.Key) < patients.Value || TableBarrackInfo.Instance.Get(patients.Key) == null)) return Refusal.Unknown;
        var patients = chosen.Select(patients => (TableBarrackInfo.Instance.Get(patients.Key)!, patients.Value));
        if (Accept(order, building, me => OrderPrice.OfCure(patients, me)) is not 0 and var refused) return refused;
        foreach (var (kind, count) in chosen) Me.Wounded[kind] -= count;
        order.Work!.Cured = chosen;
        return Refusal.None;
    }

    void CollectCured(Work work)
    {
        foreach (var (kind, count) in work.Cured) Me.Troops[kind] = Me.Troops.GetValueOrDefault(kind) + count;
        Send(b => Fb.GS_WORK_HOSPITAL_COMPLETE_NEW_ACK.CreateGS_WORK_HOSPITAL_COMPLETE_NEW_ACK(b, work.Id,
            Fb.GS_WORK_HOSPITAL_COMPLETE_NEW_ACK.CreateMealPlaceUnitsVector(b, [.. work.Cured.Keys.Select(kind => Fb.UNIT.CreateUNIT(b, kind, Me.Troops[kind]))]),
            HospitalUnits: Fb.GS_WORK_HOSPITAL_COMPLETE_NEW_ACK.CreateHospitalUnitsVector(b, [.. Me.Wounded.Select(x => Fb.UNIT_HOSPITAL.CreateUNIT_HOSPITAL(b, x.Key, x.Value))])));
        Count(eEVENTCONDITION_TYPE.HEAL_UNIT, 0, work.Count);
    }

    void GS_POW_CAMP_GET_REQ(Fb.GS_POW_CAMP_GET_REQ request) => Send(b => Fb.GS_POW_CAMP_GET_ACK.CreateGS_POW_CAMP_GET_ACK(b,
        Fb.GS_POW_CAMP_GET_ACK.CreateUnitsVector(b, [.. Me.Prisoners.Select(x => Fb.UNIT.CreateUNIT(b, x.Key, x.Value))])));

    /// <summary>Lets prisoners go for a ransom.</summary>
    void GS_POW_CAMP_CONVERSION_REQ(Fb.GS_POW_CAMP_CONVERSION_REQ request)
    {
        if (request.UnitKindLength == 0 || request.UnitCountLength == 0 || Judge(Refusal.None) != 0) return;
        var (type, kind, count) = (request.CommandType, request.GetUnitKind(0), request.GetUnitCount(0));
        if (count < 1 || Me.Prisoners.GetValueOrDefault(kind) < count || TableBarrackInfo.Instance.Get(kind) is not { } row) return;
        Me.Prisoners[kind] -= count;
        var ransom = OrderPrice.Ransom(row, count, Orderer);
        Me.Bread += ransom.Bread;
        Me.Wood += ransom.Wood;
        Me.Silver += ransom.Silver;
        Send(b => Fb.GS_POW_CAMP_CONVERSION_ACK.CreateGS_POW_CAMP_CONVERSION_ACK(b, type,
            Fb.GS_POW_CAMP_CONVERSION_ACK.CreateUnitsVector(b, [Fb.UNIT.CreateUNIT(b, kind, count)]), Me.Bread, Me.Wood, 0, Me.Silver));
    }

    /// <summary>Persuades prisoners to change sides.</summary>
    void GS_WORK_POWCAMP_SET_REQ(Fb.GS_WORK_POWCAMP_SET_REQ request)
    {
        var prisoners = request.ConversionUnitsLength > 0 ? request.GetConversionUnits(0) : null;
        var order = new Order(eCOMMAND_TYPE.POWCAMP_COAX_TYPE, prisoners?.UnitKind ?? 0, prisoners?.UnitCount ?? 0);
        var result = Judge(Refusal.None);
        if (result == 0) result = Persuade(order);
        Answer(order, result);
    }

    int Persuade(Order order)
    {
        if (Me.Buildings.Find(building => building.Kind == KIND_BUILD_POWCAMP) is not { } camp || TableBarrackInfo.Instance.Get(order.Kind) is not { } row) return Refusal.Unknown;
        if (order.Count < 1 || Me.Prisoners.GetValueOrDefault(order.Kind) < order.Count) return Refusal.Unknown;
        return Accept(order, camp.Id, me => OrderPrice.OfPersuasion(row, order.Count, me));
    }

    void CollectConverts(Work work)
    {
        var count = Math.Min(work.Count, Me.Prisoners.GetValueOrDefault(work.Kind));
        Me.Prisoners[work.Kind] -= count;
        var total = Me.Troops[work.Kind] = Me.Troops.GetValueOrDefault(work.Kind) + count;
        Send(b => Fb.GS_WORK_POWCAMP_COMPLETE_NEW_ACK.CreateGS_WORK_POWCAMP_COMPLETE_NEW_ACK(b, 0, work.Id,
            Fb.GS_WORK_POWCAMP_COMPLETE_NEW_ACK.CreateUnitsVector(b, [Fb.UNIT.CreateUNIT(b, work.Kind, total)]), AddUnitCount: count));
    }
}
