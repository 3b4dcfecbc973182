using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>
/// Templates of what stands in the sea. A unit is a cell and the node its lower left corner; "Center" is the middle of what it covers.
/// </summary>
static class SeaModels
{
    /// <summary>Models are made five times as large, with the parts of the port's houses.</summary>
    public const float Size = 0.2f;

    public static Node? Make(string name)
    {
        if (name.StartsWith("F_Castle_Lv")) return Isle(name, Names.Number(name));
        if (Spots.All.TryGetValue(name, out var spot) || WildIsles.All.TryGetValue(name, out spot)) return Spot(name, spot);
        if (name.StartsWith("F_GuildRampart_")) return Spot(name, Spots.Fence(Names.Number(name) % 16));
        if (name.StartsWith("F_Cell_")) return Square(name);
        return name.Contains("_Monster_") || name == "S_Boat_1" ? Beast(name) : null;
    }

    /// <summary>The middle of the large sign is so far above what it stands over.</summary>
    const float Sign = 0.6f;

    /// <summary>The places that the game looks for, around the middle of a square of so many cells.</summary>
    static Node Template(string name, float cells, float height)
    {
        float half = cells / 2;
        var root = new Node(name).Anchors(("DM_FX", half, height * 0.5f, half), ("DM_FX_Bottom", half, 0.04f, half),
            ("DM_FX_Buff", half, height * 0.4f, half), ("DM_Headup", half, height, half), ("DM_CastleInfo", half, height + Sign, half),
            ("DM_IsleNamePlate", 0.05f, 0, 0.05f));
        root.Child("Center", half, 0, half).LocalScale = new(Size);
        return root;
    }

    /// <summary>A cell of the grid: a clear square in a bright frame, white to be coloured.</summary>
    static Node Square(string name)
    {
        const float Edge = 0.47f, Frame = 0.07f, Height = 0.1f;
        var (points, colors) = (new List<Vector3>(), new List<Color>());
        foreach (var (far, alpha) in ((float, float)[])[(Edge, 0.95f), (Edge - Frame, 0.95f), (Edge - Frame, 0.42f)])
            foreach (var (x, z) in ((int, int)[])[(-1, -1), (-1, 1), (1, 1), (1, -1)])
            {
                points.Add(new(x * far, Height, z * far));
                colors.Add(Color.White.WithAlpha(alpha));
            }
        var tris = new List<int> { 8, 9, 10, 8, 10, 11 };
        for (int i = 0, next = 1; i < 4; i++, next = (i + 1) % 4) tris.AddRange([i, next, next + 4, i, next + 4, i + 4]);
        var root = new Node(name);
        var show = root.Add<MeshShow>();
        (show.Mesh, show.Shared) = (new() { Points = [.. points], Colors = [.. colors],
            Tris = [.. tris] }, new Material(Shader.Alpha) { TwoSided = true });
        return root;
    }

    static Node Isle(string name, int level)
    {
        var root = Template(name, 2, 1.5f);
        var center = root.Find("Center")!;
        center.Child("Land").Shows(new(12, 9, 12), 3, c => Isles.Model(c, level)).Shaded(7.5f, c => Isles.Model(c, level), 0.3f);
        // What belongs to the water stays behind when the isle is lifted out of it; then one sees the rock that it stands on.
        var sea = center.Child("Off", 0, 0, 0);
        Isles.Shore.Surf(sea);
        center.Child("On", 0, 0, 0).Shows(new(10, 9, 10), 5, Isles.Root).On = false;
        var ship = sea.Child("Ship", -4.3f, 0.05f, -3.1f).Shows(new(3, 5, 5), 1, c => Isles.Ship(c, level));
        ship.LocalAngles = new(0, 45, 0);
        center.Add<StateAnim>().Graph = new StateGraph().Add("Idle", 4, true,
            new KeyClip("Idle", 4, true).Keys("Off/Ship", KeyClip.Channel.Angles, Ease.InOutSine, (0, new(0, 45, -3)), (2, new(0, 45, 3)),
                (4, new(0, 45, -3))));
        return root;
    }

