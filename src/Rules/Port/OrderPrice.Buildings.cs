using static GaleHarbour.eBUFF_STAT_KIND;
using static GaleHarbour.GameDefine;

namespace GaleHarbour;

// Building, mending and research.
public sealed partial record OrderPrice
{
    static readonly BuffCalculator _minutes = new((_, seconds, buffs) => seconds + buffs.addValue * Rate * 60);

    /// <summary>The next step of a building, or the first of a new one.</summary>
    public static OrderPrice OfBuilding(NrBuildingDataInfo step, IBuyer buyer)
    {
        var saved = buyer.Discount(eCOMBINE_EVENT_TYPE.EVENT_DECREASE_BUILD, step.buildingKind) * Rate;
        saved += Math.Max(0, buyer.Buffed(TIME_BUILD_FEVER, 1) - 1);
        var cost = Cost(step) with { timeSec = Math.Max(0, step.buildTime - saved * step.buildTime) };
        return Buffed(buyer, RESOURCE_BUILD + step.buildingLevel, TIME_BUILD + step.buildingLevel, cost) with
        {
            Items = Parts(step.costItems.Select(item => (item.kind, item.num))),
            FreeSeconds = FreeBuildingSeconds(buyer),
        };
    }

    /// <summary>The last part of a building work, which the player may skip for nothing.</summary>
    public static long FreeBuildingSeconds(IBuyer buyer) =>
        Revise.FarFromZero(buyer.Buffed(TIME_BUILD_INSTANTCOMPLETE, buyer.Buffed(VIP_FREE_TIME_BUILD, 0, _minutes)));

    /// <summary>A part of what the rampart's level cost, by what is missing of the walls; of its things only the cannons.</summary>
    public static OrderPrice OfRepair(NrBuildingDataInfo rampart, int durability, IBuyer buyer)
    {
        var part = (1 - durability / (double)rampart.Durability) * rampart.RepairShare * Rate;
        return Buffed(buyer, RESOURCE_RAMPART_REPAIR, TIME_RAMPART_REPAIR, Cost(rampart) * part) with
        {
            Items = Parts(rampart.costItems.Take(1).Select(item => (item.kind, Revise.FarFromZero(part * item.num)))),
        };
    }

    static RequireToProduce Cost(NrBuildingDataInfo step) =>
        new(step.buildCostBread, step.buildCostWood, step.buildCostIron, step.buildCostSilver, step.buildTime);

    /// <param name="row">Of the level that is learned already.</param>
    public static OrderPrice OfResearch(NrRoaySocietyDataInfo row, IBuyer buyer)
    {
        var level = row.needRoyalSocietyLevel;
        var cost = new RequireToProduce(row._reqBread, row._reqWood, row._reqIron, row._reqSilver, row._reqTime);
        var price = Buffed(buyer, RESOURCE_RESEARCH + level, TIME_RESEARCH + level, cost);
        return price.Hurried(buyer.Discount(eCOMBINE_EVENT_TYPE.EVENT_DECREASE_RESEARCH, row._category)) with
        {
            Items = Parts(row._reqItems.Select(item => (item._kind, OfResearch(item._kind, item._count, buyer)))),
        };
    }

    /// <summary>How many of an item a research takes: some buffs save bloody gold.</summary>
    public static long OfResearch(int item, int count, IBuyer buyer) =>
        item == ITEM_KIND_BLOODY_GOLD ? Revise.FarFromZero(buyer.Buffed(RESOURCE_RESEARCH_BLOODY_GOLD, count)) : count;
}
