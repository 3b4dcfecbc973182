/*
 * Builds the node tree of the port scene, turning the plan's right and far numbers into positions
 * through PortPlan.At. Make lays out land and sea first, then plates, berths, points, ways and
 * sounds; Camp adds the troops' fires, tents and arms, and PortWalk the mesh for walking. Many
 * nodes are only a name and a position, so a changed name or number changes what a lookup finds.
 * The large meshes are handed over as bounds and a maker, and Sea is the one maker written here.
 */
using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>The template of the home port's scene, with every place that the game looks up in it.</summary>
static class PortScene
{
    public static Node Make(string name)
    {
        var root = new Node(name);
        var land = root.Child("T_Territory");
        Vector3 all = new(190, 24, 190), middle = PortPlan.At(0, 38);
        // Houses first, then what stands before them hides the ground, which need not be painted there.
        var ground = Whole("Ground", PortLand.Ground, 2);
        Whole("Works", PortLand.Works, 1);
        Whole("Scatter", PortLand.Scatter);

        // Whole hands back only the mesh, so the node is looked up by its name to get an additive
        // material and to start switched off.
        Whole("T_NightLight", PortLand.Light);
        var lamps = land.Find("T_NightLight")!;
        (lamps.Get<MeshShow>()!.Shared, lamps.On) = (new Material(Shader.Additive) { Queue = 2320, TwoSided = true }, false);

        var water = root.Child("T_WaterPlane", 0, PortPlan.Water, 0);
        // The node lies at water height already, so Sea makes its points at height 0. Its grid is
        // turned 45 degrees against the world, which puts the outermost corners, 162 out both
        // ways, about 229 from the middle; the bounds must hold them.
        water.Add<MeshShow>().Mesh = new MeshData(Box.Around(default, new(500, 2, 500)), Sea) { Name = "Sea" };
        water.Get<MeshShow>()!.Shared = new Material(Shader.Water);
        water.Touch(new(0, -0.2f, 0), new(400, 0.1f, 400));
        // Shares the mesh that is drawn as ground, so picking and picture agree.
        root.Child("PickingMesh").Add<MeshShape>().Mesh = ground;

        root.Child("@TerritoryUnitRoot");
        foreach (var (plate, right, far, yard, _) in PortPlan.Fixed)
            Place(root, $"Plate_{plate:D2}", PortPlan.At(right, far)).Touch(new(0, 0.1f, 0), new(yard * 1.6f, 0.3f, yard * 1.6f));
        foreach (var (plate, right, far, height) in PortPlan.Finds) Place(root, $"Plate_{plate:D2}", PortPlan.At(right, far, height));
        for (int plate = 23; plate <= 60; plate++)
        {
            // Plates 50 to 52 were placed from Finds just above; without the skip each would be
            // made again, in a row of fields.
            if (Array.Exists(PortPlan.Finds, find => find.Plate == plate)) continue;
            var field = Place(root, $"Plate_{plate:D2}", PortPlan.At(PortPlan.Field(plate))).Touch(new(0, 0.1f, 0), new(5.6f, 0.3f, 5.6f));
            // Plates from 53 on get only a touch area. Plate 53 lies at (-14, 32), halfway between
            // fields 23 and 24 at -17.5 and -10.5, and a field of its own would cover parts of
            // both.
            if (plate < 50) field.Child("Field").Shows(new(6, 2, 6), 0.5f, c => PortLand.Field(c));
        }

        for (int berth = 1; berth <= 21; berth++) Berth(berth, PortPlan.Berth(berth));
        for (int berth = 101; berth <= 110; berth++) Berth(berth, PortPlan.OuterBerth(berth));

        var points = root.Child("Territory_SpawnPoints");
        // Far runs along X and Z alike, so 45 degrees are added: a turn of 0 looks into the
        // distance, 180 towards the player.
        foreach (var (point, right, far, turn) in PortPlan.Points)
            Place(points, point, PortPlan.At(right, far)).LocalAngles = new(0, turn + 45, 0);
        // Berth 1 gets (-5, -12) on the pier beside it; berth 6 lies further out, and its -21.5 is
        // held at -16.8, the pier's end.
        for (int berth = 1; berth <= 21; berth++) Place(points, $"Point_Dock{berth}", PortPlan.At(PortPlan.Gangway(berth)));

        var paths = root.Child("Path");
        for (int i = 1; i <= 5; i++) Way(paths, $"Path_EmpireShip_{i}", PortPlan.Raid(i));
        foreach (var (i, (right, far)) in (((float, float)[])[(2.6f, -7.2f), (-2.6f, -6.9f), (12.4f, -7), (-12.2f, -7.2f), (2.9f, -9.6f)])
            .Index())
        {
            // Along a pier, where no ship lies.
            float pier = right < 0 ? right < -5 ? -6.6f : -3.6f : right > 5 ? 13.4f : 3.7f;
            // Box 4, bound for (-12.2, -7.2), comes in at -6.6 from -30 to -10.2 and moves
            // sideways only over the last 3 units.
            Way(paths, $"Path_LightHouseBox_{i + 1}", (pier, -30), (pier, far - 3), (right, far));
        }

        foreach (var (sound, right, far) in ((string, float, float)[])[("3DSound_Port", 0, -8), ("3DSound_Pup", -8.5f, 8),
            ("3DSound_Maket", 8.5f, 4), ("3DSound_Troops", PortPlan.Camp.X, PortPlan.Camp.Y)])
            Place(root, sound, PortPlan.At(right, far, 1));
        Camp(root, points);
        var gulls = Place(root, "Gulls", PortPlan.At(0, -15, 7.5f));
        for (int i = 1; i <= 9; i++) Birds.Gull(gulls, $"Gull{i}");
        PortWalk.Add(root);
        return root;

        MeshData Whole(string part, Func<MeshData> make, int order = 0)
        {
            var mesh = new MeshData(Box.Around(middle, all), make) { Name = part };
            var show = land.Child(part).Add<MeshShow>();
            show.Mesh = mesh;
            show.Order = order;
            return mesh;
        }

        // The mate's offset is added before At turns it, so it means 4 to the right and 1 further
        // in as the player sees it.
        void Berth(int number, Vector2 at)
        {
            Place(root, $"Ship_Plate_{number:D2}", PortPlan.At(at, PortPlan.Water)).Touch(new(0, 0.3f, 0), new(5, 1, 8));
            Place(root, $"Mate_Plate_{number:D2}", PortPlan.At(at + new Vector2(4, 1), PortPlan.Water));
        }
    }

