namespace GaleHarbour;

/// <summary>The configuration: the servers for each version of the client, and those for all others.</summary>
public sealed class VersionCheck : ServerAddresses
{
    public sealed class VersionCheck_New : ServerAddresses
    {
        public int platform, nationalCode, clientversion;
        public string serverName = "";

        /// <summary>Entries for all devices and countries count, and those for this build's.</summary>
        public bool IsFor(string name, int version) =>
            clientversion == version && serverName.Equals(name, StringComparison.OrdinalIgnoreCase) && platform is 0 or 1
                && nationalCode is -1 or 0;
    }

    public List<VersionCheck_New> versions = [];
}
