using System.Collections.Frozen;
using System.Globalization;

namespace GaleHarbour.Engine;

/// <summary>Finds the words of Thai, which writes no blanks: the characters around a place vote for or against a break there.</summary>
static class ThaiBreaks
{
    /// <summary>How many characters each kind of vote looks at, and where they start, counted from the place.</summary>
    static readonly (string Kind, int From, int Length)[] Votes =
    [
        ("U1", -3, 1), ("U2", -2, 1), ("U3", -1, 1), ("U4", 0, 1), ("U5", 1, 1), ("U6", 2, 1),
        ("B1", -2, 2), ("B2", -1, 2), ("B3", 0, 2), ("T1", -3, 3), ("T2", -2, 3), ("T3", -1, 3), ("T4", 0, 3),
    ];

    static readonly Lazy<(FrozenDictionary<ulong, int> Weights, float Start)> _votes = new(Load);

    public static bool Before(ReadOnlySpan<char> text, int at)
    {
        var (weights, score) = _votes.Value;
        for (var i = 0; i < Votes.Length; i++)
        {
            var (from, length) = (at + Votes[i].From, Votes[i].Length);
            if (from >= 0 && from + length <= text.Length) score += weights.GetValueOrDefault(Key(i, text.Slice(from, length)));
        }
        return score > 0;
    }

    static (FrozenDictionary<ulong, int>, float) Load()
    {
        var weights = new Dictionary<ulong, int>();
        foreach (var line in File.ReadLines(Path.Combine(Shipped.Folder("assets"), "text", "thai-breaks.tsv")))
            if (line.Split('\t') is [var kind, var characters, var weight])
                weights[Key(Array.FindIndex(Votes, v => v.Kind == kind), characters)] = int.Parse(weight, CultureInfo.InvariantCulture);
        return (weights.ToFrozenDictionary(), weights.Values.Sum() / -2f);
    }

    static ulong Key(int vote, ReadOnlySpan<char> characters)
    {
        var key = (ulong)vote;
        foreach (var c in characters) key = key << 16 | c;
        return key;
    }
}
