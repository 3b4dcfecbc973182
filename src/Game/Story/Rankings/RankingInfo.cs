namespace GaleHarbour;

/// <summary>Somebody in a ranking: a lord, or an alliance with its flag.</summary>
public sealed record RankingInfo(long UserID, long GuildID, string GuildNickName, string Name, short ImageID, short FlagSymbolID,
    long Value, short VipLevel)
{
    /// <summary>In the battle between servers: where it was fought, where he is at home, and when.</summary>
    public int ServerID { get; init; }
    public int UserServerID { get; init; }
    public int Season { get; init; }
    /// <summary>The land that his alliance calls its home, where the ranking tells it.</summary>
    public int? Home { get; init; }

    public static RankingInfo Of(Fb.RANKERINFO ranker) =>
        new(ranker.UserID, ranker.GuildID, ranker.NickName, ranker.Name, ranker.MainImage, ranker.SubImage, ranker.Point, ranker.VipLevel);

    /// <param name="server">Where the battle is fought.</param>
    public static RankingInfo Of(Fb.BATTLEROYAL_RANKERINFO ranker, int server) =>
        new(ranker.UserID, 0, ranker.NickName, ranker.Name, (short)ranker.FaceImage, 0, ranker.Point, ranker.VipLevel)
            { ServerID = server, UserServerID = ranker.ServerID, Season = ranker.Season };

    public static RankingInfo Of(Fb.SEAOFDEATH_RANKERINFO ranker) =>
        new(ranker.UserID, 0, ranker.NickName, ranker.Name, (short)ranker.FaceImage, 0, ranker.Point, ranker.VipLevel)
            { ServerID = ranker.ServerID, UserServerID = ranker.UserServerID, Season = ranker.Season };
}
