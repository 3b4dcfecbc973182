namespace ZUzuZi;

/// <summary>A local folder with all below it: its own files first, then one subfolder after the other.</summary>
public sealed class NDirList
{
    static readonly string[] _units = ["byte", "KB", "MB", "GB", "TB", "PB", "EB"];

    public List<System.IO.FileInfo> FileList { get; } = [];
    public List<DirectoryInfo> DirectoryList { get; } = [];
    public long TotalFileSize => FileList.Sum(file => file.Length);
    public string TotalSizeString => SizeToString(TotalFileSize);

    /// <summary>Folders that cannot be read are left out.</summary>
    public void Dir(string folder)
    {
        FileList.Clear();
        DirectoryList.Clear();
        Recursive(new(folder));
    }

    void Recursive(DirectoryInfo folder)
    {
        try
        {
            FileList.AddRange(folder.EnumerateFiles());
            foreach (var below in folder.EnumerateDirectories())
            {
                if (below.Name == ".svn" || below.LinkTarget != null) continue;
                DirectoryList.Add(below);
                Recursive(below);
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            FTP.Output.WriteLine(e.Message);
        }
    }

    public static string SizeToString(double size, int digits = 2)
    {
        var unit = 0;
        for (; size > 1024 && unit < _units.Length - 1; unit++) size /= 1024;
        return size.ToString($"N{digits}") + _units[unit];
    }
}