    static Node Spot(string name, Spots.Spot spot)
    {
        var root = Template(name, spot.Cells, spot.Height * Size);
        var center = root.Find("Center")!;
        if (spot.Cells > 4) root.Find("DM_IsleNamePlate")!.LocalPos = new(1, 0, 1);   // the corner is far off the shore
        float wide = 5 * spot.Cells + 1;
        center.Child("Land").Shows(new(wide, spot.Height * 2, wide), 1, c =>
        {
            c.Gust = Size;
            spot.Model(c);
        }).Shaded(wide * 0.62f, spot.Model, 0.3f);
        if (spot.Cells == 1 && !name.Contains("Guild") && !name.Contains("Cannon")) Flag(root);
        if (name.StartsWith("F_CannonTower")) Guns(root);
        if (spot.Shore > 0) new Coast(spot.Shore, spot.Coast ?? Names.Seed(name)).Surf(center, 1);
        return root;
    }

    /// <summary>The gun of a tower, and what it reaches: both are turned together, and look to the south-west at first.</summary>
    static void Guns(Node root)
    {
        const float Reach = 4, Height = 0.09f;
        const int Side = 45, Step = 5;
        root.Find("Center")!.Child("Gun").Shows(new(3, 9, 3), 1, c => c.Cannon(0, 2.7f, -0.1f, 45, 1.1f));
        List<Vector3> points = [new(0, Height, 0)];
        List<Color> colors = [Color.White.WithAlpha(0.5f)];
        List<int> tris = [];
        for (var degrees = -Side; degrees <= Side; degrees += Step)
        {
            var (sin, cos) = MathF.SinCos((degrees + 225) * MathF.PI / 180);
            foreach (var (far, alpha) in ((float, float)[])[(0.96f, 0.22f), (0.96f, 0.8f), (1, 0.8f)])
            {
                points.Add(new(sin * far * Reach, Height, cos * far * Reach));
                colors.Add(Color.White.WithAlpha(alpha));
            }
            if (degrees == -Side) continue;
            var (from, to) = (points.Count - 6, points.Count - 3);
            tris.AddRange([0, from, to, from + 1, from + 2, to + 2, from + 1, to + 2, to + 1]);
        }
        var guide = root.Child("GuildCannonTowerGuide", 0.5f, 0, 0.5f);
        var show = guide.Add<MeshShow>();
        (show.Mesh, show.Shared) = (new() { Points = [.. points], Colors = [.. colors], Tris = [.. tris] },
            new Material(Shader.Alpha) { TwoSided = true });
        guide.On = false;
    }

    /// <summary>Shows who gathers there; its cloth is white to be coloured.</summary>
    static void Flag(Node root)
    {
        var flag = root.Child("StatusFlag", 0.85f, 0, 0.2f);
        flag.LocalScale = new(Size);
        flag.Shows(new(1, 5, 1), 2,
            c => c.Tube(0, -0.3f, 0, 0.08f, 0.06f, 3.9f, Palette.Bark, 6).Ball(0, 3.5f, 0, 0.13f, Palette.Gold, 1, 0, 6));
        flag.Child("Cloth").Shows(new(2, 5, 2), 2, c =>
        {
            c.Gust = Size;
            for (int i = 0; i < 5; i++)
                c.Windy(0, 3.3f, 0, 0.2f, t => t.Box(-0.2f - i * 0.28f, 2.35f, 0, 0.28f, 1.05f, 0.06f, Color.White));
        });
        flag.On = false;
    }

    static Node? Beast(string name)
    {
        var root = Template(name, name[0] == 'W' ? 3 : 1, 1);
        if (Beasts.Build(root.Find("Center")!, name) is not { } height) return null;
        foreach (var (anchor, part) in ((string, float)[])[("DM_FX", 0.5f), ("DM_FX_Buff", 0.4f), ("DM_Headup", 1)])
            root.Find(anchor)!.LocalPos = root.Find(anchor)!.LocalPos with { Y = height * Size * part };
        root.Find("DM_CastleInfo")!.LocalPos = root.Find("DM_Headup")!.LocalPos + new Vector3(0, Sign, 0);
        return root;
    }
}
