namespace GaleHarbour;

/// <summary>The fixed ports of the sea map.</summary>
public sealed class TableBrackhavenInfo : KeyTable<TableBrackhavenInfo, int, NrBrackhavenDataInfo>
{
    TableBrackhavenInfo() : base(row => row.Kind, Duplicates.KeepFirst) { }

    public bool GetBuffElems(int kind, List<NrBuffElemInfo> buffElems) => Get(kind).CopyTo(buffElems);
}
