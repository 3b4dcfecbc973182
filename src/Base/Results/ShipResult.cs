namespace GaleHarbour;

/// <summary>Why ships are not mended, crewed or exchanged, beside what <see cref="eRESULT"/> names.</summary>
public static class ShipResult
{
    public const int NoStocks = 1, NoMaterial = 2, NoShip = 10, WrongTroops = 100, CampHasFewer = 101, WrongNavigator = 200;
}
