using System.Net;

namespace ZUzuZi.FTP;

public enum TYPE { DOWNLOAD, UPLOAD, ERASE_FILE, ERASE_DIR, PATCH, MAKEDIR, RENAME, FIND }

/// <summary>Carries out one order: what to do, where on the server, and where on this machine.</summary>
public sealed class Manager
{
    const string Marker = ".delete";

    static readonly Dictionary<string, TYPE> _verbs = new()
        { ["u"] = TYPE.UPLOAD, ["m"] = TYPE.MAKEDIR, ["r"] = TYPE.RENAME, ["ef"] = TYPE.ERASE_FILE, ["ed"] = TYPE.ERASE_DIR,
            ["f"] = TYPE.FIND, ["p"] = TYPE.PATCH };

    public string UserName = "", Password = Environment.GetEnvironmentVariable("FTP_PASSWORD") ?? "", RootURL, LocalPath;
    /// <summary>Endings of files that are uploaded, all when empty; of those that are not; and folders that are not.</summary>
    public readonly List<string> lInclude = [], lExcludeFile = [], lExcludePath = [];
    /// <summary>A local file or folder called x.delete deletes x on the server.</summary>
    public bool bDelete;

    public Manager(string ftpURL, string localRoot, params string[] commands)
    {
        (RootURL, LocalPath) = (ftpURL.TrimEnd('/'), localRoot);
        foreach (var command in commands)
        {
            if (command.Split(':', 2) is not [var name, var value]) continue;
            switch (name)
            {
                case "--id": UserName = value; break;
                case "--pw": Password = value; break;
                case "--include": lInclude.AddRange(value.Split('+')); break;
                case "--exclude": lExcludeFile.AddRange(value.Split('+')); break;
                case "--excludepath": lExcludePath.AddRange(value.Split('+')); break;
                case "--delete": bDelete = value == "true"; break;
            }
        }
    }

    /// <summary>Carries out a command such as u ftp://host/folder local/folder --id:me.</summary>
    public static bool Start(string[] words) => words is [var verb, var url, var path, .. var options]
        && new Manager(url, path, options).Start(_verbs.GetValueOrDefault(verb, TYPE.DOWNLOAD));

    public bool Start(TYPE type)
    {
        if (RootURL == "") return false;
        var remote = new Remote(UserName, Password);
        try
        {
            switch (type)
            {
                case TYPE.DOWNLOAD: Download(remote); break;
                case TYPE.UPLOAD: Upload(remote); break;
                case TYPE.ERASE_FILE: remote.Delete(RootURL); break;
                case TYPE.ERASE_DIR: Erase(remote, RootURL); break;
                case TYPE.PATCH: Compare(remote); break;
                case TYPE.MAKEDIR: remote.MakeFolder(RootURL); break;
                case TYPE.RENAME: Rename(remote); break;
                case TYPE.FIND: Find(remote); break;
            }
            return true;
        }
        catch (Exception e) when (e is WebException or IOException or UnauthorizedAccessException or FormatException)
        {
            Output.WriteLine($"{RootURL}: {e.Message}");
            return false;
        }
    }

    void Download(Remote remote)
    {
        var root = Path.GetFullPath(LocalPath);
        if (Path.HasExtension(RootURL[(RootURL.LastIndexOf('/') + 1)..]))
        {
            var file = Directory.Exists(root) || !Path.HasExtension(root)
                ? Path.Combine(root, Path.GetFileName(Uri.UnescapeDataString(RootURL))) : root;
            remote.Download(RootURL, file);
            Output.WriteLine($"{file} ... Downloaded");
            return;
        }
        foreach (var (n, entry) in remote.List(RootURL).Where(entry => !entry.IsDirectory).Index())
        {
            // Names from the server never lead out of the chosen folder.
            var file = Path.GetFullPath(Path.Combine(root, entry.FileName));
            if (!file.StartsWith(root.TrimEnd(Path.DirectorySeparatorChar) + Path.DirectorySeparatorChar))
                throw new FormatException($"A name that leads elsewhere: {entry.FileName}");
            Output.Write($">{n + 1:D4} : {entry.FileName} ({entry.FileSizeString}) ... ");
            remote.Download(Remote.Join(RootURL, entry.FileName), file);
            Output.WriteLine("OK!");
        }
    }

