namespace GaleHarbour;

/// <summary>What attacks on weaker players cost, by the gap of castle levels.</summary>
public sealed class TableChaoticInfo : KeyTable<TableChaoticInfo, int, NrChaoticData>
{
    TableChaoticInfo() : base(row => row.Kind, Duplicates.KeepFirst) { }

    /// <summary>The last row whose gap the level reaches.</summary>
    public NrChaoticData? GetByCastleLevel(int level) => Rows.Values.LastOrDefault(row => row.LevelGap <= level);
}
