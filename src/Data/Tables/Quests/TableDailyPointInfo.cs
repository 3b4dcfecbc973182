namespace GaleHarbour;

/// <summary>The bar of daily points.</summary>
public sealed class TableDailyPointInfo : KeyTable<TableDailyPointInfo, int, NrDailyPointData>
{
    TableDailyPointInfo() : base(row => row.Kind, Duplicates.KeepFirst) { }

    IEnumerable<NrDailyPointData> Open(int castleLevel) => Rows.Values.Where(row => row.RequiredCastleLevel <= castleLevel);

    public int GetMaxPoint(int castleLevel) => Open(castleLevel).Select(row => row.RequiredPoint).DefaultIfEmpty().Max();

    public byte GetMaxCount(int castleLevel) => (byte)Open(castleLevel).Count();

    /// <summary>The last step that the points reach.</summary>
    public byte GetLevel(int point) => (byte)(Rows.Values.LastOrDefault(row => row.RequiredPoint <= point)?.Kind ?? 0);

    public Dictionary<int, NrDailyPointData> GetList() => Rows;
}
