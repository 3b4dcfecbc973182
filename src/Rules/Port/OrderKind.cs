using static GaleHarbour.GameDefine;
using static GaleHarbour.GameDefine.eCOMMAND_TYPE;
using static GaleHarbour.GameDefine.eITEM_USE_TYPE;

namespace GaleHarbour;

/// <summary>What client and server must know alike of a kind of order. Each kind has a row here, and one of its own on each side.</summary>
/// <param name="Place">The building where it is done, and where its result waits; 0 when that can be any building, or a ship.</param>
/// <param name="Hourglass">The items that hurry it, besides those for all kinds.</param>
/// <param name="Cancel">The number under which it is called off.</param>
public sealed record OrderKind(int Place = 0, eITEM_USE_TYPE Hourglass = 0, eCOMMAND_TYPE Cancel = EMPTY)
{
    /// <summary>One of the port's builders is busy with it.</summary>
    public bool TakesBuilder { get; init; }
    /// <summary>It takes its time, whatever is offered.</summary>
    public bool TakesItsTime { get; init; }
    /// <summary>Only its own hourglasses help, and gold at a price of its own.</summary>
    public bool IsCraft { get; init; }

    /// <summary>Work that is done, as against what only lasts for a while: a truce, an effect, a charter.</summary>
    public bool CanBeHurried => !TakesItsTime && (Place != 0 || Hourglass != 0);

    static readonly OrderKind _plain = new();

    static readonly Dictionary<eCOMMAND_TYPE, OrderKind> _all = new()
    {
        [BUILD_TYPE] = new(Hourglass: ACCELATOR_BUILDING) { TakesBuilder = true },
        [EXTEND_TYPE] = new(Hourglass: ACCELATOR_BUILDING, Cancel: EXTEND_CANCEL_TYPE) { TakesBuilder = true },
        [BUILDING_REPAIR_TYPE] = new(KIND_BUILD_RAMPART),
        [ARMY_TYPE] = new(KIND_BUILD_BARRACK, ACCELATOR_RECRUIT),
        [ARMY_TIERUP_TYPE] = new(KIND_BUILD_BARRACK, ACCELATOR_RECRUIT),
        [FORGE_TYPE] = new(KIND_BUILD_FORGE, ACCELATOR_FORGE),
        [CANNON_TYPE] = new(KIND_BUILD_BOOMHOUSE, ACCELATOR_FORGE),
        [ROYALSOCIETY_SKILL_TYPE] = new(KIND_BUILD_ROYALSOCIETY, ACCELATOR_RESARCH),
        [HOSPITAL_TREATMENT_TYPE] = new(KIND_BUILD_HOSPITAL, ACCELATOR_HEAL),
        [POWCAMP_COAX_TYPE] = new(KIND_BUILD_POWCAMP, ACCELATOR_POW),
        [SHIP_TYPE] = new(KIND_BUILD_SHIPYARD, ACCELATOR_SHIP),
        [eCOMMAND_TYPE.SHIP_UPGRADE] = new(Hourglass: ACCELATOR_SHIP_UPGRADE, Cancel: SHIP_UPGRADE_CANCLE_TYPE),
        [SHIP_LEVELUP_TYPE] = new(Hourglass: ACCELATOR_SHIP_LEVELUP),
        [CRAFT_EQUIPMENT] = new(KIND_BUILD_WORKSHOP, ACCELATOR_CREFT),
        [CRAFT_ITEM] = new(KIND_BUILD_WORKSHOP, Cancel: ITEMMAKE_CANCEL_TYPE) { TakesItsTime = true },
        [CRAFT_MATERIAL] = new(Hourglass: ACCELATOR_CRAFT_ITEM, Cancel: ITEMMAKE_CANCEL_TYPE) { IsCraft = true },
        [CRAFT_SUMMON] = new(KIND_BUILD_EMBASSY, Cancel: CANCEL_CRAFT_SUMMON_TYPE) { TakesItsTime = true },
        [SUMMON_TORPEDO] = new(KIND_BUILD_TORPEDO, Cancel: CANCEL_TORPEDO_TYPE) { TakesItsTime = true },
        [ISLE_FIRE_DURABILITY_TYPE] = new(KIND_BUILD_CASTLE) { TakesItsTime = true },
    };

    public static OrderKind Of(eCOMMAND_TYPE type) => _all.GetValueOrDefault(type, _plain);

    /// <summary>Whether an item hurries works of this kind.</summary>
    public bool IsHurriedBy(NrItemDataInfo item) =>
        item.itemType == (int)eITEM_TYPE.ITEM_TYPE_ACCELATOR && !TakesItsTime
        && (item.itemUseType == (int)ACCELATOR_COMMON && !IsCraft || Hourglass != 0 && item.itemUseType == (int)Hourglass);

    /// <summary>Gold for so many seconds less.</summary>
    public long GoldFor(double seconds) =>
        Revise.FarFromZero(IsCraft ? GoldPrice.OfCrafting(seconds) : GoldPrice.Of(eEXCHANGE_GOLD_TO.EXCHANGE_TIMESEC, seconds));

    /// <summary>How many seconds less so much gold brings.</summary>
    public long SecondsFor(long gold) => Revise.FarFromZero(gold * 0.0001 * (IsCraft
        ? TableConstData.Instance.CONST_CRAFT_ITEM_TIME_VALUE_PER_GOLD : TableConstData.Instance.CONST_TIME_VALUE_PER_GOLD));
}
