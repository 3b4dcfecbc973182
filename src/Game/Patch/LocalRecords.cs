using System.Globalization;
using GaleHarbour;
using GaleHarbour.Engine;

namespace NPatch;

/// <summary>What is installed: small text files beside the data.</summary>
sealed class LocalRecords(string root)
{
    public const string Data = "ndt", PatchedDate = "PatchedDate.txt";
    const string PatchLevel = "PatchLevel.ini", InstallDivision = "InstallDivision.txt";

    public int Level { get; private set; }

    /// <summary>Tells clients apart by their own data.</summary>
    static string Client { get; } =
        $"{App.Version} of {Directory.GetFiles(Shipped.Folder("data"), "*", SearchOption.AllDirectories).Max(File.GetLastWriteTimeUtc):yyyy-MM-dd HH:mm:ss}";

    /// <summary>Tells apart whose changes they are: each server counts its own.</summary>
    static string Server => KestroURL.IsOwnServer ? "own" : KestroURL.S3URL;

    /// <summary>
    /// Begins a run. What was patched onto an older client, by another server, or is older than what this client ships, is dropped.
    /// </summary>
    public void Prepare(SystemInfo server)
    {
        Directory.CreateDirectory(root);
        if (Read(PatchLevel, "Client") != Client || Read(PatchLevel, "Server") != Server
            || Version(Level = Number(PatchLevel, "PatchLevel") is >= 0 and var level ? (int)level
                : 0) < server.defaultVersion) Reset(server);
        for (var i = 0; i <= server.maxPatchLevel; i++)
            if (Version(i) < 0) SaveVersion(server.defaultVersion, i);
    }

    /// <summary>Goes back to the data that ships with the client.</summary>
    public void Reset(SystemInfo server)
    {
        foreach (var file in Directory.GetFiles(root)) File.Delete(file);
        if (Directory.Exists(Path.Combine(root, Data))) Directory.Delete(Path.Combine(root, Data), true);
        Level = server.defaultPatchLevel;
        Write(PatchLevel, ("PatchLevel", Level), ("Client", Client), ("Server", Server));
        for (var i = 0; i <= Math.Max(Level, server.maxPatchLevel); i++) SaveVersion(server.defaultVersion, i);
    }

    /// <summary>Drops data that cannot be used: the game goes on with its own, and the next run fetches the newer one again.</summary>
    public void Drop()
    {
        File.Delete(Path.Combine(root, PatchLevel));
        Directory.Delete(Path.Combine(root, Data), true);
    }

    /// <summary>-1 when it is not known.</summary>
    public float Version(int level) => Number($"PatchedVersion.{level}.txt", "PatchedVersion");

    /// <summary>The same of what has a version of its own.</summary>
    public float Version(string folder, int? language) => Record(folder, language) is var (file, key) ? Number(file, key) : -1;

    static (string File, string Key) Record(string folder, int? language) =>
        folder == PackList.First ? ("PrepatchedVersion.txt", "PrepatchedVersion") : ($"PatchedLangVersion.{language}.txt", "LangVersion");

    public void SaveVersion(PackList step)
    {
        if (step.Folder == PackList.Data) SaveVersion(step.Until, step.Level);
        else if (Record(step.Folder, step.Level) is var (file, key)) Write(file, (key, step.Until));
    }

    /// <summary>The language whose packs are installed; -1 for none.</summary>
    public int LangCode => (int)Number("UseLangCode.ini", "LangCode");
    public void SaveLangCode(int code) => Write("UseLangCode.ini", ("LangCode", code));

    /// <param name="level">None saves it for all that the client has.</param>
    public void SaveVersion(float version, int? level)
    {
        for (var i = level ?? 0; i <= (level ?? Level); i++) Write($"PatchedVersion.{i}.txt", ("PatchedVersion", version));
    }

    public void SavePatchedDate() => Write(PatchedDate, ("date", DateTime.Now));

    /// <summary>Remembers the last zip that was unpacked, in case the step does not get to its end.</summary>
    public void SaveInstalled(Pack pack) => Write(InstallDivision, ("PackTitle", pack.Title), ("Division", pack.Division));

    public bool IsAlreadyInstalledDivision(Pack pack) =>
        Read(InstallDivision, "PackTitle") == pack.Title && Number(InstallDivision, "Division") is >= 0 and var division
        && pack.Division >= division;

    public void ForgetInstalled() => File.Delete(Path.Combine(root, InstallDivision));

    string? Read(string file, string key)
    {
        var value = "";
        using var reader = new NDataReader();
        return reader.Load(Path.Combine(root, file), false) && reader.BeginSection("[Local]")
            && reader.ReadKeyDataNoException(key, ref value, "") ? value : null;
    }

    float Number(string file, string key) =>
        float.TryParse(Read(file, key), NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : -1;

    void Write(string file, params (string Key, object Value)[] fields) =>
        SafeFile.Write(Path.Combine(root, file),
            "[Local]\r\n" + string.Concat(fields
                .Select(field => string.Create(CultureInfo.InvariantCulture, $"{field.Key} = {field.Value}\r\n"))));
}
