using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public class DiceTests
{
    [Fact]
    public void Nobody_throws_dice_in_a_house_that_has_not_opened()
    {
        using var client = new TestClient();
        client.Server.Settle += player =>
        {
            player.Buildings.Add(Building.New(client.Server.State, 14, GameDefine.KIND_BUILD_GAMBLINGHOUSE, 1, BuildStatus.Locked));
            (player.Castle.Level, player.Dice.Free) = (5, 1);   // as an older save may have it
        };
        client.EnterPort("ann");
        client.Run(1);
        var house = TerritoryController.Instance!.GetBuildingController_ByKind(GameDefine.KIND_BUILD_GAMBLINGHOUSE)!;
        Assert.IsType<GambleHeadupDlg>(HeadupDlg.GetHeadup(house.Node));
        Assert.False(HeadupDlg.GetHeadup(house.Node)!.Visible);
        SendBytes(b => b.GS_GAMBLE_DICE_PLAY_REQ((sbyte)eRESOURCE_TYPE.eBREAD));
        client.Run(1);
        Assert.Equal(0, client.Server.State.Players[0].Dice.Throws);
    }

    [Fact]
    public void A_free_throw_pays_for_each_pip_and_the_next_ones_cost_more_each_time()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var ann = client.Server.State.Players[0];
        ann.Buildings.Add(Building.New(client.Server.State, 14, GameDefine.KIND_BUILD_GAMBLINGHOUSE, 1, BuildStatus.Normal));
        SnapshotTests.Enter(client, again: true);
        var pip = TableGambleDiceInfo.Instance.Get(1)!.BonusBread;
        client.In(() => UIFormManager.Instance.OpenUIForm<GamblingDiceDlg_New01>());
        client.Run(1);
        while (ann.Dice.Free > 0) Throw();
        var (free, gold) = (ann.Dice.Throws, ann.Gold);

        client.Tap("Thumb_01");
        client.Tap("Button_Yes");   // asked once
        client.Until(() => ann.Dice.Throws == free + 1);
        client.Run(3);
        Throw();
        Assert.Equal(gold - 10 - 15, ann.Gold);
        Assert.Equal((ann.Gold, ann.Bread), (User.Instance.Gold, User.Instance.Bread));

        client.Server.Step(24 * 60 * 60);   // midnight passes over the open page
        client.Run(2);
        while (ann.Dice.Free > 0) Throw();
        (free, gold) = (ann.Dice.Throws, ann.Gold);
        client.Tap("Thumb_01");
        client.Tap("Button_Yes");   // asked again, at the first price
        client.Until(() => ann.Dice.Throws == free + 1);
        Assert.Equal(gold - 10, ann.Gold);

        ann.Dice.Throws = (short)TableGamblingHouseInfo.Instance.Get(1)!.MaxPlayCount;
        ann.Items[GAMBLING_FREE_DICEITEM_KIND] = 1;
        SendBytes(b => b.GS_ITEM_USE_REQ(UseItem: b.USE_ITEM(GAMBLING_FREE_DICEITEM_KIND, 1, 1)));
        client.Run(1);
        Assert.Equal(1, ann.Items[GAMBLING_FREE_DICEITEM_KIND]);   // nobody may throw them today

        void Throw()
        {
            var (bread, throws) = (ann.Bread, ann.Dice.Throws);
            client.Tap("Thumb_01");
            client.Until(() => ann.Dice.Throws > throws);
            client.Run(3);
            Assert.InRange((ann.Bread - bread) / pip, 2, 12);
        }
    }
}
