namespace GaleHarbour;

/// <summary>
/// What a piece of equipment brings: part of the silver that went into it, stones by its tier, and some of those that made it grow.
/// </summary>
public readonly record struct EquipmentSale(long Silver, int Stone, long Stones)
{
    const double All = 10000;

    /// <param name="grown">How many steps it has grown.</param>
    public static EquipmentSale Of(int kind, int tier, int grown)
    {
        if (TableCraftEquipmentRecipeInfo.Instance.Get(kind) is not { tierGrade: > 0 } recipe
            || TableCraftEquipmentSetInfo.Instance.Get(recipe._setKind) is not { } set
            || TableWorkshopInfo.Instance.Get(recipe.setType, set.level) is not { } costs || costs._requireSilver.Count < recipe.tierGrade
            || tier < 1 || costs.sellGemNums.Count < tier) return default;
        var stones = (long)costs.sellGemNums[tier - 1];
        if (TableEquipmentGrowInfo.Instance.Get(kind) is { } growth && growth.growItemKind == costs.sellGemkind)
            stones += growth.GetSellReward(grown);
        return new((long)(costs._requireSilver[recipe.tierGrade - 1] * (costs.sellSilverRatio / All)), costs.sellGemkind,
            costs.sellGemkind < 1 ? 0 : stones);
    }
}
