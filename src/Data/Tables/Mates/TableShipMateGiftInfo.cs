namespace GaleHarbour;

/// <summary>The gifts for navigators.</summary>
public sealed class TableShipMateGiftInfo : GroupTable<TableShipMateGiftInfo, int, NrShipMateGiftInfo>
{
    TableShipMateGiftInfo() : base(row => row.mateKind) { }

    public NrShipMateGiftInfo? Get(int iKind, int iLevel) =>
        GetByKind(iKind)?.Find(row => row.mateLvMin <= iLevel && iLevel <= row.mateLvMax);
}
