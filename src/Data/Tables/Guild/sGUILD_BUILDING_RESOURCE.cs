namespace GaleHarbour;

/// <summary>What a guild building takes of one resource, in all and at a time, and the honour that giving it earns.</summary>
public record struct sGUILD_BUILDING_RESOURCE(int TOTALRESOURCE, int DONATION_AMOUNT, int HONOR_POINT);
