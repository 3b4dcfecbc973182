/*
 * Defines the sea monsters and the lone ships as tables of parts, and turns them into moving
 * models or still portraits. Build looks a name up through Of, makes a node for each part below
 * Model/Front/Body and gives Model the state graph from Moves; Pose shapes the same parts into a
 * single clay. The tables are filled once, when the class is initialised, while the shapes in them
 * are actions that run on the clay they are handed. Clips find the parts by name under
 * "Front/Body/", so a part's name must be unique within its beast.
 */
using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>
/// The monsters of the sea and the ships that sail alone. Each is put together from parts that sway, strike and sink; a cell is five units
/// wide, and they look towards -z.
/// </summary>
static partial class Beasts
{
    /// <param name="At">Where the part is held.</param>
    /// <param name="Sway">Degrees by which it turns to and fro.</param>
    /// <param name="Strike">Where it swings to when the beast attacks.</param>
    /// <param name="Phase">Which part of the round it is ahead of the others.</param>
    sealed record Part(string Name, Vector3 At, Vector3 Sway, Vector3 Strike, float Phase, Action<Clay> Shape);

    /// <param name="Height">Where its plate hangs.</param>
    /// <param name="Width">How wide the water foams about it; none for what flies.</param>
    /// <param name="Bob">How far it rises and falls with the swell.</param>
    sealed record Beast(float Height, float Width, float Bob, Part[] Parts);

    /// <summary>
    /// These must stay above the tables of beasts: static fields are filled in the order in which
    /// they stand, and calls such as Giant(Rock, Moss, White) read the colours at once. Further
    /// down, Rock would still be the default colour when it is read.
    /// </summary>
    static readonly Color Shell = Color.Hex("E2603C"), Pale = Color.Hex("F7D9B0"), Eel = Color.Hex("2D7C80"), Ink = Color.Hex("3A3560"),
        Frill = Color.Hex("D65A8A"), Coral = Color.Hex("F08C7E"), Rock = Color.Hex("7F8A86"), Kraken = Color.Hex("A8456B"),
        Ghost = Color.Hex("8FF0C8"), Rotten = Color.Hex("39463F"), Hide = Color.Hex("2F5E86"), Belly = Color.Hex("CFE6DF"),
        Witch = Color.Hex("8DBB6A");

    /// <summary>
    /// The place in the table is the number in the name, counted from one, so 10 is the kraken. A
    /// beast put in between renumbers those after it, and even one added at the end moves merchant,
    /// siren and leviathan on by one in Numbered.
    /// </summary>
    static readonly Beast[] All = [Crab(), LanternEel(), Giant(Rock, Moss, White), Hag(), Ray(), Serpent(Ink, Color.Hex("8E86C9"), Frill),
        Giant(Coral, Color.Hex("F7B8A0"), Color.Hex("5CC9CF")), Petrel(), GhostShip(), OldKraken()];
    static readonly Beast Merchant = Trader(), Siren = Mermaid(), Leviathan = Serpent(Hide, Belly, Gold);

    /// <summary>Ships that are met in memories, a chapter each; their numbers begin with this one.</summary>
    const int FirstShade = 21;
    /// <summary>
    /// Number 21 is the first of them and 25 the last. Of and Numbered both test for a difference
    /// below five, so a sixth ship needs both tests widened.
    /// </summary>
    static readonly Beast[] Shades =
    [
        Shade(7, Color.Hex("2C3350"), Silver, Color.Hex("FFD890"), Navy), Shade(4, Color.Hex("8C9A9C"), White, Color.Hex("A0E0D0"), Silver),
        Shade(2, Bark, Rotten, Color.Hex("FF5030"), Wine),
        Shade(16, Color.Hex("6E2A2A"), Gold, Color.Hex("FFC070"), White),
        Shade(9, Color.Hex("5C5474"), Color.Hex("B8A4D8"), Color.Hex("C8A8FF"), Color.Hex("8C7CB4")),
    ];

    /// <summary>F_Monster and the stronger R_Monster share their shapes; others are of their own kind.</summary>
    static (Beast? Beast, float Size) Of(string name) => name.Split('_') switch
    {
        ["F", "Monster", var number] when Names.Number(number) - FirstShade is >= 0 and < 5 and var shade => (Shades[shade], 1),
        ["F", "Monster", var number] => (All[(Names.Number(number) + All.Length - 1) % All.Length], 1),
        ["R", "Monster", var number] => (All[(Names.Number(number) + All.Length - 1) % All.Length], 1.45f),
        ["E", "Monster", _] => (Siren, 1.1f),
        ["W", "Monster", _] => (Leviathan, 2.1f),
        ["S", "Boat", _] => (Merchant, 1),
        _ => default,
    };

    /// <summary>Puts the beast below the node; its states stand on the node that it turns by.</summary>
    /// <returns>The height above the water, in the units of the node; null when nobody knows the name.</returns>
    public static float? Build(Node center, string name)
    {
        // An unknown name yields the default pair, whose beast is null, and center is left
        // untouched. Known numbers wrap within the ten of All: F_Monster_11 is the crab again, as
        // (11 + 9) % 10 = 0. So is R_Monster_21, because Of gives the ships of memories to
        // F_Monster alone.
        if (Of(name) is not ({ } beast, var size)) return null;
        var model = center.Child("Model");
        model.LocalScale = new(size);
        var front = model.Child("Front");
        front.LocalAngles = new(0, 180, 0);   // models face -z, but turn with +z to whom they fight
        var body = front.Child("Body");
        // The parts are siblings below Body, so a part that turns carries no other with it, while
        // whatever moves Body moves them all.
        foreach (var part in beast.Parts) body.Child(part.Name, part.At.X, part.At.Y, part.At.Z).Shows(new(9, 12, 9), 1, part.Shape);
        // The surf lies under model and takes on its scale, so the width is passed unscaled; being
        // outside Body, it does not bob or sink with the beast. A width of 0, as the petrel has,
        // means no surf.
        if (beast.Width > 0) new Coast(beast.Width, Names.Seed(name)).Surf(model, 0);
        model.Add<StateAnim>().Graph = Moves(beast);
        return beast.Height * size;
    }

