namespace GaleHarbour.Server;

/// <summary>Why an order is refused, in the numbers that the client explains to its player.</summary>
public static class Refusal
{
    public const int
        None = 0, NoSpeedUp = 1, NotYet = 1, Researching = -5, Later = -6, NoArms = -50, Bread = 8, Wood = 9, Silver = 11, Gold = 12, Item = 14, Condition = 18, Limit = 19, Working = 24,
        NoWorker = 6053, NoResearch = 6063, NoPlate = 6123, Unknown = 10000;
}
