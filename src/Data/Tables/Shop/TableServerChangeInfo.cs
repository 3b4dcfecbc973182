namespace GaleHarbour;

/// <summary>What moving to another server costs.</summary>
public sealed class TableServerChangeInfo : KeyTable<TableServerChangeInfo, int, NrServerChangeInfo>
{
    TableServerChangeInfo() : base(row => row.m_nCastleLevel, Duplicates.KeepFirst) { }
}