    /// <summary>
    /// One of them in one piece, for its portrait; after the monsters come merchant, siren and leviathan, and with their own numbers the
    /// ships of memories.
    /// </summary>
    public static void Pose(Clay c, int number, Color? hide = null)
    {
        (c.Shade, c.Dye) = (0, hide ?? Color.White);
        foreach (var part in Numbered(number).Parts) c.At(part.At.X, part.At.Y, part.At.Z, 0, part.Shape);
    }

    static StateGraph Moves(Beast beast)
    {
        const int Points = 8;
        const float Calm = 3.6f, Wild = 2, Fight = 4.2f, End = 1.8f;
        // Rounds tells how often the parts swing within the length, and should be whole. Idle02
        // with 2 rounds takes 16 steps over 2 seconds; dividing by Points, not points, puts the
        // last step at 16 / 8 = 2 full rounds, where the sine is back at its start.
        KeyClip Swing(string state, float length, bool loop, float rounds, float much)
        {
            var clip = new KeyClip(state, length, loop);
            int points = (int)(Points * rounds);
            foreach (var part in beast.Parts)
                if (part.Sway != default)
                    clip.Keys("Front/Body/" + part.Name, KeyClip.Channel.Angles, Ease.Linear,
                        [.. Enumerable.Range(0, points + 1).Select(i =>
                            (length * i / points, part.Sway * much * MathF.Sin(MathF.Tau * ((float)i / Points + part.Phase))))]);
            // The body rises once in a clip, however many rounds the parts make. The lone zero key
            // holds its angles upright here, since Die is the clip that tilts it.
            return clip.Keys("Front/Body", KeyClip.Channel.Pos, Ease.InOutSine, (0, default), (length / 2, new(0, beast.Bob * much, 0)),
                (length, default)).Keys("Front/Body", KeyClip.Channel.Angles, Ease.InOutSine, (0, default));
        }
        // Seven keys make three lunges of 1.4 seconds. At the odd ones, at 0.7, 2.1 and 3.5
        // seconds, the body is up by Bob and 0.6 forward; at the even ones it is back in place.
        var fight = new KeyClip("Attack", Fight).Keys("Front/Body", KeyClip.Channel.Pos, Ease.InOutSine,
            [.. Enumerable.Range(0, 7).Select(i => (Fight * i / 6, new Vector3(0, i % 2 * beast.Bob, i % 2 * -0.6f)))]);
        // Splash and hit fall at 0.55 of each lunge, at 0.77, 2.17 and 3.57 seconds, just when the
        // parts below reach their full strike. The same 0.55 stands in their keys, and the two
        // must change together.
        for (int i = 0; i < 3; i++)
            fight.Event(Fight * (i + 0.55f) / 3, "play3D", "SFX_C_ColumnWater")
                .Event(Fight * (i + 0.55f) / 3, "PlayDMFxEffect", "FX_Field_Hit");
        foreach (var part in beast.Parts)
        {
            // A part without a strike of its own swings half as far again as it sways, so a hump
            // with (5, 0, 4) goes to (7.5, 0, 6).
            var strike = part.Strike == default ? part.Sway * 1.5f : part.Strike;
            fight.Keys("Front/Body/" + part.Name, KeyClip.Channel.Angles, Ease.InOutSine,
                [.. Enumerable.Range(0, 3).SelectMany(i => ((float, Vector3)[])[(Fight * i / 3, default),
                    (Fight * (i + 0.3f) / 3, strike * -0.5f), (Fight * (i + 0.55f) / 3, strike)]), (Fight, default)]);
        }
        var die = new KeyClip("Die", End).Keys("Front/Body", KeyClip.Channel.Angles, Ease.InQuad, (0, default), (End, new(12, 0, 55)))
            .Keys("Front/Body", KeyClip.Channel.Pos, Ease.InQuad, (0, default), (End * 0.3f, new(0, 0.4f, 0)),
                (End, new(0, -beast.Height * 1.2f - 1, 0)));
        // A target of 0 means coming up, which overshoots a little and settles; going down starts
        // with a slight lift instead.
        KeyClip Dive(string state, float from, float to) => new KeyClip(state, 0.9f).Keys("Front/Body", KeyClip.Channel.Pos,
            to == 0 ? Ease.OutBack : Ease.InBack, (0, new(0, from, 0)), (0.9f, new(0, to, 0)));

        // Move02 starts at the depth where Move01 ends, so the two join without a jump. Move01 and
        // Die have no Then, so neither leads back to Idle01 when it is over. Names and lengths
        // stand both here and in the clips, and have to agree.
        return new StateGraph().Add("Idle01", Calm, true, Swing("Idle01", Calm, true, 1, 1))
            .Add("Idle02", Wild, false, Swing("Idle02", Wild, false, 2, 1.7f)).Add("Attack", Fight, false, fight)
            .Add("Die", End, false, die)
            .Add("Move01", 0.9f, false, Dive("Move01", 0, -beast.Height - 1))
            .Add("Move02", 0.9f, false, Dive("Move02", -beast.Height - 1, 0))
            .When(null, "Die", "IsDie").When(null, "Attack", "IsAttack").When("Idle01", "Idle02", "IsIdle02").Then("Idle02", "Idle01")
            .Then("Attack", "Idle01").Then("Move02", "Idle01");
    }

