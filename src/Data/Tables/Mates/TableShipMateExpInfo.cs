namespace GaleHarbour;

/// <summary>The levels of navigators, by the kind that each navigator names.</summary>
public sealed class TableShipMateExpInfo : GroupTable<TableShipMateExpInfo, int, NrShipMateExpInfo>
{
    TableShipMateExpInfo() : base(row => row.mateExpKind) { }

    public NrShipMateExpInfo? GetInfoFromExp(int kind, long iExp) =>
        GetByKind(kind)?.TakeWhile(row => (iExp -= row.needExp) >= 0).LastOrDefault();

    public int GetLevelFromExp(int kind, long iExp) => GetInfoFromExp(kind, iExp)?.mateLevel ?? 0;

    public int GetMaxLevel(int iExpKind) => GetByKind(iExpKind)?.Count ?? 1;
}
