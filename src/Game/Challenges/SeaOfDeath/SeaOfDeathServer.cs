namespace GaleHarbour;

/// <summary>One grade of the sea of death.</summary>
/// <param name="Best">From this place at home to the worst one, lords sail there.</param>
/// <param name="Leader">None while nobody has fought there.</param>
/// <param name="IsMine">There the player sails.</param>
/// <param name="Rank">The player's place there, and the one of the season before; 0 for none.</param>
public sealed record SeaOfDeathServer(int Grade, int Best, int Worst, RankingInfo? Leader, bool IsMine, int Rank, int RankBefore);
