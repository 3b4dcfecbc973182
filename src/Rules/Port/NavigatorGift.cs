namespace GaleHarbour;

/// <summary>How many presents a navigator's next level takes, and what gold can stand in for.</summary>
public static class NavigatorGift
{
    /// <summary>Experience that a gold is worth.</summary>
    const int ForGold = 10;

    /// <summary>Experience up to the next level; 0 at the last one.</summary>
    public static long Missing(NrShipMateInfo mate, long exp)
    {
        var (table, level) = (TableShipMateExpInfo.Instance, TableShipMateExpInfo.Instance.GetLevelFromExp(mate.mateExpTableKind, exp));
        return level >= table.GetMaxLevel(mate.mateExpTableKind) ? 0
            : (table.GetByKind(mate.mateExpTableKind) ?? []).Where(step => step.mateLevel <= level + 1).Sum(step => step.needExp) - exp;
    }

    public static int Count(NrShipMateGiftInfo gift, long missing) =>
        gift.addExp > 0 && missing > 0 ? (int)((missing + gift.addExp - 1) / gift.addExp) : 0;

    /// <summary>Of so many presents, those that the things held are enough for.</summary>
    public static int Affordable(NrShipMateGiftInfo gift, int count, Func<int, long> held) => gift.giftItems.Count == 0 ? 0
        : (int)Math.Min(count, gift.giftItems.Min(item => held(item.kind) / Math.Max(1, item.num)));

    /// <summary>Gold for what lacks of so many presents: each thing has its part in what a present teaches.</summary>
    public static long Gold(NrShipMateGiftInfo gift, int count, Func<int, long> held)
    {
        var parts = gift.giftItems.Sum(item => item.num) * ForGold;
        var lacks = gift.giftItems.Sum(item => Math.Max(0, item.num * count - held(item.kind)));
        return parts == 0 ? 0 : (lacks * gift.addExp + parts - 1) / parts;
    }
}
