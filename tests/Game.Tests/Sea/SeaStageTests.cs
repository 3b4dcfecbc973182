using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class SeaStageTests
{
    [Fact]
    public void The_sea_button_leads_to_the_sea_and_back()
    {
        using var client = new TestClient();
        static bool Shows(string name) => Node.FindActive(name) != null;
        client.EnterPort("captain");
        client.Run(2);

        client.Tap("Button_Convert");
        client.Until(() => FieldStage._InitComplete, 0.3f);
        client.Run(1);
        Assert.Equal($"X: {User.Instance._field_Pos_X}", client.Text("Label_X"));
        Assert.False(Shows("Sprite_TalkBox"));
        Assert.False(Shows("FieldNavi"));

        client.Run(2);
        GameCameraController.Instance!.SetPosition(new(500, 0, 420), true);
        client.Run(0.5f);
        Assert.Equal("X: 500", client.Text("Label_X"));
        // As far as the lists of cities say, and the dialog in which one sends a fleet there
        var city = User.Instance.Trade.Quotes.ByDistance[0];
        GameCameraController.Instance.SetPosition(FieldMapManager.GetTradePortCamPosition(city.CityKind), true);
        client.Run(0.5f);
        Assert.Equal($"{city.Distance} mi", client.Text("distance"));
        client.Tap("back");   // the way home
        client.Run(0.5f);
        Assert.False(Shows("FieldNavi"));

        client.Tap("Button_Convert");
        client.Until(() => TerritoryStage._InitComplete, 0.3f);
        client.Run(0.5f);
        Assert.True(Shows("Sprite_TalkBox"));
        Assert.True(UIFormManager.Instance.isShow<MainWorkerDlg>());
        Assert.False(Shows("Sprite_Coord"));
    }

    [Fact]
    public void Who_taps_the_sea_button_twice_stays_at_sea()
    {
        using var client = new TestClient();
        client.EnterPort("captain");
        client.Run(2);
        var button = TestClient.Aim(Node.FindActive("Button_Convert")!).Pixel;
        client.Tap(button);
        client.Until(() => FieldStage._InitComplete, 0.3f);
        client.Tap(button);
        client.Run(1);
        Assert.True(GameMain.IsFieldStage);
    }

    [Fact]
    public void The_highest_castle_is_seen_at_sea()
    {
        using var client = new TestClient();
        client.Server.Settle += player => player.Castle.Level = GuildTerms.HighestCastle;
        client.EnterSea("captain");
        client.Run(1);   // what has no model is logged as an error
    }
}

public class ChartTests
{
    [Fact]
    public void The_chart_leads_to_a_town_and_back_to_where_the_player_was()
    {
        using var client = new TestClient();
        client.EnterSea("captain");
        client.Tap("Button_ToWorld");
        client.Tap("Button_Return");
        client.Run(1);
        Assert.Equal($"X: {User.Instance._field_Pos_X}", client.Text("Label_X"));

        client.Tap("Button_ToWorld");
        client.Run(2);
        var (port, town) = FieldMapManager.Get(FieldType.PVP)!.fMap.Ports.First();
        client.Tap(Node.FindActive("Markers")!.Kids.First(sign => sign.On
            && sign.Find("Marker_Name")!.Get<Label>()!.Text == Texts.Text(TableTradeCityInfo.Instance.Get(port)!.Name)));
        client.Until(() => FieldStage._InitComplete);
        client.Run(1);
        Assert.InRange(Vector2.Distance(town,
            new(GameCameraController.Instance!.CamGroundPosition.X, GameCameraController.Instance!.CamGroundPosition.Z)), 0, 6);
    }