    /// <summary>A round body along a way, thinner or thicker as told; its underside may have another colour.</summary>
    static Clay Worm(this Clay c, Vector3[] way, Func<float, float> thick, Color back, Color? belly = null, int sides = 7)
    {
        Vector3[] Rib(int i)
        {
            var along = Vector3.Normalize(way[Math.Min(i + 1, way.Length - 1)] - way[Math.Max(i - 1, 0)]);
            // A cross product with the X axis vanishes when the body runs along X and could not be
            // normalised, so the Z axis takes over there. Side and up are then unit vectors square
            // to the way and to each other.
            Vector3 side = Vector3.Normalize(MathF.Abs(along.X) > 0.9f ? Vector3.Cross(along, Vector3.UnitZ)
                : Vector3.Cross(along, Vector3.UnitX)), up = Vector3.Cross(side, along);
            // The share runs from 0 at the first point to 1 at the last, so thick must give a
            // sensible radius at both ends.
            float r = thick((float)i / (way.Length - 1));
            return [.. Enumerable.Range(0, sides + 1)
                .Select(s => way[i] + (side * MathF.Cos(MathF.Tau * s / sides) + up * MathF.Sin(MathF.Tau * s / sides)) * r)];
        }
        for (int i = 0; i + 1 < way.Length; i++)
        {
            Vector3[] a = Rib(i), b = Rib(i + 1);
            for (int s = 0; s < sides; s++)
            {
                // This points outwards through the middle of the face. A face takes the belly's
                // colour when it looks more to the front, -z, than to either side, and not steeply
                // upwards. The others are darkened on every second stretch, which draws bands
                // along the back.
                var normal = a[s] + a[s + 1] - 2 * way[i];
                c.Quad(a[s], b[s], b[s + 1], a[s + 1], belly is { } under && normal.Z < -MathF.Abs(normal.X)
                    && normal.Y < normal.Length() * 0.7f ? under : i % 2 == 0 ? back : back * new Color(0.88f, 0.88f, 0.9f));
            }
        }
        return c;
    }

    /// <summary>
    /// The count is that of the steps, so there is one point more: Way(10, ...) gives eleven, at 0,
    /// 0.1 and so on up to 1.
    /// </summary>
    static Vector3[] Way(int count, Func<float, Vector3> at) => [.. Enumerable.Range(0, count + 1).Select(i => at((float)i / count))];

    static Clay Eyes(this Clay c, float apart, float y, float z, float r, Color color)
    {
        foreach (float side in (float[])[-1, 1])
            c.Glowing(t => t.Ball(side * apart, y, z, r, color, 1, 0, 7), 0.6f)
                .Ball(side * apart * 1.04f, y + r * 0.5f, z - r * 0.75f, r * 0.45f, Night, 1, 0, 6);
        return c;
    }

    static Beast Crab()
    {
        // The side, -1 or 1, mirrors the claw. The phases 0.25 and -0.25 lie half a round apart,
        // so one claw dips as the other lifts, yet in a strike both swing by -46 at once.
        Part Claw(string name, float side) => new(name, new(side * 1.5f, 0.7f, -0.7f), new(7, side * 6, 0), new(-46, side * -14, 0),
            side * 0.25f, c => c
            .Beam(new(0, 0, 0), new(side * 1.05f, 0.35f, -0.55f), 0.42f, Shell).At(side * 1.25f, 0.1f, -0.95f, side * -20, t => t
                .Ball(0, -0.1f, 0, 0.62f, Shell, 0.8f, 0, 8)
                .Beam(new(-0.28f, 0.4f, -0.3f), new(-0.12f, 0.62f, -1.35f), 0.42f, Shell * Town.Bright, 0.25f)
                .Beam(new(0.3f, 0.35f, -0.3f), new(0.2f, 0.4f, -1.25f), 0.36f, Pale, 0.25f)));
        return new(3.2f, 2.3f, 0.12f,
        [
            new("Shell", default, new(0, 0, 2), default, 0, c =>
            {
                c.In(Matrix4x4.CreateScale(1.25f, 1, 0.95f), t => t.Ball(0, -0.3f, 0, 1.55f, Shell, 0.62f, 0.03f, 11))
                    .In(Matrix4x4.CreateScale(1.1f, 1, 0.85f), t => t.Ball(0, -0.5f, -0.3f, 1.5f, Pale, 0.4f, 0, 10));
                for (int i = 0; i < 5; i++) c.Tube(-1.2f + i * 0.6f, 1.2f - MathF.Abs(i - 2) * 0.13f, 0.35f, 0.2f, 0, 0.45f, Pale, 5);
                foreach (float side in (float[])[-1, 1])
                {
                    c.Beam(new(side * 0.45f, 0.9f, -0.9f), new(side * 0.55f, 1.85f, -1.15f), 0.16f, Shell)
                        .Ball(side * 0.55f, 1.75f, -1.15f, 0.26f, White, 1, 0, 7).Ball(side * 0.56f, 1.88f, -1.34f, 0.13f, Night, 1, 0, 6);
                    // Three legs on each side, of two beams each. The knee is written out twice,
                    // as the end of the first beam and the start of the second, so both must
                    // change together.
                    for (int i = 0; i < 3; i++)
                        c.Beam(new(side * 1.5f, 0.4f, 0.1f + i * 0.4f), new(side * (2.3f + i * 0.1f), 0.75f, 0.2f + i * 0.65f), 0.22f,
                            Shell).Beam(new(side * (2.3f + i * 0.1f), 0.75f, 0.2f + i * 0.65f),
                                new(side * (2.75f + i * 0.1f), -0.5f, 0.3f + i * 0.8f), 0.2f, Shell * new Color(0.8f, 0.8f, 0.8f), 0.4f);
                }
            }),
            Claw("ClawL", -1), Claw("ClawR", 1),
        ]);
    }

