using System.Globalization;

namespace GaleHarbour.Engine;

/// <summary>The waves of the open sea: one table for the shader and for all that floats.</summary>
public static class Swell
{
    /// <summary>Along x and z in radians a unit, the height in units, the speed in radians a second.</summary>
    static readonly (float X, float Z, float High, float Fast)[] Waves = [(0.55f, -1.05f, 0.042f, 1.05f), (1.7f, -1.3f, 0.022f, 1.6f),
        (-1.1f, -2.9f, 0.013f, 2.1f)];

    public static float Height(float x, float z, float time)
    {
        var high = 0f;
        foreach (var w in Waves) high += w.High * MathF.Sin(x * w.X + z * w.Z + time * w.Fast);
        return high;
    }

    /// <summary>Adds height and slope at a place to two variables.</summary>
    internal static string Glsl(string at, string time, string high, string slope) =>
        string.Concat(Waves.Select(w => string.Create(CultureInfo.InvariantCulture,
        $"{{ vec2 way = vec2({w.X:F3}, {w.Z:F3}); float turn = dot({at}, way) + {time} * {w.Fast:F3}; {high} += {w.High:F4} * sin(turn); {slope} += {w.High:F4} * cos(turn) * way; }}\n")));
}
