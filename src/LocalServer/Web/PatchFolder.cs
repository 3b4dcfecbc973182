using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace GaleHarbour.Server;

/// <summary>The folder from which clients bring their data up to date. The shipped data is version 1.</summary>
public sealed class PatchFolder
{
    readonly Dictionary<string, byte[]> _files = [];
    int _version = 1;

    public PatchFolder()
    {
        Write("info/systeminfo.txt", "[SystemInfo]", "maxPatchLevel = 0", "defaultPatchLevel = 0", "timeoutLimitSec = 60", "retryTerm = 10", "defaultVersion = 1");
        WriteVersion();
    }

    /// <param name="page">A path below the folder.</param>
    public byte[]? Get(string page) => _files.GetValueOrDefault(page);

    /// <summary>Offers a newer version.</summary>
    /// <param name="packs">The files that change, by their path from the data root; one zip for each set.</param>
    public void Offer(params IReadOnlyDictionary<string, byte[]>[] packs)
    {
        var (before, now) = (_version, ++_version);
        List<string> list = ["[Info]", $"After = {before}", $"Until = {now}", "[ZipFiles]"];
        for (var i = 0; i < packs.Length; i++)
        {
            var (name, zip) = (packs.Length == 1 ? $"{before}_{now}.zip" : $"{before}_{now},{i + 1}.zip", Zip(packs[i]));
            _files[$"{now}/{name}"] = zip;
            list.Add(string.Join('\t', name, Convert.ToHexStringLower(MD5.HashData(zip)), packs[i].Values.Sum(file => file.Length), zip.Length));
        }
        Write($"info/{before}.txt", [.. list]);
        WriteVersion();
    }

    void WriteVersion() => Write("info/final.version.txt", "[Header]", $"PatchVersion = {_version}");

    /// <summary>The reader of these files knows no line end but CR LF.</summary>
    void Write(string page, params string[] lines) => _files[page] = Encoding.UTF8.GetBytes(string.Concat(lines.Select(line => line + "\r\n")));

    static byte[] Zip(IReadOnlyDictionary<string, byte[]> files)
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
