namespace GaleHarbour.Server;

/// <summary>What a test lets go wrong.</summary>
public sealed class Faults
{
    /// <summary>Why accounts are refused: -10 wrong password, -1 too many accounts, -9999 and -10000 account is leaving.</summary>
    public int Login;

    /// <summary>The servers are under maintenance until then, in Unix time.</summary>
    public long ClosedUntil;

    /// <summary>The least version of the client that the game server asks for.</summary>
    public int Version;

    /// <summary>Connections stay open, but the game server neither hears nor speaks.</summary>
    public bool Silent;

    /// <summary>Sends no more than so many bytes in a step.</summary>
    public int Split;

    /// <summary>So many of the next packs of the patch folder arrive damaged.</summary>
    public int DamagedZips;

    readonly Dictionary<ePACKET_ID, Fault> _messages = [];

    /// <summary>What happens to messages of this kind, in either direction.</summary>
    public Fault this[ePACKET_ID id]
    {
        get => _messages.GetValueOrDefault(id, Fault.None);
        set => _messages[id] = value;
    }
}
