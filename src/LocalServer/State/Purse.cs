namespace GaleHarbour.Server;

/// <summary>
/// Money for the shop, in hundredths of a crown. One crown comes each day until the purse is full; the first on the second morning,
/// for on the first evening it would buy half a town.
/// </summary>
public sealed class Purse : Stored
{
    const int EachDay = 100, Room = 1000;

    public long Money, FilledOn = LocalServer.Now / OneDay;

    public bool Holds(int price)
    {
        var today = LocalServer.Now / OneDay;
        Money = Math.Min(Room, Money + (today - FilledOn) * EachDay);
        FilledOn = today;
        return Money >= price;
    }
}
