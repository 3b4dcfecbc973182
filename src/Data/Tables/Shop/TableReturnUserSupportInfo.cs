namespace GaleHarbour;

/// <summary>The rewards for coming back.</summary>
public sealed class TableReturnUserSupportInfo : KeyTable<TableReturnUserSupportInfo, int, NrReturnUserSupportInfo>
{
    TableReturnUserSupportInfo() : base(row => row.kind, Duplicates.Replace) { }

    public Dictionary<int, NrReturnUserSupportInfo> GetSuporrtInfoList() => Rows;
}
