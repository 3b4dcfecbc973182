using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Dawn;

namespace GaleHarbour.Art;

/// <summary>What the sets of the film are built from.</summary>
static class Scenery
{
    public static readonly Material Solid = new(Shader.Scene), Cloth = Thin(0.7f), Asleep = Dark(), Wet = Rained();

    static Material Thin(float thin)
    {
        var cloth = new Material(Shader.Scene) { TwoSided = true };
        cloth.Params.Set("_Thin", thin);
        return cloth;
    }

    /// <summary>Houses in which no lamp burns.</summary>
    static Material Dark()
    {
        var dark = new Material(Shader.Scene);
        dark.Params.Set("_Glow", new Color(0.16f, 0.22f, 0.34f));
        return dark;
    }

    static Material Rained()
    {
        var wet = new Material(Shader.Scene);
        wet.Params.Set("_Wet", 0.8f);
        return wet;
    }

    /// <summary>A solid part of a set, so large that it need not be measured before.</summary>
    public static Node Built(this Node set, string name, Action<Clay> model, float reach = 40, Material? material = null)
    {
        var part = set.Child(name);
        part.Shows(new(reach * 2), 0, model, material ?? Solid);
        return part;
    }

    /// <param name="clouds">How many, how fine, how fast, how bright.</param>
    /// <param name="disc">The sun or the moon; its alpha is the sine of its radius.</param>
    /// <param name="foot">How far down it reaches: what the sea hides need not be painted.</param>
    public static Node Sky(this Node set, Vector4 clouds, Color disc = default, float stars = 0, float spots = 0, float foot = -4)
    {
        var air = new Material(Shader.Heaven) { TwoSided = true };
        air.Params.Set("_Clouds", clouds);
        air.Params.Set("_Disc", disc);
        air.Params.Set("_Stars", stars);
        air.Params.Set("_Spots", spots);
        set.Child("Sky").Shows(new(1600), 0, c =>
        {
            const float Far = 400;
            Vector3 a = new(-Far, foot, -Far), b = new(-Far, foot, Far), d = new(Far, foot, Far), e = new(Far, foot, -Far);
            Vector3 up = new(0, Far - foot, 0);
            c.Quad(a, b, b + up, a + up, Color.White).Quad(b, d, d + up, b + up, Color.White).Quad(d, e, e + up, d + up, Color.White)
                .Quad(e, a, a + up, e + up, Color.White).Quad(a + up, b + up, d + up, e + up, Color.White);
        }, air);
        return set;
    }

    /// <summary>The sea around the middle of the set, fine where the camera is near.</summary>
    /// <param name="swell">The swell's height.</param>
    /// <param name="waves">How rough the small waves are, how sharp and how bright the light lies on them.</param>
    /// <param name="foam">How white the water is at a place.</param>
    /// <param name="grain">How fine the small waves are.</param>
    public static Node Sea(this Node set, Color deep, float swell, Vector3 waves, Func<float, float, float>? foam = null, float step = 1.2f,
        float grain = 0.55f)
    {
        var water = new Material(Shader.Ocean);
        water.Params.Set("_Deep", deep);
        water.Params.Set("_Swell", new Vector4(waves, grain));
        water.Params.Set("_Size", new Vector4(3, swell * 9.5f, 0, 0));
        var show = set.Child("Sea").Add<MeshShow>();
        (show.Shared, show.Mesh) = (water, new MeshData(Box.Around(default, new(1200, 8, 1200)), () =>
        {
            List<float> steps = [0];
            for (float at = step; at < 600; at += MathF.Max(step, at * 0.09f - 3)) steps.Add(at);
            float[] line = [.. steps.Skip(1).Reverse().Select(s => -s), .. steps];
            int wide = line.Length;
            var mesh = new MeshData { Points = new Vector3[wide * wide], Colors = new Color[wide * wide],
                Normals = new Vector3[wide * wide], Tris = new int[(wide - 1) * (wide - 1) * 6] };
            for (int i = 0; i < wide * wide; i++)
            {
                float x = line[i % wide], z = line[i / wide];
                mesh.Points[i] = new(x, 0, z);
                mesh.Normals[i] = Vector3.UnitY;
                mesh.Colors[i] = new(1, foam?.Invoke(x, z) ?? 0, swell);
                if (i % wide == wide - 1 || i / wide == wide - 1) continue;
                int[] corners = [i, i + wide, i + wide + 1, i, i + wide + 1, i + 1];
                corners.CopyTo(mesh.Tris, (i / wide * (wide - 1) + i % wide) * 6);
            }
            mesh.Changed();
            return mesh;
        }) { Name = set.Path + " sea" });
        return set;
    }

