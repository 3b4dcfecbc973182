using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>Little people about one unit high: body, two legs and an arm that move, told apart by coat, hat and what they carry.</summary>
static class Figures
{
    enum Head { Bare, Tricorn, Scarf, Helmet, Cap }
    enum Hand { Empty, Pike, Sword, Musket, Crate, Crutch }

    sealed record Look(Color Coat, Color Trousers, Head Head, Hand Hand, float Size = 1);

    /// <summary>By a word in the template's name.</summary>
    static readonly (string Word, Look Look)[] Looks =
    [
        ("Pikeman", new(Red, White, Head.Helmet, Hand.Pike)), ("Swordman", new(Navy, White, Head.Tricorn, Hand.Sword)), ("Musketeer", new(Sea, White, Head.Tricorn, Hand.Musket)), ("Pirate_Boat", new(Brass, Bark, Head.Scarf, Hand.Empty)),
        ("Patient", new(White, White, Head.Bare, Hand.Crutch)), ("Prisoner", new(Slate, Slate, Head.Bare, Hand.Empty)), ("Captain", new(Wine, White, Head.Tricorn, Hand.Sword, 1.15f)), ("People", new(Plank, Bark, Head.Scarf, Hand.Crate)),
        ("Lord_", new(Wine, Paper, Head.Tricorn, Hand.Sword, 1.25f)), ("RookVannor", new(Dark, Bark, Head.Scarf, Hand.Sword, 1.2f)), ("TobinMarsh", new(Moss, Paper, Head.Cap, Hand.Empty, 1.2f)), ("Tansy", new(Violet, Paper, Head.Scarf, Hand.Empty, 1.1f)),
        ("Sailor", new(White, Navy, Head.Scarf, Hand.Empty)), ("Troops", new(Red, Bark, Head.Scarf, Hand.Sword)), ("Teir", new(Orange, Bark, Head.Scarf, Hand.Sword)), ("Soldier", new(Red, White, Head.Helmet, Hand.Pike)), ("Fly", new(Red, White, Head.Helmet, Hand.Pike)),
    ];

    public static bool Knows(string name) => Array.Exists(Looks, l => name.Contains(l.Word));

    public static Node Make(string name)
    {
        var look = Array.Find(Looks, l => name.Contains(l.Word)).Look;
        var random = new Random(Names.Seed(name));
        Color skin = Color.Lerp(Skin, Color.Hex("7A4E33"), random.NextSingle() * 0.8f), hair = Color.Lerp(Night, Brass, random.NextSingle());
        float tint = 0.85f + random.NextSingle() * 0.3f;
        look = look with { Coat = look.Coat * new Color(tint, tint, tint) };

        var root = new Node(name).Anchors(("Bone001", 0, 0.5f, 0), ("DM_FX", 0, 0.6f, 0), ("DM_Headup", 0, 1.5f, 0));
        root.LocalScale = new(look.Size);
        root.Child("Shadow").Shaded(0.7f, c => c.Tube(0, 0, 0, 0.2f, 0.16f, 0.6f, Night, 8));
        var body = root.Child("Body", 0, 0.42f, 0).Shows(new(0.7f, 0.9f, 0.7f), 0.3f, c => Torso(c, look, skin, hair));
        foreach (var (side, x) in ((string, float)[])[("LegL", -0.1f), ("LegR", 0.1f)])
            root.Child(side, x, 0.42f, 0).Shows(new(0.2f, 0.5f, 0.3f), -0.2f, c => c.Taper(0, -0.42f, 0, 0.15f, 0.44f, 0.17f, 0.9f, 0.9f, look.Trousers).Box(0, -0.42f, -0.04f, 0.16f, 0.1f, 0.26f, Bark));
        body.Child("Arm", 0.25f, 0.3f, 0).Shows(new(0.4f, 1.6f, 0.8f), 0, c => Arm(c, look, skin));

        KeyClip Clip(string state, float length, bool loop, float step, float bob, float arm, float fall = 0) => new KeyClip(state, length, loop)
            .Keys("LegL", KeyClip.Channel.Angles, Ease.InOutSine, (0, new(step, 0, 0)), (length / 2, new(-step, 0, 0)), (length, new(step, 0, 0)))
            .Keys("LegR", KeyClip.Channel.Angles, Ease.InOutSine, (0, new(-step, 0, 0)), (length / 2, new(step, 0, 0)), (length, new(-step, 0, 0)))
            .Keys("Body", KeyClip.Channel.Pos, Ease.InOutSine, (0, new(0, 0.42f, 0)), (length / 2, new(0, 0.42f + bob, 0)), (length, new(0, 0.42f - fall * 0.25f, 0)))
            .Keys("Body", KeyClip.Channel.Angles, Ease.InOutSine, (0, default), (length, new(-fall * 85, 0, 0)))
            .Keys("Body/Arm", KeyClip.Channel.Angles, Ease.InOutSine, (0, default), (length / 2, new(arm, 0, 0)), (length, default));

        var graph = new StateGraph();
        foreach (var (state, length, loop, step, bob, arm, fall) in ((string, float, bool, float, float, float, float)[])
            [("Idle", 2, true, 0, 0.025f, 4, 0), ("Move", 0.8f, true, 32, 0.05f, 18, 0), ("Move_45", 0.8f, true, 32, 0.05f, 18, 0), ("Move_135", 0.8f, true, 32, 0.05f, 18, 0), ("Hunger", 2, true, 0, -0.05f, 30, 0),
             ("Attack", 1, false, 10, 0.04f, -95, 0), ("Die", 1.5f, false, 0, 0, 40, 1), ("Victory 01", 2, true, 8, 0.14f, -150, 0), ("Victory 02", 2, true, 12, 0.1f, -120, 0)])
            graph.Add(state, length, loop, Clip(state, length, loop, step, bob, arm, fall));
        foreach (var param in (string[])["walk", "movement_speed", "ground", "water", "air", "hello", "talk", "rest", "wakeup"]) graph.Param(param);
        root.Add<StateAnim>().Graph = graph.When("Idle", "Move", "walk").When("Move", "Idle", "walk", 0);
        return root;
    }

