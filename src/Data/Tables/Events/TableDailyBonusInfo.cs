namespace GaleHarbour;

/// <summary>The daily bonus of the first weeks.</summary>
public sealed class TableDailyBonusInfo : KeyTable<TableDailyBonusInfo, int, NrTableDailyBonusInfo>
{
    TableDailyBonusInfo() : base(row => row.dbsKind, Duplicates.KeepFirst) { }

    /// <summary>The bonus of a week; later weeks go by the castle level.</summary>
    public NrTableDailyBonusInfo? Get(int nCastleLevel, int dlyKind) =>
        Get(dlyKind) ?? TableDailyBonus_ForCastle_Info.Instance.GetFor(nCastleLevel);
}
