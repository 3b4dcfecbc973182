namespace GaleHarbour.Tests;

/// <summary>The cellar's barrel: it runs dry, is filled again, and pours into a glass that can be made larger.</summary>
public class RumTests
{
    [Fact]
    public void A_dry_barrel_is_filled_from_the_bag_and_a_larger_cup_holds_more()
    {
        const int Hogshead = 1700, LargerCup = 3551;
        using var client = new TestClient();
        client.EnterPort("ann");
        var me = client.Server.State.Players[0];
        me.Items[Hogshead] = 2;
        me.Items[LargerCup] = 2;
        me.Rum.Barrel = 0;
        me.Rum.Glass = 0;
        UIFormManager.Instance.OpenUIForm<RumStorageDlg>();
        client.Run(1);
        Assert.StartsWith("The barrel is dry.", client.Text("Label_Desc"));
        SendBytes(b => b.GS_ITEM_USE_REQ(b.USE_ITEM(Hogshead, 2)));
        SendBytes(b => b.GS_ITEM_USE_REQ(b.USE_ITEM(LargerCup, 1)));
        client.Run(1);
        Assert.Equal(0, me.Items[Hogshead]);
        Assert.InRange(me.Rum.Barrel, 39_900, 40_000);
        me.Rum.At -= 6 * 60 * 60;
        client.Run(TableConstUIData.Instance.CONST_RUM_CHECK_TERM);
        Assert.InRange(me.Rum.Glass, 15_000, 16_000);   // an ordinary one is full after four hours

        SendBytes(b => b.GS_ITEM_USE_REQ(b.USE_ITEM(LargerCup, 1)));
        client.Run(1);
        var larger = me.Works.Single(work => work.Kind == LargerCup);
        Assert.InRange(larger.End - larger.Start, 5.9 * 86400, 6 * 86400);   // the days of the first are not lost
    }
}
