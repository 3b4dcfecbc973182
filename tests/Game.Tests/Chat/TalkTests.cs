using System.Text.Json;
using System.Text.Json.Serialization;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>The player talks, and somebody answers.</summary>
public class TalkTests
{
    static string Said(eCHAT_CATEGORY where, long key = 0) =>
        string.Join('|', ChatManager.Instance.GetChats(where, key).Select(line => line.Message));

    static void Find(TestClient client, string name)
    {
        client.Run(1);
        client.In(() =>
            UIFormManager.Instance.FindUIForm<ChatUserSearchDlg>()!.GetControl<TextInput>(ChatUserSearchDlg.Components.Iuput_Text_Entry_01).Value = name);
        client.Tap("Button_Send");
        client.Tap("User_List_01");
        client.Run(1);
    }

    static void Write(TestClient client, string text)
    {
        client.In(() =>
            UIFormManager.Instance.FindUIForm<ChatSystemDlg>()!.GetControl<TextInput>(ChatSystemDlg.Components.Input_Emoji_Long).Value =
                text);
        client.Tap("Button_Send_Long");
        client.Run(0.5f);
    }

    [Fact]
    public void At_sea_one_hears_a_neighbour_over_his_harbour_and_sees_who_has_used_something()
    {
        using var client = new TestClient();
        client.EnterSea("ann");
        var me = client.Server.State.Players[0];
        var things = FieldMapManager.Get(FieldType.PVP)!.fManager;
        FieldObject? harbour = null;
        var near = Person.AllNeighbours.First(who => (harbour = things.GetFieldObjectFromUID(who.Id)) != null);
        client.Server.Chat.Say(GaleHarbour.Server.Chat.All, near, "Ahoy!");
        client.Until(() => AIToolTip.Instance.Get(harbour!.posKey) == "Ahoy!");

        var draught = TableItemInfo.Instance.Keys.Cast<int>().Select(kind => TableItemInfo.Instance.Get(kind)!)
            .First(item => item is { itemType: (int)eITEM_TYPE.ITEM_TYPE_BUFF,
                itemUseType: not (int)eITEM_USE_TYPE.BUFF_SHIELD, itemvalue4: > 0 });
        me.Items[draught.itemKind] = 1;
        SendBytes(b => b.GS_ITEM_USE_REQ(b.USE_ITEM(draught.itemKind, 1)));
        client.Until(() => AIToolTip.Instance.Get(Field.GetPosKey(me.IsleX, me.IsleY)) == Texts.Text(draught.itemName));
    }

    [Fact]
    public void Nobody_repeats_himself_before_all_is_said_and_then_the_oldest_comes_first()
    {
        using var client = new TestClient();
        string[] lines = ["a", "b", "c", "d", "e", "f"];
        string[] said = [.. Enumerable.Range(0, 30).Select(_ => client.Server.Gossip.Pick(lines))];
        Assert.Equal(lines, said[..6].Order());
        for (var i = 4; i < said.Length; i++) Assert.Equal(5, said[(i - 4)..(i + 1)].Distinct().Count());
    }

    [Fact]
    public void Who_asks_for_a_good_hears_where_it_is_sold()
    {
        using var client = new TestClient();
        var saffron = TableTradeItemInfo.Instance.GetAll().Values.Single(good => Named(good.Name) == "Saffron").Kind;
        var said = client.Server.Gossip.Filled("{city}: {goods}", null, "Where can I buy saffron?").Split(": ");
        Assert.Equal("saffron", said[1]);
        Assert.True(TradePrice.Makes(TableTradeCityInfo.Instance.GetAll().Values.Single(city => Named(city.Name) == said[0]).Kind, saffron));

        static string Named(string key) => NTextManager.Instance.GetText(key);
    }

