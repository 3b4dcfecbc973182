using System.Diagnostics;

namespace GaleHarbour.Engine;

/// <summary>
/// Everything that is loaded by its path: a hand-made file, else what a maker gives, else a visible placeholder and one log line.
/// Case and extension of a path do not matter, and what was loaded is kept.
/// </summary>
public static class Assets
{
    const int FrameShareMs = 8;   // what loading may take of a frame, when somebody watches

    sealed class State
    {
        public readonly Dictionary<(Type, string Path), object> Loaded = [], StandIns = [];
        public readonly List<(string Pattern, Func<string, object?> Make)> Makers = [];
        public readonly Dictionary<(Type, string Extension), Func<string, object?>> Readers = [];
        public readonly Dictionary<Type, Func<string, object>> Placeholders = [];
        public readonly Queue<Action> Waiting = new();
        public string Folder = "";
        public ILookup<string, string>? Files;
    }

    static readonly PerWorld<State> _state = new(() => new());

    /// <summary>Where the hand-made files lie, in folders of any depth; at first the one that ships with the program.</summary>
    public static string Folder
    {
        get => _state.Value.Folder is { Length: > 0 } own ? own : _state.Value.Folder = Shipped.Folder("assets");
        set => (_state.Value.Folder, _state.Value.Files) = (value, null);
    }

    /// <summary>
    /// Makes the assets whose path fits the pattern; * stands for any characters, case does not matter. The latest registered comes first.
    /// </summary>
    /// <param name="make">Takes the path as it was asked for, without extension; null, or another type than is asked for, lets the next
    /// maker try.</param>
    public static void Register(string pattern, Func<string, object?> make) => _state.Value.Makers.Add((pattern, make));

    /// <summary>Reads hand-made files with this extension, as ".png"; takes the file's full path.</summary>
    public static void RegisterFile<T>(string extension, Func<string, T?> read) where T : class =>
        _state.Value.Readers[(typeof(T), extension.ToLowerInvariant())] = read;

    /// <summary>Makes what stands in for a missing asset of that type; takes its path.</summary>
    public static void RegisterPlaceholder<T>(Func<string, T> make) where T : class => _state.Value.Placeholders[typeof(T)] = make;

    /// <summary>
    /// A <see cref="Node"/> comes as a switched-off template, to be cloned. Null only when its type has no placeholder either.
    /// </summary>
    public static T? Load<T>(string path) where T : class
    {
        var s = _state.Value;
        path = Plain(path);
        return Known<T>(s.Loaded, path) ?? Known<T>(s.StandIns, path) ?? Find<T>(s, path) ?? StandIn<T>(s, path);
    }

    /// <summary>Loads in a later frame, so that one frame does not load everything.</summary>
    public static AsyncOp<T> LoadAsync<T>(string path) where T : class
    {
        var op = new AsyncOp<T>();
        _state.Value.Waiting.Enqueue(() => op.Finish(Load<T>(path)));
        return op;
    }

    /// <summary>True when a file or a maker has it; it is loaded then.</summary>
    public static bool Exists<T>(string path) where T : class
    {
        var s = _state.Value;
        path = Plain(path);
        return (Known<T>(s.Loaded, path) ?? Find<T>(s, path)) != null;
    }

    /// <summary>Forgets what was loaded from the path. Templates are destroyed; whatever else somebody holds stays usable.</summary>
    public static void Unload(string path) => Unload(k => k == Plain(path).ToLowerInvariant());
    public static void UnloadAll() => Unload(_ => true);

    static void Unload(Func<string, bool> which)
    {
        var s = _state.Value;
        foreach (var known in (ReadOnlySpan<Dictionary<(Type, string Path), object>>)[s.Loaded, s.StandIns])
            foreach (var (key, asset) in known.ToArray())
            {
                if (!which(key.Path)) continue;
                known.Remove(key);
                (asset as Node)?.DestroyNow();
            }
    }

    internal static void LoadWaiting()
    {
        var waiting = _state.Value.Waiting;
        var start = Stopwatch.GetTimestamp();
        while (waiting.TryDequeue(out var load))
        {
            try
            {
                load();
            }
            catch (Exception e)
            {
                Loop.Report(e);
            }
            if (!Clock.Stepped && Stopwatch.GetElapsedTime(start).TotalMilliseconds > FrameShareMs) return;
        }
    }

    static T? Known<T>(Dictionary<(Type, string), object> loaded, string path) where T : class =>
        loaded.TryGetValue((typeof(T), path.ToLowerInvariant()), out var known) && known is not ILiving { Alive: false } ? (T)known : null;

    static T? Find<T>(State s, string path) where T : class =>
        Keep(s.Loaded, path, Tree.Now.Make(() => Read<T>(s, path) ?? Make<T>(s, path)));

    static T? StandIn<T>(State s, string path) where T : class
    {
        Log.Warning($"No {typeof(T).Name} '{path}': neither a file nor a maker has it");
        return Keep(s.StandIns, path, Tree.Now.Make(() => s.Placeholders.GetValueOrDefault(typeof(T))?.Invoke(path) as T));
    }

    static T? Keep<T>(Dictionary<(Type, string), object> loaded, string path, T? made) where T : class
    {
        if (made == null) return null;
        if (made is Node node) node.Name = Path.GetFileName(path);
        loaded[(typeof(T), path.ToLowerInvariant())] = made;
        return made;
    }

    static T? Read<T>(State s, string path) where T : class
    {
        if (FileOf<T>(s, path) is not { } file) return null;
        try
        {
            return s.Readers[(typeof(T), Path.GetExtension(file).ToLowerInvariant())](file) as T;
        }
        catch (Exception e)
        {
            Log.Error($"{file} cannot be used: {e.Message}");
            return null;
        }
    }

    static T? Make<T>(State s, string path) where T : class
    {
        for (var i = s.Makers.Count - 1; i >= 0; i--)
            if (Fits(s.Makers[i].Pattern, path))
                try
                {
                    if (s.Makers[i].Make(path) is T made) return made;
                }
                catch (Exception e)
                {
                    Log.Error($"The maker of '{s.Makers[i].Pattern}' failed for '{path}': {e}");
                }
        return null;
    }

    /// <summary>The file of that name whose folders agree best with the path.</summary>
    static string? FileOf<T>(State s, string path)
    {
        s.Files ??= Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories)
            .Select(f => Path.GetRelativePath(Folder, f).Replace('\\', '/')).Order(StringComparer.Ordinal)
            .ToLookup(f => Path.GetFileNameWithoutExtension(f), StringComparer.OrdinalIgnoreCase);
        var found = s.Files[Path.GetFileName(path)]
            .Where(f => s.Readers.ContainsKey((typeof(T), Path.GetExtension(f).ToLowerInvariant())))
            .MaxBy(f => Agreement(Plain(f), path));
        return found == null ? null : Path.Combine(Folder, found);
    }

    static int Agreement(string file, string path)
    {
        var a = file.Split('/');
        var b = path.Split('/');
        var i = 0;
        while (i < a.Length && i < b.Length && a[^(i + 1)].Equals(b[^(i + 1)], StringComparison.OrdinalIgnoreCase)) i++;
        return i;
    }

    static bool Fits(string pattern, string path) =>
        System.IO.Enumeration.FileSystemName.MatchesSimpleExpression(pattern, path);

    static string Plain(string path)
    {
        path = path.Replace('\\', '/').Trim('/');
        var dot = path.LastIndexOf('.');
        return dot > path.LastIndexOf('/') + 1 ? path[..dot] : path;
    }
}
