namespace GaleHarbour.Server;

/// <summary>Members of an alliance who gather at the leader's port and sail against one target together.</summary>
public sealed class Rally : Stored
{
    public long Id, Leader, Alliance;
    /// <summary>The fleet that is seen in place of the members' own. While they gather it waits in port.</summary>
    public Fleet Fleet = new();
    /// <summary>How long they gather, as the leader chose it.</summary>
    public long Gathering;
    /// <summary>How many ships may sail in it.</summary>
    public int Room = Rallies.MostShips;
}
