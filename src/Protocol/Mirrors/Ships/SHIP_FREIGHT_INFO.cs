namespace PROTOCOL.COMMON;

/// <summary>A ship's load of one kind; the counts come from battle reports.</summary>
public sealed class SHIP_FREIGHT_INFO
{
    public long shipID;
    public int freightType, freightKind, curLoadage, maxLoadage, totalcount, deadcount, injuredcount, survivedcount;

    public void Set(Fb.SHIP_FREIGHT table)
    {
        shipID = table.ShipID;
        freightType = table.FreightType;
        freightKind = table.FreightKind;
        curLoadage = table.CurLoadage;
        maxLoadage = table.MaxLoadage;
    }
}
