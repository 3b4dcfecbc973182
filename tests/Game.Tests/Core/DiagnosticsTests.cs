using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>What helps those who run the game and those who work on it.</summary>
public class DiagnosticsTests
{
    [Fact]
    public void A_bag_that_loses_half_its_contents_is_reported_while_the_operators_watch()
    {
        const short Size = 0, Trace = 1;
        using var client = new TestClient();
        client.EnterPort("ann");
        var (line, bag) = (client.Server.Sessions.Single(), Inventory.Instance);
        int[] kinds = [.. TableItemInfo.Instance.Keys.Cast<int>()
            .Where(kind => bag.GetItemNum(kind) == 0
                && TableItemInfo.Instance.Get(kind)!.itemType == (int)eITEM_TYPE.ITEM_TYPE_CRAFT_MATERIAL).Take(120)];
        foreach (var kind in kinds) bag.SetItemNum(ItemTrace.Bag, kind, 1);
        var count = bag.GetTotalItemCount();

        line.Send(b => b.GS_DEBUG_CLIENT_REQUEST_NFY(Size, [7L]));
        client.Until(() => client.Logged.Contains($"Server: ann's client answers question {Size} with 7, {count}"));

        line.Send(b => b.GS_CONTENT_STATE_FLAG_NFY(1L << GameDefine.CONTENT_DEBUG_MANAGER));
        line.Send(b => b.GS_DEBUG_CLIENT_REQUEST_NFY(Trace, [1L]));
        client.Run(1.5f);
        foreach (var kind in kinds) bag.SetItemNum(ItemTrace.Combined, kind, 0);
        client.Until(() => client.Logged.Exists(text =>
            text.StartsWith($"Server: ann's client answers question {Trace} with {(int)ItemTrace.Combined}, ")));
    }

    [Fact]
    public void Who_works_on_the_game_sees_frame_rate_and_memory_over_every_screen()
    {
        using var client = new TestClient();
        User.SetQA();
        client.EnterPort("ann");
        Clock.Scale = 2;   // a battle runs faster, the machine does not
        client.Run(2);
        Assert.Equal("FPS : 30.00", client.Text("FPSLabel"));
        Assert.Contains("Login : ", client.Text("MemoryLabel"));
        User.Instance.assets.Set(1, 2, 3, 4);
        client.Tap("Button_Stocks");
        client.Until(() => UIFormManager.Instance.isShow<MessageBoxDlg>());
        Assert.Equal("ASSET NOT EQUAL", client.Text("Label_Title"));
        Assert.Contains("CL: 1, 2, 0, 3, 4\nSV: ", client.Text("Label_Contents"));
        client.Tap("Button_Confirm");

        var bag = Inventory.Instance;
        var held = bag.GetAllItem()[0];
        var (kind, count) = (held.kind, held.num);
        client.Tap("Button_Item");   // it is in nobody's way
        client.Run(1);
        Assert.DoesNotContain(client.Logged, line => line.Contains("kinds of items"));
        client.Tap("Button_Return");
        bag.SetItemNum(ItemTrace.Bag, kind, 0);
        client.Tap("Button_Item");
        client.Until(() => bag.GetItemKindNum(kind) == count);   // what the client has lost comes back
    }
}
