using GaleHarbour.Engine;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public sealed class TowerTests : IDisposable
{
    readonly TestClient _client = new();

    Player Ann => _client.Server.State.Players[0];

    public void Dispose() => _client.Dispose();

    /// <summary>The player's fleet lies before the cave.</summary>
    void SailToTheCave()
    {
        _client.EnterSea("ann");
        User.Instance.ForceMoveFieldStage(FieldType.PVP, FieldMapManager.GetTradePortCamPosition(GameDefine.TOWER_OF_CHALLENGE_PORT));
        _client.Until(() => Cave != null);
        TapCave();
        _client.Tap("Button_Menu1");
        _client.Tap("Button_Best");
        _client.Tap("Button_Sailing");
        _client.Until(() => ChallengesMethod.Waiting != null, 400);
    }

    static FieldFixture? Cave =>
        FieldMapManager.Get(FieldType.PVP)?.Node.AllBelow<FieldFixture>().FirstOrDefault(isle => isle.portId == GameDefine.TOWER_OF_CHALLENGE_PORT);

    void TapCave()
    {
        Cave!.OnClick();
        _client.Run(1);
    }

    void LeaveBattle()
    {
        _client.Until(() => Node.FindActive("Button_Skip") != null);
        _client.Tap("Button_Skip");
        _client.Tap("Button_Yes");
        _client.Until(() => GameMain.IsFieldStage && FieldStage._InitComplete);
    }

    [Fact]
    public void A_floor_is_won_its_stars_are_paid_once_and_the_next_one_opens()
    {
        SailToTheCave();
        foreach (var ship in Ann.Ships.Where(ship => ship.Crew.Count > 0)) ship.Crew = new() { [9] = ship.Crew.Values.Sum() };   // the best hands
        TapCave();
        _client.Tap("Button_Menu1");
        _client.Until(() => UIFormManager.Instance.isShow<ChallengesMapDlg>());
        _client.Run(1);
        Assert.Equal("1. The Ferryman's Boy", _client.Text("Label_Captain"));
        var (stamina, crews) = (Ann.Stamina, Ann.Ships.Sum(ship => ship.Crew.Values.Sum()));
        _client.Tap("Button_Challenge");
        LeaveBattle();
        _client.Until(() => UIFormManager.Instance.isShow<ChallengesRewardListDlg>());
        _client.Run(2);
        var floor = Ann.Tower.Floors[1];
        Assert.Equal((3, stamina - 5, crews), (floor.Grade, Ann.Stamina, Ann.Ships.Sum(ship => ship.Crew.Values.Sum())));
        var paid = TableTowerOfChallengeRewardInfo.Instance.GetStageRewards(1, 1).SelectMany(row => row.RewardItems).ToArray();
        Assert.All(paid, item => Assert.Equal(Ann.Items[item.kind], Inventory.Instance.GetItemKindNum(item.kind)));
        var items = Ann.Items.ToDictionary();
        _client.Tap("Button_Close");
        Assert.Equal("2. Two Tired Smugglers", _client.Text("Label_Captain"));

        // The same floor again: a battle, but no reward.
        _client.In(() => UIFormManager.Instance.FindUIForm<ChallengesMapDlg>()!.Node.AllBelow<GridItem_ChallengeNode>().First(row => row.Record.Row.Kind == 1)).Node.Get<Listener>()!.Click!(null!);
        _client.Tap("Button_Challenge");
        LeaveBattle();
        _client.Run(1);
        Assert.False(UIFormManager.Instance.isShow<ChallengesRewardListDlg>());
        Assert.Equal(items, Ann.Items);
    }
}
