namespace GaleHarbour;

/// <summary>
/// A label's fixed text: a text key, or plain English that assets/captions/LANGUAGE.txt translates line by line. It follows the language.
/// </summary>
public sealed class Caption : Component, ILocalized
{
    sealed class Words
    {
        public string Folder = "";
        public readonly Dictionary<string, string> All = [];
    }

    static readonly PerWorld<Words> _words = new(() => new());

    [Template] public string English = "";

    /// <summary>Writes a caption on a label; a text without letters needs no translation.</summary>
    public static void Put(Label label, string text)
    {
        label.Text = text;
        if (text.Any(char.IsLetter)) label.Node.GetOrAdd<Caption>().English = text;
    }

    /// <summary>The language folder, as "eng" or "kor"; captions that are switched on again show its words.</summary>
    public static void SetLanguage(string folder)
    {
        var words = _words.Value;
        if (words.Folder == folder) return;
        words.Folder = folder;
        words.All.Clear();
        var file = Path.Combine(Shipped.Folder("assets"), "captions", folder + ".txt");
        if (!File.Exists(file)) return;
        foreach (var line in File.ReadLines(file))
            if (line.Split('\t') is [var english, var other]) words.All[english] = other;
    }

    public static string Translate(string english) => _words.Value.All.GetValueOrDefault(english, english);

    protected override void TurnedOn() => OnLocalize();

    public void OnLocalize()
    {
        // A label that code has written on since keeps what it says.
        if (Node.Get<Label>() is { } label && (label.Text == English || label.Text == _shown))
        {
            label.Text = _shown = IsKey(English) ? Text(English) : Translate(English);
            Node.Get<Cell>()?.Follow();   // its place was given to the key, or to the English words
        }
    }

    string? _shown;

    static bool IsKey(string text) =>
        text.Length > 4 && text.Contains('_') && text.All(c => char.IsAsciiLetterUpper(c) || char.IsAsciiDigit(c) || c == '_');
}
