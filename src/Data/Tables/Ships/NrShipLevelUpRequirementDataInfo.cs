namespace GaleHarbour;

/// <summary>What raising a ship to a level takes.</summary>
public sealed class NrShipLevelUpRequirementDataInfo : ISetRow
{
    public int shipLevelUpKind, shipLevel, buildShipyardLevel;
    public long breadCost, woodCost, ironCost, silverCost, reqTimeSec;
    [Refers<TableRoyalSocietyInfo>] public KindSet reqSkill;
    [Refers<TableItemInfo>] public List<KindSet> needItems = [];

    public void SetData(Row row) => row.Cells()
        .To(ref shipLevelUpKind).To(ref shipLevel).Skip().To(ref buildShipyardLevel).To(ref breadCost).To(ref woodCost)
        .To(ref ironCost).To(ref silverCost).To(ref reqTimeSec).Pair(ref reqSkill.kind, ref reqSkill.count)
        .Pairs(ref needItems, (kind, count) => new(kind, count));
}
