namespace GaleHarbour;

/// <summary>The daily bonus of later weeks, by castle level.</summary>
public sealed class TableDailyBonus_ForCastle_Info : KeyTable<TableDailyBonus_ForCastle_Info, int, NrTableDailyBonusInfo>
{
    TableDailyBonus_ForCastle_Info() : base(row => row.dbsKind, Duplicates.KeepFirst) { }

    /// <summary>The first row that the castle has not grown beyond, or else the last.</summary>
    public NrTableDailyBonusInfo? GetFor(int castleLevel) =>
        Rows.Values.FirstOrDefault(row => row.dbsKind >= castleLevel) ?? Rows.Values.LastOrDefault();
}
