namespace GaleHarbour;

/// <summary>The unique ships that the story gives.</summary>
public sealed class TableStoryMenuInfo : KeyTable<TableStoryMenuInfo, int, NrStoryMenuInfo>
{
    TableStoryMenuInfo() : base(row => row.rewardShipKind, Duplicates.Replace) { }
}