    [Fact]
    public void Allies_show_on_the_chart_unless_the_player_does_not_want_them()
    {
        using var client = new TestClient();
        client.EnterSea("captain");
        var mine = client.Server.Alliances.All[0];
        mine.Members[client.Server.State.Players[0].Uid] = new() { Rank = 1 };
        SendBytes(b => b.GS_GUILD_INFO_REQ(mine.Id));
        client.Until(() => User.Instance.HasGuild());
        client.Tap("Button_ToWorld");
        client.Run(1);
        int Allies() =>
            Node.FindActive("Markers")!.Kids.Count(sign => sign.On
                && sign.Find("Marker_Icon")!.Get<Sprite>()!.SpriteName is "people" or "crown");
        Assert.Equal(mine.Members.Count - 1, Allies());
        Node[] signs = [.. Node.FindActive("Markers")!.Kids.Where(sign => sign.On && sign.Find("Marker_Icon") != null)];
        foreach (var (one, other) in signs.SelectMany((sign, i) => signs.Skip(i + 1), (sign, other) => (sign, other)))
            // none hides another
            Assert.True(Vector3.Distance(one.LocalPos, other.LocalPos) > 20 * (one.LocalScale.X + other.LocalScale.X));
        client.Tap("Button_Details");
        client.Tap("Button_Federation");
        client.Run(0.2f);
        Assert.Equal(0, Allies());
        Assert.Equal(0, Prefs.GetInt("FieldMap_VisibleGuildInfo", 1));
    }

    [Fact]
    public void A_game_that_began_on_an_older_map_gets_its_new_cities()
    {
        using var client = new TestClient();
        client.EnterSea("captain");
        var cities = client.Server.State.Cities;
        cities.RemoveAll(city => city.Kind == GameDefine.BRACKHAVEN_PORT);
        cities[0].Since = 0;   // its peace is over, so the server goes through them all
        client.Run(3);
        Assert.Single(cities, city => city.Kind == GameDefine.BRACKHAVEN_PORT);
        Assert.NotEqual(0, cities[0].Since);
    }

    [Fact]
    public void The_alliance_that_takes_the_last_city_rules_the_sea()
    {
        using var client = new TestClient();
        client.EnterSea("captain");
        var (server, mine) = (client.Server, client.Server.Alliances.All[0]);
        mine.Members[server.State.Players[0].Uid] = new() { Rank = 1 };
        SendBytes(b => b.GS_GUILD_INFO_REQ(mine.Id));
        client.Until(() => User.Instance.HasGuild());
        var before = BuffAssistant.GetTotalOnUser(1000, eBUFF_STAT_KIND.AMOUNT_PRODUCE_RESOURCE);
        void Win(int kind)
        {
            var city = server.Cities.Find(kind)!;
            city.Stage = GameDefine.eTRADECITY_OCCUPATION.eTRADECITY_OCCUPATION_BATTLE_ACTION;
            city.Since = 0;
            city.Challenger = mine.Id;
            client.Run(2);
        }

        foreach (var city in server.Cities.All) city.Holder = 0;
        Win(4);
        Assert.True(GuildManager.Instance.GetGuild().IsCityConquered(4));
        client.Until(() => UIFormManager.Instance.isShow<PopupOccupyCityWinnerDlg>());
        client.Tap("Button_Confirm");
        server.Sessions[0].At<GaleHarbour.Server.CitiesDesk>().Bless(server.Alliances.All[1]);   // others have ruled it until now
        client.Run(1);
        var asOthers = BuffAssistant.GetTotalOnUser(1000, eBUFF_STAT_KIND.AMOUNT_PRODUCE_RESOURCE);
        Assert.True(asOthers > before);
        mine.Taken.UnionWith(Enumerable.Range(1, 11));
        Win(12);
        Assert.True(BuffAssistant.GetTotalOnUser(1000, eBUFF_STAT_KIND.AMOUNT_PRODUCE_RESOURCE) > asOthers);
        Assert.Equal([mine.Name], User.Instance.recentGuildName);
        // It all begins anew, with the cities that it still holds
        Assert.Equal((true, false), (GuildManager.Instance.GetGuild().IsCityConquered(4), GuildManager.Instance.GetGuild().IsCityConquered(5)));
        client.Until(() => UIFormManager.Instance.isShow<ConquestCityDlg>());

        // What it has held and loses stays had
        server.Cities.GiveUp(server.Cities.Find(4)!);
        SendBytes(b => b.GS_GUILD_INFO_REQ(mine.Id));
        client.Run(1);
        Assert.True(GuildManager.Instance.GetGuild().IsCityConquered(4));
    }
}
