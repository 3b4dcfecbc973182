namespace GaleHarbour;

/// <summary>Pirate monsters.</summary>
public sealed class TableMonsterPirateInfo : KeyTable<TableMonsterPirateInfo, int, NrMonsterPirateDataInfo>
{
    TableMonsterPirateInfo() : base(row => row.MonsterKind, Duplicates.Refuse) { }
}