    /// <summary>
    /// Where the sea mirrors the lamp. What hangs high is mirrored close before the camera; a lower place draws the light out to a lane.
    /// </summary>
    public static Node Mirrors(this Node set, Vector3 at, float reach, string color)
    {
        var water = set.Find("Sea")!.Get<MeshShow>()!.Shared;
        water.Params.Set("_Lamp", new Vector4(at, reach));
        water.Params.Set("_LampColor", Color.Hex(color));
        return set;
    }

    /// <summary>Land in flat faces, as high as a function says.</summary>
    public static Clay Land(this Clay c, float left, float right, float near, float far, float step, Func<float, float, float> height,
        Func<float, float, Color> color)
    {
        c.Shade = 0;
        // Every corner lies a little beside its place, or one would see the grid.
        Vector3 At(int x, int z)
        {
            float px = left + (x + 0.7f * Noise(new(x * 3.3f, z * 5.7f), 1)) * step,
                pz = near + (z + 0.7f * Noise(new(x * 7.1f + 50, z * 2.9f), 1)) * step;
            return new(px, height(px, pz), pz);
        }
        for (int x = 0; left + x * step < right; x++)
            for (int z = 0; near + z * step < far; z++)
            {
                Vector3 a = At(x, z), b = At(x, z + 1), d = At(x + 1, z + 1), e = At(x + 1, z);
                if (MathF.Max(MathF.Max(a.Y, b.Y), MathF.Max(d.Y, e.Y)) < -1) continue;
                Face(a, b, d);
                Face(a, d, e);
            }
        return c;

        void Face(Vector3 a, Vector3 b, Vector3 d)
        {
            float tone = c.Chance(0.93f, 1.07f), steep = 1 - Vector3.Normalize(Vector3.Cross(b - a, d - a)).Y;
            var paint = color((a.Y + b.Y + d.Y) / 3, steep);
            c.Tri(a, b, d, new(paint.R * tone, paint.G * tone, paint.B * tone));
        }
    }

    /// <summary>Rock where it is steep, turf where one could stand, and wet stone by the water.</summary>
    public static Color Coast(float height, float steep) =>
        height < 0.35f ? Color.Hex("5D6064") : steep > 0.34f
            ? Color.Lerp(Color.Hex("77746F"), Color.Hex("948C80"), Math.Clamp(height / 12, 0, 1))
            : Color.Lerp(Color.Hex("66804C"), Color.Hex("7E8F52"), Math.Clamp(height / 10, 0, 1));

    /// <summary>A sheet of fog that stands upright and faces -z.</summary>
    public static Node Fog(this Node set, string name, Vector3 at, float wide, float high, Color color, Vector4 grain, float turn = 0)
    {
        var mist = new Material(Shader.Mist) { TwoSided = true, Color = color };
        mist.Params.Set("_Grain", grain);
        var sheet = set.Child(name, at.X, at.Y, at.Z);
        sheet.LocalAngles = new(0, turn, 0);
        sheet.Shows(new(wide, high, 1), 0, c =>
        {
            float seed = c.Chance(0, 1);
            c.Shade = 0;
            Vector3 P(int x, int y) => new((x - 0.5f) * wide, (y - 0.5f) * high, 0);
            c.Quad(P(0, 0), P(0, 1), P(1, 1), P(1, 0), new(seed, 1, 1));
        }, mist);
        return sheet;
    }

    public static Halo Glow(this Node set, string name, Vector3 at, float radius, string color)
    {
        var halo = set.Child(name, at.X, at.Y, at.Z).Add<Halo>();
        (halo.Radius, halo.Tint) = (radius, Color.Hex(color));
        return halo;
    }

    /// <summary>The beam of a lighthouse, going round.</summary>
    public static Node Beam(this Node set, string name, Vector3 at, float reach, string color, float seconds)
    {
        // Two crossing sheets, brightest along their middle, with nothing left at their edges.
        Color bright = Color.Hex(color), faint = bright with { A = bright.A * 0.1f }, none = bright with { A = 0 };
        Vector3 end = new(0, -reach * 0.1f, reach);
        var mesh = new MeshData { Points = new Vector3[12], Normals = [.. Enumerable.Repeat(Vector3.UnitY, 12)], Uv = new Vector2[12],
            Colors = new Color[12], Tris = [0, 1, 3, 0, 3, 2, 2, 3, 5, 2, 5, 4, 6, 7, 9, 6, 9, 8, 8, 9, 11, 8, 11, 10] };
        for (int i = 0; i < 6; i++)
        {
            var side = (i % 3 - 1) * (i < 3 ? Vector3.UnitX : Vector3.UnitY);
            (mesh.Points[i * 2], mesh.Points[i * 2 + 1]) = (side * 0.35f, end + side * reach * 0.12f);
            (mesh.Colors[i * 2], mesh.Colors[i * 2 + 1]) = i % 3 == 1 ? (bright, faint) : (none, none);
        }
        mesh.Changed();
        var beam = set.Child(name, at.X, at.Y, at.Z);
        foreach (var (way, turn) in ((string, float)[])[("Ahead", 0), ("Behind", 180)])
        {
            var ray = beam.Child(way);
            ray.LocalAngles = new(0, turn, 0);
            (ray.Add<MeshShow>().Mesh, ray.Get<MeshShow>()!.Shared) = (mesh, new Material(Shader.Additive) { TwoSided = true });
        }
        beam.Add<StateAnim>().Graph = new StateGraph().Add("Round", seconds, true,
            new KeyClip("Round", seconds, true).Keys("", KeyClip.Channel.Angles, Ease.Linear, (0, new(0, 70, 0)),
                (seconds, new(0, 430, 0))));
        return beam;
    }

