namespace GaleHarbour;

/// <summary>Somebody in a ranking: a lord, or an alliance with its flag.</summary>
public sealed record RankingInfo(long UserID, long GuildID, string GuildNickName, string Name, short ImageID, short FlagSymbolID,
    long Value, short VipLevel)
{
    public static RankingInfo Of(Fb.RANKERINFO ranker) =>
        new(ranker.UserID, ranker.GuildID, ranker.NickName, ranker.Name, ranker.MainImage, ranker.SubImage, ranker.Point, ranker.VipLevel);
}
