/*
 * Pins down how NDataReader turns text into sections, rows, typed cells and settings. The tests
 * build a reader from lines in memory through one helper, then either enumerate its rows or ask it
 * for keys and field names. The reader remembers its current section, so BeginSection comes before
 * rows or keys of a named section are read.
 */
using System.Numerics;
using Row = GaleHarbour.NDataReader.Row;

namespace GaleHarbour.Tests;

public class TableReaderTests
{
    static NDataReader Text(params string[] lines) => NDataReader.FromContext(string.Join("\r\n", lines))!;

    [Theory]
    [InlineData("1\t x \t 2 ", "1|x| 2 ")]                 // only the last cell keeps its blanks
    [InlineData("\"a\"\t\"b\"", "a|\"b\"")]                // and its quotes
    [InlineData("\"\"\t\"\"\"\t.", "\"\"|\"|.")]
    [InlineData("\ta\t", "|a|")]
    [InlineData("  /a\tb", "/a|b")]
    [InlineData("\uFEFF7\t\uFEFF 8 \t9", "7|8|9")]
    [InlineData("\t\t\t", null)]
    [InlineData("   ", null)]
    [InlineData("  # note\t1", null)]
    [InlineData("; note", null)]
    [InlineData("// note", null)]
    [InlineData("<sub>", null)]
    public void A_line_is_cut_into_cells(string line, string? cells)
    {
        // The lines after the section under test prove that reading stops at the next header: a
        // stray "never" row would make SingleOrDefault throw. A null expectation means that the
        // line yields no row at all.
        var reader = Text("[table] // a section", line, "[Other]", "never");
        Assert.True(reader.BeginSection("Table"));
        Assert.Equal(cells,
            reader.Select(row => string.Join('|', Enumerable.Range(0, row.ColumnCount).Select(i => row.GetColumn(i)))).SingleOrDefault());
    }

    [Fact]
    public void A_cell_reads_as_the_type_asked_for_or_as_its_fallback()
    {
        var row = Text("70000\t-3\t1,234.5\tTRUE\t5 ~ 2\t(1,2.5,3)\t255,128,0\t5000000000\tLINE_DATA\ta{\\r\\n}b\t1\t.").First();
        (ushort Short, int Int, int Wide, long Long, float Real, bool Flag, bool Digit) v = default;
        // A value too big for its type is refused and leaves 0: 70000 for a ushort here,
        // 5000000000 for an int below, though the same cell fits a long.
        Assert.False(row.GetColumn(0, ref v.Short));
        Assert.True(row.GetColumn(1, ref v.Int));
        Assert.False(row.GetColumn(7, ref v.Wide));
        Assert.True(row.GetColumn(7, ref v.Long));
        Assert.True(row.GetColumn(2, ref v.Real));
        Assert.True(row.GetColumn(3, ref v.Flag));
        Assert.False(row.GetColumn(10, ref v.Digit));
        Assert.Equal((0, -3, 0, 5000000000, 1234.5f, true, false), v);

        var range = new NRange();
        // The bounds come out in ascending order, 5 ~ 2 as 2 and 5.
        Assert.False(row.GetColumn(4, ref range));
        Assert.Equal(new(2, 5), range);
        Vector3 place = default;
        Vector2 flat = Vector2.One;
        Assert.True(row.GetColumn(5, ref place));
        // Three numbers do not fit a Vector2, and the refusal overwrites the earlier One with
        // Zero.
        Assert.False(row.GetColumn(5, ref flat));
        Assert.Equal((new Vector3(1, 2.5f, 3), Vector2.Zero), (place, flat));
        var color = Color.White;
        Assert.True(row.GetColumn(6, ref color));
        Assert.Equal(Color.Bytes(255, 128, 0, 0), color);
        var type = Row.TYPE.LINE_NONE;
        row.GetEnum(8, ref type, NDataReader.GetEnumOption.None);
        Assert.Equal(Row.TYPE.LINE_DATA, type);

        var text = "";
        Assert.True(row.GetColumn(9, ref text));
        Assert.Equal("a\r\nb", text);
        // The row ends at column 11, so column 12 gives the fallback text.
        Assert.False(row.GetColumn(12, ref text));
        Assert.Equal("(null)", text);
        Assert.Equal(70000, row.GetColumn<int>(0));   // an earlier cell after a later one
    }

    [Fact]
    public void Settings_are_found_by_section_and_key()
    {
        var reader = Text("[Empty]", "[Server]", "; the port", "Port = 7000 ", "Host=a=b", "Open = Untrue", "[Last]", "Port=1");
        Assert.True(reader.BeginSection("server"));
        var port = 0;
        var open = false;
        Assert.True(reader.ReadKeyData("PORT", ref port));
        Assert.True(reader.ReadKeyData("open", ref open));
        // The first equals sign parts key from value, so Host keeps "a=b", and the Port of the
        // later section does not interfere.
        Assert.Equal((7000, "a=b", true), (port, (string?)reader.ReadKeyData("Host"), open));
        // The count leaves out the comment line but the index does not: Host is the second setting
        // and yet stands at 3.
        Assert.Equal(3, reader["Server"].DataCount);
        Assert.Equal("Host=a=b", reader["Server"][3].ToDataString());
        Assert.Throws<NoKeyDataException>(() => reader["Nowhere"]["Port"]);

        var names = new List<string>();
        for (var section = reader.GetFirstSection(); section != null; section = reader.GetNextSection()) names.Add(section.SectionName);
        Assert.Equal(["Empty", "Server", "Last"], names);
    }

    [Fact]
    public void Repeated_column_names_get_numbers()
    {
        var reader = Text("[FieldNames]", "a\tA\ta1\ta");
        Assert.True(reader.ReadFieldNames());
        // Case is ignored, so "A" is a second "a" and becomes a1. The real a1 then collides with
        // it and becomes a11, and the last "a" skips the taken a1 for a2.
        Assert.Equal(["a", "a1", "a11", "a2"], Enumerable.Range(0, 4).Select(reader.GetFieldName));
    }
}
