using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>
/// Ships of the line as the battle shows them: one unit long, looking along +z, with ropes, guns and an ensign. All of a kind share their
/// meshes.
/// </summary>
static class WarShips
{
    static readonly (Color Cloth, Color Dye)[] Sides = [(Color.Hex("FCE3CC"), Color.Hex("3E7FA6")),
        (Color.Hex("F7E3C0"), Color.Hex("B83A34"))];

    public static Node Make(string name)
    {
        var hull = Ships.Of(Math.Max(1, Names.Number(name)));
        hull = hull with { Guns = Math.Max(3, hull.Guns), Height = hull.Height * 1.12f, Sails = hull.Sails * 1.04f, Band = null,
            Stripe = hull.Stripe == White ? Paper : hull.Stripe };
        float size = 1 / hull.Length, tall = hull.Length * 0.78f;
        var root = new Node(name).Anchors(("DM_FX", 0, hull.Height * size * 0.42f, 0), ("DM_Headup", 0, tall * size + 0.1f, 0),
            ("DM_Picking", 0, 0.3f, 0));
        root.Touch(new(0, 0.3f, 0), new(0.5f, 0.8f, 1.1f));
        var rocks = root.Child("Rocks");
        var body = rocks.Child("Body");
        (body.LocalScale, body.LocalAngles) = (new(size), new(0, 180, 0));
        Vector3 box = new(hull.Beam * 3, tall * 2.4f, hull.Length * 1.6f);
        body.Child("Hull").Shows(box, 1, c => { c.Shade = 1.1f; c.Body(hull).Rig(hull).Ropes(hull).Crew(hull); });
        foreach (var (side, (cloth, dye)) in Sides.Index())
        {
            var sails = new Material(Shader.Sail) { TwoSided = true };
            sails.Params.Set("_SailColor", cloth);
            sails.Params.Set("_SailColor1", dye);
            sails.Params.Set("_SailShadowColor1", dye * new Color(0.6f, 0.56f, 0.8f));
            sails.Params.Set("_SymbolColor", dye);
            sails.Params.Set("_SymbolShadowColor", dye * new Color(0.6f, 0.56f, 0.8f));
            sails.Params.Set("_Through", 0.85f);
            sails.Params.Set("_MaskTex", Assets.Load<Texture>("Sails/Pattern_" + (side == 0 ? 0 : 11)));
            sails.Params.Set("_SymbolTex", Assets.Load<Texture>("Sails/Symbol_" + (side == 0 ? 1 : 2)));
            var show = body.Child("Sails" + side);
            var mesh = show.Add<MeshShow>();
            (mesh.Mesh, mesh.Shared) = (new MeshData(Box.Around(new(0, 1, 0), box),
                () => Cloth(hull, Names.Seed(name))) { Name = name + " sails" }, sails);
            show.On = side == 0;
        }
        var water = root.Child("Waterline");
        var shade = water.Child("Shadow", 0, 0.004f, 0);
        (shade.LocalScale, shade.LocalAngles) = (new(size), new(0, 180, 0));
        shade.Shaded(hull.Length * 0.5f + tall * 0.6f, c => c.Body(hull).Cloth(hull), 0.5f);

        var foam = water.Child("Foam", 0, 0.012f, 0);
        (foam.LocalScale, foam.LocalAngles) = (new(size), new(0, 180, 0));
        var white = foam.Add<MeshShow>();
        (white.Mesh, white.Shared) = (new MeshData(Box.Around(default, box), () => Wake(hull)) { Name = name + " wake" }, Foam);
        return root;
    }

    /// <summary>Iron, still red from the gun.</summary>
    public static Node Ball(string name) =>
        new Node(name).Shows(new(0.1f), 0, c => { c.Shade = 0; c.Ball(0, -0.026f, 0, 0.026f, Color.Hex("5B4A4E"), 1, 0, 12); });

    public static readonly Material Foam = new(Shader.Alpha) { Queue = 2310, TwoSided = true };

