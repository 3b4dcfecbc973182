namespace GaleHarbour.Engine;

/// <summary>Something that can be destroyed while others still hold it.</summary>
public interface ILiving
{
    bool Alive { get; }
}
