namespace GaleHarbour;

/// <summary>How high buildings may be, by the age of the server.</summary>
public sealed class TableMaxBuildLevelInfo : KeyTable<TableMaxBuildLevelInfo, long, NrMaxBuildLevelDataInfo>
{
    TableMaxBuildLevelInfo() : base(row => row.day, Duplicates.KeepFirst, "Item Same Key!!!!!!!!!!!!!! {0}") { }

    public int GetMaxBuildLevel(long day) =>
        Math.Min(Rows.Values.FirstOrDefault(row => row.day >= day)?.build_level ?? BUILD_LEVEL_MAX, BUILD_LEVEL_MAX);
}
