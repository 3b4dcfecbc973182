namespace GaleHarbour;

/// <summary>What a result in the guilds' battleground counts.</summary>
public sealed class GUILDPVPREWARDLEAGUEPOINTINFO : ISetRow
{
    public int pointKind;
    public readonly long[] pointValue = new long[2];

    public void SetData(Row row) => row.Cells().To(ref pointKind).To(pointValue);
}
