namespace GaleHarbour;

/// <summary>Which version this is, and for which set of servers.</summary>
public sealed class BS_ProjectHXR : IBSItem
{
    public int Version;
    public string ServerName = "";
    public readonly int ServerPort = 9000, AuthServerPort = 34000;

    public override string Section => "[Project:HXR]";

    public override void Load(NDataReader reader)
    {
        reader.ReadKeyData("Version", ref Version);
        reader.ReadKeyData("ServerName", ref ServerName, "");
    }
}
