namespace PROTOCOL.COMMON;

/// <summary>When a city's quotations change next.</summary>
public sealed class QUOTES_TRADECITY_INFO
{
    public int CityKind;
    public long DepartureTime;
}
