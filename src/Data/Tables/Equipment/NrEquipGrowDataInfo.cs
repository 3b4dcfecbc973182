namespace GaleHarbour;

/// <summary>How far a piece of equipment can grow, and what that takes.</summary>
public sealed class NrEquipGrowDataInfo : ISetRow
{
    [Refers<TableCraftEquipmentRecipeInfo>] public int ceKind;
    /// <summary>The buffs of the option slots and how high each can go.</summary>
    [Refers<TableBuffElemInfo>] public readonly uint[] uidSlots = new uint[6];
    public readonly int[] maxLevel = new int[6];
    public int growItemKind;
    /// <summary>Items for each level of growth.</summary>
    public List<int> growNeedNum = [];
    public int redistributeItemKind;
    public List<int> redistributeNeedNum = [];
    public int maxGrowLv;
    /// <summary>The share of the spent items that a sale returns, in ten-thousandths.</summary>
    public int itemSellRate;

    public void SetData(Row row)
    {
        var cells = row.Cells().To(ref ceKind);
        for (var slot = 0; slot < uidSlots.Length; slot++) cells = cells.To(ref uidSlots[slot]).To(ref maxLevel[slot]);
        cells.To(ref growItemKind).To(ref growNeedNum, Bad.Skips).Skip().To(ref redistributeItemKind).To(ref redistributeNeedNum, Bad.Skips)
            .Skip().To(ref maxGrowLv).To(ref itemSellRate);
    }

    /// <summary>What the next level takes when so many are there already; the last entry holds for all that follow.</summary>
    public int GrowthCost(int grown) => At(growNeedNum, grown);
    public int RedistributionCost(int grown) => At(redistributeNeedNum, grown);
    static int At(List<int> costs, int grown) => costs.Count == 0 ? 0 : costs[Math.Clamp(grown, 0, costs.Count - 1)];

    /// <summary>The items returned when the equipment is sold, rounded up.</summary>
    public int GetSellReward(int growLv) =>
        (int)((growNeedNum.Take(growLv).Sum(need => (long)need) * Math.Max(itemSellRate, 0) + 9999) / 10000);
}
