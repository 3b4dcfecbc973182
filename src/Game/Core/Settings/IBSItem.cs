namespace GaleHarbour;

/// <summary>One section of the build settings; when it is there, every key of it must be.</summary>
public abstract class IBSItem
{
    public abstract string Section { get; }
    public abstract void Load(NDataReader reader);
}