    static Part Hump(string name, float z, float high, Color back, Color fin, float phase) => new(name, new(0, 0, z), new(5, 0, 4),
        default, phase, c =>
    {
        // An arch over the water: with high at 1.25 it spans z from -1.25 to 1.25 about the part,
        // and both ends lie at -0.35, below the surface. The thickness grows with the height, here
        // to about 0.43.
        c.Worm(Way(9, t => new(0, MathF.Sin(MathF.PI * t) * high - 0.35f, (t - 0.5f) * high * 2)), _ => 0.34f + high * 0.07f,
            back, null, 8);
        // Each fin is laid twice, the second time with its corners in reverse order, so that it
        // shows from both sides; other thin sheets here are doubled likewise.
        for (int i = 0; i < 3; i++)
            c.Tri(new(0, high + 0.2f, -0.35f + i * 0.4f), new(0, high + 0.75f - i * 0.1f, 0.05f + i * 0.4f), new(0, high, 0.25f + i * 0.4f),
                fin).Tri(new(0, high, 0.25f + i * 0.4f), new(0, high + 0.75f - i * 0.1f, 0.05f + i * 0.4f),
                    new(0, high + 0.2f, -0.35f + i * 0.4f), fin);
    });

    /// <summary>
    /// The head is placed by hand at (0, 2.35, -0.75), close to the end of the neck's way at about
    /// (-0.29, 2.6, -0.48), so whoever bends the neck must move the head too. The phases 0, 0.25
    /// and 0.5 let a wave pass along the body.
    /// </summary>
    static Beast LanternEel() => new(4.2f, 1.2f, 0.25f,
    [
        new("Neck", new(0, 0, -0.9f), new(4, 7, 0), new(34, 0, 0), 0, c => c
            .Worm(Way(10, t => new(0.3f * MathF.Sin(t * 5), t * 3.1f - 0.5f, 0.5f * MathF.Cos(t * 3.4f))), t => 0.62f - t * 0.12f, Eel,
                Pale, 8).At(0, 2.35f, -0.75f, 0, t => t
                .In(Matrix4x4.CreateScale(1, 0.9f, 1.5f), h => h.Ball(0, -0.1f, 0, 0.72f, Eel, 0.9f, 0, 9))
                .Beam(new(0, 0.25f, -0.5f), new(0, 0.15f, -1.35f), 0.7f, Pale, 0.7f).Eyes(0.5f, 0.75f, -0.5f, 0.24f, Flame)
                .Beam(new(0, 1.1f, -0.3f), new(0, 1.9f, -0.9f), 0.1f, Eel).Beam(new(0, 1.9f, -0.9f), new(0, 1.5f, -1.8f), 0.08f, Eel)
                .Glowing(l => l.Ball(0, 1, -1.85f, 0.36f, Flame, 1, 0, 9)))),
        Hump("Hump1", 1.1f, 1.25f, Eel, Color.Hex("4FB3A5"), 0.25f), Hump("Hump2", 2.9f, 0.75f, Eel, Color.Hex("4FB3A5"), 0.5f),
    ]);

    static Beast Giant(Color skin, Color growth, Color shells)
    {
        Part Arm(string name, float side) => new(name, new(side * 1.25f, 1.9f, 0), new(6, 0, side * 5), new(-70, 0, side * 10),
            side * 0.2f, c => c
            .Beam(new(0, 0, 0), new(side * 0.85f, -0.5f, -0.3f), 0.75f, skin)
            .Beam(new(side * 0.85f, -0.5f, -0.3f), new(side * 1.05f, -1.2f, -1.1f), 0.62f, skin * Town.Bright)
            .Ball(side * 1.05f, -1.9f, -1.3f, 0.62f, skin, 0.9f, 0.1f, 7).Ball(side * 0.2f, -0.1f, 0, 0.5f, growth, 0.8f, 0.12f, 7));
        return new(4.7f, 1.9f, 0.18f,
        [
            new("Trunk", default, new(0, 0, 2.5f), default, 0, c =>
            {
                c.Ball(0, -0.6f, 0.1f, 1.45f, skin, 1.05f, 0.09f, 9).Ball(0, 2, -0.2f, 0.85f, skin * Town.Bright, 0.95f, 0.08f, 8)
                    .Box(0, 2.85f, -0.95f, 1.25f, 0.24f, 0.35f, skin).Box(0, 2.3f, -1, 0.6f, 0.12f, 0.14f, Night)
                    .Eyes(0.33f, 2.5f, -0.86f, 0.17f, Flame);
                for (int i = 0; i < 9; i++)
                {
                    // Each growth stands 2.4 radians, about 137.5 degrees, further round than the
                    // last, so none sits right above another while they climb from 0.3 to 2.46 and
                    // draw in towards the top.
                    float a = i * 2.4f, y = 0.3f + i * 0.27f;
                    c.At(MathF.Cos(a) * (1.35f - i * 0.05f), y, 0.1f + MathF.Sin(a) * (1.3f - i * 0.05f), 0,
                        t => t.Tube(0, 0, 0, 0.26f, 0.14f, 0.3f, i % 2 == 0 ? shells : growth, 6));
                }
                // The twig leaves from the middle of its branch. The third branch runs in x from
                // 0.6 to 1.05 and in y from 3.2 to 4.2, so its twig starts at 0.825 and 3.7.
                foreach (var (x, z, h, lean) in ((float, float, float, float)[])[(-0.5f, 0.3f, 1.1f, -0.4f), (0.1f, 0.5f, 1.5f, 0.1f),
                    (0.6f, 0.2f, 1, 0.45f)])
                    c.Beam(new(x, 3.2f, z), new(x + lean, 3.2f + h, z + 0.1f), 0.3f, growth, 0.5f)
                        .Beam(new(x + lean * 0.5f, 3.2f + h * 0.5f, z), new(x + lean * 0.5f + 0.4f, 3.3f + h * 0.8f, z - 0.2f), 0.2f,
                            growth, 0.4f);
            }),
            Arm("ArmL", -1), Arm("ArmR", 1),
        ]);
    }

