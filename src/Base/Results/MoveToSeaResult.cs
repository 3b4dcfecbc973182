namespace GaleHarbour;

/// <summary>Why GS_SERVER_CHANGE_ACK leaves a harbour where it is.</summary>
public static class MoveToSeaResult
{
    /// <summary>The status of a sea that takes no more harbours.</summary>
    public const byte Full = 1;

    public const int IsHere = -5001, TakesNobody = -5005;
}
