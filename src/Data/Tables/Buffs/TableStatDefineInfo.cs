namespace GaleHarbour;

/// <summary>How the stats are shown, by kind, target and situation.</summary>
public sealed class TableStatDefineInfo : GroupTable<TableStatDefineInfo, int, NrStatDefineDataInfo>
{
    TableStatDefineInfo() : base(row => row.descKind) { }

    /// <summary>The first row of a kind, target and situation stays.</summary>
    public override void Add(NrStatDefineDataInfo row)
    {
        if (Get(row.descKind, row.targetType, row.situationType) == null) base.Add(row);
    }

    public NrStatDefineDataInfo? Get(int descKind, int targetType, int situationType) =>
        GetByKind(descKind)?.Find(row => row.targetType == targetType && row.situationType == situationType);

    public NrStatDefineDataInfo? Get(NrBuffElemInfo? buffElem) =>
        buffElem == null ? null : Get(buffElem.buffDescKind, buffElem.targetType, buffElem.situationType);

    public NrStatDefineDataInfo? GetbySituationType(NrBuffElemInfo? buffElem) =>
        buffElem == null ? null : GetByKind(buffElem.buffDescKind)?.Find(row => row.situationType == buffElem.situationType);
}
