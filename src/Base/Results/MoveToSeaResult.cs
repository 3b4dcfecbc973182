namespace GaleHarbour;

/// <summary>Why GS_SERVER_CHANGE_ACK leaves a harbour where it is.</summary>
public static class MoveToSeaResult
{
    public const int IsHere = -5001, TakesNobody = -5005;
}
