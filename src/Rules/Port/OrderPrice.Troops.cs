/*
 * Works out what troops, their arms, cures and persuasion cost, and what released prisoners bring.
 * Unit costs are multiplied by the count before Buffed rounds them up, so a fraction is rounded
 * once per order and not once per head. Both ways of getting troops end in Training, and
 * GoldForArms uses OfArms to price missing arms.
 */
using static GaleHarbour.eBUFF_STAT_KIND;
using static GaleHarbour.GameDefine;

namespace GaleHarbour;

// Troops, their arms, and those who are hurt or held.
public sealed partial record OrderPrice
{
    const int Immortal = 10;   // a family of troops

    public static OrderPrice OfTroops(NrBarrackDataInfo troops, long count, IBuyer buyer)
    {
        // Zero for other families, so the second item and the troops used up get a count of zero
        // and Parts leaves them out.
        var more = troops.Army_Type == Immortal ? count : 0;
        return Training(troops, Hire(troops) * count, buyer) with
        {
            Items = Parts((troops.HireItemKind, troops.HireItemCount * count), (troops.HireItemKind_2, troops.HireItemCount_2 * more)),
            Troops = Parts((troops.HireArmyKind, troops.HireArmyCount * more)),
        };
    }

    /// <summary>Troops made of those a tier below.</summary>
    public static OrderPrice OfBetterTroops(NrArmyTierupInfo row, long count, IBuyer buyer)
    {
        // ArmyKind must be in the barrack table, since the family read from it decides whether the
        // extras are charged.
        var troops = TableBarrackInfo.Instance.Get(row.ArmyKind)!;
        var more = troops.Army_Type == Immortal ? count : 0;
        return Training(troops, new RequireToProduce(row.Bread, row.Wood, row.Iron, row.Silver, row.Time) * count, buyer) with
        {
            Items = Parts((row.NeedWeaponKind, row.NeedWeaponCount * count), (row.NeedItemKind, row.NeedItemCount * more)),
            Troops = Parts((row.NeedArmyKind, row.NeedArmyCount * count), (row.NeedImmotalArmyKind, row.NeedImmotalArmyCount * more)),
        };
    }

    static RequireToProduce Hire(NrBarrackDataInfo troops) =>
        new(troops.HireBread, troops.HireWood, troops.HireIron, troops.HireSilver, troops.HireTime);

    static OrderPrice Training(NrBarrackDataInfo troops, RequireToProduce cost, IBuyer buyer)
    {
        var (goods, time) = troops.Army_Class is >= 1 and <= 3 ? (RESOURCE_TRAIN_TROOPS, TIME_TRAIN_TROOPS) : (ZERO, ZERO);
        // The event cuts time that is already buffed and whole: 101 seconds at a discount of 1000
        // lose 10 and leave 91. For the immortal family the flag makes CanBuy refuse, so gold
        // cannot replace missing items.
        return Buffed(buyer, goods, time, cost).Hurried(OfArmsEvent(buyer)) with { TakesNoGoldForArms = troops.Army_Type == Immortal };
    }

    /// <summary>Troops and their weapons share an event.</summary>
    static long OfArmsEvent(IBuyer buyer) => buyer.Discount(eCOMBINE_EVENT_TYPE.EVENT_DECREASE_PIRATE_WEAPON, 0);

    /// <summary>Weapons for troops, or what ships fire.</summary>
    public static OrderPrice OfArms(NrItemDataInfo arms, long count, IBuyer buyer)
    {
        var cost = new RequireToProduce(arms.itemvalue1, arms.itemvalue2, arms.itemvalue3, arms.itemvalue4, arms.itemvalue5) * count;
        // Gunpowder and cannons leave out the event that other arms share with troops.
        return (eITEM_USE_TYPE)arms.itemUseType switch
        {
            eITEM_USE_TYPE.FORGE_GUNPOWDER => Buffed(buyer, ZERO, ZERO, cost),
            eITEM_USE_TYPE.FORGE_CANNON => Buffed(buyer, RESOURCE_PRODUCE_CANNON, TIME_PRODUCE_CANNON, cost),
            _ => Buffed(buyer, RESOURCE_PRODUCE_WEAPON, TIME_PRODUCE_WEAPON, cost).Hurried(OfArmsEvent(buyer)),
        };
    }

    /// <summary>The wounded cost a part of what hiring them did.</summary>
    public static OrderPrice OfCure(IEnumerable<(NrBarrackDataInfo Troops, int Count)> wounded, IBuyer buyer)
    {
        var rate = TableConstData.Instance.CONST_HOSPITAL_RESOURCE_RATE_PER_CURE * Rate;
        var cost = default(RequireToProduce);
        // The rate scales only the goods, because CureTime replaces the scaled hiring time: 100
        // bread at a rate of 0.3 for five wounded is 150, and the time is five full CureTimes.
        foreach (var (troops, count) in wounded) cost += ((Hire(troops) * rate) with { timeSec = troops.CureTime }) * count;
        return Buffed(buyer, RESOURCE_HOSPITAL_CURE, TIME_HOSPITAL_CURE, cost);
    }

    /// <summary>Talking prisoners over takes nothing but time.</summary>
    public static OrderPrice OfPersuasion(NrBarrackDataInfo prisoners, int count, IBuyer buyer) =>
        Buffed(buyer, ZERO, TIME_TROOP_PRISONER_TO_MINE, new(0, 0, 0, 0, prisoners.CoaxTime * (double)count));

    /// <summary>What prisoners bring who go home: a part of what hiring them costs, rounded down.</summary>
    public static (long Bread, long Wood, long Silver) Ransom(NrBarrackDataInfo prisoners, int count, IBuyer buyer)
    {
        // The count goes in before rounding: 15 bread at a ReleaseRatio of 1000 for seven
        // prisoners is 10.5, or 10 if no buff changes it; rounding per head would give 7.
        var gain = Hire(prisoners) * (prisoners.ReleaseRatio * Rate * count);
        long Whole(double amount) => Revise.CloseToZero(buyer.Buffed(RESOURCE_TROOP_GAIN_FROM_PRISONER, amount));
        return (Whole(gain.bread), Whole(gain.wood), Whole(gain.silver));
    }
}