    /// <summary>The sails know how far they belly, so that the wind can fill them.</summary>
    static MeshData Cloth(Hull hull, int seed)
    {
        var mesh = new Clay(seed) { Shade = 0 }.Cloth(hull).Mesh();
        var masts = Ships.Masts(hull).Select(m => m.Z - 0.06f).ToArray();
        for (int i = 0; i < mesh.Points.Length; i++)
        {
            float ahead = masts.Select(z => z - mesh.Points[i].Z).Where(far => far >= 0).DefaultIfEmpty(0).Min();
            mesh.Uv2[i] = new(0, ahead > 1.1f ? 0 : ahead);
        }
        return mesh;
    }

    /// <summary>Shrouds from the rail to the mastheads, stays between the masts, the ensign at the stern.</summary>
    static Clay Ropes(this Clay c, Hull hull)
    {
        Color rope = Color.Hex("4A3526");
        Vector3 before = new(0, Ships.Deck(hull, 0) + 0.8f, -hull.Length * 0.66f);
        foreach (var (z, h) in Ships.Masts(hull))
        {
            Vector3 top = new(0, h * 0.86f, z);
            c.Beam(before, top, 0.022f, rope);
            before = new(0, h * 0.5f, z);
            foreach (float side in (float[])[-1, 1])
                for (int i = 0; i < 3; i++)
                    c.Beam(new(side * hull.Beam * 0.46f, Ships.Deck(hull, 0.5f) + 0.2f, z + 0.12f + i * 0.2f), top with { Y = h * 0.6f },
                        0.026f, rope);
        }
        float stern = hull.Length / 2, y = Ships.Deck(hull, 1) + 0.3f;
        return c.Beam(new(0, y, stern - 0.1f), new(0, y + 1.5f, stern + 0.45f), 0.05f, Bark).Windy(0, y + 1, stern + 0.3f, 0.05f, f =>
            f.Quad(new(0, y + 1.45f, stern + 0.44f), new(0.1f, y + 1.3f, stern + 1.3f), new(0.1f, y + 0.72f, stern + 1.15f),
                new(0, y + 0.85f, stern + 0.26f), hull.Stripe)
             .Quad(new(0, y + 0.85f, stern + 0.26f), new(0.1f, y + 0.72f, stern + 1.15f), new(0.1f, y + 1.3f, stern + 1.3f),
                 new(0, y + 1.45f, stern + 0.44f), hull.Stripe));
    }

    /// <summary>Some of the people on deck, at the guns and at the wheel.</summary>
    static Clay Crew(this Clay c, Hull hull)
    {
        Color[] coats = [Red, White, Navy, Plank, White, Wine];
        for (int i = 0; i < 12; i++)
        {
            float t = 0.2f + 0.058f * i, z = -hull.Length / 2 + t * hull.Length, x = (i % 2 * 2 - 1) * hull.Beam * c.Chance(0.16f, 0.3f),
                y = Ships.Deck(hull, t);
            c.Tube(x, y, z, 0.1f, 0.08f, 0.34f, coats[i % coats.Length], 6).Ball(x, y + 0.32f, z, 0.085f, Skin, 1, 0, 6)
                .Tube(x, y + 0.44f, z, 0.11f, 0.06f, 0.08f, i % 3 == 0 ? Red : Night, 6);
        }
        return c;
    }

    /// <summary>White water along the hull, a bow wave on either side, and a tail that fades.</summary>
    static MeshData Wake(Hull hull)
    {
        const int Steps = 18;
        var foam = new WhiteWater();
        foreach (float side in (float[])[-1, 1])
            for (int i = 0; i <= Steps; i++)
            {
                float t = (float)i / Steps, z = -hull.Length * 0.52f + t * hull.Length * 1.75f,
                    hulled = MathF.Sin(MathF.PI * Math.Clamp(t * 1.75f, 0, 1));
                float near = hull.Beam * (0.02f + 0.44f * MathF.Pow(hulled, 0.6f)),
                    far = near + hull.Beam * (0.07f + 0.5f * t) * (1 + 0.18f * MathF.Sin(i * 2.3f));
                float alpha = 0.9f * MathF.Pow(1 - t, 1.25f);
                foam.Row(i == 0, (new(side * near * 0.7f, 0, z), new(1, 0.99f, 0.95f, alpha * (t > 0.57f ? 0 : 0.7f))),
                    (new(side * (near + far) / 2, 0, z), new(1, 0.99f, 0.95f, alpha)), (new(side * far, 0, z), new(1, 1, 1, 0)));
            }
        return foam.Mesh();
    }
}
