using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace GaleHarbour.Server;

/// <summary>The folder from which clients bring their data up to date. The shipped data is version 1.</summary>
public sealed class PatchFolder
{
    readonly Dictionary<string, byte[]> _files = [];
    int _version = 1, _maxLevel;

    public PatchFolder()
    {
        MaxLevel = 0;
        WriteVersion();
    }

    /// <summary>The highest patch level; clients of a lower one get lists of their own.</summary>
    public int MaxLevel
    {
        get => _maxLevel;
        set
        {
            _maxLevel = value;
            Write("info/systeminfo.txt", "[SystemInfo]", $"maxPatchLevel = {value}", "defaultPatchLevel = 0", "timeoutLimitSec = 60",
                "retryTerm = 10", "defaultVersion = 1");
        }
    }

    /// <param name="page">A path below the folder.</param>
    public byte[]? Get(string page) => _files.GetValueOrDefault(page);

    /// <summary>Offers a newer version.</summary>
    /// <param name="packs">The files that change, by their path from the data root; one zip for each set.</param>
    public void Offer(params IReadOnlyDictionary<string, byte[]>[] packs) =>
        Offer([.. packs.Select(pack => (Zip(pack), pack.Values.Sum(file => file.Length)))]);

    /// <summary>The same with zips as they are, and what is said of their unpacked size.</summary>
    public void Offer(params (byte[] Zip, int Unpacked)[] packs)
    {
        var (before, now) = (_version, ++_version);
        List<string> list = ["[Info]", $"After = {before}", $"Until = {now}", "[ZipFiles]"];
        for (var i = 0; i < packs.Length; i++)
        {
            var (name, zip) = (packs.Length == 1 ? $"{before}_{now}.zip" : $"{before}_{now},{i + 1}.zip", packs[i].Zip);
            _files[$"{now}/{name}"] = zip;
            list.Add(string.Join('\t', name, Convert.ToHexStringLower(MD5.HashData(zip)), packs[i].Unpacked, zip.Length));
        }
        Write($"info/{before}.txt", [.. list]);
        for (var level = 0; level < MaxLevel; level++) Write($"info/{before}[{level}].txt", [.. list]);
        WriteVersion();
    }

    void WriteVersion() => Write("info/final.version.txt", "[Header]", $"PatchVersion = {_version}");

    /// <summary>The reader of these files knows no line end but CR LF.</summary>
    void Write(string page, params string[] lines) => _files[page] = Encoding.UTF8.GetBytes(string.Concat(lines.Select(line => line + "\r\n")));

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
