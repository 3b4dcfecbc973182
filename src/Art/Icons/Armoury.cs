using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>What the forges make. The kind of weapon follows from the tier, its metal and trimmings from how high it is.</summary>
static class Armoury
{
    static readonly Color[] _metals = [Iron, Silver, Gold, Sky];

    public static void Weapon(Ink ink, int tier)
    {
        var grade = Math.Clamp((tier - 1) / 3, 0, _metals.Length - 1);
        ((Action<Ink, int, Color>[])[Pike, Blade, Musket])[(tier - 1) % 3](ink, grade, _metals[grade]);
    }

    /// <summary>
    /// Points given along the weapon, from grip to tip, and to its side; the weapon lies from the lower left to the upper right.
    /// </summary>
    static float[] Lay(params float[] along)
    {
        const float Half = 0.7071f;
        var xy = new float[along.Length];
        for (var i = 0; i < along.Length; i += 2) (xy[i], xy[i + 1]) = (Half * (along[i] - along[i + 1]), Half * (along[i] + along[i + 1]));
        return xy;
    }

    static void Pike(Ink ink, int grade, Color metal)
    {
        ink.Path(0.13f, Wood, Lay(-1.15f, 0, 0.55f, 0));
        if (grade % 2 == 1)
            ink.Shape(metal, 0.03f, Lay(0.2f, 0.08f, 0.1f, 0.46f, 0.36f, 0.54f, 0.62f, 0.46f, 0.52f, 0.08f))
                .Shape(metal, 0.02f, Lay(0.28f, -0.08f, 0.36f, -0.4f, 0.46f, -0.08f));
        if (grade >= 2) ink.Path(0.1f, Brass, Lay(0.62f, 0.36f, 0.44f, 0.2f, 0.44f, -0.2f, 0.62f, -0.36f));
        ink.Shape(metal, 0.03f, Lay(0.46f, 0.07f, 0.7f, 0.2f, 1.15f, 0, 0.7f, -0.2f, 0.46f, -0.07f))
            .Path(0.18f, Red, Lay(0.42f, 0.06f, 0.42f, -0.06f));
    }

    static void Blade(Ink ink, int grade, Color metal)
    {
        // Curved
        if (grade % 2 == 0)
            ink.Shape(metal, 0.03f, Lay(-0.4f, 0.1f, 0.2f, 0.2f, 0.7f, 0.16f, 1.12f, -0.1f, 0.7f, -0.13f, 0.2f, -0.1f, -0.4f, -0.12f));
        else ink.Shape(metal, 0.03f, Lay(-0.4f, 0.15f, 0.8f, 0.15f, 1.12f, 0, 0.8f, -0.15f, -0.4f, -0.15f))
            .Path(0.05f, Slate, Lay(-0.3f, 0, 0.7f, 0));
        ink.Path(0.16f, Bark, Lay(-0.5f, 0, -0.9f, 0)).Path(0.13f, Brass, Lay(-0.45f, 0.34f, -0.45f, -0.34f));
        if (grade % 2 == 0) ink.Path(0.09f, Brass, Lay(-0.45f, -0.32f, -0.72f, -0.36f, -0.95f, -0.06f));
        ink.Disc(-0.7f, -0.7f, 0.12f, grade > 1 ? Red : Brass);
    }

    static void Musket(Ink ink, int grade, Color metal)
    {
        ink.Path(0.15f, metal, Lay(-0.3f, 0.05f, 0.95f, 0.05f))
            .Shape(Wood, 0.05f, Lay(-0.96f, -0.28f, -0.98f, 0.06f, -0.4f, 0.08f, 0.5f, 0, 0.5f, -0.12f, -0.3f, -0.16f, -0.6f, -0.14f))
            .Path(0.07f, Brass, Lay(-0.34f, -0.16f, -0.26f, -0.32f, -0.08f, -0.3f, -0.04f, -0.14f))
            .Path(0.1f, Iron, Lay(-0.3f, 0.12f, -0.4f, 0.3f));
        for (var i = 0; i <= grade; i++) ink.Path(0.07f, Brass, Lay(0.45f - i * 0.17f, 0.13f, 0.45f - i * 0.17f, -0.12f));
        if (grade > 1) ink.Shape(Silver, 0.02f, Lay(0.8f, -0.04f, 1.3f, -0.06f, 0.8f, -0.14f));
    }

    public static void Cannon(Ink ink, int tier)
    {
        var grade = Math.Clamp((tier - 1) / 3, 0, _metals.Length - 1);
        var metal = ((Color[])[Iron, Dark, Brass, Gold])[grade];
        var thick = 0.78f + 0.08f * ((tier - 1) % 3 + grade);
        ink.Shape(metal, 0.09f, -0.62f, 0.1f - 0.24f * thick, -0.5f, 0.1f + 0.24f * thick, 0.76f, 0.42f + 0.14f * thick, 0.84f,
            0.42f - 0.14f * thick).Disc(-0.68f, 0.06f, 0.14f, metal);
        for (var i = 0; i <= (tier - 1) % 3; i++)
        {
            var (x, y, half) = (0.56f - i * 0.36f, 0.36f - i * 0.1f, 0.16f + i * 0.03f);
            ink.Line(x - 0.06f, y + half * thick, x + 0.06f, y - half * thick, 0.09f, grade > 1 ? Red : Brass);
        }
        ink.Shape(Wood, 0.05f, -0.84f, -0.5f, 0.44f, -0.5f, 0.3f, -0.18f, -0.6f, -0.18f);
        foreach (var x in (ReadOnlySpan<float>)[-0.5f, 0.2f]) ink.Disc(x, -0.56f, 0.25f, Bark).Disc(x, -0.56f, 0.09f, Brass);
    }
}
