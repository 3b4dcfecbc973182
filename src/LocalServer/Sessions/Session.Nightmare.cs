namespace GaleHarbour.Server;

/// <summary>The nightmare below the cave: each victory there weakens the fleet and counts for the season's ranking.</summary>
public sealed partial class Session
{
    const int MostDreamers = 100, Famous = 6;

    /// <summary>Something that the dream leaves behind. Deeper down it weighs more.</summary>
    (long Debuff, int Level) DrawNightmare(int floor)
    {
        long[] all = [.. TableTowerOfChallengeNightmareBuffInfo.Instance.GetAll().Keys.Order()];
        return all.Length == 0 ? default : (all[_server.Chance.Next(all.Length)], 4 + 2 * floor);
    }

    /// <param name="until">Only the floors down to this one.</param>
    static long DreamPoints(Player player, int until = int.MaxValue) =>
        player.Tower.Floors.Where(floor => floor.Key <= until).Sum(floor => floor.Value.Points);

    /// <summary>Neighbours get further with each week of the season, each as far as his fleet is good for.</summary>
    static long DreamPoints(Person who, Season season)
    {
        const int Easiest = 8;
        var depth = Math.Max(0,
            who.Level - Easiest) * 1.2 * Math.Clamp((LocalServer.Now - season.Start) / (0.6 * (season.End - season.Start)), 0, 1);
        var floors = (int)Math.Min(TOWER_OF_CHALLENGE_NIGHTMARE_DEBUFF_MAX, depth);
        return Enumerable.Range(1, floors).Sum(floor => 100L * floor + 10 * floor * ((who.Id * 31 + floor * 17 + season.Number * 7) % 10));
    }

    List<Ranked> Dreamers(Season season) => Sorted(_server.State.Players.Where(player => player.Tower.Season == season.Number)
        .Select(player => new Ranked(_server.Chat.WithAlliance(Person.Of(player)), DreamPoints(player)))
        .Concat(Person.AllNeighbours.Select(who => new Ranked(who, DreamPoints(who, season)))));

    int MyDreamRank => DreamPoints(Me) == 0 ? 0 : Dreamers(TowerSeason).FindIndex(dreamer => dreamer.Who.Id == Me.Uid) + 1;

    void GS_TOWEROFCHALLENGE_NIGHTMARE_SEASON_RANK_GET_REQ(Fb.GS_TOWEROFCHALLENGE_NIGHTMARE_SEASON_RANK_GET_REQ request)
    {
        var (season, count) = (TowerSeason, Math.Clamp(request.Count, 0, MostDreamers));
        Send(b => b.GS_TOWEROFCHALLENGE_NIGHTMARE_SEASON_RANK_GET_ACK(Dreamers(season).Take(count).Select(dreamer =>
            Told(b, season.Number, dreamer.Who, dreamer.Value))));
    }

    /// <summary>Who was first in the seasons before.</summary>
    void GS_TOWEROFCHALLENGE_NIGHTMARE_HALLOFFAME_GET_REQ(Fb.GS_TOWEROFCHALLENGE_NIGHTMARE_HALLOFFAME_GET_REQ request)
    {
        var seasons = Enumerable.Range(1, TowerSeason.Number - 1).Reverse().Take(Famous).Select(number => Season.Of(number, TowerDays));
        Send(b => b.GS_TOWEROFCHALLENGE_NIGHTMARE_HALLOFFAME_GET_ACK(seasons.Select(season =>
        {
            var first = Person.AllNeighbours.MaxBy(who => DreamPoints(who, season))!;
            return Told(b, season.Number, first, DreamPoints(first, season));
        })));
    }

    Offset<Fb.TOWEROFCHALLENGE_NIGHTMARE_RANK_INFO> Told(FlatBufferBuilder b, int season, Person who, long points, int stage = 0,
        long battle = 0) =>
        b.TOWEROFCHALLENGE_NIGHTMARE_RANK_INFO(season, who.Id, stage, points, battle, points, 0, who.Name, who.Alliance, who.Face,
            Alliances.Find(who.AllianceId)?.Flag ?? 0);

    void GS_TOWEROFCHALLENGE_NIGHTMARE_RANK_LIST_GET_REQ(Fb.GS_TOWEROFCHALLENGE_NIGHTMARE_RANK_LIST_GET_REQ request)
    {
        if (StageOf(request.Stage) is not { } stage)
        {
            Send(b => b.GS_TOWEROFCHALLENGE_NIGHTMARE_RANK_LIST_GET_ACK());
            return;
        }
        var (season, clears) = (TowerSeason, ClearsOf(stage).OrderByDescending(clear => clear.Floor.Points).Take(Shown).ToArray());
        long Sum(Person who) => Dreamers(season).Find(dreamer => dreamer.Who.Id == who.Id)?.Value ?? 0;
        Send(b => b.GS_TOWEROFCHALLENGE_NIGHTMARE_RANK_LIST_GET_ACK(
            clears.Select(clear => Told(b, season.Number, clear.Who, clear.Floor.Points, stage.Kind, clear.Floor.LowestBattle)),
            clears.OrderByDescending(clear => Sum(clear.Who))
                .Select(clear => Told(b, season.Number, clear.Who, Sum(clear.Who), stage.Kind, clear.Floor.LowestBattle))));
    }

    // ---- what a season brings in the end

    void TellTowerResults() => Send(b => b.GS_TOWEROFCHALLENGE_NIGHTMARE_REWARD_GET_NFY(Me.Tower.Results.Select(result =>
        b.TOWEROFCHALLENGE_NIGHTMARE_PREVRANK_INFO(result.Season, Me.Uid, result.Rank, result.Points)), MyDreamRank));

    void GS_TOWEROFCHALLENGE_NIGHTMARE_REWARD_COMPLETE_REQ(Fb.GS_TOWEROFCHALLENGE_NIGHTMARE_REWARD_COMPLETE_REQ request)
    {
        var (season, rank, points) = (request.Season, request.Rank, request.AccPoint);
        var result = Me.Tower.Results.Find(result => (result.Season, result.Rank, result.Points) == (season, rank, points));
        var refusal = Judge(result == null ? Refusal.Condition : Refusal.None);
        if (refusal == 0)
        {
            Me.Tower.Results.Remove(result!);
            foreach (var reward in TableTowerOfChallengeNightmareSeasonRewardInfo.Instance.GetRewards(season, rank) ?? [])
                if (Gain(reward.itemKind, reward.itemCnt)) SendStocks();
                else SendItem(reward.itemKind);
        }
        Send(b => b.GS_TOWEROFCHALLENGE_NIGHTMARE_REWARD_COMPLETE_ACK(refusal, season, Me.Uid, rank, points));
    }
}
