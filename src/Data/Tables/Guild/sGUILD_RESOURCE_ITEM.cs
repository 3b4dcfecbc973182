namespace GaleHarbour;

/// <summary>What a guild building takes of an item, in all and at a time.</summary>
public record struct sGUILD_RESOURCE_ITEM(int KIND, int TOTLAITEMCNT, int DONATION_AMOUNT);
