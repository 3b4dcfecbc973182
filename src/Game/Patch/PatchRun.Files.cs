using System.IO.Compression;
using System.Security.Cryptography;
using GaleHarbour;

namespace NPatch;

// The work on files, on other threads.
sealed partial class PatchRun
{
    string PathOf(Pack pack) => Path.Combine(Directory.CreateDirectory(Path.Combine(root, "pack")).FullName, pack.Name);

    /// <summary>Whether a zip is there as the server has it; a damaged one is deleted.</summary>
    bool IsThere(Pack pack)
    {
        var path = PathOf(pack);
        if (!File.Exists(path)) return false;
        using (var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read, 1 << 20))
            if (pack.MD5 == "" || Convert.ToHexString(MD5.HashData(file)).Equals(pack.MD5, StringComparison.OrdinalIgnoreCase)) return true;
        File.Delete(path);
        return false;
    }

    /// <summary>Unpacks the zips of a step; only then the client has its version.</summary>
    void Install(PackList step)
    {
        CopyShippedData();
        foreach (var pack in step.Packs)
        {
            if (_records.IsAlreadyInstalledDivision(pack))
            {
                Interlocked.Add(ref _done, pack.UnzipSize);
                continue;
            }
            try
            {
                Unzip(pack);
            }
            catch (Exception e) when (e is InvalidDataException or UnauthorizedAccessException || e is IOException && !IsDiskFull(e))
            {
                Log.Error($"{pack.Name}: {e}");
                if (e is InvalidDataException) File.Delete(PathOf(pack));   // the next run fetches it anew
                throw new PatchException(ERRORLEVEL.ERR_INSTALLFAILED,
                    string.Format(Caption.Translate("{0} cannot be unpacked: {1}"), pack.Name, e.Message));
            }
            _records.SaveInstalled(pack);
        }
        _records.SaveVersion(step);
        _records.SavePatchedDate();
        _records.ForgetInstalled();
        foreach (var pack in step.Packs) File.Delete(PathOf(pack));
    }

    /// <summary>The first patch finds all that it does not bring itself.</summary>
    void CopyShippedData()
    {
        var (from, to) = (Path.Combine(Shipped.Folder("data"), LocalRecords.Data), Path.Combine(root, LocalRecords.Data));
        if (Directory.Exists(to)) return;
        if (Directory.Exists(to + ".new")) Directory.Delete(to + ".new", true);
        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(to + ".new", Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        Directory.Move(to + ".new", to);   // whole or not at all
    }

    void Unzip(Pack pack)
    {
        using var zip = ZipFile.OpenRead(PathOf(pack));
        // All names are sound before the first is written
        var entries = zip.Entries.Where(entry => !entry.FullName.EndsWith('/'))
            .Select(entry => (Entry: entry, Path: Inside(entry.FullName))).ToList();
        var (left, buffer) = (pack.UnzipSize, new byte[1 << 20]);
        foreach (var (entry, path) in entries)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            using (var from = entry.Open())
            using (var to = File.Create(path + ".new"))
                while (from.Read(buffer) is > 0 and var count)
                {
                    _stop.Token.ThrowIfCancellationRequested();
                    if ((left -= count) < 0) throw new InvalidDataException("it holds more than the server says");
                    to.Write(buffer, 0, count);
                    Interlocked.Add(ref _done, count);
                }
            File.Move(path + ".new", path, true);
        }
        if (left > 0) throw new InvalidDataException("it holds less than the server says");
    }

    /// <summary>Where an entry goes; the data folder is the only place for them.</summary>
    string Inside(string name)
    {
        var data = Path.Combine(Path.GetFullPath(root), LocalRecords.Data) + Path.DirectorySeparatorChar;
        var path = Path.GetFullPath(Path.Combine(root, name.Replace('\\', '/')));
        return path.StartsWith(data, StringComparison.Ordinal) && !name.Contains(':') ? path
            : throw new InvalidDataException($"'{name}' leads out of the data folder");
    }
}
