namespace GaleHarbour;

/// <summary>What is said so often that everybody's game knows it in four languages, by the line as it is typed.</summary>
public static class CannedLines
{
    const string File = "ndt/autotranslaintion.info";

    static readonly PerWorld<Dictionary<string, string[]>> _lines = new(Read, lent: true);

    /// <summary>Languages in the order of the columns.</summary>
    static readonly eLANGUAGE_CODE[] _languages = [eLANGUAGE_CODE.KOR, eLANGUAGE_CODE.ENG, eLANGUAGE_CODE.JPN, eLANGUAGE_CODE.RUS];

    static Dictionary<string, string[]> Read()
    {
        Dictionary<string, string[]> lines = [];
        foreach (var row in System.IO.File.ReadLines(DataClient.GetDataFilePath(File)))
            if (!row.StartsWith(';') && row.Split('\t') is [var typed, .. { Length: >= 4 } said]) lines.TryAdd(typed, said);
        return lines;
    }

    /// <summary>
    /// Goes along with a line, so that others can read it; the speaker's own language is left out. Signs alone need no translation.
    /// </summary>
    public static Offset<Fb.TRANSLATION> Translate(FlatBufferBuilder b, string line)
    {
        if (ChatManager.MessageFilter(line)) return b.TRANSLATION("", "", "", "");
        if (_lines.Value.GetValueOrDefault(line) is not { } said) return default;
        var own = Language.Instance.GetLanguageCode();
        string In(int i) => (int)_languages[i] == own ? "" : said[i];
        return b.TRANSLATION(In(0), In(1), In(2), In(3));
    }
}
