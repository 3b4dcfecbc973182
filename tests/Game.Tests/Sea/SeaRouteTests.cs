namespace GaleHarbour.Tests;

public class SeaRouteTests
{
    /// <summary>A wall of land with one gap, and a harbour in a bay.</summary>
    static FieldMap Map()
    {
        var map = new FieldMap();
        map.Initialize(40, 1);
        for (var y = 0; y < 40; y++)
            if (y is < 30 or > 33) map[20, y] = map[20, y] with { isWater = false };
        for (var y = 4; y < 9; y++) map[8, y] = map[8, y] with { isWater = false };
        return map;
    }

    [Theory, InlineData(5, 5, 35, 5, true), InlineData(25, 20, 35, 30, false), InlineData(2, 6, 12, 6, true)]
    public void Ships_keep_off_land(int x, int y, int toX, int toY, bool roundSomething)
    {
        var map = Map();
        map.SetOccupancy(x, y, Occupancy.Isle, 2, false);
        map.SetOccupancy(toX, toY, Occupancy.Monster, 1, false);
        var way = SeaRoute.Find(map, new(x, y, 2), new(toX, toY));
        Assert.Equal((new Vector2(x + 1, y + 1), new Vector2(toX + 0.5f, toY + 0.5f)), (way[0], way[^1]));
        Assert.Equal(roundSomething, way.Count > 2);
        for (var share = 0f; share <= 1; share += 0.005f)
        {
            var at = SeaRoute.Until(way, share)[^1];
            Assert.True(map.IsWater((int)at.X, (int)at.Y), $"{at} is on land");
        }
    }

    /// <summary>Whoever is at sea already gets home all the same, and keeps off land if he can.</summary>
    [Theory, InlineData(Occupancy.Isle, true, 4), InlineData(Occupancy.GuildBuild_1x1, false, 4), InlineData(null, false, 2)]
    public void Walls_and_land_shut_a_place_in_and_isles_do_not(Occupancy? inTheGap, bool leads, int corners)
    {
        var map = Map();
        for (var y = 30; y <= 33; y++)
            if (inTheGap is { } what) map.SetOccupancy(20, y, what, 1, false);
            else map[20, y] = map[20, y] with { isWater = false };
        Assert.Equal(leads, SeaRoute.Leads(map, new(5, 5), new(35, 5)));
        Assert.Equal(leads, SeaRoute.Leads(map, new(35, 5), new(5, 5)));
        var way = SeaRoute.Find(map, new(5, 5), new(35, 5));
        Assert.Equal((new Vector2(5.5f, 5.5f), new Vector2(35.5f, 5.5f)), (way[0], way[^1]));
        Assert.InRange(way.Count, corners, corners + 2);
    }
}
