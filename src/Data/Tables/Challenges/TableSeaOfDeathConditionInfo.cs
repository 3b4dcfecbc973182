namespace GaleHarbour;

/// <summary>The grades of the sea of death.</summary>
public sealed class TableSeaOfDeathConditionInfo : KeyTable<TableSeaOfDeathConditionInfo, int, NrSeaOfDeathConditionInfo>
{
    TableSeaOfDeathConditionInfo() : base(row => row._grade, Duplicates.Refuse) { }

    public NrSeaOfDeathConditionInfo? GetFromServerID(int serverID) => Rows.Values.FirstOrDefault(row => row._serverID == serverID);

    public long GetItemValue(int serverID, int itemKind) =>
        Rows.Values.FirstOrDefault(row => row._serverID == serverID && row._itemKind1 == itemKind)?._itemKind1Value ?? 0;
}
