using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>Little people about one unit high: body, two legs and an arm that move, told apart by coat, hat and what they carry.</summary>
static class Figures
{
    enum Head { Bare, Tricorn, Scarf, Helmet, Cap }
    enum Hand { Empty, Pike, Sword, Musket, Crate, Crutch, Blades }

    sealed record Look(Color Coat, Color Trousers, Head Head, Hand Hand, float Size = 1, Portraits.Traits? Face = null, Color? Beard = null);

    /// <summary>By a word in the template's name.</summary>
    static readonly (string Word, Look Look)[] Looks =
    [
        ("Pikeman", new(Red, White, Head.Helmet, Hand.Pike)), ("Swordman", new(Navy, White, Head.Tricorn, Hand.Sword)),
        ("Musketeer", new(Sea, White, Head.Tricorn, Hand.Musket)),
        ("T_Weapon", new(Plank, Bark, Head.Scarf, Hand.Blades)), ("Cannon_Move", new(Slate, Bark, Head.Scarf, Hand.Empty)),
        ("Patient", new(White, White, Head.Bare, Hand.Crutch)), ("Prisoner", new(Slate, Slate, Head.Bare, Hand.Empty)),
        ("Captain", new(Wine, White, Head.Tricorn, Hand.Sword, 1.15f)), ("People", new(Plank, Bark, Head.Scarf, Hand.Crate)),
        ("Lord_", new(Wine, Paper, Head.Tricorn, Hand.Sword, 1.25f)), ("RookVannor", new(Dark, Bark, Head.Scarf, Hand.Sword, 1.2f)),
        ("TobinMarsh", new(Moss, Paper, Head.Cap, Hand.Empty, 1.2f, Beard: Silver)),
        ("Tansy", new(Violet, Paper, Head.Scarf, Hand.Empty, 1.1f)),
        ("Sailor", new(White, Navy, Head.Scarf, Hand.Empty)), ("Soldier", new(Red, White, Head.Helmet, Hand.Pike)),
        ("Fly", new(Red, White, Head.Helmet, Hand.Pike)),
    ];

