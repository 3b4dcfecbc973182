using System.Text;
using GaleHarbour.Engine;
using GaleHarbour.Server;
using NPatch;

namespace GaleHarbour.Tests;

/// <summary>The patcher alone against the local server's patch folder.</summary>
public sealed class PatchTests : IDisposable
{
    const string Item = "ndt/common/common_item_info.txt", New = "ndt/common/new.txt";

    sealed class Player : LauncherHandler
    {
        public int Asked;
        public float Last;

        public override void OnCheckStart(long bytes, Action agree)
        {
            Asked++;
            agree();
        }

        public override void OnProcess(float done) => Last = done;
    }

    readonly string _folder = Directory.CreateTempSubdirectory("gale-harbour-test").FullName;
    readonly TestClient _client = new();
    readonly LocalServer _server;
    readonly ServerNet _net;
    readonly Player _player = new();
    readonly World.Back _before;

    public PatchTests()
    {
        _server = _client.OtherServer();
        _before = new World().Enter();   // one that reads tables of its own
        Log.Sink = (_, _) => { };
        Clock.StepFrom(new(2030, 1, 1));
        INet.Now = _net = new(_server);
        App.DataDir = _folder;
    }

    public void Dispose()
    {
        _before.Dispose();
        _client.Dispose();
        Directory.Delete(_folder, true);
    }

    static string Root => PatchDefine.GetLocalRoot()!;
    static string Data(string name) => File.ReadAllText(DataClient.GetDataFilePath(name));
    static Dictionary<string, byte[]> Files(params (string Name, string Text)[] files) =>
        files.ToDictionary(file => file.Name, file => Encoding.UTF8.GetBytes(file.Text));
    static (byte[], int) Zipped(string name, string text) => (PatchFolder.Zip(Files((name, text))), text.Length);

    PatchException? Patch(float atMost = 100)
    {
        var run = Start();
        for (; !run.Done; atMost -= 0.1f)
        {
            Assert.True(atMost > 0, "The patch does not end");
            Loop.Tick(0.1f);
        }
        return (PatchException?)run.Error;
    }

    AsyncOp Start() => Launcher.Instance.PatchStart(Root, _server.Places.Web + "/cdn", _player);

    [Fact]
    public void Newer_data_is_asked_for_once_and_stands_in_place_of_the_shipped()
    {
        DataClient.Now = Language.Instance;
        Assert.Null(Patch());
        Assert.Equal((0, true), (_player.Asked, Launcher.IsFirstPatch(Root)));

        var other = Data("ndt/common/common_const_info.txt");
        _server.Web.Patch.Offer(Files((New, "first"), (Item, "old")), Files((Item, "items")));
        _server.Web.Patch.Offer(Files((New, "second")));
        Assert.Null(Patch());
        Assert.Equal(("items", "second", other), (Data(Item), Data(New), Data("ndt/common/common_const_info.txt")));
        Assert.Equal((1, 1f, false), (_player.Asked, _player.Last, Launcher.IsFirstPatch(Root)));
        Assert.Empty(Directory.GetFiles(Root, "*.zip", SearchOption.AllDirectories));

        Assert.Null(Patch());
        Assert.Equal(1, _player.Asked);
    }

    [Theory]
    [InlineData(1, null)]
    [InlineData(99, ERRORLEVEL.ERR_FILEBROKEN)]
    public void A_zip_that_arrives_damaged_is_fetched_again_but_not_for_ever(int times, ERRORLEVEL? level)
    {
        _server.Web.Patch.Offer(Files((New, "new")));
        _server.Faults.DamagedZips = times;
        var error = Patch();
        Assert.Equal(level, error?.Level);
        if (error == null) return;
        Assert.Contains("1_2.zip", error.Message);
        _server.Faults.DamagedZips = 0;
        Assert.Null(Patch());
    }

    [Theory]
    [InlineData("../../evil.txt")]
    [InlineData("/tmp/gale-harbour-evil.txt")]
    [InlineData("ndt/../../evil.txt")]
    [InlineData(@"ndt\..\PatchLevel.ini")]
    [InlineData("C:evil.txt")]
    [InlineData("ndt/new.txt", 2)]     // more than was said
    [InlineData("ndt/new.txt", 9)]     // less than was said
    [InlineData("ndt/new.txt", 4, 30)] // cut on the server
    public void A_zip_that_is_not_what_it_should_be_ends_the_patch_and_writes_nowhere_else(string name, int said = 4, int length = 9999)
    {
        var zip = PatchFolder.Zip(Files(("ndt/good.txt", ""), (name, "evil")));
        _server.Web.Patch.Offer((zip[..Math.Min(length, zip.Length)], said));
        var error = Patch()!;
        Assert.Equal(ERRORLEVEL.ERR_INSTALLFAILED, error.Level);
        Assert.Contains("1_2.zip", error.Message);
        Assert.DoesNotContain(Directory.GetFiles(_folder, "*", SearchOption.AllDirectories), file => file.Contains("evil"));
        Assert.False(File.Exists("/tmp/gale-harbour-evil.txt"));
        Assert.DoesNotContain("evil", File.ReadAllText(Path.Combine(Root, "PatchLevel.ini")));
        Assert.True(Launcher.IsFirstPatch(Root));
    }

