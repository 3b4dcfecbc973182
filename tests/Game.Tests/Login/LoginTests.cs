using System.Text;
using GaleHarbour.Engine;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>From the title to the port and back, as a player goes it.</summary>
public sealed class LoginTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("gale-harbour-test").FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    static ILoginDlg? Title => GameFramework.Instance?.FindLoginDlg();
    static bool Asks => Title is { AsksPlayer: true };
    static bool InPort => GameMain.IsTerritoryStage && Title == null;
    static string? Message => UIFormManager.Instance.isShow<ImportantMessageBoxDlg>()
        ? UIFormManager.Instance.FindUIForm<ImportantMessageBoxDlg>()!.GetText(ImportantMessageBoxDlg.Components.Label_Message) : null;

    /// <param name="before">Whoever played before: on the same server, with the same settings.</param>
    /// <param name="address">Of a server outside; else it is the game's own.</param>
    TestClient Start(TestClient? before = null, string? address = null)
    {
        var client = new TestClient(before, ownTables: true);
        App.DataDir = _folder;
        KestroURL.S3URL = address ?? client.Server.Places.Web;
        KestroURL.IsOwnServer = address == null;
        Templates.Register();
        GameScene.Register();
        client.Launch();
        return client;
    }

    static void SignIn(TestClient client, string? name, string password)
    {
        client.Until(() => Asks);
        client.Run(0.5f);
        if (name != null) Node.FindActive("Input_ID")!.Get<TextInput>()!.Value = name;
        Node.FindActive("Input_PW")!.Get<TextInput>()!.Value = password;
        client.Tap("Button_Login");
        client.Run(0.5f);
        if (Node.FindActive("Input_Again") is not { } again) return;   // the name is known
        again.Get<TextInput>()!.Value = password;
        client.Tap("Button_Login");
    }

    [Fact]
    public void All_that_is_told_while_the_login_covers_the_port_can_be_read_after_it()
    {
        using var client = Start();
        SignIn(client, "ann", "sea");
        client.Until(() => GameMain.IsTerritoryStage && Title != null);
        string[] news = ["Your memory has faded.", "Somebody has beaten your fleet."];
        foreach (var text in news) client.In(() => PopUpAlarmDlg.Tell(text));
        foreach (var text in news)
            client.Until(() => Node.FindActive("PopUpAlarmDlg")?.AllBelow<Label>().Any(label => label.ProcessedText == text) == true);
    }

    [Fact]
    public void A_player_signs_in_once_and_is_asked_again_only_after_logging_out()
    {
        TestClient first;
        using (first = Start())
        {
            SignIn(first, " ann ", "sea");
            first.Until(() => InPort);
            Assert.Equal("ann", first.Server.State.Players.Single().Login);
            Prefs.Flush();
        }
        TestClient second;
        using (second = Start(first))
        {
            second.Until(() => Asks || InPort);
            Assert.True(InPort);
            PublicMethod.LogoutAndRestartGame();
            second.Until(() => Asks);
            Assert.Equal(("ann", ""), (Node.FindActive("Input_ID")!.Get<TextInput>()!.Value,
                Node.FindActive("Input_PW")!.Get<TextInput>()!.Value));
            Prefs.Flush();
        }
        using var third = Start(second);
        third.Until(() => Asks || InPort);
        Assert.True(Asks);
        SignIn(third, null, "guessed");
        third.Until(() => Message != null);
        Assert.Equal(NTextManager.Instance.GetText("ERROR_PASSWORD_OR_NAME"), Message);
        third.Tap("Button_Confirm");
        SignIn(third, null, "sea");
        third.Until(() => InPort);
        Assert.Single(third.Server.State.Players);
    }

    [Fact]
    public void A_server_sees_no_login_but_its_own()
    {
        TestClient home;
        using (home = Start())
        {
            SignIn(home, "ann", "sea");
            home.Until(() => InPort);
            Prefs.Flush();
        }
        using (var abroad = Start(address: "http://abroad"))
        {
            abroad.Until(() => Asks || InPort);
            Assert.True(Asks);
            Assert.Equal("", LoginStageWorker.Instance.GetAuthKey());
            SignIn(abroad, "bob", "land");
            abroad.Until(() => InPort);
            Prefs.Flush();
        }
        using var back = Start(home);
        back.Until(() => Asks || InPort);
        Assert.True(InPort);
    }

    [Fact]
    public void When_the_server_has_forgotten_the_player_nobody_is_blamed_for_a_wrong_password()
    {
        using (var first = Start())
        {
            SignIn(first, "ann", "sea");
            first.Until(() => InPort);
            Prefs.Flush();
        }
        using var anew = Start();
        anew.Until(() => Asks || Message != null);
        Assert.Null(Message);
        SignIn(anew, null, "sea");
        anew.Until(() => InPort);
    }

    [Fact]
    public void The_account_server_learns_where_messages_reach_the_player_though_the_login_is_over()
    {
        using var client = Start();
        var device = (DesktopHost)IPlatformHost.Now;
        device.Answers["MessagePlugin.GetPushToken"] = _ => null;   // the device does not know yet
        SignIn(client, "ann", "sea");
        client.Until(() => InPort);
        device.Answers["MessagePlugin.GetPushToken"] = _ => """{"type":"FCM","push_token":"here"}""";
        client.Until(() => LoginStageWorker.Instance.GetAuthEndCheck(), 5);
        Assert.Equal("here", client.Server.State.Players.Single().PushToken);
    }

    [Fact]
    public void Testers_choose_other_servers_at_the_title_and_come_back_when_there_are_none_of_that_name()
    {
        TestClient first;
        using (first = Start())
        {
            first.Server.Web.OtherServers = ["QA"];
            first.Until(() => Asks);
            first.Run(0.5f);
            var sky = Title!.Node.Find("Back")!;
            sky.Get<Listener>()!.LongPress!(sky);
            first.Run(0.5f);
            first.Tap("Button_Select");
            Prefs.Flush();
        }
        using (var second = Start(first))
        {
            SignIn(second, "ann", "sea");
            second.Until(() => InPort);
            Assert.Equal("QA", GameDefine.ServeName);
        }
        first.Server.Web.OtherServers = [];
        using var third = Start(first);
        third.Until(() => Asks || InPort);
        Assert.Equal("LOCAL", GameDefine.ServeName);
    }

    [Fact]
    public void Tables_are_read_in_the_version_that_the_server_announces()
    {
        const string Constants = "ndt/common/common_const_info";
        using var client = Start();
        var shipped = File.ReadAllText(DataClient.GetDataFilePath(Constants + ".txt"));
        var newer = Encoding.UTF8.GetBytes(shipped.Replace("GUILD_NEWS_REWARD_MAX\t100", "GUILD_NEWS_REWARD_MAX\t123"));
        client.Server.Web.Patch.Offer(new Dictionary<string, byte[]> { [Constants + "_7.txt"] = newer });
        client.Server.TableVersions = [3, 7];
        SignIn(client, "ann", "sea");
        client.Until(() => Message?.Contains("newer game data") ?? false);
        client.Tap("Button_Yes");
        client.Until(() => InPort);
        Assert.Equal(123, TableConstData.Instance.CONST_GUILD_NEWS_REWARD_MAX);
    }

    [Fact]
    public void A_building_that_the_server_has_forgotten_is_gone_after_the_reconnect()
    {
        using var client = Start();
        SignIn(client, "ann", "sea");
        client.Until(() => InPort);
        client.Run(1);
        var buildings = client.Server.State.Players[0].Buildings;
        var forgotten = buildings.First(building => building.Kind == GameDefine.KIND_BUILD_BARRACK);
        Assert.NotNull(TerritoryController.Instance!.GetBuildingController(forgotten.Plate));
        buildings.Remove(forgotten);

        client.Server.Cut();
        client.Until(() => Territory.Instance.GetBuildInfoFromPosIDX(forgotten.Plate) == null, 10);
        Assert.Null(TerritoryController.Instance.GetBuildingController(forgotten.Plate));
        Assert.Equal(buildings.Count, Territory.Instance.BuildingDic.Count);
    }

    [Fact]
    public void After_signing_out_of_a_dialog_the_next_port_has_its_bars()
    {
        using var client = Start();
        SignIn(client, "ann", "sea");
        client.Until(() => InPort);
        client.Run(1);
        var forms = UIFormManager.Instance;
        foreach (var button in (string[])["Button_UserPortrait", "Button_Option", "Button_0"])
        {
            client.Tap(button);
            client.Run(1);
        }
        Assert.True(forms.isShow<OptionAccountDlg>());
        PublicMethod.LogoutAndRestartGame();
        SignIn(client, null, "sea");
        client.Until(() => InPort);
        client.Run(1);
        Assert.False(forms.isShow<LordInfoDlg>());
        foreach (var bar in (UIForm[])[forms.FindUIForm<MainTopDlg>()!, forms.FindUIForm<MainBottomDlg>()!,
            forms.FindUIForm<MainWorkerDlg>()!])
            Assert.Equal((true, 0, 1), (forms.isShow(bar), bar.Node.LocalPos.Z, bar.Node.Get<Panel>()!.Alpha));
    }

    [Fact]
    public void A_slip_in_the_name_founds_no_harbour()
    {
        using var client = Start();
        SignIn(client, "ann", "sea");
        client.Until(() => InPort);
        PublicMethod.LogoutAndRestartGame();
        client.Until(() => Asks);
        client.Run(0.5f);
        Node.FindActive("Input_ID")!.Get<TextInput>()!.Value = "anm";
        Node.FindActive("Input_PW")!.Get<TextInput>()!.Value = "sea";
        client.Tap("Button_Login");
        client.Until(() => Node.FindActive("Input_Again") != null);
        Assert.Contains("anm", client.Text("Label_Newcomer"));
        client.Tap("Button_Login");   // the password stands there once
        client.Run(1);
        Assert.True(Asks);
        SignIn(client, "ann", "sea");
        client.Until(() => InPort);
        Assert.Single(client.Server.State.Players);
    }

    [Fact]
    public void A_new_player_chooses_face_and_name_once()
    {
        using var client = Start();
        (client.Server.AsksForFace, client.Server.Settle) = (true, null);
        SignIn(client, "ann@sea.example", "sea");
        client.Until(() => InPort);
        client.Tap("Button_Intro_Skip");
        client.Run(1);
        var choice = UIFormManager.Instance.FindUIForm<LordPortraitDlg2>()!;
        Assert.Equal("ann", client.Text("Input_Name"));
        choice.Choose(3);
        Node.FindActive("Input_Name")!.Get<TextInput>()!.Value = "Ann Bonny";
        client.Tap("Button_Change");
        client.Until(() => !UIFormManager.Instance.isShow<LordPortraitDlg2>());

        // The first talk is listened to, the second left before its end: that is enough of them.
        client.Until(() => UIFormManager.Instance.isShow<StoryDialogBoxDlg>());
        client.Run(0.5f);
        client.Tap("Back_Collider");
        client.Until(() => client.Text("Label_Title") == StoryPerson.Marsh.Name);
        UIFormManager.Instance.FindUIForm<StoryDialogBoxDlg>()!.Close();
        client.Until(() => !EventDirectionQueueManager.Instance.IsRunningEvent());
        Assert.False(UIFormManager.Instance.isShow<StoryDialogBoxDlg>());
        client.Run(1);
        var (player, lord) = (client.Server.State.Players[0], User.Instance.LORD);
        Assert.Equal(("Ann Bonny", 3, 2, "Ann Bonny", 3, player.Gold),
            (player.Name, player.Portrait, player.Intro, lord.GetName(), lord.GetImage(), TableConstData.Instance.CONST_USER_INIT_GOLD));

        PublicMethod.RestartGame();
        client.Until(() => Title != null);
        client.Until(() => InPort);
        client.Run(1);
        Assert.False(UIFormManager.Instance.isShow<LordPortraitDlg2>());
    }

    [Fact]
    public void With_a_new_password_the_old_one_is_worth_nothing()
    {
        using var client = Start();
        SignIn(client, "ann", "sea");
        client.Until(() => InPort);
        client.Run(1);
        UIFormManager.Instance.OpenUIForm<EmailManagementDlg>();
        client.Run(0.5f);
        Assert.Equal("ann", client.Text("Label_NowEmail"));
        client.Tap("Button_Change2");
        foreach (var (input, text) in ((string, string)[])[("Input_ChangePW", "sea"), ("Input_ChangeNewPW", "ocean"),
            ("Input_ChangeNewPWCheck", "ocean")]) Node.FindActive(input)!.Get<TextInput>()!.Value = text;
        client.Tap("Button_Save");
        client.Tap("Button_Yes");
        SignIn(client, null, "sea");
        client.Until(() => Message != null);
        client.Tap("Button_Confirm");
        SignIn(client, null, "ocean");
        client.Until(() => InPort);
    }

    [Fact]
    public void A_player_who_closes_the_account_can_still_think_better_of_it()
    {
        using var client = Start();
        void Answer(string key, string button)
        {
            client.Until(() => Message == string.Format(NTextManager.Instance.GetText(key), 1));
            client.Run(0.5f);
            client.Tap(button);
        }
        SignIn(client, "ann", "sea");
        client.Until(() => InPort);
        UIFormManager.Instance.OpenUIForm<OptionAccountDlg>()!.SetLordInfo();
        client.Tap("Sprite_Secession_Back");
        Answer("UI_OPTION_LEAVE_GAME_CONFIRM_MESSAGE", "Button_Yes");
        Answer("UI_OPTION_LEAVE_COMPLETE", "Button_Confirm");

        SignIn(client, "ann", "sea");
        Answer("UI_OPTION_LEAVE_ASK", "Button_No");   // leads back to the sign-in
        SignIn(client, "ann", "sea");
        Answer("UI_OPTION_LEAVE_ASK", "Button_Yes");
        Answer("UI_OPTION_LEAVE_CANCEL_COMPLETE", "Button_Confirm");
        SignIn(client, "ann", "sea");
        client.Until(() => InPort);
    }

    [Fact]
    public void A_lost_connection_heals_by_itself_or_the_player_decides()
    {
        using var client = Start();
        client.Expect("The network is unplugged");
        SignIn(client, "ann", "sea");
        client.Until(() => InPort);
        client.Run(1);
        var port = TerritoryController.Instance;

        client.Server.Cut();
        client.Until(() => !Plays());
        client.Until(Plays, 3);

        client.Net.Unplugged = true;
        client.Server.Cut();
        client.Run(9);
        Assert.Null(Message);
        client.Until(() => Message != null, 5);
        client.Run(30);   // and the player thinks about it
        client.Net.Unplugged = false;
        client.Tap("Button_Yes");
        client.Until(Plays, 3);
        Assert.True(InPort);
        Assert.Same(port, TerritoryController.Instance);

        client.Server.Faults[ePACKET_ID.GS_RELOGIN_REQ] = new(Result: 1);
        client.Server.Cut();
        client.Until(() => Title != null, 3);
        client.Until(() => InPort);   // with the key that the player still has

        static bool Plays() => NetFB.Instance is { isConnected: true }
            && CAutoRelogin.Instance is { IsActive: true, ReloginState: CAutoRelogin.eAUTORELOGIN_STATE.DETECT_DISCONNECT };
    }

    [Fact]
    public void Whoever_signs_in_elsewhere_takes_the_place_and_gives_it_back()
    {
        using var here = Start();
        SignIn(here, "ann", "sea");
        here.Until(() => InPort);
        using (var there = Start(here))
        {
            there.Until(() => Asks || InPort);
            Assert.True(InPort);
        }
        here.Until(() => Message != null);
        Assert.Equal(NTextManager.Instance.GetText("ERROR_SYSTEM_DUPLICATION_LOGIN"), Message);
        here.Run(30);
        Assert.False(GameMain.IsStartStage);   // it does not fight for the place
        here.Tap("Button_Confirm");
        here.Until(() => InPort && Message == null);
    }

    [Fact]
    public void Maintenance_ends_by_itself()
    {
        using var client = Start();
        client.Server.Faults.ClosedUntil = new DateTimeOffset(2030, 1, 1, 0, 0, 30, default).ToUnixTimeSeconds();
        SignIn(client, "ann", "sea");
        client.Until(() => UIFormManager.Instance.isShow<InServiceDlg>());
        client.Run(1);
        Assert.StartsWith("00:00:2", client.Text("Label_Time"));
        client.Until(() => InPort, 60);
        Assert.False(UIFormManager.Instance.isShow<InServiceDlg>());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(99)]
    public void The_port_opens_with_the_newest_data_however_damaged_it_arrives(int damaged)
    {
        const string texts = "ndt/language/eng/client.txt";
        using var client = Start();
        client.Expect("The patch ended");
        var newer = File.ReadAllText(Path.Combine(Shipped.Folder("data"), texts))
            .Replace("\nUI_COMMON_NOTICE\tNotice", "\nUI_COMMON_NOTICE\tNews");
        client.Server.Web.Patch.Offer(new Dictionary<string, byte[]> { [texts] = Encoding.UTF8.GetBytes(newer) });
        client.Server.Faults.DamagedZips = damaged;
        SignIn(client, "ann", "sea");
        Agree();
        if (damaged > 9)
        {
            client.Until(() => Message != null && !Message.Contains("newer game data"));
            Assert.Contains("1_2.zip", Message);
            client.Server.Faults.DamagedZips = 0;
            client.Tap("Button_Confirm");
            Agree();
        }
        client.Until(() => InPort);
        Assert.Equal("News", NTextManager.Instance.GetText("UI_COMMON_NOTICE"));

        void Agree()
        {
            client.Until(() => Message?.Contains("newer game data") ?? false);
            client.Tap("Button_Yes");
        }
    }

    [Fact]
    public void With_files_missing_the_game_says_which_and_lets_nobody_in()
    {
        using var client = Start();
        PromiseLoader.Obstacle = "data/army.txt is missing: install the game again.";
        client.Until(() => Message?.Contains("army.txt") ?? false);
        client.Tap("Button_Yes");   // nothing has changed
        client.Run(1);
        client.Until(() => Message?.Contains("army.txt") ?? false);
        Assert.False(InPort);
    }

    /// <summary>Each is something that the servers owe on the way, and do not give: a web page, or a message of the game server.</summary>
    [Theory]
    [InlineData("server_info")]
    [InlineData("AuthServerList", false)]   // then the configured one is asked
    [InlineData("/auth/login")]
    [InlineData("serverinfoGet")]
    [InlineData("maintenanceTime")]
    [InlineData("GS_ENCRYPTKEY_NFY")]
    [InlineData("GS_PATCH_START_NFY")]
    [InlineData("systeminfo")]
    [InlineData("final.version")]
    [InlineData("info/1.txt")]
    [InlineData("1_2.zip")]
    [InlineData("GS_ALL_OBJLIST_NFY")]
    public void Whatever_the_servers_withhold_the_bar_moves_until_a_message_leads_on(string what, bool needed = true)
    {
        using var client = Start();
        client.Expect("The patch ended");
        client.Server.Web.Patch.Offer(new Dictionary<string, byte[]> { ["ndt/common/new.txt"] = Encoding.UTF8.GetBytes("new") });
        var withheld = Enum.TryParse<ePACKET_ID>(what, out var message);
        if (withheld) client.Server.Faults[message] = new(Drop: true);
        else client.Net.SilentPage = what;

        Assert.Equal(needed, !Arrives());
        if (!needed) return;
        if (withheld) client.Server.Faults[message] = Fault.None;
        else client.Net.SilentPage = "none";
        client.Tap("Button_Confirm");
        Assert.True(Arrives());

        // A second is as long as a player may see nothing move.
        bool Arrives()
        {
            for (var seen = ""; !InPort; client.Run(1))
            {
                if (Message is { } text && text.Contains("does not answer")) return false;
                if (Asks) SignIn(client, "ann", "sea");
                else if (Message is { } question)
                {
                    Assert.Contains("newer game data", question);
                    client.Tap("Button_Yes");
                }
                else if (Title != null)
                {
                    var now = client.Text("Label_Per") + client.Text("Label_Step");
                    Assert.NotEqual(seen, now);
                    seen = now;
                }
            }
            return true;
        }
    }
}