    public static Node? Make(string name)
    {
        if (name == "Pirate_Boat") return Boat(name);
        if (name == "T_BarrelPack_01") return Barrels(name);
        if (name == "T_Shipyard_People") return Crowd(name);
        var look = name.Contains("Troops") ? Soldier(Math.Max(1, Names.Number(name))) : Array.Find(Looks, l => name.Contains(l.Word)).Look;
        if (look == null) return null;
        var random = new Random(Names.Seed(name));
        Color skin = Color.Lerp(Skin, Color.Hex("7A4E33"), random.NextSingle() * 0.8f),
            hair = Color.Lerp(Night, Brass, random.NextSingle());
        hair = look.Beard ?? hair;
        float tint = 0.85f + random.NextSingle() * 0.3f;
        look = look with { Coat = look.Coat * new Color(tint, tint, tint) };
        if (name.Contains("Lord_"))   // in the likeness of the portrait
        {
            var face = Portraits.Of(Names.Number(name));
            (skin, hair) = (face.Skin, face.Hair);
            look = look with { Coat = face.Coat, Face = face,
                Head = face.Hat switch { 1 => Head.Tricorn, 2 => Head.Scarf, 3 => Head.Cap, _ => Head.Bare } };
        }

        var root = new Node(name).Anchors(("Bone001", 0, 0.5f, 0), ("DM_FX", 0, 0.6f, 0), ("DM_Headup", 0, 1.5f, 0),
            ("DM_CastleInfo", 0, 0.9f, 0));
        root.LocalScale = new(look.Size);
        // Easy to hit with a finger
        if (Names.Has(name, "Lord_ RookVannor TobinMarsh Captain")) root.Touch(new(0, 0.8f, 0), new(1.5f, 2, 1.5f));
        root.Child("Shadow").Shaded(0.7f, c => c.Tube(0, 0, 0, 0.2f, 0.16f, 0.6f, Night, 8));
        var figure = root.Child("Figure");
        figure.LocalAngles = new(0, 180, 0);   // models face -z, but people go forward
        if (name.Contains("Cannon_Move")) figure.Child("Load", 0, 0, 1).Shows(new(1.2f, 1.4f, 2), 0.5f, c => c.Cannon(0, 0, 0, 180, 0.8f));
        var body = figure.Child("Body", 0, 0.42f, 0).Shows(new(0.7f, 0.9f, 0.7f), 0.3f, c => Torso(c, look, skin, hair));
        foreach (var (side, x) in ((string, float)[])[("LegL", -0.1f), ("LegR", 0.1f)])
            figure.Child(side, x, 0.42f, 0).Shows(new(0.2f, 0.5f, 0.3f), -0.2f,
                c => c.Tube(0, -0.42f, 0, 0.075f, 0.1f, 0.44f, look.Trousers, 7).Tube(0, -0.42f, 0, 0.09f, 0.095f, 0.18f, Bark, 7)
                    .Box(0, -0.42f, -0.06f, 0.14f, 0.08f, 0.22f, Bark));
        if (name.Contains("Troops"))
            // Whom he fights for, when he does
            foreach (var (side, cloth) in ((string, Color)[])[("Side0", Color.Hex("3E7FD6")), ("Side1", Color.Hex("D63A2E"))])
                body.Child(side).Shows(new(0.7f, 0.9f, 0.7f), 0.2f, c => Sash(c, cloth)).On = false;
        body.Child("Arm", 0.19f, 0.32f, 0).Shows(new(0.4f, 1.6f, 0.8f), 0, c => Arm(c, look, skin));

        KeyClip Clip(string state, float length, bool loop, float step, float bob, float arm, float fall = 0) =>
            new KeyClip(state, length, loop)
            .Keys("Figure/LegL", KeyClip.Channel.Angles, Ease.InOutSine, (0, new(step, 0, 0)), (length / 2, new(-step, 0, 0)),
                (length, new(step, 0, 0)))
            .Keys("Figure/LegR", KeyClip.Channel.Angles, Ease.InOutSine, (0, new(-step, 0, 0)), (length / 2, new(step, 0, 0)),
                (length, new(-step, 0, 0)))
            .Keys("Figure/Body", KeyClip.Channel.Pos, Ease.InOutSine, (0, new(0, 0.42f, 0)), (length / 2, new(0, 0.42f + bob, 0)),
                (length, new(0, 0.42f - fall * 0.25f, 0)))
            .Keys("Figure/Body", KeyClip.Channel.Angles, Ease.InOutSine, (0, default), (length, new(-fall * 85, 0, 0)))
            .Keys("Figure/Body/Arm", KeyClip.Channel.Angles, Ease.InOutSine, (0, default), (length / 2, new(arm, 0, 0)), (length, default));

        var graph = new StateGraph();
        foreach (var (state, length, loop, step, bob, arm, fall) in ((string, float, bool, float, float, float, float)[])
            [("Idle", 2, true, 0, 0.025f, 4, 0), ("Move", 0.8f, true, 32, 0.05f, 18, 0), ("Move_45", 0.8f, true, 32, 0.05f, 18, 0),
             ("Move_135", 0.8f, true, 32, 0.05f, 18, 0), ("Drill", 1.3f, true, 10, 0.04f, -95, 0), ("Idle1", 2.4f, true, 0, 0.03f, 8, 0),
             ("Idle2", 1.6f, false, 6, 0.16f, -150, 0), ("Idle_Shout", 1.6f, false, 0, 0.12f, -160, 0),
             ("Rest", 3, true, 0, -0.03f, 0, 0.55f), ("Victory 01", 2, true, 8, 0.14f, -150, 0), ("Victory 02", 2, true, 12, 0.1f, -120, 0),
             ("Hello", 0.9f, true, 0, 0.04f, -165, 0), ("Talk", 1.3f, true, 0, 0.03f, -55, 0), ("Swim", 1.2f, true, 24, 0.05f, -140, 0.75f),
             ("Tread", 1.6f, true, 18, 0.06f, -30, 0)])
            graph.Add(state, length, loop, Clip(state, length, loop, step, bob, arm, fall));
        graph.Add("Hunger", 2, true, Clip("Hunger", 2, true, 0, -0.02f, 0, 0)   // bent, with a hand on the belly
            .Keys("Figure/Body", KeyClip.Channel.Angles, Ease.InOutSine, (0, new(-24, 0, 0)), (1, new(-32, 0, 0)), (2, new(-24, 0, 0)))
            .Keys("Figure/Body/Arm", KeyClip.Channel.Angles, Ease.InOutSine, (0, new(50, 0, 0)), (2, new(50, 0, 0))));
        // In a fight: a lunge, a step back behind the blade, a fall onto the back.
        graph.Add("Attack", 1, false, Clip("Attack", 1, false, 14, 0.02f, -110, 0)
            .Keys("Figure", KeyClip.Channel.Pos, Ease.InOutSine, (0, default), (0.45f, new(0, 0, 0.24f)), (1, default)));
        graph.Add("Parry", 0.9f, false, Clip("Parry", 0.9f, false, -12, -0.03f, -60, 0)
            .Keys("Figure", KeyClip.Channel.Pos, Ease.InOutSine, (0, default), (0.3f, new(0, 0, -0.2f)), (0.9f, default)));
        graph.Add("Die", 1.1f, false, new KeyClip("Die", 1.1f)
            .Keys("Figure", KeyClip.Channel.Angles, Ease.InQuad, (0, new(0, 180, 0)), (0.5f, new(-88, 180, 0)), (0.62f, new(-80, 180, 0)),
                (0.75f, new(-88, 180, 0)), (1.1f, new(-88, 180, 0)))
            .Keys("Figure", KeyClip.Channel.Pos, Ease.OutQuad, (0, default), (0.25f, new(0, 0.12f, -0.15f)), (0.5f, new(0, 0.14f, -0.5f)),
                (1.1f, new(0, 0.14f, -0.55f)))
            .Keys("Figure/LegL", KeyClip.Channel.Angles, Ease.OutQuad, (0, default), (0.4f, new(50, 0, 0)), (0.8f, new(8, 0, 0)),
                (1.1f, new(8, 0, 0)))
            .Keys("Figure/LegR", KeyClip.Channel.Angles, Ease.OutQuad, (0, default), (0.4f, new(20, 0, 0)), (0.8f, new(-6, 0, 0)),
                (1.1f, new(-6, 0, 0)))
            .Keys("Figure/Body/Arm", KeyClip.Channel.Angles, Ease.OutQuad, (0, default), (0.4f, new(-170, 0, 0)),
                (1.1f, new(-150, 0, 30))));
        graph.Add("Swing", 1.2f, true, Clip("Swing", 1.2f, true, 34, 0.03f, 0, 0)
            .Keys("Figure/Body/Arm", KeyClip.Channel.Angles, Ease.InOutSine, (0, new(-172, 0, 0)), (1.2f, new(-172, 0, 0))));
        foreach (var param in (string[])["walk", "movement_speed", "ground", "water", "air", "hello", "talk", "rest", "wakeup"])
            graph.Param(param);
        root.Add<StateAnim>().Graph = graph.When("Idle", "Move", "walk").When("Move", "Idle", "walk", 0).When("Idle", "Rest", "rest")
            .When("Rest", "Idle", "rest", 0)
            .When("Idle", "Hello", "hello").When("Hello", "Idle", "hello", 0).When("Idle", "Swing", "air").When("Swing", "Idle", "air", 0)
            .When("Idle", "Talk", "talk").When("Talk", "Idle", "talk", 0)
            .When("Move", "Swim", "water").When("Swim", "Move", "water", 0).When("Swim", "Tread", "walk", 0).When("Tread", "Swim", "walk")
            .When("Idle", "Tread", "water").When("Tread", "Idle", "water", 0).Then("Idle2", "Idle1").Then("Idle_Shout", "Idle");
        return root;
    }

