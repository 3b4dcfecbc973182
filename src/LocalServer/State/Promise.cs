namespace GaleHarbour.Server;

/// <summary>What a neighbour will do for a player in a moment.</summary>
public sealed class Promise : Stored
{
    public enum Deed { LetIn, JoinAlliance, GiveThanks, LendMasters, JoinRally, SailAlong, LendHand, GuardPort }

    public Deed What;
    /// <summary>When it is due, and who has given his word.</summary>
    public long Due, By;
    /// <summary>The alliance, rally, fleet or work that it is about.</summary>
    public long About;
    public int[] Details = [];
}
