namespace GaleHarbour;

/// <summary>Why a fleet does not sail, beside what <see cref="eRESULT"/> names.</summary>
public static class VoyageResult
{
    public const int LacksStamina = -100, LacksWarehouse = -101, BoundThere = -102;
}