    [Fact]
    public void Who_talks_with_nobody_goes_on_hearing_all()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Tap("Button_chatback01");
        client.In(() => UIFormManager.Instance.FindUIForm<ChatSystemDlg>()!.ChangePage(eCHAT_CATEGORY.PERSONAL));
        client.Run(1);
        client.Tap("Button_Return");
        client.Run(1);
        Assert.NotEqual("You have no conversations.", client.Text("Label_01_Emoji"));
    }

    [Fact]
    public void What_the_player_says_to_all_is_answered_and_still_there_on_the_next_day()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Tap("Button_chatback01");
        client.Tap("Tap_Button_01");
        client.Run(1);
        var before = client.In(() => ChatManager.Instance.GetChats(eCHAT_CATEGORY.GENERAL).Count);
        Assert.True(before > 0, "nobody had said anything before");
        Write(client, "Ahoy [b]all[/b] at 12:34 😀");
        client.Until(() => client.In(() => ChatManager.Instance.GetChats(eCHAT_CATEGORY.GENERAL).Count) >= before + 2);

        var mine = client.In(() => ChatManager.Instance.GetChats(eCHAT_CATEGORY.GENERAL).Single(line => line.IsMine));
        Assert.Equal("Ahoy [b]all[/b] at 12:34 😀", mine.Message);
        Assert.Equal("Ahoy [b]all[/b] at 12:34 😀", client.In(() => Markup.Strip(mine.GetWords())).Replace("\u2060", ""));
        Assert.Contains("[url=12:34]", client.In(() => mine.GetWords()));
    }

    [Fact]
    public void A_talk_outlives_the_game_and_ends_when_the_player_leaves_it()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        long partner;
        using (var client = new TestClient())
        {
            client.In(() => App.DataDir = folder);
            client.EnterPort("ann");
            client.Tap("Button_chatback01");
            client.Tap("Tap_Button_03");
            client.Tap("Sprite_Icon_Search_01");
            Find(client, "amos teal");
            partner = client.In(() => ChatManager.Instance.CurrentCategory.UniqueKey);
            Write(client, "one");
            Write(client, "two");   // in the same second
            client.Until(() => client.In(() => Said(eCHAT_CATEGORY.PERSONAL, partner).Split('|').Length) == 4);
            Assert.StartsWith("one|two|", client.In(() => Said(eCHAT_CATEGORY.PERSONAL, partner)));

            // What this machine remembers alone brings it back.
            client.In(() => ChatManager.Instance.Init());
            Assert.Equal("", client.In(() => Said(eCHAT_CATEGORY.PERSONAL, partner)));
            const int Missed = 45;   // more than two pages
            client.Run(Missed);
            var chat = client.Server.Chat;
            for (var i = 1; i <= Missed; i++)
                chat.Keep(GaleHarbour.Server.Chat.Talk(client.Server.State.Players[0].Uid, partner), chat.Find(partner),
                    i < Missed ? $"{i}" : "while you were away").At -= Missed - i;
            client.In(() => ChatManager.Instance.QueryGetMoreChat(eCHAT_CATEGORY.PERSONAL, partner));
            Assert.StartsWith("one|two|", client.In(() => Said(eCHAT_CATEGORY.PERSONAL, partner)));
            client.Until(() => client.In(() => Said(eCHAT_CATEGORY.PERSONAL, partner)).EndsWith("|while you were away"));
            client.Until(() => client.In(() => Said(eCHAT_CATEGORY.PERSONAL, partner).Split('|').Length) == 4 + Missed);

            client.In(() => ChatRoomManager.Instance.RemovePersonalChat(partner));
            Assert.Empty(client.In(() => SQLiteManager.Instance.Read(eCHAT_CATEGORY.PERSONAL, partner, long.MaxValue, 9)));
        }
        Directory.Delete(folder, recursive: true);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Whoever_comes_back_finds_all_that_was_written_to_him_meanwhile(bool alsoLate)
    {
        const int Known = 25, Missed = 45;   // each more than a page
        var folder = Directory.CreateTempSubdirectory().FullName;
        void Come(TestClient client)
        {
            client.In(() => App.DataDir = folder);
            client.EnterPort("ann");
        }
        static void Hear(TestClient client, string word, int count)
        {
            var (chat, ann) = (client.Server.Chat, client.Server.State.Players[0].Uid);
            for (var i = 0; i < count; i++)
            {
                client.Server.After(0, () => chat.Tell(chat.Find("amos teal")!, chat.Find(ann)!, $"{word}{i}"));
                client.Server.Step(1);
            }
        }
        using (var client = new TestClient(null, file: Path.Combine(folder, "server.json")))
        {
            Come(client);
            Hear(client, "o", Known);
            client.Run(1);
            client.Server.Save();
        }
        using (var client = new TestClient(null, file: Path.Combine(folder, "server.json")))
        {
            client.Server.Step(60);   // each test client begins on the same day
            Hear(client, "n", Missed);
            Come(client);
            client.Run(1);
            if (alsoLate) Hear(client, "late", 1);   // before he looks
            client.Tap("Button_chatback01");
            client.Tap("Tap_Button_03");
            client.Tap("Grid_Chat_Individual");
            client.Run(1);
            var amos = client.Server.Chat.Find("amos teal")!.Id;
            string[] missed = [.. Enumerable.Range(0, Missed).Select(i => $"n{i}"), .. alsoLate ? ["late0"] : (string[])[]];
            Assert.EndsWith(string.Join('|', [$"o{Known - 1}", .. missed]), client.In(() => Said(eCHAT_CATEGORY.PERSONAL, amos)));
            Assert.Equal(missed[^1], client.In(() => UIFormManager.Instance.FindUIForm<ChatSystemDlg>()!.Node.AllBelow<ChatItem>()
                .Where(row => row.Node.OnInScene).MaxBy(row => row.Index)!.Chat.Message));
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Also where the damage is found only when the history is written.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_damaged_history_is_kept_aside_and_a_new_one_begins(bool inTheMiddle)
    {
        var (folder, damaged) = (Directory.CreateTempSubdirectory().FullName, new byte[5000]);
        var file = Path.Combine(folder, "ChatDB.db");
        static void Write(int id, string text) => SQLiteManager.Instance.Add(eCHAT_CATEGORY.PERSONAL, 8,
            [new() { ChatID = id, UserIDSender = 8, userIDReceiver = 7, SendTime = 5, Message = text }]);
        if (inTheMiddle)
        {
            using var before = new World().Enter();
            App.DataDir = Directory.CreateDirectory(Path.Combine(folder, "before")).FullName;
            SQLiteManager.Instance.InitChatTables(7);
            for (var i = 10; i < 90; i++) Write(i, new('o', 900));
            using var all = new Microsoft.Data.Sqlite.SqliteConnection($"Data Source={App.DataDir}/ChatDB.db; Pooling=False");
            all.Open();
            using var merge = all.CreateCommand();
            merge.CommandText = "PRAGMA wal_checkpoint(TRUNCATE)";
            merge.ExecuteNonQuery();
            damaged = File.ReadAllBytes(Path.Combine(App.DataDir, "ChatDB.db"));
        }
        damaged.AsSpan(inTheMiddle ? 12_288 : 0).Fill((byte)'x');
        File.WriteAllBytes(file, damaged);

        using var _ = new World().Enter();
        Log.Sink = (_, _) => { };
        App.DataDir = folder;
        var history = SQLiteManager.Instance;
        history.InitChatTables(7);
        Write(1, "Good wind");
        Assert.Equal("Good wind", history.Read(eCHAT_CATEGORY.PERSONAL, 8, long.MaxValue, 9).Single().Message);
        Assert.Contains("xxx", File.ReadAllText(file + ".damaged"));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_room_has_those_who_were_invited_until_they_are_sent_away()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Server.State.Players[0].Shopping.PatronPoints = 1000;
        client.Tap("Button_chatback01");
        client.Run(1);
        client.In(() => SendBytes(b => b.GS_CHATROOM_CREATE_REQ("Cards", "Aces are high")));
        client.Run(1);
        var room = client.In(() => ChatRoomManager.Instance.Rooms.Single());
        client.Tap("Room_Information_Button");
        client.Tap("Button_Invitation");
        Find(client, "sloe");
        Assert.Equal(["ann", "Rosalind Sloe"], client.In(() => room.ChatRoomMembers.Select(member => member.LordName).ToArray()));
        Assert.NotNull(Node.FindActive("Sprite_VipLv1"));   // the medal of a patron
        client.Until(() => client.In(() => Said(eCHAT_CATEGORY.GROUP, room.ChatRoomID)).Contains(' '));   // she says hello

        client.Tap("Button_Out_01");
        client.Run(1);
        Assert.Equal(1, room.memberCount);
        client.In(() => SendBytes(b => b.GS_CHATROOM_LEAVE_REQ(room.ChatRoomID)));
        client.Run(1);
        Assert.Empty(client.In(() => ChatRoomManager.Instance.Rooms));
        Assert.Empty(client.Server.State.Rooms);
    }

    [Fact]
    public void A_line_that_the_world_may_not_hear_any_more_stays_with_who_has_written_it()
    {
        const string Long = "Whoever sails past the silver isle tonight should look out for the pirates behind its cape.", Short = "Ahoy!";
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Tap("Button_chatback01");
        client.Tap("Tap_Button_04");
        client.Run(1);
        var me = client.Server.State.Players[0];
        me.SpokenOn = LocalServer.Now / 86400;
        me.Spoken = TableChatPointInfo.Instance.Get(me.Castle.Level)!.Point - 1;
        string Written() => client.In(() =>
            UIFormManager.Instance.FindUIForm<ChatSystemDlg>()!.GetControl<TextInput>(ChatSystemDlg.Components.Input_Emoji_Long).Value);
        Write(client, Long);
        Assert.Equal(Long, Written());
        Write(client, Short);
        Assert.Equal(("", Short), (Written(), Said(eCHAT_CATEGORY.GLOBAL).Split('|')[^1]));
    }

    [Fact]
    public void What_everybody_says_is_read_in_the_reader_s_language()
    {
        using var ann = new TestClient();
        ann.EnterPort("ann");
        using var bob = new TestClient(ann);
        bob.EnterPort("bob");
        ann.Server.State.Players[1].Options = new() { Language = (int)eLANGUAGE_CODE.JPN };
        ann.In(() => ChatManager.Instance.SendChatToAll("Thank you!"));
        bob.Until(() => bob.In(() => Said(eCHAT_CATEGORY.GENERAL)).Contains("Thank you!"));
        Assert.EndsWith("ありがとう！", bob.In(() => ChatManager.Instance.GetChats(eCHAT_CATEGORY.GENERAL)
            .First(line => line.Message == "Thank you!").GetWords()));
    }

    [Fact]
    public void What_allies_have_said_stands_among_the_lines_of_all_until_the_player_hides_it()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var (player, mine) = (client.Server.State.Players[0], client.Server.Alliances.All[0]);
        client.Server.Chat.Keep(GaleHarbour.Server.Chat.Alliance(mine.Id), client.Server.Alliances.LeaderOf(mine), "of old");
        client.Server.Alliances.Join(mine, client.Server.Chat.Find(player.Uid)!);
        client.Run(1);
        client.Tap("Button_chatback01");
        client.Tap("Tap_Button_01");
        client.Until(() => client.In(() => Said(eCHAT_CATEGORY.GENERAL)).Contains("of old"));
        client.Server.Chat.Say(GaleHarbour.Server.Chat.All, client.Server.Alliances.LeaderOf(mine), "to all");
        client.Run(1);
        long SaidTo(string line) =>
            client.In(() => ChatManager.Instance.GetChats(eCHAT_CATEGORY.GENERAL).Single(chat => chat.Message == line).GuildID);
        Assert.Equal((mine.Id, 0), (SaidTo("of old"), SaidTo("to all")));   // its colour comes from that
        client.Tap("Button_GuildToggle");
        client.Run(1);
        Assert.DoesNotContain("of old", client.In(() => Said(eCHAT_CATEGORY.GENERAL)));
        Assert.True(client.In(() => ChatManager.Instance.GetChats(eCHAT_CATEGORY.GENERAL).Count) > 0);

        using var later = new TestClient(client);
        later.EnterPort("ann");
        Assert.True(later.In(() => User.Instance.IsGuildChatFilter));
    }

    [Fact]
    public void Players_say_what_players_can_say_and_no_more_of_it_than_fits()
    {
        using var ann = new TestClient();
        ann.EnterPort("ann");
        var (server, me) = (ann.Server, ann.Server.State.Players[0]);
        var items = me.Items.GetValueOrDefault(1503);
        void Say(string text, string facts = "", eCHAT_TYPE type = eCHAT_TYPE.NORMAL) =>
            ann.In(() => SendBytes(b => b.GS_CHAT_NATION_SEND_REQ((byte)type, text, facts)));

        Say("/item 1503 5");
        Say("", new('x', 12_000));
        Say("", "1&[FF0000]Servers close[-]", eCHAT_TYPE.CHATTYPE_WORLDBOSS);
        Say("That is all");
        ann.Until(() => ann.In(() => Said(eCHAT_CATEGORY.GENERAL)).Contains("That is all"));
        Assert.Equal(["/item 1503 5", "That is all"],
            server.Chat.Lines(GaleHarbour.Server.Chat.All).Where(line => line.From == me.Uid).Select(line => line.Text));
        Assert.Equal(items, me.Items.GetValueOrDefault(1503));

        for (var i = 0; i < 300; i++) server.Chat.Keep(GaleHarbour.Server.Chat.World, server.Chat.Find(me.Uid), $"{i}");   // in one second
        Assert.InRange(GaleHarbour.Server.Chat.Page(0, 20, server.Chat.Lines(GaleHarbour.Server.Chat.World)).Count(), 20, 200);

        me.Gold = 100_000;
        foreach (var name in (string[])["Bob&9", "[FF0000]Bob", "Bob"])
        {
            ann.In(() => SendBytes(b => b.GS_LORD_BASE_SET_REQ(Name: name)));
            ann.Run(0.5f);
            Assert.Equal(name == "Bob" ? "Bob" : "ann", me.Name);
        }

        server.ObeysChat = true;   // as who tries things out has it
        Say("/item 1503 5");
        ann.Until(() => me.Items.GetValueOrDefault(1503) == items + 5);

        for (var i = 0; i < 60; i++) Say("Listen!");
        ann.Run(1);
        Assert.Equal("Slow down a little.", ann.Text("PopUpAlarmDlg"));
    }

    [Fact]
    public void Nobody_fills_the_save_with_what_he_sends()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var state = client.Server.State;
        var bob = new Player { Uid = state.NextId(), Name = "Bob", Mails = [], Buildings = [new() { Kind = GameDefine.KIND_BUILD_CASTLE }] };
        state.Players.Add(bob);
        var (text, numbers) = (new string('x', 12_000), Enumerable.Range(70_000, 2_000));
        int Size() => JsonSerializer.SerializeToUtf8Bytes(state, new JsonSerializerOptions
            { IncludeFields = true, NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals }).Length;

        client.Run(1);
        var before = Size();
        client.In(() =>
        {
            SendBytes(b => b.GS_CHATROOM_CREATE_REQ("Larks", text));
            SendBytes(b => b.GS_MAIL_PERSONAL_SEND_REQ([bob.Uid], "Places", "Have a look", Bookmarkparams: text));
            SendBytes(b => b.GS_ROLLING_READ_SET_REQ(NoticeIdxs: numbers.Select(number => (long)number)));
            SendBytes(b => b.GS_OPTION_UPDATE_REQ(PushOption: new sbyte[text.Length]));
            SendBytes(b => b.GS_SHIP_FREIGHT_SET_REQ(ShipFreight: numbers.Take(500).Select(number => b.SHIP_FREIGHT(FreightKind: number)),
                ShipID: state.Players[0].Ships[0].Id));
            SendBytes(b => b.GS_USER_LIMIT_COUNT_INIT_REQ(CountType: 70_000));
        });
        client.Run(1);
        Assert.InRange(Size() - before, -5_000, 5_000);
        Assert.DoesNotContain(70_000, state.Players[0].Counts.Keys);

        client.In(() => SendBytes(b => b.GS_MAIL_PERSONAL_SEND_REQ([bob.Uid], "Places", "Have a look", Bookmarkparams: "51&30")));
        client.Until(() => bob.Mails.Count == 1);   // a sound one arrives
    }

    [Fact]
    public void A_deleted_talk_begins_anew()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var (chat, me) = (client.Server.Chat, client.Server.State.Players[0]);
        var amos = chat.Find("amos teal")!;
        void Hear(string words) => chat.Tell(amos, chat.Find(me.Uid)!, words);
        Hear("of old");
        client.Until(() => client.In(() => ChatRoomManager.Instance.GetPersonalChat(amos.Id)) != null);
        client.In(() => ChatRoomManager.Instance.RemovePersonalChat(amos.Id));
        client.Run(0.5f);

        Hear("Good wind");
        client.Tap("Button_chatback01");
        client.Tap("Tap_Button_03");
        client.Tap("Grid_Chat_Individual");
        client.Run(1);
        Assert.Equal("Good wind", client.In(() => Said(eCHAT_CATEGORY.PERSONAL, amos.Id)));
    }

    [Fact]
    public void What_the_player_does_with_a_line_concerns_whoever_said_it_also_when_others_speak_meanwhile()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Tap("Button_chatback01");
        client.Tap("Tap_Button_01");
        client.Run(1);
        var chat = client.Server.Chat;
        var (amos, others) = (chat.Find("amos teal")!, Person.AllNeighbours.Where(who => who.Name != "Amos Teal").Take(12).ToArray());
        chat.Say(GaleHarbour.Server.Chat.All, amos, "Fresh herring!");
        client.Run(1);
        client.Tap(client.In(() => UIFormManager.Instance.FindUIForm<ChatSystemDlg>()!.Node.AllBelow<ChatItem>()
            .Single(row => row.Node.OnInScene && row.Chat.Message == "Fresh herring!")
            .FindControl<Widget>(ChatItem.Components.Sprite_Icon_Lord_01)!.Node));
        foreach (var other in others) chat.Say(GaleHarbour.Server.Chat.All, other, "Ahoy!");
        var me = client.Server.State.Players[0];
        client.Server.State.Rooms.Add(new() { Id = 7, Title = "Herring", Members = { [me.Uid] = 0, [amos.Id] = 0, [others[0].Id] = 0 } });
        chat.Keep(GaleHarbour.Server.Chat.Room(7), others[0], "Who bids?");
        chat.Keep(GaleHarbour.Server.Chat.Room(7), amos, "Me!");
        client.Run(1);
        client.Tap("Button_Block");
        client.Run(1);
        Assert.Equal([amos.Id], me.Blocked);
        // His words no longer stand in the list of rooms, nor do they wait to be read
        Assert.Equal(("Who bids?", 1), client.In(() => ChatRoomManager.Instance.Rooms.Single()) is var room ? (room.lastChat!.Message, room.newCount)
            : default);
    }

    [Theory]
    [InlineData(eCHAT_TYPE.CHATTYPE_WORLDBOSS, "1&[FF0000]Bob[-]", "[FF0000]Bob[-] struck the last blow!", 0)]
    [InlineData(eCHAT_TYPE.CITYOCCUPATION_RELAY_WIN, "2&0&0&77", "2 victories in a row", 77)]
    [InlineData(eCHAT_TYPE.CITYOCCUPATION_STRUGGLE, "WOLF&Bob", "has driven [WOLF] Bob out of", 0)]
    [InlineData(eCHAT_TYPE.CHATTYPE_MERIDIA, "2&150", "The arena season begins in 2 minutes.", 0)]
    [InlineData(eCHAT_TYPE.CHATTYPE_MERIDIA, "4&0&1&0&Bob&0&WOLF", "[WOLF] Bob of Sea #1 has won the season!", 0)]
    [InlineData(eCHAT_TYPE.CHATTYPE_RALLY, "9&WOLF&Bob&5&30&3&0&4&0&12&&Ann&0&7&31&0&0&0&4",
        "[WOLF] Bob 5:30\nCastle level 9\nAnn 7:31\nCastle level 12", 0)]
    [InlineData(eCHAT_TYPE.CHATTYPE_PACKAGE_NOTICE_NATION, "0&0&x", null, 0)]
    [InlineData(eCHAT_TYPE.CHATTYPE_PACKAGE_NOTICE_NATION, "0&7&1901&33000&3&Bob",
        "Bob opened Admiral's Chest and found Enhancing Stone × 3!", 0)]
    [InlineData(eCHAT_TYPE.CHATTYPE_DISASSEMBLE_CRITICAL, "33000&4", "with rare luck: Enhancing Stone × 4!", 0)]
    [InlineData(eCHAT_TYPE.CHATTYPE_WORLDBOSS, "7", null, 0)]
    [InlineData(eCHAT_TYPE.CHATTYPE_BATTLEROYAL, "100&NO_SUCH_KEY{9}&a", "NO_SUCH_KEY{9}", 0)]
    public void News_are_told_from_their_facts_and_damaged_ones_not_at_all(eCHAT_TYPE type, string facts, string? told, long battle)
    {
        using var client = new TestClient();
        client.Expect("The chat cannot tell NO_SUCH_KEY");
        client.EnterPort("ann");
        var notice = client.In(() => ChatNotice.Of(new() { ChatType = type, Param = facts, UserIDSender = 1 }));
        if (told == null) Assert.Null(notice);
        else Assert.Contains(told, Markup.Strip(notice!.Said).Replace("\u2060", ""));
        Assert.Equal(battle, notice?.Battle ?? 0);
    }
}
