namespace GaleHarbour;

/// <summary>How likely each tier is when equipment is made: the client shows it, the server draws by it.</summary>
public static class CraftOdds
{
    const int All = 10000, BestMaterial = 3;

    /// <param name="grades">Of the materials that go in, one for each slot.</param>
    /// <returns>The tiers that can come out, each with its chance in ten-thousandths; all of them add up to the whole.</returns>
    public static List<(int Tier, int Chance)> Of(NrCraftEquipmentRecipeInfo recipe, IReadOnlyCollection<int> grades)
    {
        if (TableManufactureRatio.Instance.Get(recipe.tierGrade) is not { } plain
            || TableMixCraftMaterialInfo.Instance.Get(grades.Count) is not { } mix) return [];
        var rules = TableConstData.Instance;
        var lowest = recipe.tierGrade == rules.CONST_10_TIER_EQUIP_TIER_GRADE ? rules.CONST_10_TIER_EQUIP_MATERIAL_MIN_GRADE
            : plain.GetMinTier();
        if (lowest is < 1 or > BestMaterial) return [];

        // Better materials than the piece needs count for less than their full weight.
        var count = 0;
        double weight = 0;
        // what is finer still does as well
        foreach (var grade in grades.Where(grade => grade >= 1).Select(grade => Math.Min(grade, BestMaterial)))
        {
            weight += mix.TierMatValue[grade - 1] * (grade > lowest ? rules.CONST_EQUIP_OTHER_METERIAL_REVISION_RATIO * 0.0001 : 1);
            count++;
        }
        var surplus = weight - count * mix.TierMatValue[lowest - 1];

        double[] shares =
        [
            rules.CONST_EQUIP_OTHER_METERIAL_REVISION_M5, rules.CONST_EQUIP_OTHER_METERIAL_REVISION_M4,
            rules.CONST_EQUIP_OTHER_METERIAL_REVISION_M3,
            rules.CONST_EQUIP_OTHER_METERIAL_REVISION_M2, rules.CONST_EQUIP_OTHER_METERIAL_REVISION_M1,
            rules.CONST_EQUIP_OTHER_METERIAL_REVISION_M0,
        ];
        List<(int Tier, int Chance)> odds = [];
        for (var i = 0; i < Math.Min(plain.tratios.Length, mix.TierValue.Length); i++)
            if (plain.tratios[i] > 0 && odds.Count < shares.Length)
                odds.Add((i + 1,
                    plain.tratios[i] + (int)Math.Round(surplus * shares[odds.Count] / shares.Sum() / (mix.TierValue[i] / 100.0) * 100)));
        // The lowest tier takes what the others leave.
        var others = odds.Where(each => each.Tier != lowest).Select(each => each with { Chance = Math.Max(0, each.Chance) }).ToList();
        return [.. others.Append((lowest, Math.Max(0, All - others.Sum(each => each.Chance)))).Where(each => each.Item2 > 0)
            .OrderBy(each => each.Item1)];
    }
}
