using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class BarTests
{
    [Fact]
    public void What_comes_up_at_sea_is_told_one_after_the_other_until_the_player_has_looked()
    {
        using var client = new TestClient(null, ownTables: true);
        static bool Shows(string name) => Node.FindActive(name) != null;
        client.EnterSea("captain");
        TableConstData.Instance.CONST_MERMAID_ALARM_TIME = 10;
        var (server, now) = (client.Server.Sessions.Single(), ServerClock.Utc);
        server.Send(b => b.GS_VETERAN_EMPIRE_EMERSION_NFY(now, now + 60));
        client.Run(1.5f);
        Assert.Equal(Texts.Text("UI_VETERAN_EMPIRE_COMING"), client.Text("Label_Notice"));

        server.Send(b => b.GS_MERMAIDISLE_EMERSION_NFY(PosX: 420, PosY: 380, IsAlarmSet: true));   // gone sooner, so told first
        client.Run(1.5f);
        Assert.False(Shows("UniqueShip_Notice"));
        client.Tap("Button_MermaidCoordinate");
        client.Run(0.5f);
        Assert.Equal("X: 420", client.Text("Label_X"));
        client.Run(30);   // it stays as long as they are near
        Assert.True(Shows("UniqueShip_Notice"));
        Assert.Equal(Texts.Text("UI_VETERAN_EMPIRE_COMING"), client.Text("Label_Notice"));

        client.Tap("Button_ToWorld");
        client.Tap("Button_Return");
        client.Run(2);
        Assert.False(Shows("UniqueShip_Notice"));
    }

    [Fact]
    public void Two_gains_of_power_are_told_each_by_itself_and_counted_in_one_go()
    {
        using var client = new TestClient();
        client.EnterPort("captain");
        client.Run(3);
        int Shown() => int.Parse(client.Text("Label_Combatpower").Replace(",", ""));
        var (before, last) = (Shown(), 0);
        List<string> told = [];
        void Gain(int power)
        {
            client.Server.Sessions.Single().Send(b => b.GS_LORD_BATTLEPOWER_NFY(b.BATTLEPOWER_DATA(BattlePower: before + power)));
            for (var i = 0; i < 15; i++)
            {
                client.Run(0.04f);
                Assert.True(Shown() >= last, $"{last}, then {Shown()}");
                last = Shown();
                if (Node.FindActive("Com_BattlePower")?.GetBelow<Label>()?.ProcessedText is { } gain
                    && !told.Contains(Markup.Strip(gain))) told.Add(Markup.Strip(gain));
            }
        }

        Gain(60);
        Gain(80);
        Gain(80);
        Gain(80);
        Assert.Equal((before + 80, "+60 +20"), (last, string.Join(' ', told)));
    }

    [Fact]
    public void News_come_one_at_a_time_and_wait_while_the_bar_is_away()
    {
        using var client = new TestClient();
        client.EnterPort("captain");
        client.Run(2);
        var news = UserNoticeQueueManager.Instance;
        foreach (var text in (string[])["first", "second", "third"])
            news.Register(new(UserNoticeInfo.NoticeType.Ship_CollectionGrade, text));
        client.Run(1);
        Assert.Equal("first", client.Text("Label_UserNotice"));
        client.Run(5);
        Assert.Equal("second", client.Text("Label_UserNotice"));

        client.Tap("Button_Item");
        client.Run(20);
        client.Tap("Button_Return");
        client.Run(1);
        Assert.Equal("second", client.Text("Label_UserNotice"));
        client.Run(10);
        Assert.Null(Node.FindActive("UserNotice"));
    }

    [Fact]
    public void A_window_that_is_narrowed_while_a_form_stands_open_shows_all_its_buttons()
    {
        using var client = new TestClient();
        client.EnterPort("captain");
        client.Run(2);
        client.Tap("Button_Item");
        client.Run(1);
        ((HeadlessBackend)Display.Backend).Resize(360, 900);
        client.Run(0.5f);
        var buttons = new List<Button>();
        UIFormManager.Instance.FindUIForm<MainItemDlg>()!.Node.AllBelow(buttons);
        Assert.NotEmpty(buttons);
        foreach (var button in buttons.Where(button => button.Node.OnInScene))
        {
            var box = Widget.BoundsOf(button.Node)!.Value;
            float Pixel(float x) => UiCamera.Main!.Camera.WorldToScreen(button.Node.ToWorld(new(x, 0, 0))).X;
            Assert.True(Pixel(box.X) >= 0 && Pixel(box.Right) <= 360, $"{button.Node} is cut off");
        }
        client.Tap("Button_Return");
    }

    [Fact]
    public void A_form_looks_the_same_after_the_window_had_another_size_for_a_while()
    {
        using var client = new TestClient();
        client.EnterPort("captain");
        client.Run(2);
        client.Tap("Button_Mail");
        client.Run(1);
        var labels = new List<Label>();
        UIFormManager.Instance.FindUIForm<MailboxDlg>()!.Node.AllBelow(labels);
        string[] Places() => [.. labels.Select(label => $"{label.Text} {label.Size} {label.Node.Pos:0.000}")];

        var before = Places();
        ((HeadlessBackend)Display.Backend).Resize(1600, 900);
        client.Run(0.5f);
        Assert.NotEqual(before, Places());
        ((HeadlessBackend)Display.Backend).Resize(720, 1280);
        client.Run(0.5f);
        Assert.Equal(before, Places());
    }

    [Fact]
    public void In_a_wide_window_too_a_page_keeps_taps_from_the_one_behind_it()
    {
        using var client = new TestClient();
        client.EnterPort("captain");
        client.Run(2);
        client.Tap("Button_Mail");
        client.Run(1);
        UIFormManager.Instance.OpenUIForm<OptionSystemDlg>();
        foreach (var (width, height) in new[] { (720, 1280), (1600, 900), (1024, 700) })
        {
            ((HeadlessBackend)Display.Backend).Resize(width, height);
            client.Run(0.5f);
            for (var x = 8; x < width; x += 16)
                for (var y = 8; y < height; y += 16)
                    Assert.IsType<OptionSystemDlg>(UiCamera.At(new(x, y))?.GetAbove<UIForm>());
        }
    }

    [Fact]
    public void After_the_board_the_player_looks_where_he_did_before_and_an_idle_builder_leads_him_home()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Run(2);
        var camera = GameCameraController.Instance!;
        var fields = new Vector3(-20, 0, 20);
        camera.SetPosition(fields);
        client.Run(0.5f);
        client.Tap("Button_Tansy");
        client.Until(() => UIFormManager.Instance.isShow<TansyDlg>());
        client.Run(1);
        Assert.NotEqual(fields, camera.CamGroundPosition);
        client.Tap("Button_Return");
        client.Run(1);
        Assert.Equal(fields, camera.CamGroundPosition);

        client.Tap("Button_Worker1");
        client.Until(() => UIFormManager.Instance.isShow<MainBuildSelectDlg>());
        Assert.Equal(KIND_BUILD_CASTLE, UIFormManager.Instance.FindUIForm<MainBuildSelectDlg>()!.BuildKind);

        UIFormManager.Instance.FindUIForm<MainBuildSelectDlg>()!.Close();
        Territory.Instance.Works.AddWorkData(new() { IDX = 99, COMMANDTYPE = (byte)eCOMMAND_TYPE.EXTEND_TYPE,
            TARGET_IDX = Territory.Instance.GetBuildInfo(KIND_BUILD_CASTLE)!.i64IDX });
        client.Run(1);
        client.Tap("Button_Worker1");   // others work there
        client.Until(() => UIFormManager.Instance.isShow<MainBuildSelectDlg>());
        Assert.NotEqual(KIND_BUILD_CASTLE, UIFormManager.Instance.FindUIForm<MainBuildSelectDlg>()!.BuildKind);

        UIFormManager.Instance.FindUIForm<MainBuildSelectDlg>()!.Close();
        User.Instance.assets.Set(0, 0, 0, 0);
        client.Run(1);
        client.Tap("Button_Worker1");   // a house's page says what it lacks
        client.Until(() => UIFormManager.Instance.isShow<MainBuildSelectDlg>());
        Assert.NotEqual(KIND_BUILD_CASTLE, UIFormManager.Instance.FindUIForm<MainBuildSelectDlg>()!.BuildKind);
    }
}