    /// <summary>
    /// The position counts from the parent: scene positions fit only below a parent at the origin,
    /// while below a fire or a rack an offset is needed.
    /// </summary>
    static Node Place(Node parent, string name, Vector3 at) => new(name, parent) { LocalPos = at };

    static void Way(Node parent, string name, params (float Right, float Far)[] points)
    {
        var path = parent.Child(name);
        for (int i = 0; i < points.Length; i++)
            Place(path, $"Waypoint_{i + 1:D2}", PortPlan.At(points[i].Right, points[i].Far, PortPlan.Water));
    }

    /// <summary>The camp beside the town: fires, and around each the places that fill with tents and troops one after the other.</summary>
    static void Camp(Node root, Node points)
    {
        var camp = Place(root, "T_Troops_Main_Pirate", default);
        for (int i = 0; i < PortPlan.Fires.Length; i++)
        {
            var fire = PortPlan.At(PortPlan.Fires[i]);
            var group = Place(camp, $"T_Troops_Pirate_MG{i + 1}", fire).Touch(new(0, 0.7f, 0), new(4.6f, 1.6f, 4.6f));
            Fire(group.Child("FX_Territory_CampFire"));
            foreach (var (round, (tent, _)) in PortPlan.Tents(PortPlan.Fires[i]).Index())
            {
                // Counts round the fires before any gets its second tent: the first fire has 1, 5
                // and 9, the last 4, 8 and 12.
                int number = round * PortPlan.Fires.Length + i + 1;
                var place = group.Child($"T_Troops_Pirate{number}");
                Vector3 outward = PortPlan.At(tent) - fire, inward = Vector3.Normalize(-outward);
                // The yaw that looks from tent to fire. For the tent straight behind, inward is
                // (-0.71, 0, -0.71), which gives -135 degrees.
                float turn = MathF.Atan2(inward.X, inward.Z) * 180 / MathF.PI;
                var canvas = Place(place, "Tent", outward);
                canvas.LocalAngles = new(0, turn + 180, 0);
                canvas.Shows(new(2.4f, 2, 2.4f), 0.7f, c => PortLand.Tent(c, number)).Shaded(1.6f, c => PortLand.Tent(c, number));
                // Names overlap from tent to tent: tent 1 has A0 to A2, tent 2 A1 to A3, tent 12
                // A11 to A13.
                foreach (var (spot, (away, angle)) in (((float, float)[])[(1.25f, -58), (1.45f, 4), (1.2f, 62)]).Index())
                {
                    // They stand between tent and fire and look into the flames; where many live, the better soldiers are.
                    var at = Place(place, $"T_Troops_Pirate_A{number - 1 + spot}",
                        Vector3.Transform(-inward * away, Quaternion.CreateFromAxisAngle(Vector3.UnitY, angle * MathF.PI / 180)));
                    // The place was swung round the fire by the same angle, so adding it keeps the
                    // flames straight ahead.
                    at.LocalAngles = new(0, turn + angle, 0);
                }
                // The three points of a fire share one place before it; only their numbers differ.
                Place(points, $"Point_TroopPlace_{number}", PortPlan.At(PortPlan.Fires[i] + new Vector2(0, -1.6f)));
            }
        }
        var goods = Place(root, "troops_Main_Warsupplies", PortPlan.At(PortPlan.Arms));
        for (int kind = 1; kind <= 4; kind++)
        {
            var rack = Place(goods, $"Soldier_{kind}_Main", PortPlan.At(kind * 1.7f - 4.2f, 0));
            // Towards the camera
            for (int i = 1; i <= 3; i++) Place(rack, $"Soldier_{kind}_{i}", PortPlan.At(0, i * -1.4f)).LocalAngles = new(0, 45, 0);
        }
    }

