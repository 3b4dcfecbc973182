namespace GaleHarbour.Client;

/// <summary>The folder that keeps settings, login and downloads.</summary>
static class DataFolder
{
    /// <summary>The folder itself, or a copy for this run where it cannot be written: the game is played all the same.</summary>
    public static string Writable(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            var probe = Path.Combine(folder, $".{Guid.NewGuid():N}");
            File.WriteAllBytes(probe, []);
            File.Delete(probe);
            return folder;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            var copy = Directory.CreateTempSubdirectory("gale-harbour-").FullName;
            Console.Error.WriteLine($"{folder} cannot be written: {e.Message}\nWhat changes in this run is kept in {copy} instead. Choose another folder with --data DIR.");
            if (Directory.Exists(folder)) Copy(folder, copy);
            return copy;
        }
    }

    static void Copy(string from, string to)
    {
        try
        {
            foreach (var file in Directory.GetFiles(from)) File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"Nor can everything in it be read, so this run begins anew: {e.Message}");
        }
    }
}
