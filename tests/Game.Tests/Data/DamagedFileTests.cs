using System.Text;
using Row = GaleHarbour.NDataReader.Row;

namespace GaleHarbour.Tests;

public class DamagedFileTests : IDisposable
{
    const int Size = 1_000_000;

    readonly string _file = Path.GetTempFileName();

    public void Dispose() => File.Delete(_file);

    sealed class Rows : List<int>, ITable, ISetRow
    {
        public void SetData(Row row) => Add(int.Parse(row.GetColumn(1)));
        void ITable.Add(ISetRow data) => AddRange((Rows)data);
    }

    static byte[] Scrambled(int cut = 0, byte method = 3, int size = 0)
    {
        var file = NEncrypt.Encrypt(Encoding.UTF8.GetBytes("[Table]\r\n1\t5\t." + new string('\n', Size)), 77);
        file[6] = method;
        if (size != 0) BitConverter.TryWriteBytes(file.AsSpan(8), size);
        return file[..^cut];
    }

    static byte[] Filled(string start, byte with)
    {
        var file = new byte[Size];
        file.AsSpan().Fill(with);
        Encoding.Latin1.GetBytes(start, file);
        return file;
    }

    static readonly Dictionary<string, (Func<byte[]> Content, string Outcome)> Cases = new()
    {
        ["scrambled and whole"] = (() => Scrambled(), "1 row"),
        ["scrambled and cut off"] = (() => Scrambled(cut: 5), "is damaged"),
        ["scrambled, a huge size in its header"] = (() => Scrambled(size: int.MaxValue), "is damaged"),
        ["scrambled, a size below nothing"] = (() => Scrambled(size: -1), "is damaged"),
        ["scrambled in an unknown way"] = (() => Scrambled(method: 2), "is damaged"),
        ["a scrambled header and nothing else"] = (() => Scrambled(cut: Size + 14), "is damaged"),
        ["empty"] = (() => [], "has no [Table]"),
        ["one line end after the other"] = (() => Filled("", (byte)'\n'), "has no [Table]"),
        ["sections that never close"] = (() => Filled("", (byte)'['), "has no [Table]"),
        ["half a character at the end"] = (() => Filled("[Table]\r\n1\t5\t.", 0xED), "1 row"),
        ["a cell for every byte"] = (() => Filled("[Table]\r\n1\t5\t", (byte)'\t'), "1 row"),
        ["a bad number"] = (() => Encoding.UTF8.GetBytes("[FieldNames]\nKind\tCount\n[Table]\n1\t5\t.\n\n2\tx5\t."),
            "line 6, column 2 (count): 'x5' cannot be used"),
        ["a row cut off"] = (() => Encoding.UTF8.GetBytes("[Table]\n1\t5\t.\n2"), "line 3, column 2: '(null)' cannot be used"),
        ["a row cut off where the rest may be missing"] = (() => Encoding.UTF8.GetBytes("[Table]\n1\t5\t.\n2\t6"), "breaks off in its last row"),
    };

    public static TheoryData<string> Names => [.. Cases.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void A_damaged_file_is_named_and_costs_no_more_than_its_size(string name)
    {
        var (content, outcome) = (Cases[name].Content(), Cases[name].Outcome);
        using var _ = new World().Enter();
        var log = new StringBuilder();
        Log.Sink = (level, text) => log.AppendLine(text);
        File.WriteAllBytes(_file, content);
        var rows = new Rows();

        var before = GC.GetAllocatedBytesForCurrentThread();
        try
        {
            if (NDataGenericLoader.Load(_file, rows, () => new Rows(), false)) log.Append($"{rows.Count} row");
        }
        catch (TableException e)
        {
            log.Append(e.Message);
        }
        var cost = GC.GetAllocatedBytesForCurrentThread() - before;

        Assert.Contains(outcome, log.ToString());
        if (outcome != "1 row") Assert.Contains(_file, log.ToString());
        Assert.True(cost < content.Length + 100_000, $"{cost} bytes for a file of {content.Length}");
    }
}
