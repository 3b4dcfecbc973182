namespace GaleHarbour;

/// <summary>A place that texts come from by their paths.</summary>
public interface IContextLoader
{
    bool Load(string path, out string text);
}
