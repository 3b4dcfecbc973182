/*
 * Builds the beasts as battle figures, at sea or on a deck, out of the tables of parts that the
 * class keeps. Fighter finds the beast through Numbered, hangs its parts below
 * Rocks/Model/Front/Body and puts the state graph from Fights on Model. The clips reach the parts
 * by paths such as "Front/Body/ClawL", so the names of nodes and parts must agree. Foam lays a
 * ring on the water, apart from the moving body.
 */
using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Art;

// The monsters as battles show them: among ships that are one unit long, and their brood on a deck, where people are one unit high.
static partial class Beasts
{
    const float AtSea = 0.21f, High = 1.25f, Wide = 0.62f;

    /// <summary>
    /// "R_Beast_01" swims, "R_Brood_01" climbs about on deck; the number is that of its portrait, and a second one its age.
    /// </summary>
    public static Node Fighter(string name)
    {
        var (beast, afloat, hide) = (Numbered(Names.Number(name)), name.StartsWith("R_Beast"), HideOf(name));
        // The smaller ratio wins, so neither limit is passed: the crab, 3.2 high and 2.3 wide,
        // gets min(0.39, 0.27) = 0.27. The petrel has width 0; there the floor of 0.1 keeps the
        // division finite, and the height decides.
        var size = afloat ? AtSea : Math.Min(High / beast.Height, Wide / Math.Max(0.1f, beast.Width));
        var root = new Node(name);
        var rocks = root.Child("Rocks");
        var model = rocks.Child("Model");
        model.LocalScale = new(size);
        var front = model.Child("Front");
        front.LocalAngles = new(0, 180, 0);   // they look towards -z, but turn with +z to whom they fight
        var body = front.Child("Body");
        foreach (var part in beast.Parts)
            body.Child(part.Name, part.At.X, part.At.Y, part.At.Z).Shows(new(9, 12, 9), 1, clay =>
            {
                clay.Dye = hide;
                part.Shape(clay);
            });
        model.Add<StateAnim>().Graph = Fights(beast, afloat);
        if (!afloat) return root;
        root.Anchors(("DM_FX", 0, 0.3f, 0), ("DM_Headup", 0, beast.Height * size + 0.1f, 0), ("DM_Picking", 0, 0.3f, 0));
        root.Touch(new(0, 0.4f, 0), new(1.1f, 0.9f, 1.1f));
        // The waterline hangs on the root, outside Model, so the foam stays level while the body
        // leaps or sinks; its radius therefore has to be multiplied by size here.
        var water = root.Child("Waterline");
        if (beast.Width > 0) Foam(water.Child("Foam", 0, 0.012f, 0), beast.Width * size);
        return root;
    }

    /// <summary>That of "Monster_pic_01_2", as of "R_Beast_01_2".</summary>
    public static Color HideOf(string name) => MonsterHide.Of(name.Split('_') is [_, _, _, var age] ? Names.Number(age) : 0);

    static Beast Numbered(int number)
    {
        Beast[] all = [.. All, Merchant, Siren, Leviathan];
        // Counts from one through thirteen beasts: 1 is the crab, 11 the merchant, 13 the
        // leviathan, and 14 the crab again. Numbers 21 to 25 go to Shades before the wrap is
        // tried.
        return number - FirstShade is >= 0 and < 5 and var shade ? Shades[shade] : all[(number + all.Length - 1) % all.Length];
    }

    /// <summary>The water breaks around what comes out of it.</summary>
    static void Foam(Node node, float radius)
    {
        const int Steps = 26;
        var show = node.Add<MeshShow>();
        (show.Mesh, show.Shared) = (new MeshData(Box.Around(default, new(radius * 4)), () =>
        {
            var foam = new WhiteWater();
            for (int i = 0; i <= Steps; i++)
            {
                // The waves make whole rounds, five and three, so the last row, a full turn on,
                // meets the first and the ring closes.
                float a = MathF.Tau * i / Steps, wide = 1 + 0.16f * MathF.Sin(a * 5) + 0.1f * MathF.Cos(a * 3);
                Vector3 way = new(MathF.Sin(a), 0, MathF.Cos(a));
                foam.Row(i == 0, (way * radius * 0.7f, new(1, 0.99f, 0.95f, 0.75f)), (way * radius * wide, new(1, 0.99f, 0.95f, 0.8f)),
                    (way * radius * (wide + 0.55f), new(1, 1, 1, 0)));
            }
            return foam.Mesh();
        }) { Name = node.Path }, WarShips.Foam);
    }

