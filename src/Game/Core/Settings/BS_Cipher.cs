namespace GaleHarbour;

/// <summary>Key and initialisation vector of <see cref="AES256Cipher"/>, in hexadecimal.</summary>
public sealed class BS_Cipher : IBSItem
{
    public string key = "", iv = "";

    public override string Section => "[Cipher]";

    public override void Load(NDataReader reader)
    {
        reader.ReadKeyData("key", ref key, "");
        reader.ReadKeyData("iv", ref iv, "");
    }
}
