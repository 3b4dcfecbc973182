namespace GaleHarbour;

/// <summary>What the player knows of one ranking.</summary>
public sealed class Ranking
{
    /// <summary>The player's own place; 0 for none.</summary>
    public int MyRank;
    /// <summary>The place before that, until the player has seen the change.</summary>
    public int? PrevRank;
    /// <summary>The first one leads.</summary>
    public List<RankingInfo> Rankers = [];
    /// <summary>Who has won before, where that is remembered.</summary>
    public List<RankingInfo> HallOfFame = [];

    /// <summary>How many places the player has fallen; below 0 for a rise.</summary>
    public int Change => MyRank > 0 && PrevRank > 0 ? MyRank - PrevRank.Value : 0;
}
