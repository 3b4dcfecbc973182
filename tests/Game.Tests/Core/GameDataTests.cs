using System.Text;
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public sealed class GameDataTests : IDisposable
{
    sealed class Client(string root) : IDataClient
    {
        string IDataClient.DataRoot => root;
        string IDataClient.LanguageFolder => Language.Instance.GetLanguageFolder();
    }

    const string Item = ",1,1,0,0,0,0,0,0,0,,I,,GOOD,A,0,1,1,0,0,0,,0,0,,0,.";

    readonly World.Back _world = new World().Enter();
    readonly string _root = Directory.CreateTempSubdirectory().FullName;
    readonly List<string> _log = [];
    readonly List<float> _progress = [];

    public GameDataTests()
    {
        Log.Sink = (_, text) => _log.Add(text);
        DataClient.Now = new Client(_root);
        Write("language/eng/textgrouplist", "[TextFiles]", "localization,text.txt");
        Write("language/eng/text", "[Table]", "GOOD,A word");
        Write("common/common_const_info", "[CONST]", "GUILD_MEMBER_MAXIMUM,60");
        Write("common/common_item_info", "[Table]", "1,GOOD" + Item, "2,GOOD" + Item);
    }

    public void Dispose()
    {
        _world.Dispose();
        Directory.Delete(_root, true);
    }

    void Write(string name, params string[] lines)
    {
        var path = $"{_root}/ndt/{name}.txt";
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, Rows(lines), Encoding.UTF8);
    }

    static string Rows(params string[] lines) => string.Join("\r\n", lines).Replace(',', '\t');

    void Load()
    {
        for (var load = DataLoadLoop.Load(_progress.Add); load.MoveNext();) { }
    }

    static string? NameOf(int item) => TableItemInfo.Instance.Get(item)?.itemName;

    [Fact]
    public void Everything_loads_in_order_and_missing_files_are_reported()
    {
        Load();
        Assert.Equal([0.1f, 0.2f, 0.3f, 0.4f, 0.5f, 0.6f, 0.7f, 0.9f, 1], _progress);
        Assert.Equal("A word", NTextManager.Instance.GetText("GOOD"));
        Assert.Equal(60, TableConstData.Instance.CONST_GUILD_MEMBER_MAXIMUM);
        Assert.Equal("GOOD", NameOf(2));
        Assert.Contains(_log, line => line.Contains("common_ship_info.txt"));

        Load();   // nothing is left to load
        Assert.Equal(9, _progress.Count);
    }

    [Fact]
    public void A_malformed_file_ends_the_load_by_its_name_and_line_and_it_can_be_tried_again()
    {
        Write("common/common_guild_flag", "[Table]", "1,RED,.", "1,BLUE,.");
        var problem = Assert.Throws<TableException>(Load);
        Assert.Contains("common_guild_flag.txt", problem.Message);
        Assert.Contains("line 3", problem.Message);
        Assert.False(DataLoadLoop.IsNDTLoaded);

        Write("common/common_guild_flag", "[Table]", "1,RED,.", "2,BLUE,.");
        Load();
        Assert.True(DataLoadLoop.IsNDTLoaded);
    }

    [Fact]
    public void Corrections_of_the_server_change_what_they_name_until_they_are_withdrawn()
    {
        Load();
        var patch = RTPatch.Instance;
        patch.SaveRTPatchData($"""
            12 'ndt/common/common_item_info.txt' &{Rows("[Table]", "2,BETTER" + Item, "3,NEW" + Item)}$
            'ndt/common/common_const_info.txt' &{Rows("[CONST]", "GUILD_MEMBER_MAXIMUM,70")}$
            'ndt/language/ger/text.txt' &{Rows("[Table]", "GOOD,Ein Wort")}$ 'ndt/language/eng/text.txt'
            &{Rows("[Table]", "GOOD,Another word")}$
            """);
        Assert.Equal(12, patch.version);
        Assert.Equal(["GOOD", "BETTER", "NEW"], new[] { 1, 2, 3 }.Select(NameOf));
        Assert.Equal(70, TableConstData.Instance.CONST_GUILD_MEMBER_MAXIMUM);
        Assert.Equal("Another word", NTextManager.Instance.GetText("GOOD"));

        patch.CheckVersion(0, changeLan: false);
        Assert.Equal(0, patch.version);
        Assert.Equal(["GOOD", "GOOD", null], new[] { 1, 2, 3 }.Select(NameOf));
        Assert.Equal(60, TableConstData.Instance.CONST_GUILD_MEMBER_MAXIMUM);
        Assert.Equal("A word", NTextManager.Instance.GetText("GOOD"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("x 'common_item_info.txt' &[Table]\r\n2\tBAD$")]
    [InlineData("5 'common_item_info.txt' &[Table]\r\n2\tBAD$ 'and then")]
    [InlineData("5 'common_item_info.txt' 'common_item_info.txt' &[Table]\r\n2\tBAD$")]
    public void Corrections_that_make_no_sense_change_nothing(string text)
    {
        Load();
        RTPatch.Instance.SaveRTPatchData(text);
        Assert.Equal(0, RTPatch.Instance.version);
        Assert.Equal("GOOD", NameOf(2));
    }

    [Theory]
    [InlineData("fr-CA", "FRA", 7, "fr", "fr")]
    [InlineData("zh-TW", "NAN", 5, "zt", "zh-TW")]
    [InlineData("zh-CN", "ZHO", 3, "zh", "zh")]
    [InlineData("nb-NO", "ENG", 2, "en", "en")]
    [InlineData("vi", "VIE", 15, "vi", "vi")]
    public void The_desktop_chooses_the_language(string desktop, string name, short code, string platform, string translator)
    {
        App.Language = desktop;
        var language = Language.Instance;
        Assert.Equal((name, code, platform, translator),
            (language.GetLanguage(), language.GetLanguageCode(), language.GetKestroLanguageCode(),
                language.GetTranslationCode_BaseLanguage()));
        Assert.Equal("language/eng/", language.GetLanguageFolder());   // the only texts there are
    }

    [Fact]
    public void The_player_s_language_outlives_the_session_and_brings_its_texts()
    {
        Write("language/fra/textgrouplist", "[TextFiles]", "localization,text.txt");
        Write("language/fra/text", "[Table]", "GOOD,Un mot");
        Load();
        var language = Language.Instance;
        Assert.Equal("A word", NTextManager.Instance.GetText("GOOD"));
        Assert.False(language.SetLanguage(14, false, false));   // no language has this number
        Assert.True(language.SetLanguage("FRA", false, false));
        Assert.Equal("Un mot", NTextManager.Instance.GetText("GOOD"));

        language.LoadLanguage();
        Assert.Equal("FRA", language.GetLanguage());
    }
}
