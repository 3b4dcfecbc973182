namespace GaleHarbour;

/// <summary>The highest building level up to a day.</summary>
public sealed class NrMaxBuildLevelDataInfo : ISetRow
{
    public long day;
    public int build_level;

    public void SetData(Row row) => row.Cells().To(ref day).To(ref build_level);
}
