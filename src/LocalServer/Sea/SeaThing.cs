namespace GaleHarbour.Server;

/// <summary>What stands on the sea besides the players: a monster, a place to gather from, or a neighbour's port.</summary>
/// <param name="Story">On the sea of which part of the story; 0 on the one that all share.</param>
/// <param name="Kind">A row of the monsters or of the places; which neighbour it is.</param>
public sealed record SeaThing(Occupancy What, int Kind, int Level, int X, int Y, int Story = 0)
{
    public const long FirstId = 1_000_000_000;

    public long Id => FirstId + Cell;
    public int Cell => Field.GetPosKey(X, Y);
    /// <summary>Somebody who looks in every few hours, and sails on.</summary>
    public bool IsPatrol => What == Occupancy.Monster && TableMonsterInfo.IsPatrol(Kind);
    public bool IsPirate => What == Occupancy.Monster && TableMonsterInfo.IsPirate(Kind);
    /// <summary>Of somebody whom one can talk to.</summary>
    public bool IsHarbour => What == Occupancy.Isle && Kind < Neighbours.Count;
    /// <summary>Of the Company, or of notorious pirates.</summary>
    public bool IsOutpost => What == Occupancy.Isle && Kind >= Neighbours.Count;
    public int Size => What is Occupancy.Isle or Occupancy.StoryIsle or Occupancy.GuildBuild_2x2 ? Sea.IsleSize
        : What == Occupancy.RaidMonster ? BossSize : 1;

    public const int BossSize = 3;
    /// <summary>Of those that many lords fight, one after the other.</summary>
    public bool IsBoss => What is Occupancy.RaidMonster or Occupancy.MermaidIsleRaidMonster;
    public bool IsMonster => What == Occupancy.Monster || IsBoss;
}
