namespace GaleHarbour.Engine;

/// <summary>
/// Everything that is loaded by its path: a hand-made file, else what a maker gives, else a visible placeholder and one log line.
/// Results are kept under the lower-case file name, so folders, extension and case do not matter.
/// </summary>
public static class Assets
{
    /// <summary>Makes the assets whose path fits the pattern; * stands for any characters. The latest registered comes first.</summary>
    /// <param name="make">Takes the path as it was asked for; null lets the next maker try.</param>
    public static void Register(string pattern, Func<string, object?> make) => Pending.Do();

    /// <summary>Reads hand-made files with this extension, as ".png"; takes the file's full path.</summary>
    public static void RegisterFile<T>(string extension, Func<string, T?> read) where T : class => Pending.Do();

    /// <summary>Makes what stands in for a missing asset of that type; takes its path.</summary>
    public static void RegisterPlaceholder<T>(Func<string, T> make) where T : class => Pending.Do();

    /// <summary>A <see cref="Node"/> comes as a template, to be cloned.</summary>
    public static T? Load<T>(string path) where T : class => Pending.Value<T>();

    /// <summary>Loads in a later frame, so that one frame does not load everything.</summary>
    public static AsyncOp<T> LoadAsync<T>(string path) where T : class => Pending.Value(new AsyncOp<T>());

    /// <summary>True when a file or a maker answers to the path.</summary>
    public static bool Exists(string path) => Pending.Value(false);

    public static void Unload(string path) => Pending.Do();
    public static void UnloadAll() => Pending.Do();
}
