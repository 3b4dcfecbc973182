namespace GaleHarbour;

/// <summary>A container that the loader fills with rows of its own class.</summary>
public interface ITable
{
    void Clear();
    void Add(ISetRow data);
}
