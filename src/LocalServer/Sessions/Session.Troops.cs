namespace GaleHarbour.Server;

/// <summary>Troops and their training.</summary>
public sealed partial class Session
{
    const int MostTroops = 1_000_000;

    int Train(Order order)
    {
        if (At(order.Plate) is not { Kind: KIND_BUILD_BARRACK } barrack || TableBarrackInfo.Instance.Get(order.Kind) is not { } troops || order.Count is < 1 or > MostTroops) return Refusal.Unknown;
        if (Me.Results.Exists(work => work.Type == order.Type)) return Refusal.Later;   // the client then collects them first
        if (Me.Works.Exists(work => work.Target == barrack.Id)) return Refusal.Working;
        if (barrack.Level < troops.HireBarrackLevel) return Refusal.Condition;
        if (Pay(new Price(troops.HireBread, troops.HireWood, troops.HireSilver) * order.Count, troops.HireTime * order.Count, order.AtOnce) is not 0 and var refused) return refused;
        Begin(order, barrack.Id, troops.HireTime * order.Count);
        return Refusal.None;
    }

    void CollectTroops(Work work)
    {
        var total = Me.Troops[work.Kind] = Me.Troops.GetValueOrDefault(work.Kind) + work.Count;
        Send(b => Fb.GS_WORK_REWARD_STANDBY_UNIT_COMPLETE_NFY.CreateGS_WORK_REWARD_STANDBY_UNIT_COMPLETE_NFY(b, work.Id, (sbyte)work.Type, work.Kind, total));
        Count(eEVENTCONDITION_TYPE.RECRUIT_UNIT, work.Kind, work.Count);
    }
}
