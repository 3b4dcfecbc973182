namespace GaleHarbour;

/// <summary>The servers that belong together.</summary>
public class ServerAddresses
{
    public string kestroserver = "", authserver = "", gameserver = "", waserver = "", cdnroot = "";
}
