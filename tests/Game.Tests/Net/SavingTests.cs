using System.Buffers.Binary;
using System.Text.Json;
using System.Text.Json.Nodes;
using GaleHarbour.Engine;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public sealed class SavingTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    string Kept => Path.Combine(_folder, "port", "server.json");

    public void Dispose() => Directory.Delete(_folder, true);

    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("{}")]
    [InlineData("{ \"Players\": [ {")]
    [InlineData("\0\0\0\0\0\0\0\0")]
    [InlineData("{ \"SavedAt\": 9999999999999, \"Players\": [ { \"Uid\": 5 } ] }")]
    [InlineData("{ \"Players\": [ { \"Uid\": 5, \"Buildings\": [ { \"Kind\": 3 } ] } ] }")]
    [InlineData("{ \"Players\": [ { \"Uid\": 5, \"Troops\": { \"1\": 2147483647 } } ] }")]
    [InlineData("{ \"Players\": [ { \"Uid\": 5 } ], \"Abroad\": { \"Players\": [ { \"Troops\": { \"1\": 2147483647 } } ] } }")]
    public void A_damaged_save_file_costs_no_more_than_the_last_moment(string damage)
    {
        using var client = new TestClient(null, file: Kept);
        client.EnterPort("ann");
        client.Server.Save();
        client.Server.State.Players[0].Bread += 1;
        client.Server.Save();

        client.Expect("is damaged");
        client.Expect("makes no sense");
        File.WriteAllText(Kept, damage);
        Assert.Equal(client.Server.State.Players[0].Uid, Assert.Single(client.OtherServer(Kept).State.Players).Uid);
        Assert.Equal(damage, File.ReadAllText(Kept + ".damaged"));
    }

    [Fact]
    public void A_port_is_not_taken_for_damaged_where_the_tables_are_or_lack_something()
    {
        using var client = new TestClient(null, file: Kept);
        client.EnterPort("ann");
        client.Server.State.Bosses.Add(new() { Kind = -1 });
        client.Server.Save();
        var before = File.ReadAllText(Kept);
        Assert.Throws<TableException>(() => new LocalServer(new World(), Kept, Task.FromException(new TableException("army.txt, line 3"))));
        Assert.Equal(before, File.ReadAllText(Kept));

        var state = client.OtherServer(Kept).State;
        Assert.Equal((1, 0), (state.Players.Count, state.Bosses.Count));
    }

    [Fact]
    public void What_a_player_was_told_outlives_a_crash_and_what_goes_by_is_saved_now_and_then()
    {
        using var client = new TestClient(null, file: Kept);
        client.EnterPort("ann");
        client.Run(10);
        var me = client.Server.State.Players[0];
        Player Saved() => client.OtherServer(Kept).State.Players[0];
        me.Bread++;
        client.Run(5);
        Assert.NotEqual(me.Bread, Saved().Bread);

        client.Server.Sessions[0].At<MailDesk>().Give("SYSTEM_MAIL_COUPON_TITLE", "SYSTEM_MAIL_COUPON_TEXT", 0, []);
        client.Run(1.5f);
        Assert.Equal((me.Mails!.Count, me.Bread), (Saved().Mails!.Count, Saved().Bread));

        me.Bread++;
        client.Run(62);
        Assert.Equal(me.Bread, Saved().Bread);
    }

    const int Month = 30 * 86400;

    /// <param name="saved">When the game was saved by its own time, seen from now; <paramref name="clock"/> is what the machine's clock said.</param>
    [Theory]
    [InlineData(Month, -45, Month + 45)]   // it is right again after it was ahead
    [InlineData(-45, -Month, 0)]   // or behind
    public void Time_goes_on_while_the_game_is_closed_also_after_the_clock_was_wrong(int saved, int clock, int goesOn)
    {
        var now = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        Directory.CreateDirectory(Path.GetDirectoryName(Kept)!);
        File.WriteAllText(Kept, $$"""{ "SavedAt": {{now + saved}}, "SavedByClock": {{now + clock}}, "Players": [ null, { "Uid": 5, "Mails": [ null ] } ] }""");
        var world = new World();
        using var _ = world.Enter();
        Log.Sink = (_, _) => { };
        var server = new GaleHarbour.Server.LocalServer(world, Kept);
        Assert.InRange(GaleHarbour.Server.LocalServer.Now, now + goesOn, now + goesOn + 20);
        Assert.Empty(Assert.Single(server.State.Players).Mails!);   // and what says nothing is not read
    }

    [Fact]
    public void Neighbours_keep_their_word_after_the_game_was_closed()
    {
        long uid;
        using (var client = new TestClient(null, file: Kept))
        {
            client.EnterPort("ann");
            uid = client.Server.State.Players[0].Uid;
            SendBytes(b => b.GS_GUILD_MEMBER_APPLY_REQ(GuildID: client.Server.Alliances.All.First(each => each.Tag == "FOX").Id));
            client.Run(0.5f);
            Assert.Null(client.Server.Alliances.Of(uid));
            client.Server.Save();
        }
        using var again = new TestClient(null, file: Kept);
        again.EnterPort("ann");
        again.Until(() => again.Server.Alliances.Of(uid) != null);
    }

    [Fact]
    public void What_a_newer_version_has_saved_stays_in_the_file()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Kept)!);
        File.WriteAllText(Kept, """
            { "SavedAt": 1, "Season": 7, "Players": [ { "Uid": 5, "Pets": ["cat"], "Ships": [ { "Id": 6, "Figurehead": 3 } ] } ] }
            """);
        using var client = new TestClient();
        var server = client.OtherServer(Kept);
        server.State.Players[0].Bread = 77;
        server.Save();

        var saved = JsonNode.Parse(File.ReadAllText(Kept))!;
        var player = saved["Players"]![0]!;
        Assert.Equal((7, "cat", 3, 77),
            ((int)saved["Season"]!, (string)player["Pets"]![0]!, (int)player["Ships"]![0]!["Figurehead"]!, (int)player["Bread"]!));
    }

    [Fact]
    public void A_lost_save_file_is_replaced_by_the_one_before_and_a_linked_one_stays_where_it_is()
    {
        var elsewhere = Path.Combine(_folder, "elsewhere.json");
        Directory.CreateDirectory(Path.GetDirectoryName(Kept)!);
        File.CreateSymbolicLink(Kept, elsewhere);
        using var client = new TestClient(null, file: Kept);
        client.EnterPort("ann");
        client.Server.Save();
        client.Server.State.Players[0].Bread += 1;
        client.Server.Save();
        Assert.Equal(elsewhere, new FileInfo(Kept).LinkTarget);

        File.Delete(elsewhere);
        Assert.Single(client.OtherServer(Kept).State.Players);
    }

    [Fact]
    public void A_save_file_that_may_not_be_written_is_left_alone_and_the_player_hears_of_it()
    {
        using var client = new TestClient(null, file: Kept);
        client.EnterPort("ann");
        client.Server.Save();
        var before = File.ReadAllText(Kept);
        File.SetAttributes(Kept, FileAttributes.ReadOnly);
        client.Expect("is read-only");
        client.Server.State.Players[0].Bread += 1;
        client.Server.Save();
        Assert.Equal(before, File.ReadAllText(Kept));
        client.Until(() => UIFormManager.Instance.isShow<ImportantMessageBoxDlg>());

        File.SetAttributes(Kept, FileAttributes.Normal);
        client.Server.Save();
        Assert.NotEqual(before, File.ReadAllText(Kept));
    }

    [Fact]
    public void Buffs_and_buildings_at_sea_of_an_older_version_are_what_they_were()
    {
        const int Angle = 135, Level = 3;
        using var client = new TestClient();
        var state = JsonSerializer.Deserialize($$"""
            {
                "Version": 8,
                "Players": [ { "Works": [ { "Type": {{(int)eCOMMAND_TYPE.BUFF_WORK}}, "Slot": {{Level}},
                    "Level": {{(int)eBUFF_CONTENTS_TYPE.BUFF_BATTLEROYAL_WINNERSERVER}} } ] } ],
                "Alliances": [ { "Houses": [ { "Kind": {{KIND_BUILD_GUILD_CANNON_TOWER}}, "Values": [{{Angle}}, 5, 6, 0, 0] },
                    { "Kind": {{KIND_BUILD_GUILD_FORTRESS}}, "Values": [{{(int)eRESOURCE_TYPE.eWOOD}}, 0, 0, 0, 0] } ] } ]
            }
            """, StateJson.Default.State)!;
        state.Renew();
        var honour = state.Players[0].Works[0];
        Assert.True(honour.IsPrize);
        Assert.Equal(Level, honour.Level);
        Assert.Equal([Angle, (long)eRESOURCE_TYPE.eWOOD], state.Alliances[0].Houses.Select(house => house.Told));
    }

    [Fact]
    public void Lords_of_a_closed_account_leave_and_chosen_fleets_are_manned_like_those_at_the_dock()
    {
        using var client = new TestClient();
        var state = JsonSerializer.Deserialize("""
            {
                "Version": 10,
                "Players": [ { "Uid": 5, "LeftAt": 77 }, { "Uid": 6, "Account": 5 },
                    { "Uid": 7, "Ships": [ { "Id": 1, "Kind": 1, "Crew": { "1": 100, "2": 25 } }, { "Id": 2, "Kind": 1, "Crew": { "1": 10 } } ],
                        "Arena": { "Deck": { "1": { "1": 80, "2": 20 }, "2": { "1": 80 } } }, "War": { "Defence": { "1": { "1": 100 } } } } ]
            }
            """, StateJson.Default.State)!;
        state.Renew();
        Assert.Equal([77, 77, 0], state.Players.Select(lord => lord.LeftAt));
        var chosen = state.Players[2];
        Assert.Equal([100, 25, 80, 125], chosen.Arena.Deck.Values.Append(chosen.War.Defence[1]).SelectMany(crew => crew.Values));
    }

    [Fact]
    public void Thousands_of_small_purses_become_larger_ones_that_hold_as_much()
    {
        using var client = new TestClient();
        var state = JsonSerializer.Deserialize("""
            { "Version": 12, "Players": [ { "Items": { "1100": 2234, "1101": 5, "1200": 9 } } ] }
            """, StateJson.Default.State)!;
        long Worth() => state.Players[0].Items.Sum(item => (long)item.Value * TableItemInfo.Instance.Get(item.Key)!.Amount);
        var before = Worth();
        state.Renew();
        Assert.Equal(before, Worth());
        Assert.Equal(4 + 228 + 9, state.Players[0].Items.Values.Sum());
    }

    [Theory, InlineData(0, 1), InlineData(1 << 5, 0)]
    public void The_present_for_a_castle_level_is_not_missed_because_it_comes_with_the_quest_now(int fetched, long deeds)
    {
        const int RoomToGrow = 1124, Deed = 1910;
        using var client = new TestClient();
        var state = JsonSerializer.Deserialize($$"""
            { "Version": 12, "Players": [ { "Buildings": [ { "Kind": {{KIND_BUILD_CASTLE}}, "Level": 4 } ], "QuestsDone": [{{RoomToGrow}}],
                "StoryLevel": 4, "StoryGifts": {{fetched}} } ] }
            """, StateJson.Default.State)!;
        state.Renew();
        Assert.Equal(deeds, state.Players[0].Items.GetValueOrDefault(Deed));
    }

    /// <summary>They were kept as the ten numbers that messages say of them.</summary>
    [Theory]
    [InlineData(eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, (int)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_RESOURCE, "700", 0)]
    [InlineData(eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, (int)eFIELD_MOVE_RETURN.RETURN_RESOURCE, "2, 350", 0)]
    [InlineData(eFIELD_COMMAND_TYPE.RALLY, (int)eFIELD_MOVE_GOTO.GOTO_RALLY_POINT, "12345, 0, 0, 0, 3", 0)]
    [InlineData(eFIELD_COMMAND_TYPE.TRADE_CITY, (int)eFIELD_MOVE_GOTO.GOTO_TARADE_CITY_, "4", 0)]
    [InlineData(eFIELD_COMMAND_TYPE.GUILD_DEPOT_RESOURCE, (int)eFIELD_MOVE_GOTO.GOTO_GUILD_DEPOT_SET, "10, 20, 0, 30", 0)]
    [InlineData(eFIELD_COMMAND_TYPE.BATTLE_USER, (int)eFIELD_MOVE_RETURN.RETURN_COMMON, "0, 10, 20, 30", 20)]
    [InlineData(eFIELD_COMMAND_TYPE.BATTLE_USER, (int)eFIELD_MOVE_RETURN.RETURN_COMMON, "0, 0, 4011, 1", 0)]   // called back
    public void Fleets_of_an_older_version_sail_on(eFIELD_COMMAND_TYPE command, int move, string told, long wood)
    {
        using var client = new TestClient();
        var state = JsonSerializer.Deserialize($$"""
            { "Version": 4, "Players": [ { "Buildings": [ { "Kind": 1 } ], "Fleets": [ { "Command": {{(int)command}}, "Move": {{move}}, "Value": [{{told}}] } ] } ] }
            """, StateJson.Default.State)!;
        state.Renew();
        var fleet = state.Players[0].Fleets[0];
        if (command != eFIELD_COMMAND_TYPE.BATTLE_USER) Assert.StartsWith(told, string.Join(", ", fleet.Told));
        Assert.Equal(wood, fleet.Spoils.Wood);
    }

    [Fact]
    public void The_game_starts_even_when_nothing_sound_is_left_and_throws_nothing_away()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Kept)!);
        File.WriteAllText(Kept, "half");
        File.WriteAllText(Kept + ".before", "a port");
        using var client = new TestClient(null, file: Kept);
        client.Expect("is damaged");
        client.Server.Save();
        Assert.True(client.OtherServer(Kept).HasLostAll);   // also at the next start, until there is a new port
        client.EnterPort("ann");
        client.Until(() => UIFormManager.Instance.isShow<ImportantMessageBoxDlg>());
        client.Tap("Button_Confirm");
        client.Server.Cut();
        client.Run(20);
        Assert.False(UIFormManager.Instance.isShow<ImportantMessageBoxDlg>());   // he would take it for the new port
        client.Server.Save();
        Assert.False(client.OtherServer(Kept).HasLostAll);
        Assert.Equal(["half", "a port"], new[] { ".damaged", ".damaged2" }.Select(end => File.ReadAllText(Kept + end)));
    }

    [Fact]
    public void The_player_hears_that_nothing_can_be_saved_and_when_it_can_again()
    {
        File.WriteAllText(Path.GetDirectoryName(Kept)!, "a file where the folder should be");
        using var client = new TestClient(null, file: Kept);
        client.Expect("cannot be saved");
        client.EnterPort("ann");
        client.Until(() => UIFormManager.Instance.GetUIForm<ImportantMessageBoxDlg>() != null);

        File.Delete(Path.GetDirectoryName(Kept)!);
        client.Until(() => File.Exists(Kept));
    }

    [Theory]
    [InlineData("FFD8FFE0FFFF")]               // a JPG that ends in the middle of its head
    [InlineData("424D82000000000000007A0000006C0000000A000000F6FFFFFF")]   // no picture that the game shows
    public void A_damaged_picture_is_refused_at_once(string bytes) =>
        Assert.Throws<InvalidDataException>(() => PictureFile.Read(Convert.FromHexString(bytes)));

    [Fact]
    public void A_small_picture_that_unpacks_to_gigabytes_is_refused_before_it_does()
    {
        var picture = PictureFile.WritePng(new(300, 200, new Rgba[300 * 200]));
        PngSize.Check(picture);

        BinaryPrimitives.WriteInt32BigEndian(picture.AsSpan(16), 2);   // the sides stand at the head
        BinaryPrimitives.WriteInt32BigEndian(picture.AsSpan(20), 2);
        Assert.Throws<InvalidDataException>(() => PngSize.Check(picture));
    }
}
