namespace GaleHarbour.Engine;

/// <summary>A font as texts name it: a row of files that are asked in turn for each character, each with its bold sister.</summary>
public sealed class Font
{
    const byte Unknown = 0, Missing = 255;

    static readonly Lazy<FontFile>[] Files = [.. new[]
        {
            "NotoSans-Regular.ttf", "NotoSansThai-Regular.ttf", "NotoSansCJKsc-gb2312-jis-hangul.otf",
            "NotoSans-Bold.ttf", "NotoSansThai-Bold.ttf", "NotoSansTC-big5-rest.ttf",
        }.Select(name => new Lazy<FontFile>(() => new(Find(name))))];

    /// <summary>Any other file where one is missing: the player can still be told so.</summary>
    static string Find(string name)
    {
        var path = Path.Combine(Shipped.Folder("assets"), "fonts", name);
        return System.IO.File.Exists(path) ? path : Directory.GetFiles(Path.GetDirectoryName(path)!, "NotoSans-*").FirstOrDefault(path);
    }

    /// <summary>Covers every language of the game.</summary>
    public static Font Default { get; } = new("Noto Sans", [0, 1, 2, 5], [3, 4, 2, 5]);

    readonly byte[] _plain, _bold;
    readonly byte[] _places = new byte[0x10000];   // place + 1 of the file that has the character; the same whoever fills it in

    Font(string name, byte[] plain, byte[] bold)
    {
        Name = name;
        _plain = plain;
        _bold = bold;
    }

    public string Name { get; }

    /// <summary>Whether the font can draw the character.</summary>
    public bool Has(int codePoint) => Place(codePoint) >= 0;

    /// <summary>The file that draws the character, or -1.</summary>
    internal int FileOf(int codePoint, bool bold) => Place(codePoint) is >= 0 and var place ? (bold ? _bold : _plain)[place] : -1;

    /// <summary>True where bold has no file of its own and the plain glyph is thickened.</summary>
    internal static bool IsThickened(int file, bool bold) => bold && file is 2 or 5;

    internal static FontFile File(int file) => Files[file].Value;

    /// <summary>Reads the files of the first texts.</summary>
    public static void PrepareLatin() => _ = (Files[0].Value, Files[3].Value);

    /// <summary>Reads all files and draws a glyph of each, so that the first texts of a language do not hold up a frame.</summary>
    internal static void Prepare()
    {
        foreach (var file in Files) file.Value.DrawThick(1, 24, 0, out _, out _, out _, out _);
    }

    int Place(int codePoint)
    {
        if ((uint)codePoint >= _places.Length) return Search(codePoint);
        if (_places[codePoint] == Unknown) _places[codePoint] = Search(codePoint) is >= 0 and var found ? (byte)(found + 1) : Missing;
        return _places[codePoint] == Missing ? -1 : _places[codePoint] - 1;
    }

    int Search(int codePoint)
    {
        for (var i = 0; i < _plain.Length; i++)
            if (File(_plain[i]).Has(codePoint)) return i;
        return -1;
    }
}
