using System.Runtime.CompilerServices;

namespace GaleHarbour.Tests;

/// <summary>The templates as they lie in the sources now.</summary>
sealed class TemplateSources
{
    static readonly TimeSpan _between = TimeSpan.FromSeconds(0.25);

    readonly string _folder;
    readonly Dictionary<string, (string File, DateTime Saved)> _known = [];
    DateTime _looked;

    public TemplateSources([CallerFilePath] string here = "")
    {
        _folder = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, "../../src/Game"));
        Changed();
    }

    public string? Read(string name) => _known.TryGetValue(name, out var source) ? File.ReadAllText(source.File) : null;

    /// <summary>The names of those that were saved since it was asked last.</summary>
    public IReadOnlyList<string> Changed()
    {
        if (DateTime.UtcNow - _looked < _between) return [];
        _looked = DateTime.UtcNow;
        List<string> changed = [];
        foreach (var file in Directory.EnumerateFiles(_folder, "*.ui", SearchOption.AllDirectories))
        {
            var (name, saved) = (Path.GetFileNameWithoutExtension(file), File.GetLastWriteTimeUtc(file));
            if (_known.TryGetValue(name, out var before) && before.Saved == saved) continue;
            _known[name] = (file, saved);
            changed.Add(name);
        }
        return changed;
    }
}
