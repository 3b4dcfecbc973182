namespace GaleHarbour;

/// <summary>The rewards of the week, by rank.</summary>
public sealed class TableDailyEventWeekRewardInfo : KeyTable<TableDailyEventWeekRewardInfo, int, NrDailyEventWeekRewardInfoData>
{
    TableDailyEventWeekRewardInfo() : base(row => row.Kind, Duplicates.KeepFirst) { }

    public Dictionary<int, NrDailyEventWeekRewardInfoData> GetEnum() => Rows;
}
