namespace GaleHarbour.Server;

/// <summary>The nightmare below the cave: each victory there weakens the fleet and counts for the season's ranking.</summary>
sealed partial class TowerDesk : Desk
{
    const int MostDreamers = 100;
    internal const int Famous = 6;

    /// <summary>Something that the dream leaves behind. Deeper down it weighs more.</summary>
    (long Debuff, int Level) DrawNightmare(int floor)
    {
        long[] all = [.. TableTowerOfChallengeNightmareBuffInfo.Instance.GetAll().Keys.Order()];
        return all.Length == 0 ? default : (all[Server.Chance.Next(all.Length)], 4 + 2 * floor);
    }

    List<Ranked> Dreamers => Server.Rounds.Cave.RankingOf(Me.Tower.Season);

    int MyDreamRank => Dreamers.FindIndex(dreamer => dreamer.Who.Id == Me.Uid) + 1;

    /// <summary>What a token has opened ends with the season, or when the harbour leaves its place, as the player was warned.</summary>
    internal void WakeFromNightmare()
    {
        if (Me.Fleets.Find(fleet => fleet.Move == AtTheCave && fleet.Dreams) is not { } fleet) return;
        fleet.Dreams = false;
        At<FleetsDesk>().Tell(fleet);
    }

    void GS_TOWEROFCHALLENGE_NIGHTMARE_SEASON_RANK_GET_REQ(Fb.GS_TOWEROFCHALLENGE_NIGHTMARE_SEASON_RANK_GET_REQ request)
    {
        var count = Math.Clamp(request.Count, 0, MostDreamers);
        Send(b => b.GS_TOWEROFCHALLENGE_NIGHTMARE_SEASON_RANK_GET_ACK(Dreamers.Take(count).Select(dreamer =>
            Told(b, Me.Tower.Season, dreamer.Who, dreamer.Value))));
    }

    /// <summary>Who was first in the seasons before.</summary>
    void GS_TOWEROFCHALLENGE_NIGHTMARE_HALLOFFAME_GET_REQ(Fb.GS_TOWEROFCHALLENGE_NIGHTMARE_HALLOFFAME_GET_REQ request)
    {
        var seasons = Enumerable.Range(1, Me.Tower.Season - 1).Reverse().Take(Famous);
        Send(b => b.GS_TOWEROFCHALLENGE_NIGHTMARE_HALLOFFAME_GET_ACK(seasons.Select(season =>
        {
            var first = Server.Rounds.Cave.BestOf(season);
            return Told(b, season, first.Who, first.Value);
        })));
    }

    Offset<Fb.TOWEROFCHALLENGE_NIGHTMARE_RANK_INFO> Told(FlatBufferBuilder b, int season, Person who, long points, int stage = 0,
        long battle = 0) =>
        b.TOWEROFCHALLENGE_NIGHTMARE_RANK_INFO(season, who.Id, Stage: stage, Point: points, BattleID: battle, StageAccPoint: points,
            VipLevel: PatronLevelOf(who.Id), UserName: who.Name, GuildNickName: who.Alliance, ImageID: who.Face,
            GuildFlagID: Server.Alliances.Find(who.AllianceId)?.NationalFlag ?? 0);

    void GS_TOWEROFCHALLENGE_NIGHTMARE_RANK_LIST_GET_REQ(Fb.GS_TOWEROFCHALLENGE_NIGHTMARE_RANK_LIST_GET_REQ request)
    {
        if (StageOf(request.Stage) is not { } stage)
        {
            Send(b => b.GS_TOWEROFCHALLENGE_NIGHTMARE_RANK_LIST_GET_ACK());
            return;
        }
        // Who has got so far has at least the points of this floor.
        var (season, dreamers) = (Me.Tower.Season, Dreamers.ToDictionary(dreamer => dreamer.Who.Id, dreamer => dreamer.Value));
        var clears = ClearsOf(stage).Select(clear => (clear.Who, clear.Floor,
            All: Math.Max(clear.Floor.Points, dreamers.GetValueOrDefault(clear.Who.Id)))).ToArray();
        Send(b => b.GS_TOWEROFCHALLENGE_NIGHTMARE_RANK_LIST_GET_ACK(
            clears.OrderByDescending(clear => clear.Floor.Points).Take(Shown)
                .Select(clear => Told(b, season, clear.Who, clear.Floor.Points, stage.Kind, clear.Floor.LowestBattle)),
            clears.OrderByDescending(clear => clear.All).Take(Shown)
                .Select(clear => Told(b, season, clear.Who, clear.All, stage.Kind, clear.Floor.LowestBattle))));
    }

    // ---- what a season brings in the end

    void TellTowerResults() => Send(b => b.GS_TOWEROFCHALLENGE_NIGHTMARE_REWARD_GET_NFY(Me.Tower.Results.Select(result =>
        b.TOWEROFCHALLENGE_NIGHTMARE_PREVRANK_INFO(result.Season, Me.Uid, result.Rank, result.Points)), MyDreamRank));

    void GS_TOWEROFCHALLENGE_NIGHTMARE_REWARD_COMPLETE_REQ(Fb.GS_TOWEROFCHALLENGE_NIGHTMARE_REWARD_COMPLETE_REQ request)
    {
        var (season, rank, points) = (request.Season, request.Rank, request.AccPoint);
        var result = Me.Tower.Results.Find(result => (result.Season, result.Rank, result.Points) == (season, rank, points));
        var refusal = Judge(result == null ? R_FAIL_BUILD_CONDITION : R_OK);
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
