namespace GaleHarbour;

/// <summary>How the program calls itself.</summary>
public sealed class BS_PlayerSettings : IBSItem
{
    public string productName = "";

    public override string Section => "[PlayerSettings]";
    public override void Load(NDataReader reader) => reader.ReadKeyData("productName", ref productName, "");
}
