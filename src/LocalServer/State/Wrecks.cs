namespace GaleHarbour.Server;

/// <summary>A neighbour's ships that have sunk off a port, until he has raised them.</summary>
public sealed class Wrecks : Stored
{
    public HashSet<long> Ships = [];
    public long RaisedAt;
}
