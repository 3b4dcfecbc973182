namespace GaleHarbour;

/// <summary>A thing of the bag that allies can send each other.</summary>
/// <param name="Worth">Tickets that one takes; so much of the day's limit, too.</param>
public sealed record AllyGift(NrItemDataInfo Item, int Held, int Worth)
{
    public int Count;
}