    static readonly Color[] Coats = [Plank, Sea, Red, Moss, Violet, Navy, Orange, Wine, Slate, Dark, Gold, Night];

    /// <summary>Pikes, blades and muskets in turn, better dressed from kind to kind.</summary>
    static Look Soldier(int kind)
    {
        int tier = kind > 56 ? kind - 50 : kind;
        return new(kind > 56 ? Steel : Coats[(tier - 1) % Coats.Length], tier > 6 ? White : Bark,
            tier < 4 ? Head.Scarf : tier < 8 ? Head.Tricorn : Head.Helmet, (Hand)((tier - 1) % 3 + 1));
    }

    /// <summary>A rowing boat with four on board.</summary>
    static Node Boat(string name)
    {
        var hull = new Hull(3.4f, 1.3f, 0.6f, 0, 0, 0.1f, Plank, White);
        var root = new Node(name).Anchors(("DM_FX", 0, 0.05f, -1.4f), ("DM_Headup", 0, 1.6f, 0));
        var boat = root.Child("Boat");
        boat.LocalAngles = new(0, 180, 0);
        boat.Shows(new(3, 3, 4.4f), 0.6f, c =>
        {
            c.Shade = 0;
            c.Body(hull);
            foreach (var (i, z) in ((float[])[-0.9f, -0.3f, 0.3f, 0.9f]).Index())
                c.At(i % 2 * 0.3f - 0.15f, 0.45f, z, 0, sailor => Torso(sailor, Soldier(i + 1), Skin, Night))
                    .Beam(new(i % 2 * 2 - 1, 0.1f, z - 0.4f), new(0, 0.75f, z - 0.2f), 0.06f, Wood);
        });
        root.Add<StateAnim>().Graph = new StateGraph().Add("Idle", 1.6f, true, new KeyClip("Idle", 1.6f, true)
            .Keys("Boat", KeyClip.Channel.Angles, Ease.InOutSine, (0, new(-2, 180, -3)), (0.8f, new(2, 180, 3)), (1.6f, new(-2, 180, -3))));
        return root;
    }

