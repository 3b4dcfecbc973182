namespace GaleHarbour;

/// <summary>Where newer data comes from.</summary>
public sealed class BS_NPatch : IBSItem
{
    /// <summary>The scheme of the address, as http.</summary>
    public string type = "http";
    /// <summary>The address without its scheme; the configuration names another one.</summary>
    public string rootPath = "";

    public override string Section => "[NPatch]";

    public override void Load(NDataReader reader)
    {
        reader.ReadKeyData("Type", ref type, "");
        reader.ReadKeyData("RootPath", ref rootPath, "");
    }
}
