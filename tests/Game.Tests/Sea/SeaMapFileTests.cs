using System.Numerics;

namespace GaleHarbour.Tests;

public class SeaMapFileTests
{
    static byte[] File()
    {
        var map = new FieldMap();
        map.Initialize(4, 2);
        map[3, 1] = map[3, 1] with { isWater = false };
        map.SetOccupancy(0, 2, Occupancy.FixtureIsland, 2, instantiate: false, kind: 1331);
        map.AddPortPosInfo(7, new(1, 3));
        var file = new MemoryStream();
        map.SaveBinary(file);
        return file.ToArray();
    }

    [Fact]
    public void A_map_file_holds_land_things_and_ports()
    {
        Assert.Equal(
        [
            4, 0, 0, 0,  2, 0, 0, 0,                                                 // cells and blocks along a side
            0, 0, 0, 0,  0, 0, 0, 0,  0, 0, 0, 0,  0, 0, 0, 0,
            0, 0, 0, 0,  0, 0, 0, 0,  0, 0, 0, 0,  1, 0, 0, 0,                       // land at (3, 1)
            0x1E, 0, 0x33, 5,  0x3E, 0, 0x33, 5,  0, 0, 0, 0,  0, 0, 0, 0,           // kind 1331, 2 by 2 cells: where its first cell lies
            0x5E, 0, 0x33, 5,  0x7E, 0, 0x33, 5,  0, 0, 0, 0,  0, 0, 0, 0,
            1, 0, 0, 0,  7, 0, 0, 0,  0, 0, 0x80, 0x3F,  0, 0, 0x40, 0x40,           // one port: id, x, y
        ], File());

        var read = new FieldMap();
        read.LoadBinary(new MemoryStream(File()));
        Assert.False(read.IsWater(3, 1));
        Assert.Equal(7, read.GetTradePortID(Field.GetPosKey(1, 3)));
        Assert.Equal(new Vector2(1, 3), read.GetTradePortPosition(7));
    }

    [Fact]
    public void A_damaged_map_file_is_refused_and_leaves_the_map_as_it_was()
    {
        var map = new FieldMap();
        map.LoadBinary(new MemoryStream(File()));
        for (var length = 0; length < File().Length; length++) Refused(File()[..length]);
        Refused([0xFF, 0xFF, 0xFF, 0x7F, 1, 0, 0, 0]);   // a side that no memory could hold
        Refused([4, 0, 0, 0, 0, 0, 0, 0, .. File()[8..]]);   // no blocks
        Assert.False(map.IsWater(3, 1));
        Assert.True(map.IsContainPortPosition(7));

        void Refused(byte[] file) => Assert.Throws<InvalidDataException>(() => map.LoadBinary(new MemoryStream(file)));
    }

    [Fact]
    public void Ships_reach_every_port_and_all_open_water_from_the_middle_of_the_sea()
    {
        using var world = new World().Enter();
        var sea = SeaChart.Make();
        var reached = new bool[sea.MAP_CELL_SIZE, sea.MAP_CELL_SIZE];
        var next = new Stack<(int X, int Y)>([((int)SeaChart.Home.X, (int)SeaChart.Home.Y)]);
        while (next.TryPop(out var at))
        {
            if (!sea.IsWater(at.X, at.Y) || reached[at.X, at.Y]) continue;
            reached[at.X, at.Y] = true;
            foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(1, 0), (-1, 0), (0, 1), (0, -1)]) next.Push((at.X + x, at.Y + y));
        }

        Assert.NotEmpty(sea.Ports);
        Assert.All(sea.Ports.Values, port => Assert.True(reached[(int)port.X, (int)port.Y]));
        for (var y = 0; y < sea.MAP_CELL_SIZE; y++)
            for (var x = 0; x < sea.MAP_CELL_SIZE; x++) if (!reached[x, y]) Assert.False(sea.IsWater(x, y), $"({x}, {y}) is cut off");
    }
}
