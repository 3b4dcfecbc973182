namespace GaleHarbour;

/// <summary>Why GS_GUILD_CREATE_ACK refuses, beside what <see cref="eRESULT"/> names.</summary>
public static class AllianceResult
{
    public const int TooPoor = -90;
}
