namespace GaleHarbour;

/// <summary>A container that takes single rows while the game runs, each in place of the one with its key.</summary>
public interface ITableRtPatch
{
    void Update(ISetRow data);
}
