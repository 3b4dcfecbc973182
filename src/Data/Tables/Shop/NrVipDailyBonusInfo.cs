namespace GaleHarbour;

/// <summary>The daily bonus of a VIP level.</summary>
public sealed class NrVipDailyBonusInfo : ISetRow
{
    public int kind, level;
    public List<Item> Rewards = [];

    public void SetData(Row row) => row.Cells().To(ref kind).To(ref level).To(ref Rewards);
}
