namespace GaleHarbour;

/// <summary>The title of such a mail; with a key of its own it also says who wrote.</summary>
public sealed class JsonSystemTitle : JsonSystemContents
{
    public string TitleKey = "", LordNameKey = "";
    public int PackageKind;
}