    /// <summary>The same states as those of people who fight.</summary>
    static StateGraph Fights(Beast beast, bool afloat)
    {
        const float Calm = 3, Hasty = 0.7f, Blow = 1.05f, Cheer = 0.9f, End = 1.5f;
        const int Points = 8;
        var leap = afloat ? beast.Bob : 0.35f;

        // Samples a sine in eight steps; the last lies a full round after the first, so the loop
        // has no jump. ClawR, with phase 0.25, starts at its full sway and passes zero two steps
        // later.
        KeyClip Sway(string state, float length, float much, float hop)
        {
            var clip = new KeyClip(state, length, true);
            foreach (var part in beast.Parts)
                if (part.Sway != default)
                    clip.Keys("Front/Body/" + part.Name, KeyClip.Channel.Angles, Ease.Linear,
                        [.. Enumerable.Range(0, Points + 1).Select(i =>
                            (length * i / Points, part.Sway * much * MathF.Sin(MathF.Tau * ((float)i / Points + part.Phase))))]);
            return clip
                .Keys("Front/Body", KeyClip.Channel.Pos, Ease.InOutSine, (0, default), (length / 2, new(0, hop, 0)), (length, default))
                .Keys("Front/Body", KeyClip.Channel.Angles, Ease.InOutSine, (0, default));
        }

        // Draws back, strikes, and comes to rest; whoever parries only draws back
        KeyClip Strike(string state, float much)
        {
            var clip = new KeyClip(state, Blow);
            foreach (var part in beast.Parts)
            {
                var strike = (part.Strike == default ? part.Sway * 1.5f : part.Strike) * much;
                clip.Keys("Front/Body/" + part.Name, KeyClip.Channel.Angles, Ease.InOutSine,
                    (0, default), (Blow * 0.35f, strike * -0.5f), (Blow * 0.55f, strike), (Blow, default));
            }
            // Forward is -z. With much at -0.35 the second key is 0.315 instead of -0.9, so a
            // parrying body stays behind its place until it returns to rest.
            return clip.Keys("Front/Body", KeyClip.Channel.Pos, Ease.InOutSine, (0, default), (Blow * 0.35f, new(0, leap, 0.7f)),
                (Blow * 0.55f, new(0, 0, -0.9f * much)), (Blow, default));
        }

        // At sea the beast sinks by 1.2 times its height and one more. On deck it rolls almost
        // onto its back and is lifted, because turning about its foot carries it below that point.
        var die = new KeyClip("Die", End)
            .Keys("Front/Body", KeyClip.Channel.Angles, Ease.InQuad, (0, default), (End, new(14, 0, afloat ? 60 : 165)))
            .Keys("Front/Body", KeyClip.Channel.Pos, Ease.InQuad, (0, default), (End * 0.3f, new(0, 0.4f, 0)),
                (End, new(0, afloat ? -beast.Height * 1.2f - 1 : beast.Height * 0.3f, 0)));
        var graph = new StateGraph().Add("Idle", Calm, true, Sway("Idle", Calm, 1, afloat ? beast.Bob : 0))
            .Add("Attack", Blow, false, Strike("Attack", 1)).Add("Parry", Blow, false, Strike("Parry", -0.35f)).Add("Die", End, false, die);
        foreach (var (state, length, much) in ((string, float, float)[])[("Move", Hasty, 1.6f), ("Idle_Shout", Cheer, 2),
            ("Swing", Cheer, 2), ("Victory 01", Cheer, 2), ("Victory 02", Cheer * 1.2f, 1.6f)])
            graph.Add(state, length, true, Sway(state, length, much, leap));
        return graph;
    }
}