    /// <summary>Some who came to see a ship launched, in a bow before her.</summary>
    static Node Crowd(string name)
    {
        var root = new Node(name);
        for (int i = 0; i < 7; i++)
        {
            var one = Make($"People{i}")!;
            one.SetParent(root, keepWorld: false);
            float turn = (i - 3) * 0.34f;
            (one.LocalPos, one.LocalAngles) = (new(MathF.Sin(turn) * 4.1f, 0, 0.6f - MathF.Cos(turn) * 4.1f), new(0,
                -turn * 180 / MathF.PI, 0));
        }
        return root;
    }

    /// <summary>Barrels and a chest lashed together, with a lamp, bobbing on the water.</summary>
    static Node Barrels(string name)
    {
        var root = new Node(name).Anchors(("DM_FX", 0, 0.3f, 0), ("DM_Headup", 0, 1.6f, 0), ("DM_CastleInfo", 0, 0.9f, 0))
            .Touch(new(0, 0.5f, 0), new(2.4f, 2.2f, 2.4f));
        root.LocalScale = new(0.8f);
        root.Child("Center").Shows(new(2.4f, 2.4f, 2.4f), 0.6f, c =>
        {
            c.Shade = 0;
            for (int i = 0; i < 5; i++) c.Box(0, -0.05f, -0.7f + i * 0.35f, 1.5f, 0.1f, 0.3f, i % 2 == 0 ? Plank : Wood);
            c.Barrel(-0.4f, -0.3f, 0.05f).Barrel(0.35f, -0.35f, 0.05f, 0.9f).Box(0.05f, 0.05f, 0.35f, 0.8f, 0.38f, 0.5f, Wine)
                .Box(0.05f, 0.43f, 0.35f, 0.84f, 0.12f, 0.54f, Bark).Box(0.05f, 0.28f, 0.08f, 0.14f, 0.16f, 0.05f, Gold);
            c.Tube(-0.55f, 0, 0.5f, 0.04f, 0.04f, 1.3f, Bark, 5).Box(-0.55f, 1.25f, 0.5f, 0.2f, 0.24f, 0.2f, Flame)
                .Hip(-0.55f, 1.5f, 0.5f, 0.2f, 0.14f, 0.2f, Night, 0.04f);
        });
        var wave = root.Child("FX_Wave").Add<Fx>();
        (wave.Recipe, wave.StartSize) = (FxRecipe.Wake with { Rate = 2, Radius = 0.7f }, 1.2f);
        root.Add<StateAnim>().Graph = new StateGraph().Add("Idle", 2.6f, true, new KeyClip("Idle", 2.6f, true)
            .Keys("Center", KeyClip.Channel.Angles, Ease.InOutSine, (0, new(-5, 0, -4)), (1.3f, new(4, 8, 5)), (2.6f, new(-5, 0, -4)))
            .Keys("Center", KeyClip.Channel.Pos, Ease.InOutSine, (0, new(0, -0.06f, 0)), (0.65f, new(0, 0.06f, 0)),
                (1.95f, new(0, -0.1f, 0)), (2.6f, new(0, -0.06f, 0))));
        return root;
    }

