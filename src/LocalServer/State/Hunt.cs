namespace GaleHarbour.Server;

/// <summary>The note of a fight with a monster, until its player has put it away.</summary>
public sealed class Hunt
{
    public long Id, At, Battle;
    public bool Won;
    public int X, Y, Monster, Experience, Crew, Injured;
    /// <summary>On the sea of which part of the story; 0 on the one that all share.</summary>
    public int Story;
    /// <summary>The battle power that it has cost, and the one before it.</summary>
    public long Lost, Power;
    /// <summary>
    /// What a victory over a common monster or a merchant has left of the crews, in ten-thousandths: that makes its stars.
    /// </summary>
    public int Sound;
    public Dictionary<int, int> Spoils = [];
}