    /// <summary>
    /// The arm that holds the staff belongs to Staff, not to Cloak, and turns with it about the
    /// hand. Its upper end lies within the cloak, which covers the joint as it moves.
    /// </summary>
    static Beast Hag() => new(4.4f, 2, 0.2f,
    [
        new("Cloak", default, new(1, 0, 3), default, 0, c =>
        {
            c.Ball(0, -0.7f, 0.1f, 2, Color.Hex("D9CDE6"), 0.5f, 0.04f, 10).Tube(0, 0.6f, 0.2f, 1.35f, 0.5f, 2, Violet, 9)
                .Tube(0, 0.55f, 0.2f, 1.5f, 1.3f, 0.25f, Ink, 9);
            c.Ball(0, 2.25f, 0, 0.62f, Witch, 1, 0, 8).Beam(new(0, 2.8f, -0.5f), new(0, 2.6f, -1.05f), 0.22f, Witch * Town.Bright, 0.4f)
                .Eyes(0.26f, 2.8f, -0.52f, 0.13f, Flame).Box(0, 2.45f, -0.58f, 0.36f, 0.07f, 0.08f, Wine);
            foreach (float side in (float[])[-1, 1])
                c.Beam(new(side * 0.45f, 3.1f, 0.1f), new(side * 0.85f, 1.5f, 0.1f), 0.4f, Silver, 0.4f);
            c.Tube(0, 3.05f, 0.05f, 1.05f, 1, 0.1f, Ink, 10).Tube(0, 3.15f, 0.05f, 0.6f, 0.28f, 0.7f, Ink, 8)
                .Beam(new(0, 3.8f, 0.05f), new(0.35f, 4.35f, 0.3f), 0.4f, Ink, 0.2f).Tube(0, 3.12f, 0.05f, 0.66f, 0.64f, 0.16f, Gold, 8);
        }),
        new("Staff", new(1.05f, 1.7f, -0.5f), new(9, 0, 4), new(-40, 0, 0), 0.25f,
            c => c.Beam(new(-0.7f, 0.1f, 0.3f), new(0, 0, 0), 0.3f, Violet).Ball(0, -0.14f, 0, 0.17f, Witch, 1, 0, 6)
                .Beam(new(0, -1.6f, 0), new(0, 1.7f, 0), 0.14f, Bark).Glowing(l => l.Ball(0, 1.6f, 0, 0.34f, Ghost, 1, 0, 8))),
    ]);

    static Beast Ray()
    {
        // The sways are mirrored but share one phase, so both wings rise and fall together, a
        // quarter of a round behind the back.
        Part Wing(string name, float side) => new(name, new(side * 0.55f, 1.5f, 0), new(0, 0, side * 20), new(0, 0, side * 42), 0, c =>
        {
            Vector3 P(float x, float z) => new(side * x, -0.06f * x * x, z);
            Vector3[] fore = [P(0, -1.3f), P(0.9f, -0.9f), P(1.9f, -0.1f), P(2.6f, 0.7f)],
                aft = [P(0, 1.2f), P(0.9f, 1), P(1.9f, 0.85f), P(2.6f, 0.8f)];
            for (int i = 0; i < 3; i++)
            {
                Color top = i == 2 ? Sky : i == 1 ? Hide * Town.Bright : Hide;
                // Mirroring by side also reverses the winding, so the quad that faces up on one
                // wing faces down on the other. The colours are swapped with it to keep the belly
                // below.
                c.Quad(aft[i], fore[i], fore[i + 1], aft[i + 1], side > 0 ? Belly : top)
                    .Quad(aft[i + 1], fore[i + 1], fore[i], aft[i], side > 0 ? top : Belly);
            }
        });
        // In scales places as well as sizes: the head's ball at z -2.5 ends up at -2.5 * 0.6 =
        // -1.5, while the eyes, outside that matrix, are given at -1.62 directly. The tail's 1.05
        // - t leaves it 0.011 thick at the tip rather than nothing.
        return new(3.4f, 1.1f, 0.5f,
        [
            new("Back", new(0, 1.2f, 0), new(5, 0, 0), new(20, 0, 0), 0.25f, c => c
                .In(Matrix4x4.CreateScale(0.85f, 0.55f, 1.6f), t => t.Ball(0, -0.35f, 0, 1, Hide, 0.9f, 0, 9))
                .In(Matrix4x4.CreateScale(2.1f, 0.62f, 0.6f), t => t.Ball(0, 0, -2.5f, 0.62f, Hide * Town.Bright, 0.8f, 0, 9))
                .Eyes(1.2f, 0.05f, -1.62f, 0.2f, Flame)
                .Worm(Way(8, t => new(0.25f * MathF.Sin(t * 5), 0.2f - t * 0.2f, 1.3f + t * 2.2f)), t => 0.22f * (1.05f - t), Hide)
                .Tri(new(0, 0.5f, 0.2f), new(0, 1.35f, 0.9f), new(0, 0.4f, 1), Sky)
                .Tri(new(0, 0.4f, 1), new(0, 1.35f, 0.9f), new(0, 0.5f, 0.2f), Sky)),
            Wing("WingL", -1), Wing("WingR", 1),
        ]);
    }

