using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace GaleHarbour;

/// <summary>Answers for members that nobody has built yet: an empty value, and one log line for each name.</summary>
public static class Pending
{
    static readonly PerWorld<HashSet<string>> _told = new(() => []);

    [return: NotNullIfNotNull(nameof(empty))]
    public static T? Value<T>(T? empty = default, [CallerMemberName] string name = "", [CallerFilePath] string file = "")
    {
        Do(name, file);
        return empty;
    }

    public static void Do([CallerMemberName] string name = "", [CallerFilePath] string file = "")
    {
        var member = Path.GetFileNameWithoutExtension(file) + "." + name;
        if (_told.Value.Add(member)) Log.Warning("Not built yet: " + member);
    }
}
