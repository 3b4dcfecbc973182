namespace GaleHarbour.Server;

/// <summary>The note of a fight with a monster, until its player has put it away.</summary>
public sealed class Hunt
{
    public long Id, At, Battle;
    public bool Won;
    public int X, Y, Monster, Experience, Crew, Injured;
    public Dictionary<int, int> Spoils = [];
}
