using System.Numerics;
using GaleHarbour.Engine;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public class PresentTests
{
    [Fact]
    public void Presents_wait_before_the_embassy_and_what_is_in_them_is_the_players()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Run(2);
        var (server, ann) = (client.Server.Sessions.Single(), client.Server.State.Players[0]);
        for (var i = 1; i <= 2; i++) ann.Presents.Add(new() { Id = i, Kind = 1922, At = LocalServer.Now });
        ann.Presents.Add(new() { Id = 3, Kind = 1922, At = LocalServer.Now - 90_000 });   // too late
        server.Send(b => b.GS_GUILD_PRESENT_COUNT_NFY(2));
        client.Run(0.5f);
        var boxes = Node.FindActive("T_GiftBox_01")!;
        GameCameraController.Instance!.SetPosition(boxes.Pos, true);
        client.Run(1);
        var before = new Dictionary<int, long>(ann.Items);
        TerritoryUnit.DestroyAllTerritoryUnit();   // nobody strolls past them
        client.Tap(boxes.Pos + new Vector3(0, 0.5f, 0));
        client.Until(() => UIFormManager.Instance.isShow<GuildGiftDlg2>());
        Assert.False(boxes.On);

        ann.Presents.Add(new() { Id = 4, Kind = 1922, At = LocalServer.Now });   // meanwhile an ally is lucky
        server.Send(b => b.GS_GUILD_PRESENT_ALRAM_NFY(ReceiveItemCnt: 3));
        client.Until(() => GuildPresent.Instance.GetItemCount() == 3);

        for (var left = 2; left >= 0; left--)
        {
            client.Tap(Node.FindActive("Gift_Box")!.Kids.First(box => box.On));
            client.Tap("Button_Select");
            client.Until(() => UIFormManager.Instance.isShow<GuildGiftDlg3>());
            Assert.Equal(left, GuildPresent.Instance.GetItemCount());
            client.Run(0.5f);
            UIFormManager.Instance.CloseUIForm<GuildGiftDlg3>();
            client.Run(0.5f);
        }
        var got = ann.Items.Where(item => item.Value != before.GetValueOrDefault(item.Key)).ToArray();
        Assert.Equal(9, got.Sum(item => item.Value - before.GetValueOrDefault(item.Key)));
        Assert.All(got, item => Assert.Equal(item.Value, Inventory.Instance.GetItemKindNum(item.Key)));
        Assert.False(UIFormManager.Instance.isShow<GuildGiftDlg2>());   // nothing is left to open
    }

    [Fact]
    public void A_victory_as_never_before_brings_presents_once()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var (server, ann) = (client.Server, client.Server.State.Players[0]);
        client.In(() => server.Alliances.Join(server.Alliances.All[0], Person.Of(ann)));
        var crab = TableMonsterInfo.Instance.Get(5)!;
        int PresentsFor(int stars) => client.In(() =>
        {
            var before = ann.Presents.Count;
            server.Sessions[0].At<QuestsDesk>().WinStars(crab, stars);
            return ann.Presents.Count - before;
        });
        Assert.Equal([1, 0, 1, 0], new[] { 1, 2, 3, 3 }.Select(PresentsFor));
    }
}