    /// <summary>Where hull and water meet; it takes a part of the scene's light only.</summary>
    static readonly Material Spray = new(Shader.Alpha) { Queue = 2310, TwoSided = true, Color = new(0.8f, 0.9f, 1, 0.45f) };

    /// <summary>A ship under sail that rides the waves. She looks along +z.</summary>
    /// <param name="seconds">Of one rise and fall.</param>
    /// <param name="dye">Colours her sails; dyed ones let no light through.</param>
    public static Node Ship(this Node set, string name, Hull hull, Vector3 at, float turn, float size = 1, float roll = 3,
        float seconds = 6, bool furled = false, Color? dye = null)
    {
        const float Deep = 0.45f;   // or the lower end of her keel shows
        var sea = set.Find("Sea")?.Get<MeshShow>()!.Shared;
        var ship = set.Child(name, at.X, at.Y - (sea != null ? Deep * size : 0), at.Z);
        (ship.LocalAngles, ship.LocalScale) = (new(0, turn, 0), new(size));
        if (sea != null)
        {
            var (waves, rides) = (sea.Params.GetVector("_Size"), ship.Add<Afloat>());
            (rides.Level, rides.Wide, rides.High) = (ship.LocalPos.Y, waves.X, waves.Y);
            var dark = sea.Params.GetColor("_Deep") * new Color(0.5f, 0.5f, 0.5f, 0.6f);
            var (sin, cos) = MathF.SinCos((turn + 180) * MathF.PI / 180);   // cameras stand at -z
            Lies("Mirror", 0.03f, hull => Ships.Mirrored(hull, new(sin, 0, -cos)),
                new(Shader.Alpha) { Queue = 2305, TwoSided = true, Color = dark });
            Lies("Foam", 0.06f, Ships.Foam, Spray);
        }
        var body = ship.Child("Rocks").Child("Body");
        body.LocalAngles = new(0, 180, 0);
        body.Built("Hull", c => { c.Shade = 1; c.Body(hull).Rig(hull); }, hull.Length);
        body.Built("Sails", c => { c.Shade = 0; if (furled) c.FurledCloth(hull); else c.Cloth(hull); }, hull.Length,
            dye is { } color ? new Material(Shader.Scene) { TwoSided = true, Color = color } : Cloth);
        float lift = 0.05f * roll;
        ship.Add<StateAnim>().Graph = new StateGraph().Add("Ride", seconds, true, new KeyClip("Ride", seconds, true)
            .Keys("Rocks", KeyClip.Channel.Angles, Ease.InOutSine, (0, new(-roll, 0, -roll * 0.8f)),
                (seconds / 2, new(roll, 0, roll * 0.8f)), (seconds, new(-roll, 0, -roll * 0.8f)))
            .Keys("Rocks", KeyClip.Channel.Pos, Ease.InOutSine, (0, default), (seconds * 0.3f, new(0, lift, 0)),
                (seconds * 0.8f, new(0, -lift, 0)), (seconds, default)));
        return ship;

        void Lies(string name, float above, Func<Hull, MeshData> make, Material material)
        {
            var water = ship.Child(name, 0, Deep + above, 0);
            water.LocalAngles = new(0, 180, 0);
            var show = water.Add<MeshShow>();
            show.Mesh = new MeshData(Box.Around(default, new(hull.Length * 3, 0.1f, hull.Length * 3)), () => make(hull));
            show.Shared = material;
        }
    }

    /// <summary>Moves a part of a set from one place to another, once, when the set is switched on.</summary>
    public static Node Drift(this Node part, Vector3 by, float seconds)
    {
        var moved = part.Parent!.Child(part.Name + "_Way");
        part.SetParent(moved);
        moved.Add<StateAnim>().Graph = new StateGraph().Add("Way", seconds, false,
            new KeyClip("Way", seconds).Keys("", KeyClip.Channel.Pos, Ease.Linear, (0, default), (seconds, by)));
        return part;
    }
}
