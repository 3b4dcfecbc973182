/*
 * Feeds each registered table one row of blank cells and watches its column reads, gathering
 * complaints and log lines in one list so that a failing run names every table at fault.
 */
namespace GaleHarbour;

/// <summary>What every table must bear, whatever it holds.</summary>
public class TableRowTests
{
    [Fact]
    public void EveryTableReadsItsColumnsInOrderAndBearsALineOfEmptyCells()
    {
        using var _ = new World().Enter();
        var trouble = new List<string>();
        Log.Sink = (level, text) => trouble.Add(text);

        foreach (var file in TableFile.All)
        {
            var last = -1;
            Columns.Watcher = (_, column, field, read) =>
            {
                if (column <= last || field == "" || !read) trouble.Add($"{file.Name}: column {column} ({field}) after {last}");
                last = column;
            };
            // A row of nothing but tabs would be skipped as blank; the dot in the last cell keeps
            // it.
            if (!NDataGenericLoader.LoadResources("[Table]\r\n" + new string('\t', 71) + ".", file.Table(), file.NewRow))
                trouble.Add(file.Name + " was not loaded");
            if (last < 0) trouble.Add(file.Name + " reads no column");
        }
        Assert.Empty(trouble);
    }
}
