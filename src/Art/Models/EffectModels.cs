using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>Effects put together from the engine's recipes. Each has a state named like itself that tells how long it lasts.</summary>
static class EffectModels
{
    /// <summary>Forms count in pixels; on the sea map a whole isle is two units wide.</summary>
    const float FormSize = 70, SeaSize = 0.24f;

    sealed record Part(FxRecipe Recipe, Color Tint, float Size = 1, float Height = 0);

    /// <summary>It falls before the port's camera, from over the picture to below it.</summary>
    static readonly FxRecipe Rain = FxRecipe.Rain with { Rate = 130, Life = (1.4f, 1.6f), Size = (0.2f, 0.32f), Radius = 9 };
    static readonly FxRecipe Snow = Rain
        with { Look = FxLook.Dot, Rate = 27, Life = (6, 7), Size = (0.2f, 0.45f), Stretch = 1, Speed = (-2.2f, -1.8f), Spread = 14,
            From = Color.Hex("FFFFFFE0"), To = Color.Hex("FFFFFFC0") };
    static readonly FxRecipe Dust = FxRecipe.Smoke
        with { Loop = false, Duration = 1, Burst = 10, Rate = 8, Radius = 1.8f, Gravity = 0, From = Color.Hex("D9C7A3B0"),
            To = Color.Hex("EDE3CC00") };
    static readonly FxRecipe Rise = FxRecipe.Sparkle
        with { Speed = (0.8f, 1.8f), Spread = 10, Radius = 1.6f, Rate = 26, Life = (0.7f, 1.3f), Follows = false };
    static readonly FxRecipe Hearts = FxRecipe.Sparkle with { Look = FxLook.Dot, Speed = (0.5f, 1), Spread = 20, Radius = 0.6f };
    static readonly FxRecipe Snore = new() { Loop = true, Duration = 3, Rate = 0.7f, Look = FxLook.Zed, Life = (2.2f, 2.6f), Size = (0.6f, 0.7f),
        Speed = (0.7f, 0.8f), Spread = 25, Growth = 2, To = Color.Hex("FFFFFFA0"), Follows = true };
    static readonly FxRecipe Pulse = FxRecipe.Ring with { Duration = 1.1f, Loop = true, Size = (0.7f, 0.7f), Growth = 4 };

    static readonly FxRecipe Mist = FxRecipe.Smoke
        with { Radius = 5, Rate = 12, Life = (2.5f, 4), Size = (1.6f, 2.8f), Speed = (0.05f, 0.2f), Gravity = 0,
            From = Color.Hex("D4F2EA58"), To = Color.Hex("D4F2EA00") };
    static readonly FxRecipe Feathers = Snow
        with { Rate = 9, Radius = 4, Speed = (-0.9f, -0.5f), Life = (3.5f, 5), Size = (0.14f, 0.26f), From = Color.Hex("1C2030FF"),
            To = Color.Hex("1C203080") };

