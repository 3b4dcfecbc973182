using GaleHarbour;

namespace NPatch;

/// <summary>One step from a version to the next, with its zips.</summary>
/// <param name="Folder">Where it lies on the server: what it brings.</param>
/// <param name="Level">The patch level that it brings forward, none brings all; of a language its number.</param>
sealed record PackList(float Until, string Folder, int? Level, List<Pack> Packs)
{
    /// <summary>The game's data; what has to be there before it; and what is made for one language.</summary>
    public const string Data = "pack", First = "prepack", Language = "langpack";

    /// <summary>No honest zip holds more times its own size.</summary>
    const long MostPacked = 100;

    public static PackList Read(NDataReader text, string folder, int? level)
    {
        float until = 0;
        text.BeginSection("[Info]");
        text.ReadKeyData("Until", ref until);
        List<(string Name, string MD5, long Unzip, long Zip)> rows = [];
        if (text.BeginSection("[ZipFiles]"))
            foreach (var row in text)
            {
                var (name, unzip, zip) = (row.GetColumn(0), row.GetColumn<long>(2), row.GetColumn<long>(3));
                var isFile = name == Path.GetFileName(name) && !name.Contains('\\');
                if (row.ColumnCount < 4 || !isFile || zip <= 0 || unzip < 0 || unzip / MostPacked > zip)
                    throw new InvalidDataException($"Its line '{name}' makes no sense");
                rows.Add((name, row.GetColumn(1), unzip, zip));
            }
        return new(until, folder, level, [.. rows.Select((row, i) => new Pack(row.Name, row.MD5, row.Unzip, row.Zip, rows.Count - i))]);
    }
}
