namespace GaleHarbour;

/// <summary>The rewards of the daily event, by day and rank.</summary>
public sealed class TableDailyEventRewardInfo : KeyTable<TableDailyEventRewardInfo, int, NrDailyEventRewardInfoData>
{
    TableDailyEventRewardInfo() : base(row => row.Kind, Duplicates.KeepFirst) { }

    public Dictionary<int, NrDailyEventRewardInfoData> GetEnum() => Rows;
}
