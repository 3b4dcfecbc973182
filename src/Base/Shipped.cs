namespace GaleHarbour;

/// <summary>Finds the folders that come with the program, beside it or above it in a working copy.</summary>
public static class Shipped
{
    public static string Folder(string name)
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
            if (Directory.Exists(Path.Combine(at.FullName, name, ".")) && (at.FullName == AppContext.BaseDirectory.TrimEnd(Path.DirectorySeparatorChar) || File.Exists(Path.Combine(at.FullName, "GaleHarbour.slnx"))))
                return Path.Combine(at.FullName, name);
        throw new DirectoryNotFoundException($"The folder '{name}' should lie beside the program ({AppContext.BaseDirectory}): install the game again.");
    }
}