    static Beast Serpent(Color back, Color belly, Color fin) => new(5.2f, 1.3f, 0.22f,
    [
        new("Neck", new(0, 0, -0.8f), new(3, 8, 2), new(42, 0, 0), 0, c =>
        {
            // The neck climbs from y -0.6 to 3.4 while z goes from 0.6 to about -1.19, so it
            // arches forward. The head further down is set by hand to that end.
            c.Worm(Way(12, t => new(0.22f * MathF.Sin(t * 6), t * 4 - 0.6f, 0.9f * MathF.Cos(t * 3.3f) - 0.3f)), t => 0.82f - t * 0.3f,
                back, belly, 9);
            for (int i = 0; i < 6; i++)
            {
                // Repeats the neck's formulas for y and z and then moves 0.6 back, to about its
                // skin. If the way changes and this does not, the crest comes off the neck.
                float t = 0.2f + i * 0.13f, y = t * 4 - 0.6f, z = 0.9f * MathF.Cos(t * 3.3f) - 0.3f + 0.6f;
                c.Tri(new(0, y - 0.3f, z), new(0, y + 0.3f, z + 0.75f), new(0, y + 0.4f, z - 0.1f), fin)
                    .Tri(new(0, y + 0.4f, z - 0.1f), new(0, y + 0.3f, z + 0.75f), new(0, y - 0.3f, z), fin);
            }
            c.At(0, 3.1f, -1.3f, 0, t =>
            {
                t.In(Matrix4x4.CreateScale(0.95f, 0.85f, 1.2f), h => h.Ball(0, 0, 0, 0.78f, back, 0.85f, 0, 9))
                    .Beam(new(0, 0.72f, -0.5f), new(0, 0.62f, -1.75f), 0.85f, back * Town.Bright, 0.62f)
                    .Beam(new(0, 0.22f, -0.4f), new(0, -0.12f, -1.5f), 0.6f, belly, 0.6f).Eyes(0.5f, 0.82f, -0.55f, 0.22f, Flame);
                foreach (float side in (float[])[-1, 1])
                {
                    t.Beam(new(side * 0.4f, 1.1f, 0), new(side * 0.75f, 1.75f, 0.8f), 0.24f, Pale, 0.2f)
                        .Tube(side * 0.24f, 0.02f, -1.5f, 0.08f, 0.02f, 0.3f, White, 4);
                    Vector3 root = new(side * 0.65f, 0.6f, 0.1f);
                    t.Tri(root, root + new Vector3(side * 0.9f, 0.7f, 0.5f), root + new Vector3(side * 0.75f, -0.5f, 0.6f), fin)
                        .Tri(root + new Vector3(side * 0.75f, -0.5f, 0.6f), root + new Vector3(side * 0.9f, 0.7f, 0.5f), root, fin);
                }
            });
        }),
        Hump("Hump1", 1.5f, 1.5f, back, fin, 0.25f), Hump("Hump2", 3.7f, 0.95f, back, fin, 0.5f),
    ]);

    static Beast Petrel()
    {
        Part Wing(string name, float side) => new(name, new(side * 0.4f, 2.2f, 0), new(0, 0, side * 26), new(0, 0, side * 48), 0, c =>
        {
            // The wing rises to its highest about 1.1 from the shoulder and bends down to slightly
            // below it at the tip.
            Vector3 P(float x, float z) => new(side * x, 0.12f * MathF.Sin(x * 1.4f), z);
            Vector3[] fore = [P(0, -0.55f), P(1.2f, -0.85f), P(2.1f, -0.35f), P(2.9f, 0.5f)],
                aft = [P(0, 0.65f), P(1.2f, 0.4f), P(2.1f, 0.5f), P(2.9f, 0.6f)];
            for (int i = 0; i < 3; i++)
            {
                Color color = i == 2 ? Night : i == 1 ? Slate : Navy;
                c.Quad(aft[i], fore[i], fore[i + 1], aft[i + 1], color).Quad(aft[i + 1], fore[i + 1], fore[i], aft[i], color);
            }
        });
        // The width of 0 marks what flies and keeps water from breaking around it. Bird and wings
        // are held separately, so the body can nod by 4 degrees without tilting the wings.
        return new(4.2f, 0, 0.45f,
        [
            new("Bird", new(0, 2, 0), new(4, 0, 0), new(30, 0, 0), 0.25f, c =>
            {
                c.In(Matrix4x4.CreateScale(0.8f, 0.8f, 1.7f), t => t.Ball(0, -0.45f, 0.1f, 0.78f, Navy, 0.95f, 0, 9))
                    .In(Matrix4x4.CreateScale(0.7f, 0.6f, 1.4f), t => t.Ball(0, -0.85f, -0.1f, 0.72f, White, 0.95f, 0, 8))
                    .Ball(0, 0, -1.45f, 0.5f, Navy * Town.Bright, 1, 0, 8).Eyes(0.3f, 0.42f, -1.68f, 0.13f, Flame);
                c.Beam(new(0, 0.45f, -1.8f), new(0, 0.35f, -2.5f), 0.3f, Orange, 0.6f)
                    .Beam(new(0, 0.38f, -2.45f), new(0, 0.1f, -2.62f), 0.17f, Orange, 0.5f);
                foreach (float side in (float[])[-1, 0, 1])
                    c.Beam(new(side * 0.1f, 0.15f, 1.2f), new(side * 0.55f, 0.1f, 2.3f), 0.34f, Night, 0.6f);
                foreach (float side in (float[])[-0.3f, 0.3f])
                    c.Beam(new(side, -0.5f, 0.4f), new(side, -1.2f, 0.5f), 0.12f, Orange)
                        .Box(side, -1.3f, 0.35f, 0.34f, 0.1f, 0.45f, Orange);
            }),
            Wing("WingL", -1), Wing("WingR", 1),
        ]);
    }