    void Upload(Remote remote)
    {
        var root = Path.GetFullPath(LocalPath);
        var local = new NDirList();
        if (File.Exists(root)) local.FileList.Add(new(root));
        else if (Directory.Exists(root)) local.Dir(root);
        else throw new FileNotFoundException($"There is no {root}");
        if (File.Exists(root)) root = Path.GetDirectoryName(root)!;

        var (folder, sent) = ("", 0);
        foreach (var file in local.FileList)
        {
            if (lExcludePath.Exists(path => Path.GetRelativePath(root, file.DirectoryName!).StartsWith(path)
                || file.DirectoryName!.StartsWith(path))) continue;
            var name = Path.GetRelativePath(root, file.FullName);
            var target = Remote.Join(RootURL, name);
            if (bDelete && file.Extension == Marker) Remove(target[..^Marker.Length], remote.Delete);
            else if (!lExcludeFile.Contains(file.Extension) && (lInclude.Count == 0 || lInclude.Contains(file.Extension)))
            {
                if (target[..target.LastIndexOf('/')] is var into && into != folder) remote.MakeFolder(folder = into);
                Output.Write($">{++sent:D4} : {name} ({NDirList.SizeToString(file.Length)}) ... ");
                remote.Upload(file.FullName, target);
                Output.WriteLine("OK!");
            }
        }
        if (bDelete)
            foreach (var gone in local.DirectoryList.Where(gone => gone.Extension == Marker))
                Remove(Remote.Join(RootURL, Path.GetRelativePath(root, gone.FullName))[..^Marker.Length], url => Erase(remote, url));
        Output.WriteLine($"{sent} files uploaded");

        void Remove(string url, Action<string> remove)
        {
            if (!remote.Exists(url)) return;
            remove(url);
            Output.WriteLine($"{url} ... Deleted");
        }
    }

    static void Erase(Remote remote, string url)
    {
        // What is inside a folder is listed behind it, so backwards every folder is empty when it goes.
        foreach (var entry in remote.List(url).Reverse())
            if (entry.IsDirectory) remote.RemoveFolder(Remote.Join(url, entry.FileName));
            else remote.Delete(Remote.Join(url, entry.FileName));
        remote.RemoveFolder(url);
    }

    /// <summary>Says which files are missing here or have another size.</summary>
    void Compare(Remote remote)
    {
        foreach (var entry in remote.List(RootURL).Where(entry => !entry.IsDirectory))
            if (new System.IO.FileInfo(Path.Combine(LocalPath, entry.FileName)) is var file
                && (!file.Exists || file.Length != (long)entry.FileSize)) Output.WriteLine($"{entry.FileName} ({entry.FileSizeString}) differs");
    }

    /// <summary>Says where in the tree files of that name lie; without a name, how much there is.</summary>
    void Find(Remote remote)
    {
        var all = new DirHash(remote.List(RootURL));
        foreach (var place in all.GetValueOrDefault(LocalPath, [])) Output.WriteLine(place);
        Output.WriteLine($"{all.FileCount} files, {NDirList.SizeToString(all.TotalSize)}");
    }

    void Rename(Remote remote)
    {
        if (!remote.Exists(RootURL)) throw new FileNotFoundException("There is no such file or folder on the server");
        if (remote.Exists(Remote.Join(RootURL[..RootURL.LastIndexOf('/')], LocalPath)))
            throw new IOException($"{LocalPath} is there already");
        remote.Rename(RootURL, LocalPath);
    }
}
