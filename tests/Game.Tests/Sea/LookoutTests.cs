using GaleHarbour.Engine;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>The lookout in the watchtower: what he finds, and the stars for clean victories.</summary>
public sealed class LookoutTests : IDisposable
{
    readonly TestClient _client = new();
    readonly Player _me;

    public LookoutTests()
    {
        _client.EnterPort("ann");
        _me = _client.Server.State.Players[0];
    }

    public void Dispose() => _client.Dispose();

    [Fact]
    public void He_shows_the_nearest_target_and_wants_gold_when_the_free_searches_are_used_up()
    {
        LordAchieveDlg.OpenAsked();
        _client.Run(1);
        Assert.EndsWith("3", _client.Text("Label_Freecount"));
        _me.Gold = 100;
        for (var i = 0; i < 4; i++) SendBytes(b => b.GS_WATCHTOWER_SEARCH_SET_REQ(0, [1, 100], 3));
        _client.Run(1);
        Assert.Equal(90, _me.Gold);
        _client.Tap("Button_ADMC");
        _client.Run(0.5f);
        Assert.Equal("Patrols are out now.", _client.Text("Label_Patrols"));
        _client.Tap("Button_Monster");
        _client.Tap("Button_MonGold");
        _client.Until(() => GameMain.IsFieldStage, 20);
        Assert.Equal((70, 5), (_me.Gold, _me.Searches));   // each costs ten more than the one before
    }

    [Fact]
    public void A_higher_tower_brings_searches_that_keep_until_they_are_used()
    {
        (_me.Searches, _me.SearchedOn, _me.Gold) = (2, LocalServer.Now / 86400, 100);
        _me.Buildings.Add(new() { Id = 77, Kind = KIND_BUILD_WATCHTOWER, Level = 1 });
        _me.Works.Add(new() { Id = 78, Type = eCOMMAND_TYPE.EXTEND_TYPE, Target = 77 });
        _client.Until(() => User.Instance.WatchTower_ExtraCount == 3);
        LordAchieveDlg.OpenAsked();
        foreach (var left in (int[])[4, 3, 2])   // first those of the day
        {
            _client.Until(() => UIFormManager.Instance.isShow<LordAchieveDlg>() && _client.Text("Label_Freecount") == $"Free searches today: {left}");
            SendBytes(b => b.GS_WATCHTOWER_SEARCH_SET_REQ(0, [1, 100], 3));
        }
        _client.Until(() => _me.MoreSearches == 1);
        Assert.Equal((100, 3), (_me.Gold, _me.Searches));
    }

    [Fact]
    public void Whoever_waits_for_patrols_reads_when_they_come_and_that_they_are_there()
    {
        const int Round = 3 * 3600, Stay = 3600;
        _client.Server.Step(Round - 20 - LocalServer.Now % Round);
        LordAchieveDlg.OpenAsked();
        _client.Tap("Button_ADMC");
        _client.Until(() => _client.Text("Label_Patrols").StartsWith("Next patrols in 00:00:1"));
        _client.Until(() => _client.Text("Label_Patrols") == "Patrols are out now.");
        _client.Server.Step(Stay);
        _client.Until(() => _client.Text("Label_Patrols").StartsWith("Next patrols in 01:5"), 90);
    }

    [Fact]
    public void A_clean_victory_brings_stars_and_they_bring_a_reward()
    {
        var monster = _client.Server.Sea.Nearest(_me.IsleX, _me.IsleY, thing => thing is { What: Occupancy.Monster, Level: 1 })!;
        new FieldOrder(eFIELD_COMMAND_TYPE.BATTLE_MONSTER, eFIELD_MOVE_GOTO.GOTO_BATTLE, monster.X, monster.Y)
            .Send([.. _me.Ships.Select(ship => ship.Id)]);
        _client.Until(() => _me.BeatenLevel == 1 && QuestManager.Instance.GetMonsterStarCount(1) == 3, 200);
        _client.Run(1);
        Assert.True(StarReward.Of(LordAchieveDlg.STATE.MONSTER)[0].IsDue);
        var gold = _me.Gold;
        StarReward.Of(LordAchieveDlg.STATE.MONSTER)[0].Step(0).Take();
        _client.Run(1);
        Assert.Equal(gold + 10, _me.Gold);
        Assert.False(StarReward.Of(LordAchieveDlg.STATE.MONSTER)[0].IsDue);
    }

    [Fact]
    public void The_first_clean_victory_over_a_great_beast_is_celebrated_and_paid_once()
    {
        foreach (var ship in _me.Ships)
        {
            ship.Kind = 12;
            ship.Durability = 60_000;
            ship.Crew = new() { [12] = 2000 };
        }
        var gold = _me.Gold;
        _me.BeatenLevel = 4;   // he may go for the next
        for (var victory = 1; victory <= 2; victory++)
        {
            var monster = _client.Server.Sea.Nearest(_me.IsleX, _me.IsleY, thing => thing is { What: Occupancy.Monster, Kind: 5 })!;
            new FieldOrder(eFIELD_COMMAND_TYPE.BATTLE_MONSTER, eFIELD_MOVE_GOTO.GOTO_BATTLE, monster.X, monster.Y)
                .Send([.. _me.Ships.Take(1).Select(ship => ship.Id)]);
            _client.Until(() => _me.BeatenLevel == 5 && _me.Fleets.Count == 0, 400);
            if (victory == 1) _client.Tap("Button_GetReward");
            _client.Run(1);
        }
        Assert.Equal((gold + 10, gold + 10), (_me.Gold, User.Instance.Gold));
        Assert.False(UIFormManager.Instance.isShow<FirstKillDlg>());
    }
}
