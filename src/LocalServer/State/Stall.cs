namespace GaleHarbour.Server;

/// <summary>What traders have done to a good in a city: how many they have bought or brought, at that time.</summary>
public sealed class Stall : Stored
{
    public long Moved, At;
}
