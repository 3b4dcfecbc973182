namespace GaleHarbour.Server;

/// <summary>The prices of a city as a member has told them.</summary>
public sealed class SharedQuote : Stored
{
    public Quote Quote = new();
    public string Who = "";
}