    static void Fire(Node fire)
    {
        fire.Shows(new(1, 0.6f, 1), 0.1f, c =>
        {
            for (int i = 0; i < 7; i++) c.At(0, 0, 0, i * 51, t => t.Ball(0.42f, -0.06f, 0, 0.12f, Palette.Stone, 0.8f, 0.1f, 6));
            // Each log reaches across the middle, so three at 60 degrees make six even ends.
            for (int i = 0; i < 3; i++)
                c.At(0, 0.02f, 0, i * 60, t => t.Beam(new(-0.32f, 0.06f, 0), new(0.32f, 0.14f, 0), 0.11f, Palette.Bark));
        });
        foreach (var (recipe, size) in ((FxRecipe, float)[])[(FxRecipe.Fire with { Rate = 20, Radius = 0.12f }, 0.5f),
            (FxRecipe.Smoke with { Rate = 4 }, 0.5f)])
        {
            var flames = fire.Child("Flames", 0, 0.15f, 0).Add<Fx>();
            (flames.Recipe, flames.StartSize) = (recipe, size);
        }
    }

    /// <summary>A wide sheet of water, finer near the land; red says how near that is, for the foam.</summary>
    static MeshData Sea()
    {
        var points = new List<Vector3>();
        var colors = new List<Color>();
        var tris = new List<int>();
        // Both lists must rise, since neighbours in them become the corners of one square.
        float[] right = [.. Steps(48, 1.6f, 190)], far = [.. Steps(48, 1.6f, 190).Where(f => f < 34)];
        foreach (float f in far)
            foreach (float r in right)
            {
                points.Add(PortPlan.At(r, f));
                float off = PortPlan.Shore(r) - f;   // from the shore out to sea
                // Red is full up to 0.2 from the shore, half at 1.7 and gone at 3.2; green is full
                // from 16 on.
                colors.Add(new(1 - PortPlan.Ramp(off, 0.2f, 3.2f), PortPlan.Ramp(off, 0, 16), 0, 1));
            }
        for (int f = 0; f + 1 < far.Length; f++)
            for (int r = 0; r + 1 < right.Length; r++)
            {
                int a = f * right.Length + r, b = a + right.Length;
                // Testing the nearer two corners is enough, as the other two lie further inland.
                if (far[f] > PortPlan.Shore(right[r]) + 4 && far[f] > PortPlan.Shore(right[r + 1]) + 4) continue;   // under the land
                tris.AddRange([a, b, b + 1, a, b + 1, a + 1]);
            }
        var mesh = new MeshData { Points = [.. points], Normals = [.. points.Select(_ => Vector3.UnitY)],
            Uv = [.. points.Select(p => new Vector2(p.X, p.Z) * 0.1f)], Colors = [.. colors], Tris = [.. tris] };
        mesh.Changed();
        return mesh;
    }

    /// <summary>Even steps up to the inner distance, then ever longer ones, on both sides of zero.</summary>
    static IEnumerable<float> Steps(float inner, float step, float outer)
    {
        // Starting at half a step leaves one whole step between the first values on either side of
        // zero. Inner and step must be above zero, or the loop would not end.
        var half = new List<float>();
        for (float at = step / 2; at < outer; at += at < inner ? step : at * 0.35f) half.Add(at);
        // AsEnumerable picks the Reverse that returns a sequence; the list's own turns it round in
        // place and returns nothing.
        return half.AsEnumerable().Reverse().Select(at => -at).Concat(half);
    }
}
