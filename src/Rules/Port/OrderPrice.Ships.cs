/*
 * Prices orders for ships by turning table rows into a RequireToProduce and handing it to Buffed,
 * which applies the buyer's buffs and rounds up. Where a yard is given, its saving comes off the
 * goods before the buffs do. Parts are attached afterwards, so neither yard nor buffs change their
 * counts.
 */
using static GaleHarbour.eBUFF_STAT_KIND;
using static GaleHarbour.GameDefine;

namespace GaleHarbour;

// Ships: building, fitting, raising and mending them.
public sealed partial record OrderPrice
{
    /// <summary>A better yard is cheaper and faster.</summary>
    public static OrderPrice OfShip(NrShipDataInfo ship, NrBuildingDataInfo yard, IBuyer buyer)
    {
        // The saving is rounded up before it is taken off: with YardSaving 250, a cost of 1010
        // saves 25.25, counted as 26, and 984 remain. The time below drops the fraction of its
        // saving instead.
        long Less(long cost) => cost - (long)MathF.Ceiling(yard.YardSaving * 0.0001f * cost);
        var seconds = ship.makeTime - (long)(ship.makeTime * (yard.YardHaste * 0.0001f));
        var cost = new RequireToProduce(Less(ship.breadCost), Less(ship.woodCost), 0, Less(ship.silverCost), seconds);
        return Buffed(buyer, RESOURCE_SHIP_BUILDING, TIME_SHIP_BUILDING, cost) with
        {
            Items = Parts(ship.needItemCannon.Concat(ship.needItemNormal).Select(part => (part.kind, (long)part.count))),
        };
    }

    public static OrderPrice OfFitting(NrShipUpgradeDataInfo row, IBuyer buyer) => Buffed(buyer, RESOURCE_SHIP_UPGRADE, TIME_SHIP_UPGRADE,
        new(row.needBread, row.needWood, row.needIron, row.needSilver, row.needUpgradeTime));

    /// <summary>None for a ship that has no such level.</summary>
    public static OrderPrice? OfShipLevel(int kind, int level, IBuyer buyer)
    {
        if (TableShipInfo.Instance.Get(kind, level) is not { } ship) return null;
        if (TableShipLevelUpRequirementInfo.Instance.Get(kind, level) is not { } row) return null;
        var (goods, time) = ((eBUFF_STAT_KIND)ship.GetShipLevelUpResourceStatKind, (eBUFF_STAT_KIND)ship.GetShipLevelUpTimeStatKind);
        return Buffed(buyer, goods, time, new(row.breadCost, row.woodCost, row.ironCost, row.silverCost, row.reqTimeSec)) with
        {
            Items = Parts(row.needItems.Select(item => (item.kind, (long)item.count))),
        };
    }

    /// <summary>
    /// A part of what the ship cost, by what is missing of its hull. With a cannon forge, only of cannons that it can make.
    /// </summary>
    /// <param name="missing">1 for a wreck.</param>
    public static OrderPrice OfShipRepair(NrShipDataInfo ship, double missing, NrBuildingDataInfo yard, IBuyer buyer, bool cannons = true)
    {
        // A repairValue below 1 falls back on the common rate; 5000 with half the hull missing
        // gives 0.25.
        var rate = (ship.repairValue < 1 ? TableConstData.Instance.CONST_REPAIRING_FEES_RATE : ship.repairValue) * Rate * missing;
        var cost = new RequireToProduce(ship.breadCost, ship.woodCost, 0, ship.silverCost, 0) * (rate * (1 - yard.YardSaving * Rate));
        var parts = ship.needItemCannon.Where(cannon => cannons && CanMake(cannon.kind, buyer)).Concat(ship.needItemNormal);
        // The cast drops fractions: at a rate of 0.25, three parts become 0 and Parts leaves them
        // out.
        return Buffed(buyer, RESOURCE_SHIP_REPAIR, ZERO, cost) with
        {
            Items = Parts(parts.Select(part => (part.kind, (long)(part.count * rate)))),
        };
    }

    static bool CanMake(int cannon, IBuyer buyer)
    {
        var forge = buyer.Building(KIND_BUILD_BOOMHOUSE);
        // Without a forge, or for a kind that the item table lacks, the cannon stays in the price.
        if (forge == 0 || TableItemInfo.Instance.Get(cannon) is not { } row) return true;
        // When no level's TopTier equals the cannon's tier, opens is null and level 1 is enough.
        var opens = TableBuildingInfo.Instance.Get(KIND_BUILD_BOOMHOUSE)?.listLevelData.Find(level => level.TopTier == row.ArmsTier);
        return forge >= (opens?.buildingLevel ?? 1) && buyer.Research(row.skillkind) >= row.skilllevel;
    }
}
