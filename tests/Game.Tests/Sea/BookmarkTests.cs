using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class BookmarkTests
{
    [Fact]
    public void The_list_shows_what_the_server_keeps()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Server.State.Players[0].Bookmarks.Add(new(1, "Silver isle", 0, 51, 30));
        BookmarkDlg.OpenList();
        client.Run(1);
        Assert.Equal("Silver isle", client.Text("Item_Name"));
    }

    [Fact]
    public void A_place_is_kept_found_again_and_given_up()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        CoordinateDlg.OpenFor(51, 30, "[b][FOX][/b] Marian Holt");   // as the menu over her harbour is headed
        client.Tap("Icon_Add");
        client.Tap("Enemy");
        client.Tap("Button_Confirm");
        client.Run(1);
        Assert.Equal(("[FOX] Marian Holt", "51", "30"), (client.Text("Item_Name"), client.Text("Label_X_Value"), client.Text("Label_Y_Value")));

        client.Tap("Tap_Mark");
        client.Run(0.5f);
        Assert.Null(Node.FindActive("GridItem_Bookmark"));
        client.Tap("Tap_Enemy");
        client.Tap("Sprite_Wastebask");
        client.Tap("Button_Yes");
        client.Run(0.5f);
        Assert.Equal((null, 0), (Node.FindActive("GridItem_Bookmark"), client.Server.State.Players[0].Bookmarks.Count));
    }
}
