using System.Text;

namespace GaleHarbour.SampleData;

/// <summary>Writes files as the table reader wants them, and the lists that stand in a cell.</summary>
static class DataText
{
    public static void Write(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text, Encoding.UTF8);
    }

    /// <summary>Pairs as in (1:5);(2:10).</summary>
    public static string List(params IEnumerable<(int, int)> pairs) =>
        string.Join(';', pairs.Select(pair => $"({pair.Item1}:{pair.Item2})"));

    public static string All(params IEnumerable<(int, int)> pairs) => List(pairs).Replace(';', '&');
}
