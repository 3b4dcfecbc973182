using System.Globalization;
using System.Text.RegularExpressions;

namespace ZUzuZi.FTP;

/// <summary>A file or folder on the server.</summary>
public sealed partial class FileInfo
{
    /// <summary>The path from the folder where the listing began.</summary>
    public string FileName = "";
    public ulong FileSize;
    public bool IsDirectory;

    public string FileSizeString => NDirList.SizeToString(FileSize, 1);

    /// <summary>Reads a line of a listing; null for one that names nothing.</summary>
    /// <param name="folder">The path of the folder that it is in.</param>
    public static FileInfo? Parse(string line, string folder)
    {
        if (line.StartsWith("total")) return null;
        if ((Unix().Match(line) is { Success: true } unix ? unix : Dos().Match(line)) is not { Success: true } entry)
            throw new FormatException($"The server lists something unknown: {line}");
        var (name, size) = (entry.Groups["name"].Value, entry.Groups["size"].Value);
        if (name is "." or "..") return null;
        if (name.IndexOfAny(['/', '\\', '\r', '\n']) >= 0) throw new FormatException($"A name that leads elsewhere: {name}");
        return new()
        {
            FileName = folder == "" ? name : $"{folder}/{name}", IsDirectory = line[0] == 'd' || size.StartsWith('<'),
            FileSize = ulong.TryParse(size, CultureInfo.InvariantCulture, out var bytes) ? bytes : 0,
        };
    }

    // -rw-r--r--  1 owner group  1234 Dec 24 18:00 a name
    [GeneratedRegex(@"^[-dl]\S{9}\S?\s+\d+\s+\S+\s+\S+\s+(?<size>\d+)\s+\S+\s+\S+\s+\S+\s(?<name>.+)$")]
    private static partial Regex Unix();

    // 12-24-26  06:00PM  <DIR>  a name
    [GeneratedRegex(@"^\d\S+\s+\S+\s+(?<size><\w+>|\d+)\s+(?<name>.+)$")]
    private static partial Regex Dos();
}