    static readonly Color[] Coats = [Plank, Sea, Red, Moss, Violet, Navy, Orange, Wine, Slate, Dark, Gold, Night];

    /// <summary>A kind of troops as it stands for its picture: pikes, blades and muskets in turn, better dressed from kind to kind.</summary>
    public static void Soldier(Clay c, int kind)
    {
        int tier = kind > 56 ? kind - 50 : kind;
        var look = new Look(kind > 56 ? Steel : Coats[(tier - 1) % Coats.Length], tier > 6 ? White : Bark, tier < 4 ? Head.Scarf : tier < 8 ? Head.Tricorn : Head.Helmet, (Hand)((tier - 1) % 3 + 1));
        c.Shade = 0;
        foreach (float x in (float[])[-0.1f, 0.1f]) c.Taper(x, 0, 0, 0.15f, 0.44f, 0.17f, 0.9f, 0.9f, look.Trousers).Box(x, 0, -0.04f, 0.16f, 0.1f, 0.26f, Bark);
        c.At(0, 0.42f, 0, 0, body => Torso(body, look, Skin, Night)).At(0.25f, 0.72f, 0, 0, arm => Arm(arm, look, Skin));
    }

    static void Torso(Clay c, Look look, Color skin, Color hair)
    {
        c.Shade = 0;
        c.Taper(0, -0.06f, 0, 0.42f, 0.46f, 0.3f, 0.84f, 0.84f, look.Coat).Box(0, 0.08f, 0, 0.44f, 0.07f, 0.31f, Bark).Box(0, 0.1f, -0.155f, 0.09f, 0.28f, 0.03f, Paper);
        c.Box(-0.25f, 0, 0, 0.12f, 0.36f, 0.14f, look.Coat * new Color(0.85f, 0.85f, 0.85f)).Box(-0.25f, -0.07f, 0, 0.11f, 0.09f, 0.12f, skin);
        c.Ball(0, 0.38f, 0, 0.18f, skin, 1, 0, 8).Ball(0, 0.44f, 0.04f, 0.18f, hair, 0.85f, 0, 8);
        switch (look.Head)
        {
            case Head.Tricorn: c.Taper(0, 0.64f, 0, 0.58f, 0.1f, 0.52f, 1.1f, 1.1f, look.Coat * new Color(0.5f, 0.5f, 0.55f)).Taper(0, 0.68f, 0, 0.3f, 0.14f, 0.3f, 0.8f, 0.8f, look.Coat * new Color(0.5f, 0.5f, 0.55f)).Box(0, 0.66f, -0.29f, 0.3f, 0.05f, 0.03f, Gold); break;
            case Head.Scarf: c.Ball(0, 0.5f, 0.01f, 0.195f, Red, 0.75f, 0, 8).Box(0.14f, 0.52f, 0.16f, 0.08f, 0.06f, 0.16f, Red); break;
            case Head.Helmet: c.Tube(0, 0.62f, 0, 0.27f, 0.22f, 0.05f, Steel, 8).Tube(0, 0.66f, 0, 0.2f, 0.04f, 0.16f, Steel, 8); break;
            case Head.Cap: c.Tube(0, 0.62f, 0, 0.2f, 0.22f, 0.12f, Navy, 8).Box(0, 0.62f, -0.2f, 0.26f, 0.03f, 0.14f, Night); break;
        }
    }

    static void Arm(Clay c, Look look, Color skin)
    {
        c.Shade = 0;
        c.Box(0, -0.3f, 0, 0.12f, 0.36f, 0.14f, look.Coat * new Color(0.9f, 0.9f, 0.9f)).Box(0, -0.37f, 0, 0.11f, 0.09f, 0.12f, skin);
        switch (look.Hand)
        {
            case Hand.Pike: c.Tube(0, -0.7f, -0.1f, 0.025f, 0.025f, 1.7f, Wood, 5).Tube(0, 1, -0.1f, 0.05f, 0, 0.2f, Steel, 5); break;
            case Hand.Sword: c.Beam(new(0, -0.32f, -0.05f), new(0, 0.02f, -0.62f), 0.045f, Steel, 0.4f).Box(0, -0.34f, -0.06f, 0.16f, 0.05f, 0.05f, Gold); break;
            case Hand.Musket: c.Beam(new(0, -0.44f, 0.12f), new(0, 0.18f, -0.6f), 0.06f, Wood).Beam(new(0, 0.02f, -0.42f), new(0, 0.3f, -0.74f), 0.035f, Iron); break;
            case Hand.Crate: c.Crate(-0.24f, -0.3f, -0.4f, 0.34f, 0); break;
            case Hand.Crutch: c.Tube(0.04f, -0.72f, 0, 0.025f, 0.025f, 0.7f, Wood, 5).Box(0.04f, -0.04f, 0, 0.05f, 0.04f, 0.24f, Wood); break;
        }
    }
}