public class PatrolTests
{
    [Fact]
    public void The_Empires_patrols_are_out_for_an_hour_and_are_announced_when_they_come_again()
    {
        using var client = new TestClient();   // its clock begins with a round
        client.EnterSea("captain");
        var (sea, player) = (client.Server.Sea, client.Server.State.Players[0]);
        player.Buildings.Single(building => building.Kind == GameDefine.KIND_BUILD_CASTLE).Level = 6;
        var patrol = sea.Nearest(player.IsleX, player.IsleY, thing => thing.IsPatrol)!;
        Assert.Null(AlarmQueue.Instance.Current);

        player.Fleets.Add(new() { ToX = patrol.X, ToY = patrol.Y, End = ServerClock.Now + 9000 });
        Later(3700);
        Assert.Equal(patrol, sea.At(patrol.X, patrol.Y));   // it waits for who sails against it
        player.Fleets.Clear();
        Assert.Null(sea.At(patrol.X, patrol.Y));

        Later(7000);   // he sleeps, and is there again when they come
        Later(200);
        Assert.Equal(patrol, sea.At(patrol.X, patrol.Y));
        Assert.Equal(AlarmInfo.eTYPE.VETERAN, AlarmQueue.Instance.Current?.m_eType);

        void Later(int seconds)
        {
            Clock.Advance(seconds);
            client.Server.Step(seconds);
            client.Run(1);
        }
    }
}
