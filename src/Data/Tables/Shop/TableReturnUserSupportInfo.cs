namespace GaleHarbour;

/// <summary>The rewards for coming back.</summary>
public sealed class TableReturnUserSupportInfo : KeyTable<TableReturnUserSupportInfo, int, NrReturnUserSupportInfo>
{
    TableReturnUserSupportInfo() : base(row => row.kind, Duplicates.Replace) { }

    /// <summary>The first row whose levels hold this one.</summary>
    public NrReturnUserSupportInfo? Of(int level) => Rows.Values.FirstOrDefault(row => row.minLv <= level && level <= row.maxLv);

    public Dictionary<int, NrReturnUserSupportInfo> GetSuporrtInfoList() => Rows;
}
