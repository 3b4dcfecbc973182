namespace GaleHarbour;

/// <summary>How much longer an attack on a weaker player forbids the shield.</summary>
public sealed class NrChaoticData : ISetRow
{
    public int Kind, LevelGap;
    public long IncreaseTime;

    public void SetData(Row row) => row.Cells().To(ref Kind).To(ref LevelGap).To(ref IncreaseTime);
}
