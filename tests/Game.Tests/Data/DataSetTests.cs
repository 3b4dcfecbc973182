namespace GaleHarbour.Tests;

public class DataSetTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    public sealed class Port
    {
        public int kind;
        public string name = "";
        public long[] tolls = new long[2];
        public List<Good> goods = [];
    }

    public sealed class Good
    {
        public int kind, price = 9;
    }

    public sealed class Ports : TableT<Port, int>
    {
        public override bool LoadFrom(NDataReader reader) => reader.All(row =>
        {
            var port = new Port { kind = row.GetColumn<int>(0), name = row.GetColumn(1), tolls = [row.GetColumn<int>(2), 7] };
            port.goods.Add(new() { kind = int.Parse(row.GetColumn(3)), price = 0 });
            return InsertRowData(port, port.kind, false);
        });
    }

    [ConstObject]
    public sealed class Trade : GameDataT<Trade>
    {
        public int CONST_TAX = 10, CONST_FEE = 3;
        public Ports ports { get; set; }

        public Trade() => ports = AddTable<Ports>("ports.txt");
    }

    void Write(string name, params string[] lines) =>
        File.WriteAllText(Path.Combine(_folder, name), string.Join("\r\n", lines), System.Text.Encoding.Unicode);

    GameDataManager Registered()
    {
        var manager = GameDataManager.Instance;
        manager.RootDir = _folder;
        manager.Regist_GameDataT<Trade>();
        return manager;
    }

    [Fact]
    public void A_set_loads_its_newest_files_and_comes_back_from_the_cache()
    {
        using var _ = new World().Enter();
        Write("ports.txt", "[Table]");
        Write("ports_3.txt", "[Table]", "8\tLisbon\t5\t101\t.", "2\tPorto\t0\t102\t.", "[CONST]", "TAX\t0", "NONE\t1");
        GameData.NDTVersions.AddRange([3, 7]);
        var manager = Registered();
        var results = new List<bool>();
        manager.LoadAll((_, success) => results.Add(success));
        Assert.Equal([true], results);
        Assert.Equal([8, 2], Trade.Ref.ports.Table.Keys);
        Assert.Equal((0, 3), (Trade.Ref.CONST_TAX, Trade.Ref.CONST_FEE));
        Assert.True(manager.SaveToBinaryAll());

        var loaded = manager.GameDatas;
        using (new World().Enter())
        {
            var other = Registered();
            Assert.True(other.LoadFromBinaryAll());
            Assert.True(GameDataManager.Equal(loaded, other.GameDatas));
            Assert.Equal((0, 3), (Trade.Ref.CONST_TAX, Trade.Ref.CONST_FEE));
            Assert.Equal("Lisbon", Trade.Ref.ports.GetTableData(8)?.name);

            File.WriteAllBytes(Path.Combine(_folder, "gdall.bin"), [1, 2, 3, 255, 255, 255, 255, 127]);
            Log.Sink = (_, _) => { };
            Assert.False(other.LoadFromBinaryAll());
            Assert.Equal(2, Trade.Ref.ports.Count);
        }
    }

    [Theory]
    [InlineData("1\tA\t0\t5\t.", "1\tB\t0\t5\t.", "ports.txt", "has the key 1, which is taken")]
    [InlineData("1\tA\t0\t5\t.", "2\tB\t0\tx\t.", "ports.txt, line 3, column 4: 'x' cannot be used", "")]
    [InlineData(null, null, "ports.txt", "")]
    public void A_set_that_fails_says_where(string? first, string? second, string logged, string report)
    {
        using var _ = new World().Enter();
        var log = "";
        Log.Sink = (_, text) => log += text + "\n";
        if (first != null) Write("ports.txt", "[Table]", first, second!);
        var manager = Registered();
        var results = new List<bool>();
        try
        {
            manager.LoadAll((_, success) => results.Add(success));
            Assert.Equal([false], results);
        }
        catch (TableException e)
        {
            log += e.Message;
        }
        Assert.Contains(logged, log);
        Assert.Contains(report, Trade.Ref.ports.VarifierReport);
    }

    [Fact]
    public void Indexes_follow_their_table()
    {
        using var _ = new World().Enter();
        var ports = new TableNoKey<Port>();
        Port a = new() { kind = 7, name = "a" }, b = new() { kind = 7, name = "b" }, c = new() { kind = 8, name = "c" };
        ports.InsertRowData(a);
        var byKind = ports.CreateGroupBy(port => port.kind);
        var byName = ports.CreateIndexer(port => port.name);
        byKind.UpdateTable();
        ports.InsertRowData(b);
        byName.InsertRowData(c);
        Assert.Equal([a, b], byKind.Seek(7)!);
        Assert.Same(c, byName.Seek("c"));

        byKind.Delete(7);
        Assert.Equal([c], ports);
        Assert.Null(byName.Seek("b"));
    }
}
