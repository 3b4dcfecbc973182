namespace GaleHarbour;

/// <summary>Why GS_WORK_ASSEMBLE_ACCELERATION_ACK lets nobody come sooner.</summary>
public static class RallyResult
{
    public const int TooLate = 100;
}