    /// <summary>The first word found in a name decides; loops go on until they are taken away.</summary>
    static readonly (string Words, bool Loop, Part[] Parts)[] Recipes =
    [
        ("Rain", true, [new(Rain, Color.White, 1, 7)]), ("Snow", true, [new(Snow, Color.White, 1, 7)]),
        ("Cloud", true, [new(FxRecipe.Smoke with { Radius = 5, Rate = 4, Size = (2, 3), From = Color.Hex("FFFFFF16"),
            To = Color.Hex("FFFFFF00") }, White)]),
        ("GuideRing PointMark Target MoveArea MateArea Region", true, [new(Pulse, Flame, 1.3f, 0.05f), new(FxRecipe.Glow, Flame, 0.5f)]),
        ("MoveArrow BattleArrow FingerGuide", true, [new(FxRecipe.Beam with { Loop = true }, Flame, 0.6f)]),
        ("SailorAct01", true, [new(Hearts with { Loop = true, Duration = 2, Rate = 3, Burst = 0 }, White, 0.7f, 0.7f)]),
        ("BuildSleep", true, [new(Snore, Color.White, 1, 1)]),
        ("BuildFire Fire01 CastleDamage CastleBurst Torch Candle", true,
            [new(FxRecipe.Fire, Color.White, 1), new(FxRecipe.Smoke, Color.White, 0.9f, 0.8f)]),
        ("ShipDurability01", true, [new(FxRecipe.Smoke, Color.White, 0.6f)]),
        ("ShipDurability02", true, [new(FxRecipe.Fire, Color.White, 0.7f), new(FxRecipe.Smoke, Color.White, 0.9f, 0.5f)]),
        ("Field_Spray Field_Island", false, [new(FxRecipe.Splash, Color.White, 5), new(FxRecipe.Ring, White, 5, 0.04f),
            new(Dust with { Radius = 4, From = Color.Hex("EAF7F5B0"), To = Color.Hex("EAF7F500") }, White, 2.4f)]),
        ("Assault", false, [new(FxRecipe.Ring with { Duration = 1.1f, Loop = true }, Sky, 5, 0.05f),
            new(Rise with { Radius = 4, Duration = 2, Rate = 50 }, Sky, 2)]),
        ("Wraith", true, [new(Mist, Color.White, 1, 0.5f)]),
        ("RedLantern", true, [new(FxRecipe.Glow, Color.Hex("FF4A2C"), 2.4f, 1.6f),
            new(Rise with { Loop = true, Duration = 2 }, Color.Hex("FF8A5C"), 1.2f)]),
        ("DarkGull", true, [new(Feathers, Color.White, 1, 4)]),
        ("ShipMove Swim Spray MateShip Ship_Group", true, [new(FxRecipe.Wake, Color.White, 1, 0.03f)]),
        ("Aura MonsterPower Twist Swirl Protective Shlied Buff Rank", true,
            [new(FxRecipe.Glow, Sky, 1.2f, 0.8f), new(Rise with { Loop = true, Duration = 2 }, Sky, 0.8f)]),
        ("Complete_Loop UpgradeMark UpgradeAble Highlight Twinkle Spot RewardBox_Loop ButtonActive Button_Worker WorkerActive Alarm Mark",
            true, [new(FxRecipe.Sparkle with { Loop = true, Duration = 2, Rate = 7 }, Gold, 0.8f)]),

        ("Strengthen_Button", true, [new(FxRecipe.Glow, Orange, 1.9f),
            new(FxRecipe.Sparkle with { Loop = true, Duration = 2, Rate = 10 }, Gold)]),
        ("BuildConstruction BuildHammer", true,
            [new(Dust with { Loop = true, Duration = 2, Burst = 0, Rate = 5 }, Color.White),
                new(FxRecipe.Hit with { Duration = 0.9f, Loop = true, Burst = 5 }, Flame, 0.5f, 1.2f)]),
        ("BuildUnlock Unlock BuildComplete Build_Complete GroundPlate LevelUp Level BreakChain", false,
            [new(Dust, Color.White), new(Rise, Gold, 1.4f, 0.4f), new(FxRecipe.Confetti, Color.White, 1, 1)]),
        ("Festival FireWork Confetti Powder", false,
            [new(FxRecipe.Confetti, Color.White, 1.2f), new(FxRecipe.Explosion, Gold, 0.6f, 2)]),
        ("Acceleration SpeededUp SpeedUp", false, [new(FxRecipe.Beam, Leaf, 1.2f), new(Rise, Grass)]),
        ("Resources Harvest Acquisition AcquireDirect Gold Treasure Item BarrelPack Package GiftBox Reward", false,
            [new(Rise with { Burst = 12 }, Gold, 1.1f, 0.5f)]),
        ("Injured Cure Likability", false, [new(Hearts, Leaf, 1, 0.6f)]),
        // It lands on bright paper, where nothing glows
        ("Stamp", false, [new(Dust with { Radius = 0.5f, Rate = 0, Life = (0.5f, 0.9f), From = Color.Hex("A98F5EB0"),
            To = Color.Hex("C9B48A00") }, Color.White, 0.6f), new(FxRecipe.Confetti with
            { Burst = 12, Rate = 0, Speed = (1.5f, 3), Spread = 80, Life = (0.5f, 0.9f) }, Gold, 0.8f)]),
        ("AttackUp Power Strengthen Skill", false, [new(FxRecipe.Beam, Orange), new(Rise, Orange)]),
        ("CannonFire ShipCannon CannonTower", false,
            [new(FxRecipe.Explosion with { Burst = 10 }, Color.White, 0.5f),
                new(Dust with { Radius = 0.2f, Burst = 8, Rate = 0 }, White, 0.8f)]),
        ("Cannonball", true, [new(FxRecipe.Smoke with { Rate = 20, Life = (0.3f, 0.5f), Follows = false }, Color.White, 0.3f)]),
        ("Explosion Bomb ShipDie MonsterDie CastleHit Hit Impact", false,
            [new(FxRecipe.Explosion, Color.White), new(FxRecipe.Hit, Color.White), new(Dust with { Radius = 0.6f }, Slate, 1, 0.4f)]),
        ("Splash Evade Landing Jump Launching Summon Appear Advent", false,
            [new(FxRecipe.Splash, Color.White, 1.4f), new(FxRecipe.Ring, White, 1.4f, 0.04f)]),
        ("", false, [new(FxRecipe.Sparkle, Flame, 1, 0.4f), new(FxRecipe.Ring, Flame, 0.8f, 0.05f)]),
    ];

