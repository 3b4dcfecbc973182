namespace GaleHarbour;

/// <summary>Why a thing of the bag is not used, beside what <see cref="eRESULT"/> names.</summary>
public static class ItemResult
{
    public const int StaminaFull = -10, LevelFull = -11, ShipStaminaFull = -100, NoMoreDice = -101, WardrobeOpen = -102;
}
