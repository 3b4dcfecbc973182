namespace ZUzuZi.FTP;

/// <summary>Where in a remote tree each file name occurs.</summary>
sealed class DirHash : Dictionary<string, List<string>>
{
    /// <summary>All files, and their size together.</summary>
    public int FileCount { get; private set; }
    public double TotalSize { get; private set; }

    public DirHash(IEnumerable<FileInfo> files) : base(StringComparer.OrdinalIgnoreCase)
    {
        foreach (var file in files.Where(file => !file.IsDirectory))
        {
            var name = file.FileName[(file.FileName.LastIndexOf('/') + 1)..];
            if (!TryGetValue(name, out var places)) this[name] = places = [];
            places.Add(file.FileName);
            (FileCount, TotalSize) = (FileCount + 1, TotalSize + file.FileSize);
        }
    }
}