    /// <summary>A ring on the water around a berth, and its glow; both are white to be coloured.</summary>
    static Node Berth(Node root)
    {
        Rim(root, "Ring", 3.9f, 4.3f, 1, 1, White());
        Rim(root, "glow", 0, 3.9f, 0.1f, 0.75f, White());
        return root;

        static Material White() => new(Shader.Alpha) { Queue = 2290, TwoSided = true };
    }

    /// <summary>A flat ring on the water.</summary>
    /// <param name="from">How much of it is seen at its inner edge, and <paramref name="to"/> at its outer one.</param>
    static void Rim(Node root, string name, float inner, float outer, float from, float to, Material paint)
    {
        const int Steps = 48;
        Strip(root, name, outer, Steps, paint, (step, isOuter) =>
            MathF.SinCos(MathF.Tau * step / Steps) is var (sin, cos) && isOuter ? (new Vector3(sin, 0, cos) * outer, to)
                : (new Vector3(sin, 0, cos) * inner, from));
    }

    /// <summary>A flat band on the water.</summary>
    /// <param name="edge">Where its edges are at each step, and how much is seen there.</param>
    static void Strip(Node root, string name, float reach, int steps, Material paint, Func<int, bool, (Vector3 Point, float Seen)> edge)
    {
        var mesh = new MeshData(Box.Around(default, new(2 * reach, 0.1f, 2 * reach)), () =>
        {
            var points = Enumerable.Range(0, (steps + 1) * 2).Select(i => edge(i / 2, i % 2 != 0)).ToArray();
            var band = new MeshData
            {
                Points = [.. points.Select(at => at.Point)], Normals = [.. points.Select(_ => Vector3.UnitY)],
                Uv = [.. points.Select(_ => Vector2.Zero)], Colors = [.. points.Select(at => new Color(1, 1, 1, at.Seen))],
                Tris = [.. Enumerable.Range(0, steps).SelectMany(i =>
                    (int[])[i * 2, i * 2 + 1, i * 2 + 3, i * 2, i * 2 + 3, i * 2 + 2])],
            };
            band.Changed();
            return band;
        }) { Name = name };
        var show = root.Child(name, 0, 0.14f, 0).Add<MeshShow>();
        (show.Mesh, show.Shared) = (mesh, paint);
    }

    public static Node Make(string name)
    {
        if (name == "FX_Territory_UpgradeMark") return Sign(name, "up", 26);
        if (name == "FX_Territory_PointMark") return Pointer(name);
        if (name == "FX_Territory_Resources") return Harvest(name);
        if (name == "FX_Story_Swirl") return Whirlpool(name);
        if (name == "FX_F_BattleLine") return new Node(name);   // the game draws it
        if (name.StartsWith("FX_Field_Protective")) return Dome(name, name.EndsWith("System") ? Gold : Sky);
        if (name.StartsWith("FX_Field_CastleRank")) return Halo(name, Gold);
        var (_, loop, parts) = Array.Find(Recipes, r => Names.Has(name, r.Words));
        var root = new Node(name);
        if (name.Contains("MoveArea")) return Berth(root);
        float length = 0.8f, size = name.StartsWith("FX_UI") ? FormSize : name.StartsWith("FX_Field") && !name.EndsWith("Cloud") ? SeaSize
            : 1;
        for (int i = 0; i < parts.Length; i++)
        {
            var part = root.Child($"Part{i + 1}", 0, parts[i].Height * size, 0);
            part.LocalScale = new(size);
            var fx = part.Add<Fx>();
            fx.Recipe = parts[i].Recipe;
            fx.Tint = parts[i].Tint;
            fx.StartSize = parts[i].Size;
            fx.Loop = loop;
            length = MathF.Max(length, fx.Duration + parts[i].Recipe.Life.Most);
        }
        root.Add<StateAnim>().Graph = new StateGraph().Add(name, length, loop);
        return root;
    }

    /// <summary>An arrow that hops over whom it points at.</summary>
    static Node Pointer(string name)
    {
        const float Hop = 0.45f, Beat = 1.1f;
        var root = new Node(name);
        root.Child("Arrow").Shows(new(1.1f, 1.6f, 1.1f), 0,
            c => c.Tube(0, 0, 0, 0.02f, 0.42f, 0.62f, Gold, 4).Tube(0, 0.62f, 0, 0.16f, 0.16f, 0.5f, Gold, 4));
        root.Add<StateAnim>().Graph = new StateGraph().Add(name, Beat, true, new KeyClip(name, Beat, true)
            .Keys("Arrow", KeyClip.Channel.Pos, Ease.InOutSine, (0, Vector3.Zero), (Beat / 2, new(0, Hop, 0)), (Beat, Vector3.Zero)));
        return root;
    }

