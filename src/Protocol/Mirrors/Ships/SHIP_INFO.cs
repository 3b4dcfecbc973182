namespace PROTOCOL.COMMON;

/// <summary>A ship as shown in the details of a battle.</summary>
public sealed class SHIP_INFO
{
    public long shipUID;
    public int ShipKind, ShipLevel, ShipDuarbility;
    public long ShipGroupID;
    public List<SHIP_FREIGHT_INFO> FreightList = [];

    public void Set(Fb.SHIP_BASE table)
    {
        shipUID = table.ShipID;
        ShipKind = table.ShipKind;
        ShipLevel = table.ShipLevel;
        ShipDuarbility = table.ShipDuarbility;
        ShipGroupID = table.ShipGroupID;
    }
}