    /// <summary>
    /// Hull, rigging and whatever more adds lie in one part, so lamps and cargo roll with the ship.
    /// The action gets the clay itself, so its measures are not shrunk by size.
    /// </summary>
    static Part Hulk(Hull hull, float size, Action<Clay>? more = null) => new("Ship", default, new(1.5f, 0, 4), new(0, 0, 10), 0, c =>
    {
        c.Shade = 0;
        c.Ship(hull, size, 0, 0, 0);
        more?.Invoke(c);
    });

    static Beast GhostShip()
    {
        var hull = new Hull(6.8f, 2.1f, 1.3f, 3, 3, 0.9f, Rotten, Ghost * new Color(0.6f, 0.7f, 0.7f), 1, Band: Color.Hex("5FA98F"));
        return new(4.9f, 1.5f, 0.18f,
        [
            new("Hull", default, new(1.5f, 0, 4), new(0, 0, 12), 0, c =>
            {
                c.Shade = 0;
                // Hull and ragged sails are placed by two calls, since the sails glow and the hull
                // does not. Both need the same 0.86, or the strips no longer hang at the masts.
                c.At(0, 0, 0, 0, t => t.Body(hull).Rig(hull), 0.86f).Glowing(t => t.At(0, 0, 0, 0, s => s.Tattered(hull), 0.86f), 0.45f);
                foreach (var (x, y, z) in ((float, float, float)[])[(0, 1.9f, 2.9f), (-0.9f, 1.2f, -1.2f), (0.9f, 1.2f, 0.8f)])
                    c.Glowing(t => t.Ball(x, y, z, 0.26f, Ghost, 1, 0, 7));
                c.Ball(0, 1, -3.3f, 0.36f, White, 1, 0, 7).Box(0, 0.9f, -3.5f, 0.3f, 0.2f, 0.3f, White)
                    .Ball(-0.13f, 1.3f, -3.6f, 0.09f, Night, 1, 0, 5).Ball(0.13f, 1.3f, -3.6f, 0.09f, Night, 1, 0, 5);
            }),
        ]);
    }

    /// <summary>What is left of the sails hangs in strips.</summary>
    static Clay Tattered(this Clay c, Hull hull)
    {
        foreach (var (z, h) in Ships.Masts(hull))
            foreach (var (top, wide) in ((float, float)[])[(h * 0.94f, hull.Beam * 0.55f), (h * 0.62f, hull.Beam * 0.8f)])
                for (int i = 0; i < 6; i++)
                {
                    if (c.Chance(0, 1) < 0.16f) continue;
                    // The strips are centred from -0.83 to 0.83 of wide, 0.333 apart and 2 / 6.6 =
                    // 0.303 broad, which leaves narrow gaps. Drop and wind are drawn for each
                    // strip; the negative wind carries the lower ends towards the bow.
                    float x = (i - 2.5f) / 3 * wide, w = wide / 6.6f, drop = h * c.Chance(0.14f, 0.3f), wind = c.Chance(-0.55f, -0.25f);
                    Vector3 a = new(x - w, top, z), b = new(x + w, top, z), d = new(x + w * 0.7f, top - drop, z + wind),
                        e = new(x - w * 0.7f, top - drop * c.Chance(0.7f, 1), z + wind);
                    Color cloth = i % 2 == 0 ? Ghost : Ghost * new Color(0.75f, 0.85f, 0.85f);
                    c.Quad(a, b, d, e, cloth).Quad(e, d, b, a, cloth);
                }
        return c;
    }

    /// <summary>A ship with a lamp at the bow and one astern, which is all that one sees of her from afar.</summary>
    static Beast Shade(int kind, Color paint, Color stripe, Color lamp, Color sails)
    {
        var hull = Ships.Of(kind) with { Paint = paint, Stripe = stripe, Band = sails };
        // The ship is drawn at 0.84, and half of that is 0.42, so this is half her drawn length
        // and sets the lamps at her two ends. Whoever changes one number must change the other.
        float half = hull.Length * 0.42f;
        return new(4.8f, 1.5f, 0.16f, [Hulk(hull, 0.84f, c =>
        {
            foreach (float z in (float[])[-half, half])
                c.Beam(new(0, hull.Height * 0.8f, z), new(0, hull.Height + 1, z), 0.1f, Bark)
                    .Glowing(t => t.Ball(0, hull.Height + 0.8f, z, 0.27f, lamp, 1, 0, 8));
        })]);
    }

    static Beast Trader()
    {
        var hull = Ships.Of(14) with { Sails = 0.85f, Paint = Color.Hex("C08A4B"), Stripe = Red, Band = Gold };
        return new(4.6f, 1.6f, 0.14f, [Hulk(hull, 0.76f,
            c => c.At(0, 0.75f, 0, 0, t => t.Crate(-0.4f, -0.5f, 0, 0.6f).Crate(0.4f, 0.2f, 0, 0.7f, -20).Sacks(0, 1)))]);
    }