    /// <summary>A hole in the sea, into which the foam turns.</summary>
    static Node Whirlpool(string name)
    {
        const float Turn = 9, Width = 2.6f;
        const int Arms = 5, Steps = 40;
        var root = new Node(name);
        Rim(root, "Slope", 0.7f, Width, 0.85f, 0, new(Shader.Alpha) { Color = Color.Hex("0C2F3C"), Queue = 2288, TwoSided = true });
        Rim(root, "Depth", 0, 0.7f, 1, 0.85f, new(Shader.Alpha) { Color = Color.Hex("04151D"), Queue = 2288, TwoSided = true });
        var foam = root.Child("Foam");
        var paint = new Material(Shader.Alpha) { Color = White, Queue = 2290, TwoSided = true };
        for (var arm = 0; arm < Arms; arm++)
        {
            var from = MathF.Tau * arm / Arms;
            Strip(foam, $"Arm{arm}", Width, Steps, paint, (step, isOuter) =>
            {
                var way = step / (float)Steps;   // from the rim down
                var (sin, cos) = MathF.SinCos(from + 4.2f * way);
                return (new Vector3(sin, 0, cos) * (Width * (1 - 0.88f * way) + (isOuter ? 0.26f * (1.15f - way) : 0)),
                    (isOuter ? 0.9f : 0.1f) * MathF.Sin(MathF.PI * MathF.Sqrt(way)));
            });
        }
        root.Add<StateAnim>().Graph = new StateGraph().Add(name, Turn, true, new KeyClip(name, Turn, true)
            .Keys("Foam", KeyClip.Channel.Angles, Ease.Linear, (0, Vector3.Zero), (Turn, new(0, 360, 0))));
        return root;
    }

    /// <summary>A dome of light over an isle, which breathes.</summary>
    static Node Dome(string name, Color color)
    {
        var root = new Node(name);
        var light = new Material(Shader.Ghost);
        light.Params.Set("_InnerColor", color.WithAlpha(0.12f));
        light.Params.Set("_RimColor", Color.Lerp(color, Color.White, 0.35f).WithAlpha(0.75f));
        root.Child("Dome", 0, -0.9f, 0).Shows(new(2.6f, 2.6f, 2.6f), 0, c => c.Ball(0, -0.75f, 0, 1.22f, Color.White, 0.95f, 0, 18), light);
        root.Add<StateAnim>().Graph = new StateGraph()
            .Add(name, 3, true, new KeyClip(name, 3, true)
                .Keys("Dome", KeyClip.Channel.Scale, Ease.InOutSine, (0, Vector3.One), (1.5f, new(1.04f)), (3, Vector3.One)));
        return root;
    }

    /// <summary>A band of light around an isle whose lord has won something.</summary>
    static Node Halo(string name, Color color)
    {
        var root = new Node(name);
        var light = new Material(Shader.Additive) { Color = color, Queue = 2290, TwoSided = true };
        var halo = root.Child("Halo");
        Rim(halo, "Inner", 0.95f, 1.25f, 0, 0.9f, light);
        Rim(halo, "Outer", 1.25f, 1.7f, 0.9f, 0, light);
        root.Add<StateAnim>().Graph = new StateGraph().Add(name, 3, true, new KeyClip(name, 3, true)
            .Keys("Halo", KeyClip.Channel.Scale, Ease.InOutSine, (0, Vector3.One), (1.5f, new(1.08f)), (3, Vector3.One)));
        return root;
    }

    /// <summary>Goods that leap out of a building: of three kinds, of which one is switched on.</summary>
    static Node Harvest(string name)
    {
        var root = new Node(name);
        foreach (var (part, color) in ((string, Color)[])[("Resources_Food", Bread), ("Resources_Wood", Plank),
            ("Resources_Silver", Silver)])
        {
            var goods = root.Child(part, 0, 1.6f, 0).Add<Fx>();
            goods.Recipe = FxRecipe.Splash with { Duration = 0.25f, Burst = 20, Rate = 0, Life = (0.8f, 1.1f), Size = (0.36f, 0.5f),
                Speed = (5, 8), Gravity = 13, Growth = 1, Stretch = 1, Spin = 260, From = color, To = color };
        }
        root.Add<StateAnim>().Graph = new StateGraph().Add(name, 1.4f);
        return root;
    }

    /// <summary>A picture that belongs on a form: calm, where dozens of them stand side by side.</summary>
    static Node Sign(string name, string picture, float size)
    {
        var root = new Node(name);
        var sprite = root.Child("Picture").Add<Sprite>();
        sprite.Atlas = Pictures.Atlas("Signs");
        sprite.SpriteName = picture;
        sprite.Size = new(size);
        sprite.Depth = 5;
        return root;
    }
}
