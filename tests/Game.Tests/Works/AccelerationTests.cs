using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public sealed class AccelerationTests
{
    [Fact]
    public void Who_pays_a_part_types_his_number_in_peace_and_pays_the_same_part_again()
    {
        using var client = new TestClient();
        client.Server.Settle = player =>
        {
            GrownPort.Settle(client.Server.State, player);
            player.Gold = 10_000;
            for (var hourglass = 2001; hourglass <= 2006; hourglass++) player.Items[hourglass] = 3;   // so many that gold stands at both ends
        };
        client.EnterPort("ann");
        var ann = client.Server.State.Players[0];
        SendBytes(b => b.GS_COMMAND_REQ((sbyte)GameDefine.eCOMMAND_TYPE.EXTEND_TYPE, GameDefine.KIND_BUILD_CASTLE, PosIndex: 1,
            CurrentItem: [b.ITEM(0)]));
        client.Until(() => Territory.Instance.Works.WorkDic.Count > 0);
        var work = Territory.Instance.Works.WorkDic.Values.Single();
        work.COMPLETETIME = ann.Works[0].End += 36_000;
        AccelerationDlg.Show(work);

        var grid = Node.FindActive("AccelerationDlg")!.GetBelow<InfinityGrid>()!;
        AccelGridItemInfo Last() => (AccelGridItemInfo)grid.DataList[^1];
        grid.JumpOnTarget(grid.DataList.Count - 1);
        client.Run(1);
        client.Tap(grid.Rows.OfType<AccelGridItem>().First(row => row.Record == Last()).Node);
        client.Tap("Input_UseNum");
        var input = Node.FindActive("Input_UseNum")!.Get<TextInput>()!;
        input.SelectionStart = 0;
        input.Insert("");
        client.Run(100);   // meanwhile the whole price falls
        Assert.Equal("", input.Value);
        input.Insert("60");

        var gold = ann.Gold;
        for (var times = 1; times <= 2; times++)
        {
            client.Tap("Button_Confirm");
            client.Run(1);
            Assert.Equal((gold - 60 * times, "60"), (ann.Gold, input.Value));
            Assert.True(grid.Rows.OfType<AccelGridItem>().Single(row => row.IsChosen).Record == Last());
        }

        AccelerationDlg.Show(work);
        client.Run(1);
        client.Tap("Input_UseNum");
        work.COMPLETETIME = ann.Works[0].End = ServerClock.Now + 700;   // allies have helped: smaller hourglasses will do
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.WorksUpdated, 0);
        client.Run(0.5f);
        Assert.False(input.IsSelected);   // his number was not meant for those
    }
}
