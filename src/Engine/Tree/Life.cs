using System.Diagnostics.CodeAnalysis;

namespace GaleHarbour.Engine;

/// <summary>The one test for "is there, and not destroyed": <c>if (Ok(ship)) …</c>. Import it with <c>global using static</c>.</summary>
public static class Life
{
    public static bool Ok([NotNullWhen(true)] ILiving? x) => x is { Alive: true };

    /// <summary>The object, or null when it is destroyed: <c>OrNull(ship)?.Name</c>.</summary>
    public static T? OrNull<T>(T? x) where T : class, ILiving => x is { Alive: true } ? x : null;
}
