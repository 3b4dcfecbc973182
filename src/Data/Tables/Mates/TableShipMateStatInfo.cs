namespace GaleHarbour;

/// <summary>The stats that navigators raise.</summary>
public sealed class TableShipMateStatInfo : KeyTable<TableShipMateStatInfo, int, NrShipMateStatInfo>
{
    TableShipMateStatInfo() : base(row => row.iMateKind, Duplicates.KeepFirst, "NrShipMateStatInfo already exist!") { }

    public StatBuffShowInfo? GetStatBuffShowInfo(int iKind, int iLevel, int iIndex) => Get(iKind)?.GetStatBuffShowInfo(iLevel, iIndex);
}
