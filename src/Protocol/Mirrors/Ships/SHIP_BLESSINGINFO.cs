namespace PROTOCOL.COMMON;

/// <summary>One blessing of a ship.</summary>
public sealed class SHIP_BLESSINGINFO
{
    public long ShipUID;
    public int BlessingKind, BlessingValue;

    public void Set(Fb.SHIP_BLESSING table)
    {
        ShipUID = table.ShipID;
        BlessingKind = table.BlessingKind;
        BlessingValue = table.BlessingValue;
    }
}
