using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>Days, weeks and seasons end for everybody at once.</summary>
public class RoundTests
{
    const int Day = 86400, RaceOnTuesdays = 13, WeeksWork = 50;

    static Mail[] Letters(Player player, string title) => [.. player.Mails!.Where(mail => mail.Title == $"SYSTEM_MAIL_{title}_TITLE")];

    [Fact]
    public void Who_has_joined_an_alliance_is_ranked_under_its_flag()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Server.Step(Day / 2);
        client.In(() =>
        {
            var (rounds, alliance, now) = (client.Server.Rounds, client.Server.Alliances.All[0], LocalServer.Now);
            foreach (var stranger in Person.AllNeighbours.Where(who => who.AllianceId == 0)) alliance.Members[stranger.Id] = new();
            List<Ranked>[] rankings = [rounds.Arena.RankingOf(ArenaSeasons.Season.Number), rounds.Cave.RankingOf(CaveSeasons.Season.Number),
                rounds.Orders.RankingOf(1, now - Day, now), rounds.Festivities.RankingOf(FestivalCalendar.Find(RaceOnTuesdays, now / Day * Day)!)];
            Assert.All(rankings, ranking => Assert.DoesNotContain("", ranking.Where(one => one.Who.IsNeighbour).Select(one => one.Who.Alliance)));
            Assert.All(rankings, Assert.NotEmpty);
        });
    }

    [Fact]
    public void Who_is_there_and_who_is_away_have_one_ranking_and_get_their_prizes_once()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        using (var other = new TestClient(client)) TestSession.LogIn(other, "bob");
        client.Run(1);
        var (ann, bob, today) = (client.Server.State.Players[0], client.Server.State.Players[1],
            client.In(() => LocalServer.Now) / Day * Day);
        foreach (var (player, points) in ((Player, int)[])[(ann, 50_000), (bob, 60_000)])
        {
            player.Scores.RemoveAll(score => score.Id is RaceOnTuesdays or WeeksWork);
            player.Scores.Add(new() { Id = RaceOnTuesdays, Start = today, Points = points, Paid = { 0, 1 } });
            player.Scores.Add(new() { Id = WeeksWork, Start = today - Day, Points = points });
            (player.Arena.Points, player.Arena.Battles) = (points, 1);
            player.Tower.Floors[31] = new() { Points = points };
            player.Daily[1] = new() { Count = 1_000_000 };
        }

        client.Server.Step(Day);
        client.Run(1);
        Assert.Equal(("2", "1"), (Letters(ann, "RACE")[0].Facts[1].Value, Letters(bob, "RACE")[0].Facts[1].Value));
        // steps of the race, and of a quest, in one letter
        Assert.All((Player[])[ann, bob], player => Assert.Equal("SYSTEM_MAIL_LEFTOVERS_MORE", Assert.Single(Letters(player, "LEFTOVERS")).Text));
        Assert.False(ann.Daily.ContainsKey(1));
        using (var late = new TestClient(client)) late.EnterPort("cara");   // yesterday's race is still among hers
        long[] paid = [], shown = [];
        long[] Points() => [.. client.Server.Rounds.Festivities.RankingOf(FestivalCalendar.Find(RaceOnTuesdays, today)!)
            .Select(one => one.Value)];
        client.Server.After(0, () =>
        {
            paid = Points();
            SeaLife.Grow(_ => 40);
            shown = Points();
            SeaLife.Grow(home => home.Level);
        });
        client.Server.Step(1);
        Assert.True(paid.Length > 10);
        Assert.Equal(paid, shown);

        for (var day = 1; day < 30; day++) client.Server.Step(Day);
        client.Run(5);
        Assert.Equal((2, 2, 1, 1), (Letters(ann, "RACE").Length, Letters(bob, "RACE").Length, Letters(ann, "LEFTOVERS").Length,
            Letters(bob, "LEFTOVERS").Length));   // the other race is the week
        Assert.Equal(bob.Uid, client.Server.State.PastRounds.First(past => past.Id == WeeksWork).Leaders[0].Uid);
        Assert.Equal((2, 1), (ann.Arena.Result!.Rank, bob.Arena.Result!.Rank));
        Assert.Equal((2, 1), (ann.Tower.Results.Single().Rank, bob.Tower.Results.Single().Rank));
        Assert.Equal((0, 0), (ann.Arena.Points, ann.Tower.Floors.Count));

        BattleRankDlg.OpenList();
        client.Run(2);
        Assert.Equal((2, 2), (Meridia.Instance.Reward!.Value.Rank, User.Instance.Tower.listTowerOfChallengeSeasonReward.Single().Rank));
    }

    [Fact]
    public void The_chat_tells_of_the_last_hour_before_a_season_of_the_arena_and_before_its_end()
    {
        const int Hour = 3600;
        using var client = new TestClient();
        client.EnterPort("ann");
        var season = client.In(() => ArenaSeasons.Season);
        client.Server.Step(season.End - client.In(() => LocalServer.Now) - 2 * Hour);
        foreach (var (seconds, told) in ((int, string)[])[(Hour + 10, "3&3600"), (Hour, "1"), (Day - Hour, "2&3600"), (Hour, "0")])
        {
            client.Server.Step(seconds);
            // What was said before it is true no longer
            Assert.Equal([told], client.Server.Chat.Lines(Chat.All)
                .Where(line => line.Type == (byte)eCHAT_TYPE.CHATTYPE_MERIDIA).Select(line => line.Param));
        }
    }

    [Fact]
    public void What_a_day_has_brought_is_in_the_mail_though_the_castle_has_grown_on_it()
    {
        const int Bread = 1, Goal = 200;
        using var client = new TestClient();
        client.EnterPort("ann");
        var ann = client.Server.State.Players[0];
        (ann.DayCastle, ann.Castle.Level) = (10, 20);
        ann.Daily = new() { [Bread] = new() { Count = Goal } };
        client.Server.Step(Day);
        Assert.Equal("UI_QUEST_DAILY_QUESTS", Assert.Single(Letters(ann, "LEFTOVERS")).Facts[0].Value);
        Assert.Equal(20, ann.DayCastle);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Whoever_answered_the_roll_also_gets_what_those_earn_who_come_after_him(bool leavesAlliance)
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var (ann, alliance) = (client.Server.State.Players[0], client.Server.Alliances.All[0]);
        client.Server.Alliances.Join(alliance, Person.Of(ann));
        alliance.Members[ann.Uid].Joined -= 2 * Day;
        SendBytes(b => b.GS_GUILD_MEMBER_ATTENDANCETIME_SET_REQ(ann.Uid, alliance.Id));
        client.Run(1);
        int Given() => Letters(ann, "ROLLCALL").Sum(letter => letter.Present.Values.Sum());
        var early = Given();

        if (leavesAlliance)
        {
            client.Server.Step(Day - LocalServer.Now % Day - 60);
            SendBytes(b => b.GS_GUILD_MEMBER_LEAVE_REQ());
            client.Run(1);
            Assert.Null(client.Server.Alliances.Of(ann.Uid));
        }
        else client.Server.Step(Day);   // nobody looked meanwhile
        var all = Given();
        Assert.True(all > early, $"{early} presents in the morning, {all} in the end");
        client.Server.Step(Day);
        Assert.Equal(all, Given());
        Assert.Single(Letters(ann, "ROLLCALL"));
    }

    [Fact]
    public void What_a_race_brings_is_worth_as_many_hours_of_the_fields_at_every_castle()
    {
        const int Purse = 1100;
        using var client = new TestClient();
        double Hours(int castle)
        {
            var (kind, count) = GrownGift.At(castle, Purse, 2);
            return (double)TableItemInfo.Instance.Get(kind)!.itemvalue2 * count / TableBuildingInfo.Instance.Get(KIND_BUILD_FARM, castle,
                0)!.Store;
        }
        for (var castle = 11; castle <= 40; castle++) Assert.InRange(Hours(castle) / Hours(10), 0.75, 1.25);
        Assert.Equal((2000, 3), GrownGift.At(40, 2000, 3));   // time stays time
        Assert.All(TableItemInfo.Instance.GetAll().Keys, kind => Assert.True(GrownGift.At(40, kind, 1).Count > 0));
    }

    [Fact]
    public void What_an_older_version_has_saved_is_paid_when_its_time_is_over()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        var file = Path.Combine(folder, "server.json");
        var today = new DateTimeOffset(2030, 1, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();
        File.WriteAllText(file, $$"""
            { "SavedAt": 1, "Version": 1, "Players": [ { "Uid": 5, "Name": "ann", "Buildings": [ { "Kind": 1 } ], "Arena": { "Season": 900, "Points": 7, "Battles": 1 }, "Festivals": { "13": { "Start": {{today}}, "Points": 50000 } },
              "SecretOrders": { "3": { "Start": {{today}}, "End": {{today + 60}}, "Points": 500 }, "1": { "Start": 1, "End": 2, "Points": 9, "IsSettled": true } } } ],
              "PastWork": [ { "Id": 50, "Start": 1, "Leaders": [ { "Uid": 5, "Name": "ann", "Points": 7 } ] } ] }
            """);
        using var client = new TestClient();
        var server = client.OtherServer(file);
        server.Step(1);
        server.Step(Day);
        var ann = server.State.Players[0];
        Assert.Equal((1, 1), (Letters(ann, "RACE").Length, Letters(ann, "ORDERS").Length));
        Assert.Equal("ann", server.State.PastRounds[0].Leaders[0].Name);
        Assert.Equal((0, null), (ann.Arena.Points, ann.Arena.Result));   // from another clock
        Directory.Delete(folder, true);
    }
}
