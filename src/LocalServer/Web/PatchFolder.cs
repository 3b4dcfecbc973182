using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using NPatch;

namespace GaleHarbour.Server;

/// <summary>The folder from which clients bring their data up to date. The shipped data is version 1.</summary>
public sealed class PatchFolder
{
    const string Data = "pack";

    readonly Dictionary<string, byte[]> _files = [];
    readonly Dictionary<string, int> _versions = [];
    /// <summary>The newest of each file, with its version.</summary>
    readonly SortedDictionary<string, (int Version, byte[] Bytes)> _newest = [];
    int _maxLevel;

    public PatchFolder()
    {
        MaxLevel = 0;
        WriteVersion(Data, 1);
    }

    /// <summary>The highest patch level; clients of a lower one get lists of their own.</summary>
    public int MaxLevel
    {
        get => _maxLevel;
        set
        {
            _maxLevel = value;
            Write("pack/info/systeminfo.txt", "[SystemInfo]", $"maxPatchLevel = {value}", "defaultPatchLevel = 0", "timeoutLimitSec = 60",
                "retryTerm = 10", "defaultVersion = 1", "[option]", $"usePrepack = {_versions.ContainsKey("prepack")}",
                $"uselangpack = {_versions.ContainsKey("langpack")}", $"useFileVerifier = {_newest.Count > 0}");
        }
    }

    /// <param name="page">A path below the folder.</param>
    public byte[]? Get(string page) => _files.GetValueOrDefault(page);

    /// <summary>Offers a newer version.</summary>
    /// <param name="packs">The files that change, by their path from the data root; one zip for each set.</param>
    public void Offer(params IReadOnlyDictionary<string, byte[]>[] packs)
    {
        Offer([.. packs.Select(pack => (Zip(pack), pack.Values.Sum(file => file.Length)))]);
        var version = _versions[Data];
        foreach (var (path, bytes) in packs.SelectMany(pack => pack))
            (_newest[path], _files[$"{Data}/{version}/{path}"]) = ((version, bytes), bytes);
        MaxLevel = _maxLevel;
        var shortens = !_newest.Keys.Any(path => path.Any(char.IsUpper));   // shortened names lose their capitals, and clients look for them
        string Name(string name) => shortens ? ListCompressor.Compress(name) : name;
        Write("pack/info/final.patchlist.txt", ["[Header]", $"PatchVersion = {version}", $"UseListCompressor = {shortens}", "[FinalList2]",
            .. _newest.SelectMany(file => (string[])[Name($"?/{Path.GetDirectoryName(file.Key)}"),
                string.Join('\t', Name(Path.GetFileName(file.Key)),
                file.Value.Version, file.Value.Bytes.Length, "C", Convert.ToHexStringLower(MD5.HashData(file.Value.Bytes)), 0, -1)])]);
    }

    /// <summary>The same with zips as they are, and what is said of their unpacked size.</summary>
    public void Offer(params (byte[] Zip, int Unpacked)[] packs) => Offer(Data, "", packs);

    /// <summary>Offers what comes before all else, in "prepack", or in "langpack" what is made for each language, by its number.</summary>
    public void OfferApart(string folder, params (int? Language, IReadOnlyDictionary<string, byte[]> Files)[] packs)
    {
        if (!_versions.ContainsKey(folder)) WriteVersion(folder, 1);
        MaxLevel = _maxLevel;   // from now on clients are told to look there
        Write("langpack/info/langinfo.txt", "[LangInfo]", "maxLangCode = 3", "defaultLangCode = 2", "defaultVersion = 1", "[langcode]",
            "1\tkorean", "2\tenglish", "3\tgerman");
        var before = _versions[folder];
        foreach (var (language, files) in packs)
        {
            _versions[folder] = before;
            Offer(folder, language == null ? "" : $"({language})", [(Zip(files), files.Values.Sum(file => file.Length))]);
        }
    }

    void Offer(string folder, string mark, (byte[] Zip, int Unpacked)[] packs)
    {
        var (before, now) = (_versions[folder], _versions[folder] + 1);
        var title = $"{(folder == "prepack" ? "pre" : "")}{before}_{now}{mark}";
        List<string> list = ["[Info]", $"After = {before}", $"Until = {now}", "[ZipFiles]"];
        for (var i = 0; i < packs.Length; i++)
        {
            var (name, zip) = (packs.Length == 1 ? $"{title}.zip" : $"{title},{i + 1}.zip", packs[i].Zip);
            _files[$"{folder}/{now}/{name}"] = zip;
            list.Add(string.Join('\t', name, Convert.ToHexStringLower(MD5.HashData(zip)), packs[i].Unpacked, zip.Length));
        }
        Write($"{folder}/info/{before}{mark}.txt", [.. list]);
        for (var level = 0; level < MaxLevel && folder == Data; level++) Write($"{folder}/info/{before}[{level}].txt", [.. list]);
        WriteVersion(folder, now);
    }

    void WriteVersion(string folder, int version)
    {
        _versions[folder] = version;
        Write($"{folder}/info/final.version.txt", "[Header]", $"PatchVersion = {version}");
    }

    /// <summary>The reader of these files knows no line end but CR LF.</summary>
    void Write(string page, params string[] lines) =>
        _files[page] = Encoding.UTF8.GetBytes(string.Concat(lines.Select(line => line + "\r\n")));

    public static byte[] Zip(IReadOnlyDictionary<string, byte[]> files)
    {
        var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create))
            foreach (var (name, file) in files)
            {
                using var entry = zip.CreateEntry(name).Open();
                entry.Write(file);
            }
        return bytes.ToArray();
    }
}
