namespace GaleHarbour;

/// <summary>Finds the folders that come with the program, beside it or above it in a working copy.</summary>
public static class Shipped
{
    public static string Folder(string name)
    {
        // With a separator at its end its parent would be itself
        var program = Path.TrimEndingDirectorySeparator(AppContext.BaseDirectory);
        for (var at = new DirectoryInfo(program); at != null; at = at.Parent)
            if (Directory.Exists(Path.Combine(at.FullName, name, "."))
                && (at.FullName == program || File.Exists(Path.Combine(at.FullName, "GaleHarbour.slnx"))))
                return Path.Combine(at.FullName, name);
        throw new DirectoryNotFoundException($"The folder '{name}' should lie beside the program ({AppContext.BaseDirectory}): install the game again.");
    }
}
