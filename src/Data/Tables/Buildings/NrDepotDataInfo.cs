namespace GaleHarbour;

/// <summary>What a depot of a level holds and what it protects.</summary>
public sealed class NrDepotDataInfo : ISetRow
{
    public int Depot_Level;
    public long Protected_Food, Max_Food, Protected_Wood, Max_Wood, Protected_Silver, Max_Silver;
    /// <summary>No column fills them.</summary>
    public long Protected_Iron, Max_Iron;

    public void SetData(Row row) => row.Cells()
        .To(ref Depot_Level).To(ref Protected_Food).To(ref Max_Food).To(ref Protected_Wood).To(ref Max_Wood)
        .To(ref Protected_Silver).To(ref Max_Silver);
}
