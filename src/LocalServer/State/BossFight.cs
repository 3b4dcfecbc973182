namespace GaleHarbour.Server;

/// <summary>The note of a player's fight with one, until he has put it away.</summary>
public sealed class BossFight : Stored
{
    public long Id, At, Battle, Lost, Damage;
    /// <summary>That, in hundredths of a percent of all health.</summary>
    public int Share;
    public int Monster, X, Y, Crew, Injured;
}
