namespace GaleHarbour;

/// <summary>A row that gives buffs.</summary>
public interface IBuffSource
{
    List<NrBuffElemInfo> BuffElems { get; }
}
