namespace PROTOCOL.COMMON;

/// <summary>One upgrade of a ship.</summary>
public sealed class SHIP_UPGRADEINFO
{
    public long ShipUID;
    public int UpgradeKind, UpgradeLevel;

    public void Set(Fb.SHIP_UPGRADE table)
    {
        ShipUID = table.ShipID;
        UpgradeKind = table.UpgradeKind;
        UpgradeLevel = table.UpgradeLevel;
    }
}
