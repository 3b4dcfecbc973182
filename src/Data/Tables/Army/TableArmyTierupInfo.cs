namespace GaleHarbour;

/// <summary>Raising troops to the next tier.</summary>
public sealed class TableArmyTierupInfo : KeyTable<TableArmyTierupInfo, int, NrArmyTierupInfo>
{
    TableArmyTierupInfo() : base(row => row.ArmyKind, Duplicates.Refuse) { }
}
