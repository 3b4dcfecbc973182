namespace GaleHarbour.Art;

/// <summary>What makers read out of an asset's name.</summary>
static class Names
{
    /// <summary>A path without its folders and its extension.</summary>
    public static string File(string path) => Path.GetFileNameWithoutExtension(path);

    /// <summary>The first number in a name, 0 without one.</summary>
    public static int Number(string name)
    {
        int at = name.AsSpan().IndexOfAnyInRange('0', '9'), value = 0;
        for (; at >= 0 && at < name.Length && char.IsAsciiDigit(name[at]) && value < 100_000; at++) value = value * 10 + name[at] - '0';
        return value;
    }

    /// <summary>The same for a name on every machine and in every run.</summary>
    public static int Seed(string name)
    {
        uint hash = 2166136261;
        foreach (char c in name) hash = (hash ^ char.ToLowerInvariant(c)) * 16777619;
        return (int)(hash & 0x7FFFFFFF);
    }

    /// <summary>Whether the name contains one of the words.</summary>
    public static bool Has(string name, string words)
    {
        foreach (var range in words.AsSpan().Split(' '))
            if (name.AsSpan().Contains(words.AsSpan(range), StringComparison.OrdinalIgnoreCase)) return true;
        return false;
    }
}
