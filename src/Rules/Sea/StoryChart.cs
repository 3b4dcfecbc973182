using System.Numerics;

namespace GaleHarbour;

/// <summary>Draws the small seas of the story, one for each chapter: always the same, for client and server.</summary>
public static class StoryChart
{
    public const int Side = 96;
    /// <summary>The hole in the sea is told of as an isle with this number.</summary>
    public const long Swirl = 9999;
    const int Blocks = 3;

    /// <summary>Where the player's harbour lies, and the water around it where one meets others.</summary>
    static readonly Vector2 Home = new(48, 48);
    const float Free = 12;

    /// <summary>What land there is: the way from the harbour to a cell, and a random hill there from 0 to 1.</summary>
    static readonly Dictionary<string, Func<Vector2, float, bool>> _lands = new()
    {
        // a bay that opens to the south
        ["story_1"] = (way, hill) => way.Length() + 9 * hill > 21 && (way.Y > -7 || Math.Abs(way.X) > 15 + 7 * hill),
        // a reef in the fog
        ["story_2"] = (way, hill) => hill > 0.71f,
        // shoals on both sides of a channel
        ["story_3"] = (way, hill) => hill > 0.64f && Math.Abs(way.X - way.Y) > 8,
        // the strait
        ["story_4"] = (way, hill) => Math.Abs(way.X) + 8 * hill > 20,
        // nothing but water
        ["story_5"] = (_, _) => false,
    };

    const int Palms = 1301, Stacks = 1302, Lighthouse = 1303, Arch = 1305, Wreck = 1308;

    /// <summary>Isles that are told of, or only stand there.</summary>
    static readonly (string Sea, int Kind, int Size, int Right, int Up)[] _isles =
    [
        ("story_1", Palms, 2, 9, -13), ("story_1", Lighthouse, 2, -14, -11), ("story_2", Stacks, 2, -13, 8), ("story_2", Arch, 3, 12, -9),
        ("story_2", Stacks, 2, 10, 13),
        ("story_3", Wreck, 3, -15, 3), ("story_3", Wreck, 3, -12, 9), ("story_3", Wreck, 3, -7, 13), ("story_3", Wreck, 3, -1, 16),
        ("story_3", Lighthouse, 2, 6, 19),
        ("story_4", Stacks, 2, 9, 14), ("story_5", Stacks, 2, -14, 12), ("story_5", Arch, 3, 13, 12), ("story_5", Stacks, 2, 14, -10),
        ("story_5", Stacks, 2, -12, -13),
    ];

    /// <summary>The map file of that name.</summary>
    public static byte[] File(string name)
    {
        var file = new MemoryStream();
        Make(name).SaveBinary(file);
        return file.ToArray();
    }

    /// <summary>The map of that name; one that nobody knows is open water.</summary>
    public static FieldMap Make(string name)
    {
        const int Hills = 7;
        var map = new FieldMap();
        map.Initialize(Side, Blocks);
        if (_lands.GetValueOrDefault(name) is { } isLand)
            for (var y = 0; y < Side; y++)
                for (var x = 0; x < Side; x++)
                {
                    var way = new Vector2(x, y) - Home;
                    if (way.Length() > Free && isLand(way, SeaChart.Noise(x, y, Hills, (uint)name[^1])))
                        map[x, y] = map[x, y] with { isWater = false };
                }
        foreach (var (sea, kind, size, right, up) in _isles)
            if (sea == name) SeaChart.AddIsle(map, (int)Home.X + right, (int)Home.Y + up, size, kind);
        return map;
    }
}
