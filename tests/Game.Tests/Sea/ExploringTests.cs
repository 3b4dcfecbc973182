using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>The lookout in the watchtower.</summary>
public class ExploringTests
{
    [Fact]
    public void The_lookout_finds_the_chosen_monster_for_nothing_at_first_and_then_for_gold()
    {
        using var client = new TestClient();
        client.Server.Settle += player => player.Buildings.Add(Building.New(client.Server.State, 9, KIND_BUILD_WATCHTOWER, 2));
        client.EnterPort("ann");
        var me = client.Server.State.Players[0];
        client.Run(1);
        LordAchieveDlg.OpenAsked();
        client.Tap("Button_MonItem2");
        var free = User.Instance.WatchTower_Free_SearchCount;
        for (var i = 0; i < free; i++) Search();
        Assert.Equal((1000, free), ((int)User.Instance.Gold, User.Instance.WatchTower_SearchCount));
        var price = User.Instance.WatchTower_GoldSub;
        Assert.True(price > 0);
        Search();
        Assert.Equal((1000 - price, 1000 - price), (me.Gold, User.Instance.Gold));

        client.Tap("Button_MonGold");
        client.Until(() => GameMain.IsFieldStage);
        var monster = client.Server.Sea.Nearest(me.IsleX, me.IsleY, thing => thing is { What: Occupancy.Monster, Level: 2 })!;
        client.Until(() => Math.Abs(GameCameraController.Instance!.CamGroundPosition.X - monster.X) < 2);

        void Search()
        {
            var before = User.Instance.WatchTower_SearchCount;
            CamController_FieldObjectFinder.Instance.Find(CamController_FieldObjectFinder.OBJECT_FIND_TARGET.MONSTER, 2,
                eMONSTER_CATEGORY.MONSTER_MONSTER, null);
            client.Until(() => User.Instance.WatchTower_SearchCount > before);
        }
    }

    [Fact]
    public void He_finds_a_notorious_pirate_and_remembers_who_was_beaten_and_who_was_looked_for()
    {
        using var client = new TestClient();
        client.Server.Settle += player => player.Buildings.Add(Building.New(client.Server.State, 9, KIND_BUILD_WATCHTOWER, 15));
        client.EnterPort("ann");
        var me = client.Server.State.Players[0];
        me.BeatenLevel = 7;   // he may go for the next
        foreach (var ship in me.Ships)
        {
            ship.Kind = 12;
            ship.Durability = 60_000;
            ship.Crew = new() { [12] = 2000 };
        }
        client.Run(1);
        LordAchieveDlg.OpenAsked();
        client.Tap("Button_Pirates");
        client.Tap("Button_MonExt");
        client.Until(() => GameMain.IsFieldStage, 20);
        var pirate = client.Server.Sea.Nearest(me.IsleX, me.IsleY, thing => thing is { IsPirate: true, Level: 8 })!;
        client.Until(() => Math.Abs(GameCameraController.Instance!.CamGroundPosition.X - pirate.X) < 2);

        var row = TableMonsterInfo.Instance.Get(pirate.Kind)!;
        Assert.False(LordAchieveDlg.IsBeaten(row));
        new FieldOrder(eFIELD_COMMAND_TYPE.BATTLE_MONSTER, eFIELD_MOVE_GOTO.GOTO_BATTLE, pirate.X, pirate.Y)
            .Send([.. me.Ships.Take(1).Select(ship => ship.Id)]);
        client.Until(() => LordAchieveDlg.IsBeaten(row), 400);
        Assert.False(LordAchieveDlg.IsBeaten(TableMonsterInfo.Instance.Get(MIN_VETERAN_KIND)!));   // a patrol, and weaker

        LordAchieveDlg.OpenAsked();
        client.Until(() => UIFormManager.Instance.isShow<LordAchieveDlg>());
        Assert.Equal(row.MonsterKind + 1, UIFormManager.Instance.FindUIForm<LordAchieveDlg>()!.Chosen!.MonsterKind);   // the next of them
    }
}
