namespace GaleHarbour.Server;

/// <summary>What a player has been told of a fight for a building of his alliance, until he has put it away.</summary>
public sealed class HouseNote
{
    public long Id, At;
    /// <summary>A shot of a gun tower; else raiders have been at a building.</summary>
    public bool IsShot;
    public int Kind, X, Y, Lost, Left, Most;
    /// <summary>Of the raiders.</summary>
    public int Power, Crew, Injured;
}
