using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>Faces of lords, navigators and story people: each number always gives the same one.</summary>
static class Portraits
{
    static readonly Color[] Skins = [Color.Hex("F0C7A0"), Color.Hex("E3B088"), Color.Hex("C98F62"), Color.Hex("9C6844"),
        Color.Hex("70472F")];
    static readonly Color[] Hairs = [Color.Hex("2E2723"), Color.Hex("5B3A22"), Color.Hex("9C5A2B"), Color.Hex("D9A648"),
        Color.Hex("B9B4AC"), Color.Hex("A23B2A")];
    static readonly Color[] Coats = [Red, Navy, Moss, Violet, Brass, Wine, Sea, Dark];

    /// <summary>What tells one from another also in port, from afar.</summary>
    public sealed record Traits(Color Skin, Color Hair, Color Coat, Color Trim, bool Woman, int Hat, int Beard);

    public static Traits Of(int seed) => Of(Luck(seed));
    static Random Luck(int seed) => new(seed * 7919 + 17);

    static Traits Of(Random random)
    {
        Color Pick(Color[] from) => from[random.Next(from.Length)];
        var (skin, hair, coat, trim, woman, hat) =
            (Pick(Skins), Pick(Hairs), Pick(Coats), Pick([Gold, White, Silver]), random.Next(5) < 2, random.Next(5));
        return new(skin, hair, coat, trim, woman, hat, woman ? 0 : random.Next(4));
    }

    public static Ink Draw(int seed)
    {
        var random = Luck(seed);
        Color Pick(Color[] from) => from[random.Next(from.Length)];
        var (skin, hair, coat, trim, woman, hat, beard) = Of(random);
        float jaw = woman ? 0.32f : 0.36f + random.NextSingle() * 0.05f;
        var shade = skin * new Color(0.82f, 0.76f, 0.74f);
        var ink = new Ink { Outline = 0.03f, Relief = 0.6f };

        if (woman) ink.Shape(hair, 0.16f, -0.42f, 0.4f, 0.42f, 0.4f, 0.52f, -0.5f, -0.52f, -0.5f);
        ink.Shape(coat, 0.14f, -0.78f, -1.2f, -0.66f, -0.5f, -0.2f, -0.34f, 0.2f, -0.34f, 0.66f, -0.5f, 0.78f, -1.2f)
            .Shape(White, 0.03f, -0.2f, -0.32f, 0.2f, -0.32f, 0, -0.86f).Path(0.07f, trim, -0.24f, -0.36f, -0.02f, -0.92f)
            .Path(0.07f, trim, 0.24f, -0.36f, 0.02f, -0.92f)
            .Oval(-0.66f, -0.52f, 0.2f, 0.09f, trim, 20).Oval(0.66f, -0.52f, 0.2f, 0.09f, trim, -20).Disc(-0.14f, -0.9f, 0.045f, Gold)
            .Disc(0.2f, -0.9f, 0.045f, Gold)
            .Box(0, -0.26f, 0.3f, 0.34f, shade, 0.08f)
            .Disc(-0.41f, 0.12f, 0.09f, skin).Disc(0.41f, 0.12f, 0.09f, skin)
            .Shape(skin, 0.12f, -0.3f, 0.46f, 0.3f, 0.46f, 0.3f, 0.06f, jaw - 0.14f, -0.18f, 0, -0.26f, 0.14f - jaw, -0.18f, -0.3f, 0.06f);
        ink.Path(0.05f, hair, -0.25f, 0.27f, -0.08f, 0.26f).Path(0.05f, hair, 0.25f, 0.27f, 0.08f, 0.26f);
        var eyes = Pick([Sea, Bark, Moss]);
        foreach (float side in (float[])[-1, 1])
            ink.Oval(side * 0.165f, 0.15f, 0.085f, 0.062f, Color.White).Disc(side * 0.16f, 0.15f, 0.045f, eyes)
                .Disc(side * 0.16f, 0.15f, 0.02f, Night);
        ink.Path(0.045f, shade, 0.0f, 0.12f, 0.045f, 0, -0.02f, -0.01f)
            .Path(0.04f, woman ? Red : Color.Hex("9E5548"), -0.1f, -0.125f, 0, -0.14f, 0.1f, -0.125f);
        if (random.Next(7) == 0) ink.Path(0.035f, Night, -0.4f, 0.36f, 0.4f, 0.02f).Oval(0.165f, 0.14f, 0.12f, 0.1f, Night);

        if (beard == 1)
            ink.Shape(hair, 0.06f, -0.34f, 0.02f, -0.2f, -0.06f, 0.2f, -0.06f, 0.34f, 0.02f, 0.26f, -0.3f, 0, -0.42f, -0.26f, -0.3f)
                .Path(0.04f, Color.Hex("9E5548"), -0.08f, -0.13f, 0.08f, -0.13f);
        if (beard >= 2) ink.Path(0.07f, hair, -0.17f, -0.1f, 0, -0.055f, 0.17f, -0.1f);
        if (beard == 3) ink.Oval(0, -0.3f, 0.09f, 0.11f, hair);

        if (hat == 0) ink.Shape(hair, 0.1f, -0.38f, 0.24f, -0.32f, 0.54f, 0, 0.66f, 0.32f, 0.54f, 0.38f, 0.24f, 0.16f, 0.42f, -0.2f, 0.4f);
        else ink.Shape(hair, 0.06f, -0.39f, 0.1f, -0.36f, 0.46f, -0.28f, 0.46f).Shape(hair, 0.06f, 0.39f, 0.1f, 0.36f, 0.46f, 0.28f, 0.46f);
        switch (hat)
        {
            case 1: ink.Shape(coat, 0.08f, -0.74f, 0.44f, -0.36f, 0.86f, 0, 0.74f, 0.36f, 0.86f, 0.74f, 0.44f, 0, 0.36f)
                .Path(0.05f, trim, -0.72f, 0.45f, 0, 0.36f, 0.72f, 0.45f).Path(0.12f, White, 0.3f, 0.7f, 0.5f, 0.9f, 0.68f, 0.86f); break;
            case 2: ink.Shape(Red, 0.08f, -0.36f, 0.38f, -0.3f, 0.6f, 0, 0.7f, 0.3f, 0.6f, 0.36f, 0.38f)
                .Path(0.12f, Red, 0.42f, 0.4f, 0.6f, 0.26f, 0.56f, 0.08f).Disc(-0.14f, 0.5f, 0.04f, White).Disc(0.1f, 0.56f, 0.04f, White)
                .Disc(0.2f, 0.44f, 0.04f, White); break;
            case 3: ink.Shape(Night, 0.07f, -0.4f, 0.46f, -0.34f, 0.72f, 0.34f, 0.72f, 0.4f, 0.46f).Oval(0, 0.42f, 0.5f, 0.09f, Night)
                .Path(0.06f, Gold, -0.36f, 0.52f, 0.36f, 0.52f).Disc(0, 0.62f, 0.07f, Gold); break;
            case 4: ink.Shape(hair, 0.12f, -0.34f, 0.36f, -0.2f, 0.62f, 0.14f, 0.66f, 0.34f, 0.5f, 0.34f, 0.36f, 0, 0.48f); break;
        }
        return ink;
    }
}