    /// <summary>A kind of troops as it stands for its picture.</summary>
    public static void Soldier(Clay c, int kind)
    {
        var look = Soldier(kind);
        c.Shade = 0;
        foreach (float x in (float[])[-0.1f, 0.1f])
            c.Tube(x, 0, 0, 0.075f, 0.1f, 0.44f, look.Trousers, 7).Tube(x, 0, 0, 0.09f, 0.095f, 0.18f, Bark, 7)
                .Box(x, 0, -0.06f, 0.14f, 0.08f, 0.22f, Bark);
        c.At(0, 0.42f, 0, 0, body => Torso(body, look, Skin, Night)).At(0.19f, 0.74f, 0, 0, arm => Arm(arm, look, Skin));
    }

    static void Torso(Clay c, Look look, Color skin, Color hair)
    {
        Color dark = look.Coat * new Color(0.55f, 0.55f, 0.6f);
        c.Shade = 0;
        c.In(Matrix4x4.CreateScale(1, 1, 0.78f),
            t => t.Tube(0, -0.1f, 0, 0.25f, 0.2f, 0.2f, look.Coat, 8).Tube(0, 0.1f, 0, 0.21f, 0.17f, 0.3f, look.Coat, 8)
                .Tube(0, 0.07f, 0, 0.22f, 0.22f, 0.07f, Bark, 8));
        c.Box(0, 0.06f, -0.17f, 0.08f, 0.08f, 0.03f, Gold).Taper(0, 0.14f, -0.15f, 0.1f, 0.25f, 0.04f, 1.3f, 1, Paper);
        Limb(c, new(-0.19f, 0.34f, 0), look.Coat, skin);
        if (look.Face is { } face)
        {
            Bust(c, look, face);
            return;
        }
        // The face looks out from under hair and hat also when it is seen from above.
        c.Ball(0, 0.36f, -0.02f, 0.2f, skin, 1, 0, 9).Ball(0, 0.42f, 0.06f, 0.195f, hair, 0.92f, 0, 9)
            .Ball(0, 0.5f, -0.225f, 0.03f, skin * new Color(0.9f, 0.8f, 0.78f), 1, 0, 5);
        foreach (float x in (float[])[-0.075f, 0.075f]) c.Box(x, 0.54f, -0.205f, 0.04f, 0.06f, 0.03f, Night);
        if (look.Beard != null) c.Ball(0, 0.33f, -0.1f, 0.155f, hair, 0.85f, 0, 9);
        switch (look.Head)
        {
            case Head.Tricorn:
                c.In(Matrix4x4.CreateRotationY(MathF.PI / 2) * Matrix4x4.CreateTranslation(0, 0, 0.05f),
                    t => t.Tube(0, 0.65f, 0, 0.27f, 0.36f, 0.06f, Gold, 3).Tube(0, 0.7f, 0, 0.31f, 0.33f, 0.05f, dark, 3));
                c.Ball(0, 0.62f, 0.04f, 0.18f, dark, 0.85f, 0, 8);
                break;
            case Head.Scarf: c.Ball(0, 0.55f, 0.03f, 0.205f, Red, 0.66f, 0, 9)
                .Taper(0.1f, 0.5f, 0.22f, 0.1f, 0.12f, 0.05f, 0.5f, 1, Red); break;
            case Head.Helmet: c.Tube(0, 0.62f, 0.03f, 0.28f, 0.24f, 0.05f, Steel, 9)
                .Ball(0, 0.56f, 0.03f, 0.21f, Steel * new Color(1.1f, 1.1f, 1.1f), 0.75f, 0, 9); break;
            case Head.Cap: c.Tube(0, 0.64f, 0.03f, 0.2f, 0.23f, 0.17f, Navy, 8).Box(0, 0.64f, -0.17f, 0.26f, 0.03f, 0.14f, Night); break;
        }
    }

