namespace GaleHarbour.Client;

/// <summary>The files without which the game would stop halfway, or reckon wrongly and save that: tables, texts, fonts, cameras.</summary>
static class NeededFiles
{
    /// <summary>The first that is missing; null when all are there.</summary>
    public static string? Missing()
    {
        var home = Path.GetDirectoryName(Shipped.Folder("data"))!;
        using var list = new StreamReader(typeof(NeededFiles).Assembly.GetManifestResourceStream("needed-files.txt")!);
        while (list.ReadLine() is { } line)
        {
            var file = line.Replace('\\', '/').Replace("../", "");
            if (!File.Exists(Path.Combine(home, file))) return file;
        }
        return null;
    }
}