    static Beast OldKraken()
    {
        Part Arm(int i)
        {
            // The half step puts the arms at 30, 90, 150 degrees and so on, so none stands at 180,
            // straight before the face. The heights 2.3, 2.8 and 3.3 come round twice, which pairs
            // each arm with an equal one opposite.
            float a = MathF.Tau * (i + 0.5f) / 6, high = 2.3f + i % 3 * 0.5f;
            Vector3 outward = new(MathF.Sin(a), 0, MathF.Cos(a));
            // The sway turns about the level axis square to outward, so each arm leans out and in
            // along its own direction. Phases a sixth apart let the movement run round the ring.
            return new($"Arm{i + 1}", outward * 1.75f, new(outward.Z * 9, 0, outward.X * -9), new(outward.Z * 34, 0, outward.X * -34),
                i / 6f, c =>
            {
                // The arm starts under water at -0.7, reaches out and curls back: at t = 1 it lies
                // 0.41 - 1.25 = -0.84 along outward, nearer the head than its root.
                Vector3 At(float t) =>
                    outward * (MathF.Sin(t * 2.7f) * 0.95f - t * t * 1.25f) + new Vector3(0, MathF.Sin(t * 2.05f) * high - 0.7f, 0);
                c.Worm(Way(11, At), t => 0.46f * (1.08f - t), Kraken, null, 7);
                // The suckers sit at points of the same way, so the 11 here should match the steps
                // of Way above. They are moved inwards, less so towards the tip, where the arm is
                // thinner.
                for (int s = 2; s < 9; s++)
                    c.Ball(At(s / 11f).X - outward.X * (0.3f - s * 0.02f), At(s / 11f).Y - 0.08f,
                        At(s / 11f).Z - outward.Z * (0.3f - s * 0.02f), 0.17f - s * 0.01f, Pale, 1, 0, 5);
            });
        }
        // Matrices apply from left to right, so the upper head is tilted first and then moved; the
        // other way round, the move would be tilted as well.
        return new(5, 2.3f, 0.3f,
        [
            new("Head", default, new(2, 0, 3), new(12, 0, 0), 0, c => c
                .Ball(0, -0.9f, 0, 1.45f, Kraken, 1.05f, 0.02f, 11)
                .In(Matrix4x4.CreateRotationX(0.4f) * Matrix4x4.CreateTranslation(0, 1.1f, 0.4f),
                    t => t.Ball(0, -0.4f, 0, 1.2f, Kraken * Town.Bright, 1.35f, 0.03f, 10).Ball(0.4f, 1.5f, -0.6f, 0.3f, Pale, 0.8f, 0, 6)
                        .Ball(-0.5f, 1.2f, -0.75f, 0.22f, Pale, 0.8f, 0, 6).Ball(-0.1f, 2, -0.4f, 0.2f, Pale, 0.8f, 0, 6))
                .Eyes(0.85f, 0.75f, -1.05f, 0.42f, Flame).Beam(new(0, 0.75f, -1.3f), new(0, 0.35f, -1.75f), 0.4f, Night, 0.2f)),
            .. Enumerable.Range(0, 6).Select(Arm),
        ]);
    }

    /// <summary>
    /// The reef has neither sway nor strike, so no clip turns it by itself, though it rises by 0.08
    /// with the body. The flukes are placed by hand near the end of the tail's way, at about z
    /// -2.1, and have to follow when that changes.
    /// </summary>
    static Beast Mermaid() => new(4, 1.9f, 0.08f,
    [
        new("Reef", default, default, default, 0,
            c => c.Ball(0, -1, 0.3f, 2, Rock, 0.62f, 0.12f, 9).Ball(1.2f, -0.5f, -0.6f, 0.8f, Rock * Town.Bright, 0.8f, 0.1f, 7)
                .Tube(-1.2f, 0.4f, 0.7f, 0.2f, 0.1f, 0.8f, Coral, 6).Tube(-1.5f, 0.2f, 0.3f, 0.16f, 0.08f, 0.6f, Coral, 6)
                .Ball(0.9f, 0.7f, 0.8f, 0.2f, White, 1, 0, 7)),
        new("Siren", new(0, 1.4f, 0.1f), new(0, 6, 3), new(14, 0, 0), 0, c => c
            .Tube(0, 0, 0, 0.42f, 0.32f, 0.85f, Skin, 8).Ball(0, 0.8f, 0, 0.4f, Skin, 1.05f, 0, 8)
            .Ball(0, 0.9f, 0.14f, 0.47f, Orange, 0.95f, 0, 8).Beam(new(0, 1.1f, 0.35f), new(0, -0.1f, 0.6f), 0.62f, Orange, 0.5f)
            .Eyes(0.16f, 1.15f, -0.33f, 0.07f, Navy)
            .Ball(-0.18f, 0.45f, -0.25f, 0.2f, Violet, 1, 0, 6).Ball(0.18f, 0.45f, -0.25f, 0.2f, Violet, 1, 0, 6)
            .Beam(new(-0.35f, 0.7f, 0), new(-0.8f, 1.3f, -0.5f), 0.17f, Skin)
            .Beam(new(0.35f, 0.7f, 0), new(0.75f, 0.1f, -0.2f), 0.17f, Skin).Tube(0, 1.55f, 0, 0.3f, 0.34f, 0.2f, Gold, 7)),
        new("Tail", new(0, 1.45f, 0), new(5, 0, 0), new(-25, 0, 0), 0.25f, c => c
            .Worm(Way(9, t => new(0.25f * MathF.Sin(t * 3), 0.1f - MathF.Sin(t * 3.6f) * 0.45f + t * 0.3f, -t * 2.1f)),
                t => 0.46f - t * 0.32f, Color.Hex("2FA79A"), null, 8)
            .Quad(new(0, 0.5f, -2), new(-0.8f, 1.1f, -2.6f), new(0, 0.85f, -2.4f), new(0.8f, 1.1f, -2.6f), Gold)
            .Quad(new(0.8f, 1.1f, -2.6f), new(0, 0.85f, -2.4f), new(-0.8f, 1.1f, -2.6f), new(0, 0.5f, -2), Gold)),
    ]);
}