    /// <summary>Shoulders and head of somebody who is seen from near: eyes, brows and a mouth, and hair that falls over the brow.</summary>
    static void Bust(Clay c, Look look, Portraits.Traits face)
    {
        var (skin, hair, coat) = (face.Skin, face.Hair, look.Coat);
        Color shade = skin * new Color(0.86f, 0.78f, 0.76f), dark = coat * new Color(0.55f, 0.55f, 0.6f),
            lips = Color.Hex(face.Woman ? "B8453F" : "9E5548");
        c.Beam(new(-0.2f, 0.33f, 0), new(0.2f, 0.33f, 0), 0.15f, coat).Tube(0, 0.36f, 0, 0.085f, 0.075f, 0.09f, shade, 10)
            .Taper(0, 0.36f, 0, 0.2f, 0.07f, 0.19f, 0.9f, 0.9f, dark).Ball(0, 0.3f, -0.1f, 0.055f, White, 0.9f, 0, 8);
        foreach (float side in (float[])[-1, 1])
        {
            c.Ball(side * 0.215f, 0.27f, 0, 0.085f, coat, 1, 0, 10).Tube(side * 0.215f, 0.385f, 0, 0.1f, 0.075f, 0.035f, face.Trim, 10);
            for (int i = 0; i < 5; i++)   // the fringe of an epaulette
                c.Box(side * (0.25f + 0.045f * MathF.Sin(i * 0.785f)), 0.33f, 0.08f * MathF.Cos(i * 0.785f), 0.02f, 0.06f,
                    0.02f, face.Trim);
        }
        c.At(0, 0.6f, -0.01f, 0, head =>
        {
            head.Ball(0, -1.05f, 0, 1, skin, 1.05f, 0, 16).Ball(0, -0.3f, -1.1f, 0.13f, shade, 1, 0, 8);
            foreach (float side in (float[])[-1, 1])
                head.Ball(side * 0.98f, -0.2f, 0.05f, 0.17f, skin, 1.2f, 0, 8)
                    .Ball(side * 0.36f, -0.04f, -0.82f, 0.17f, Color.White, 0.95f, 0, 10)
                    .Ball(side * 0.35f, 0.01f, -0.955f, 0.105f, Night, 1, 0, 8)
                    .Beam(new(side * 0.6f, 0.34f, -0.8f), new(side * 0.17f, 0.4f, -0.97f), 0.1f, hair * new Color(0.7f, 0.7f, 0.7f))
                    .Beam(new(side * 0.27f, -0.45f, -0.88f), new(0, -0.52f, -0.93f), 0.075f, lips);
            if (face.Beard == 1) head.Ball(0, -1.3f, -0.28f, 0.72f, hair, 0.62f, 0, 12);
            if (face.Beard >= 2)
                foreach (float side in (float[])[-1, 1])
                    head.Beam(new(0, -0.34f, -1), new(side * 0.4f, -0.46f, -0.84f), 0.13f, hair, 0.5f);
            if (face.Beard == 3) head.Ball(0, -1.12f, -0.78f, 0.17f, hair, 1.2f, 0, 8);
            // Over the brow, down the temples and behind
            head.Ball(0, 0.14f, 0.1f, 1.06f, hair, 0.5f, 0, 16).Ball(0, -0.72f, 0.3f, 0.98f, hair, 0.98f, 0, 14);
            foreach (float side in (float[])[-1, 1])
            {
                if (face.Hat is 0 or 4) head.Beam(new(side * 0.1f, 0.86f, -0.72f), new(side * 0.78f, 0.3f, -0.66f), 0.24f, hair, 0.6f);
                if (face.Woman) head.Beam(new(side * 0.92f, 0.4f, 0.05f), new(side * 0.98f, -1.5f, 0.1f), 0.42f, hair, 0.6f);
                else head.Beam(new(side * 0.93f, 0.4f, -0.1f), new(side * 0.95f, -0.3f, -0.1f), 0.2f, hair, 0.6f);
            }
            if (face.Woman) head.Taper(0, -1.9f, 0.85f, 1.7f, 1.9f, 0.5f, 0.9f, 1, hair);
            switch (face.Hat)
            {
                case 1:
                    head.In(Matrix4x4.CreateRotationY(MathF.PI / 2) * Matrix4x4.CreateTranslation(0, 0, 0.15f),
                        t => t.Tube(0, 0.6f, 0, 1.45f, 1.85f, 0.28f, face.Trim, 3).Tube(0, 0.7f, 0, 1.55f, 1.75f, 0.26f, dark, 3));
                    head.Ball(0, 0.5f, 0.12f, 0.92f, dark, 0.72f, 0, 14);
                    break;
                case 2: head.Ball(0, 0.26f, 0.08f, 1.1f, Red, 0.5f, 0, 16)
                    .Taper(0.5f, -0.3f, 1.05f, 0.5f, 0.7f, 0.25f, 0.5f, 1, Red); break;
                case 3: head.Tube(0, 0.5f, 0.08f, 1, 1.15f, 0.75f, Night, 16).Tube(0, 0.62f, 0.08f, 1.06f, 1.08f, 0.12f, Gold, 16)
                    .Box(0, 0.5f, -0.98f, 1.3f, 0.12f, 0.6f, Night); break;
            }
        }, 0.19f);
    }