    [Theory]
    [InlineData("systeminfo.txt")]
    [InlineData("final.version.txt")]
    [InlineData("/1.txt")]
    [InlineData("1_2.zip")]
    public void A_server_that_falls_silent_ends_the_patch_and_the_next_one_works(string page)
    {
        _server.Web.Patch.Offer(Files((New, "new")));
        _net.SilentPage = page;
        Assert.Equal(ERRORLEVEL.ERR_TIMEOUT, Patch(200)!.Level);
        _net.SilentPage = "none";
        Assert.Null(Patch());
        Assert.Equal("new", File.ReadAllText(Path.Combine(Root, New)));
    }

    [Fact]
    public void A_step_that_was_interrupted_goes_on_where_it_was()
    {
        _server.Web.Patch.Offer(Zipped(New, "new"), (PatchFolder.Zip(Files((Item, "items"))), 99));
        Assert.Equal(ERRORLEVEL.ERR_INSTALLFAILED, Patch()!.Level);
        File.Delete(Path.Combine(Root, New));
        _net.SilentPage = ",1.zip";   // it is not asked for again
        Assert.Equal(ERRORLEVEL.ERR_INSTALLFAILED, Patch()!.Level);
        Assert.False(File.Exists(Path.Combine(Root, New)));
    }

    [Fact]
    public void A_new_patch_level_and_a_server_that_goes_back_are_no_obstacles()
    {
        _server.Web.Patch.Offer(Files((New, "2")));
        Assert.Null(Patch());
        _server.Web.Patch.MaxLevel = 1;
        Assert.Null(Patch());
        _server.Web.Patch.Offer(Files((New, "3")));
        Assert.Null(Patch());
        Assert.Equal("3", File.ReadAllText(Path.Combine(Root, New)));

        INet.Now = new ServerNet(_client.OtherServer());   // it has nothing newer than the shipped data
        Assert.Null(Patch());
        Assert.False(File.Exists(Path.Combine(Root, New)));
    }

    [Theory]
    [InlineData("ndt/maps/new.txt")]
    [InlineData("ndt/maps/NEW.txt")]
    public void What_was_spoiled_on_the_disk_is_fetched_again(string map)
    {
        _server.Web.Patch.Offer(Files((map, "first"), (Item, "items")));
        Assert.Null(Patch());
        File.WriteAllText(Path.Combine(Root, Item), "itemz");
        Directory.Delete(Path.GetDirectoryName(Path.Combine(Root, map))!, true);
        Assert.Null(Patch());
        Assert.Equal(("first", "items"), (File.ReadAllText(Path.Combine(Root, map)), File.ReadAllText(Path.Combine(Root, Item))));
        Assert.Null(Patch());
        Assert.Equal(2, _player.Asked);
    }

    [Fact]
    public void Each_language_has_packs_of_its_own_which_follow_the_player_s_choice()
    {
        const string Voice = "ndt/language/voice.txt";
        DataClient.Now = Language.Instance;
        _server.Web.Patch.OfferApart("prepack", (null, Files((New, "first"))));
        _server.Web.Patch.Offer(Files((Item, "items")));
        _server.Web.Patch.OfferApart("langpack", (2, Files((Voice, "english"))), (3, Files((Voice, "german"))));
        Assert.Null(Patch());
        Assert.Equal(("first", "items", "english"), (Data(New), Data(Item), Data(Voice)));
        Assert.Null(Patch());
        Assert.Equal(1, _player.Asked);

        Prefs.Set("ZEPH_LANGUAGE", "GER");
        Language.Instance.LoadLanguage();
        Assert.Null(Patch());
        Assert.Equal("german", Data(Voice));
    }

    [Fact]
    public void A_new_run_takes_the_place_of_one_that_still_waits_for_its_player()
    {
        _server.Web.Patch.Offer(Files((New, "new")));
        var left = Launcher.Instance.PatchStart(Root, _server.Places.Web + "/cdn", new Undecided());
        for (var i = 0; i < 30; i++) Loop.Tick(0.1f);
        Assert.False(left.Done);
        Assert.Null(Patch());
        Assert.Equal(ERRORLEVEL.ERR_STOPED_THREAD, ((PatchException)left.Error!).Level);
    }

    sealed class Undecided : LauncherHandler
    {
        public override void OnCheckStart(long bytes, Action agree) { }
    }
}
