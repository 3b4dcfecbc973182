namespace GaleHarbour;

/// <summary>The daily bonus by VIP level.</summary>
public sealed class TableVipDailyBonusInfo : KeyTable<TableVipDailyBonusInfo, int, NrVipDailyBonusInfo>
{
    TableVipDailyBonusInfo() : base(row => row.level, Duplicates.Refuse) { }

    public Dictionary<int, NrVipDailyBonusInfo> GetEnum() => Rows;
}
