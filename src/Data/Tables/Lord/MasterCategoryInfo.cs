namespace GaleHarbour;

/// <summary>A group of masters.</summary>
public sealed class MasterCategoryInfo
{
    public int Kind;
    [TextKey] public string Name = "";
}
