namespace GaleHarbour;

/// <summary>The connection to the authentication server.</summary>
public sealed class Connector : NrTSingleton<Connector>
{
    Connector() { }

    /// <summary>Tells the server that the login is over.</summary>
    public void AuthEnd() => Pending.Do();
    public void Stop() => Pending.Do();
}
