namespace GaleHarbour;

/// <summary>Why GS_LORD_BASE_SET_ACK refuses a name.</summary>
public static class LordNameResult
{
    public const int Taken = -60, Forbidden = -100;
}
