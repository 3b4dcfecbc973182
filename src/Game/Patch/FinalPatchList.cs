using System.Security.Cryptography;
using GaleHarbour;

namespace NPatch;

/// <summary>What each file of the final version has to be.</summary>
sealed class FinalPatchList
{
    public sealed record PatchFileInfo(string Path, string Version, long Size, string CRC, int PatchLevel, int LangCode)
    {
        public bool IsSound(string file)
        {
            if (!File.Exists(file)) return false;
            using var content = File.OpenRead(file);
            return Convert.ToHexString(MD5.HashData(content)).Equals(CRC, StringComparison.OrdinalIgnoreCase);
        }
    }

    const string FolderRow = "?/";

    public readonly List<PatchFileInfo> Files = [];

    /// <summary>Rows name a folder, then the files in it.</summary>
    public static FinalPatchList Read(NDataReader text)
    {
        var (list, folder, packed) = (new FinalPatchList(), "", false);
        text.BeginSection("[Header]");
        text.ReadKeyDataNoException("UseListCompressor", ref packed);
        if (!text.BeginSection("[FinalList2]")) return list;
        foreach (var row in text)
        {
            var name = packed ? ListCompressor.Expand(row.GetColumn(0)) : row.GetColumn(0);
            if (name.StartsWith(FolderRow)) folder = name[FolderRow.Length..].Trim('/');
            else
                list.Files.Add(new(folder == "" ? name : $"{folder}/{name}", row.GetColumn(1), row.GetColumn<long>(2), row.GetColumn(4),
                    row.GetColumn<int>(5), row.GetColumn<int>(6)));
        }
        return list;
    }
}
