namespace GaleHarbour;

/// <summary>The gold that upgrades count for.</summary>
public sealed class TableShipUpgradeGoldInfo : KeyTable<TableShipUpgradeGoldInfo, int, NrShipUpgradeGoldInfo>
{
    TableShipUpgradeGoldInfo() : base(row => row._kind, Duplicates.Refuse) { }
}