    /// <summary>A sash from shoulder to hip, and a short cape in the same colour.</summary>
    static void Sash(Clay c, Color cloth)
    {
        c.Shade = 0;
        c.Beam(new(0.15f, 0.38f, -0.15f), new(-0.17f, 0.08f, -0.19f), 0.09f, cloth);
        Vector3 At(float x, float y, float z) => new(x, y, z);
        c.Windy(0, 0.38f, 0.14f, 0.06f, t => t
            .Sheet((At(-0.17f, 0.4f, 0.13f), default), (At(0.17f, 0.4f, 0.13f), default), (At(0.24f, 0.08f, 0.26f), default),
                (At(-0.24f, 0.08f, 0.26f), default), cloth)
            .Sheet((At(-0.24f, 0.08f, 0.26f), default), (At(0.24f, 0.08f, 0.26f), default), (At(0.26f, -0.16f, 0.3f), default),
                (At(-0.26f, -0.16f, 0.3f), default), cloth * new Color(0.86f, 0.86f, 0.9f)));
    }

    /// <summary>An arm that hangs from its shoulder.</summary>
    static void Limb(Clay c, Vector3 shoulder, Color coat, Color skin)
    {
        Vector3 hand = shoulder + new Vector3(MathF.Sign(shoulder.X) * 0.09f, -0.32f, -0.05f);
        c.Beam(shoulder, hand, 0.13f, coat * new Color(0.88f, 0.88f, 0.9f), 0.8f)
            .Ball(hand.X, hand.Y - 0.06f, hand.Z, 0.055f, skin, 1, 0, 6);
    }

    static void Arm(Clay c, Look look, Color skin)
    {
        c.Shade = 0;
        Limb(c, new(0.001f, 0.02f, 0), look.Coat, skin);
        switch (look.Hand)
        {
            case Hand.Pike: c.Tube(0, -0.7f, -0.1f, 0.025f, 0.025f, 1.7f, Wood, 5).Tube(0, 1, -0.1f, 0.05f, 0, 0.2f, Steel, 5); break;
            case Hand.Sword: c.Beam(new(0, -0.32f, -0.05f), new(0, 0.02f, -0.62f), 0.045f, Steel, 0.4f)
                .Box(0, -0.34f, -0.06f, 0.16f, 0.05f, 0.05f, Gold); break;
            case Hand.Musket: c.Beam(new(0, -0.44f, 0.12f), new(0, 0.18f, -0.6f), 0.06f, Wood)
                .Beam(new(0, 0.02f, -0.42f), new(0, 0.3f, -0.74f), 0.035f, Iron); break;
            case Hand.Blades:
                for (int i = 0; i < 4; i++)
                    c.Beam(new(-0.3f + i * 0.05f, 0.2f + i * 0.05f, -0.7f), new(-0.3f + i * 0.05f, 0.3f + i * 0.05f, 0.7f), 0.05f,
                        i % 2 == 0 ? Steel : Wood);
                break;
            case Hand.Crate: c.Crate(-0.24f, -0.3f, -0.4f, 0.34f, 0); break;
            case Hand.Crutch: c.Tube(0.04f, -0.72f, 0, 0.025f, 0.025f, 0.7f, Wood, 5)
                .Box(0.04f, -0.04f, 0, 0.05f, 0.04f, 0.24f, Wood); break;
        }
    }
}
