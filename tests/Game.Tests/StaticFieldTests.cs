using System.Reflection;
using System.Runtime.CompilerServices;

namespace GaleHarbour.Tests;

public class StaticFieldTests
{
    /// <summary>Static fields that may change: each is process-wide by its nature.</summary>
    static readonly HashSet<string> Allowed =
    [
        "GaleHarbour.World._now",     // the thread's world itself
        "GaleHarbour.Slots._last",    // numbers the places in all worlds
    ];

    [Fact]
    public void State_lives_in_worlds_not_in_static_fields()
    {
        var found =
            from file in Directory.GetFiles(AppContext.BaseDirectory, "GaleHarbour.*.dll")
            where !file.Contains("Tests")
            from type in Assembly.Load(Path.GetFileNameWithoutExtension(file)).GetTypes()
            where !type.IsDefined(typeof(CompilerGeneratedAttribute), false)
            from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            where !field.IsInitOnly && !field.IsLiteral && !field.Name.StartsWith('<')
            let name = $"{type.FullName}.{field.Name}"
            where !Allowed.Contains(name)
            select name;

        Assert.Empty(found);
    }
}
