namespace GaleHarbour;

/// <summary>The fleets of the monsters.</summary>
public sealed class TableMonsterFleetInfo : KeyTable<TableMonsterFleetInfo, int, NrMonsterFleetInfo>
{
    TableMonsterFleetInfo() : base(row => row.MonsterKind, Duplicates.KeepFirst) { }
}
