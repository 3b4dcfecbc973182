/*
 * Covers the path of a text from language files to the screen: loading and switching languages,
 * looking up keys, carrying a message as a string and filling its placeholders. The language test
 * writes real files into a temporary folder, made for each case and deleted in Dispose, and points
 * the data client at it. The others register groups and set texts by hand. A group has to be
 * registered before texts are put into it.
 */
namespace GaleHarbour.Tests;

public class TextStoreTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    sealed class Client(string root) : IDataClient
    {
        public string DataRoot => root;
        public string LanguageFolder { get; set; } = "language/eng/";
    }

    void Write(string name, string text)
    {
        // The client's LanguageFolder starts with "language/", so files land below "ndt" under the
        // data root, where the loader looks for them.
        var path = Path.Combine(_folder, "ndt/language", name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    [Fact]
    public void Texts_follow_the_language_and_a_failed_switch_keeps_the_old_ones()
    {
        using var _ = new World().Enter();
        var client = new Client(_folder);
        DataClient.Now = client;
        var told = new List<string>();
        // The handler reads a text while it is being told, which proves that the new texts are in
        // place before the event is raised.
        TableTextLoader._onChange += () => told.Add(NTextManager.Instance.GetText("UI_HELLO"));

        // A listed name is lowered and gets .txt if it lacks it, so "UI" finds ui.txt. Later files
        // win, which is why the greeting comes from more.txt.
        Write("eng/textgrouplist.txt", "[TextFiles]\r\nlocalization\tUI\r\nlocalization\tMore.txt");
        Write("eng/ui.txt", "[Table]\r\nUI_HELLO\tHello\t.\r\nUI_OLD\tOld\t.");
        Write("eng/more.txt", "[Table]\r\nUI_HELLO\tGood{\\r\\n}day\\n!\t.");
        Write("ger/textgrouplist.txt", "[TextFiles]\r\nlocalization\tui");
        Write("ger/ui.txt", "[Table]\r\nUI_HELLO\tMoin\t.");

        Assert.True(TableTextLoader.LoadTextList());
        client.LanguageFolder = "language/ger/";
        Assert.True(TableTextLoader.LoadTextList());
        client.LanguageFolder = "language/fra/";
        Log.Sink = (_, _) => { };
        Assert.False(TableTextLoader.LoadTextList());
        // Two entries for three loads: the failed one raises no event.
        Assert.Equal(["Good\r\nday\n!", "Moin"], told);
        // The German files lack this key, so the English text remains; a switch overwrites texts
        // but does not empty the group first.
        Assert.Equal("Old", NTextManager.Instance.GetText("UI_OLD"));
    }

    [Fact]
    public void A_missing_text_shows_its_key()
    {
        using var _ = new World().Enter();
        var texts = NTextManager.Instance;
        texts.RegistTextGroup("Localization", false);
        texts.RegistTextGroup("FirstLoading", false);
        texts.SetText("localization", "UI_YES", "Yes");
        texts.SetText("firstloading", "UI_WAIT", "Wait");

        // Groups are searched in the order of registration, and a miss names the last one. Keys
        // are case-sensitive, though group names are not. Line breaks and tabs in a missing key
        // are made visible, and an empty key gives an empty text.
        Assert.Equal(
            ["", "Yes", "Wait", "(noTextGroup:FirstLoading,ui_yes)", "(noTextGroup:FirstLoading,a◀┘b\\t)"],
            new[] { "", "UI_YES", "UI_WAIT", "ui_yes", "a\r\nb\t" }.Select(key => texts.GetText(key)));
        // A string without brackets comes back as it is; one that opens a bracket without
        // completing it is reported as a key error.
        Assert.Equal(
            ["Yes", "(noTextGroup:Localization,)", "ab", "(keyError:   [)"],
            new[] { " [[LOCALIZATION:UI_YES]]", "[[localization]]", "ab", "   [" }.Select(texts.GetText_OneKey));
    }

    [Fact]
    public void A_parameter_string_carries_a_message()
    {
        using var _ = new World().Enter();
        var texts = NTextManager.Instance;
        texts.RegistTextGroup("localization", false);
        texts.SetText("localization", "UI_SUNK", "@who@ lost @n@ ships to @by@");
        texts.SetText("localization", "UI_PIRATE", "a pirate");

        var message = new NParamString();
        message.SetFormat("localization", "UI_SUNK");
        message.AddParam("@who@", "Ann");
        message.AddParam("@n@", 3);
        // With a group and a key the value is itself a text, looked up and not inserted literally.
        message.AddParam("@by@", "localization", "UI_PIRATE");
        // A second object does the parsing, so everything it needs must be in the string.
        Assert.Equal("Ann lost 3 ships to a pirate", new NParamString().ParseParamString(message.ToString(), texts));
    }

    /// <summary>
    /// Unknown names and $ marks vanish, a slash makes the next sign literal, and the end of the
    /// template closes an open name. The word before the braces selects the form, the first after a
    /// consonant and the second after a vowel.
    /// </summary>
    [Theory]
    [InlineData("@n@ min", "5 min")]
    [InlineData("a@none@b$NPC_12$c", "abc")]
    [InlineData("/@n/{{b}", "@n{b}")]
    [InlineData("@name@{a/이/가}", "감이}")]       // 감 ends in a consonant
    [InlineData("@other@{a/이/가}", "나가}")]
    [InlineData("{@x@n@", "{@x5")]
    [InlineData("cut @n", "cut 5")]
    public void A_template_is_filled(string template, string filled)
    {
        using var _ = new World().Enter();
        var text = "";
        // Names are given bare here, whereas NParamString takes them with their @ signs.
        CTextParser.Instance.ReplaceParam(ref text, template, "n", 5, "name", "감", "other", "나");
        Assert.Equal(filled, text);
    }
}
