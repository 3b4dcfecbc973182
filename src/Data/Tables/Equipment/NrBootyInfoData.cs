namespace GaleHarbour;

/// <summary>What getting plundered equipment back costs and how long it takes, by level.</summary>
public sealed class NrBootyInfoData : ISetRow
{
    public int ID;
    public short SetType;
    public int Tier;
    [Filled] public Dictionary<int, int> dicGetNeedGold = [], dicGetNeedTime = [];
    public int GetPer;

    public void SetData(Row row) => row.Cells()
        .To(ref ID).To(ref SetType).To(ref Tier).To(ref dicGetNeedGold).To(ref dicGetNeedTime).To(ref GetPer);

    /// <summary>-1 for a level that is not listed.</summary>
    public int GetNeedGold(int level) => dicGetNeedGold.GetValueOrDefault(level, -1);

    public long GetNeedTime(int level) => dicGetNeedTime.GetValueOrDefault(level, -1);
}
