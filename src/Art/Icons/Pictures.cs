using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>
/// Answers a sprite's name with a picture: a frame, a face, a model's portrait, or the thing whose name it contains.
/// What nothing fits gets a coat of arms of its own, so that it can be told from others.
/// </summary>
public static class Pictures
{
    const int IconSize = 128, FaceSize = 192, ModelSize = 256;

    /// <summary>Seals of boxes, the dearer the rarer.</summary>
    static readonly Color[] Wax = [Palette.Slate, Palette.Moss, Palette.Sea, Palette.Red, Palette.Violet, Palette.Gold];

    /// <summary>The first word that a name contains decides; the particular comes before the general.</summary>
    static readonly (string Words, string Glyph)[] Things =
    [
        ("icon_grade00", "crown"), ("icon_grade01", "medal"), ("icon_grade02", "star"), ("icon_grade03", "anchor"),
        ("icon_grade04", "wheel"), ("icon_grade05", "question"), ("guildsupport", "hourglass"),
        ("icon_power", "swords"), ("event01_collection", "barrel"), ("invitation", "letter"), ("icon_move_goods", "barrel"),
        ("disperse", "cross"), ("icon_account", "people"), ("royal_resource", "wheat"), ("royal_highsoldier", "medal"),
        ("royal_highship", "wheel"), ("icon_community", "quill"),
        ("town_information", "coin"), ("icon_setup", "gear"), ("block_user", "cross"), ("customer_center", "question"),
        ("access_terms", "scroll"), ("icon_recovery", "refresh"), ("organiz", "soldier"), ("blessing", "light"),
        ("shiplevelup pic_shipupgrade", "up"),
        ("shipbuild", "ship"), ("backuptool", "anchor"), ("realignment", "refresh"), ("openresource", "tree"), ("guild_language", "chat"),
        ("declarewar", "flag"), ("admission", "anchor"), ("icon_occupy", "sack"),
        ("speedup speededup accel timebtn workerhaste", "speed"), ("goldbox icon_gold goldcoin gold00 cash gem_", "gold"),
        ("bread food meal", "bread"), ("lumber sawmill wood", "wood"), ("silver", "silver"), ("iron", "iron"), ("gold", "coin"),
        ("honour honor", "honour"), ("exp_ icon_exp _exp", "star"), ("stamina energy", "muscle"),
        ("rum limejuice bottle icon_story", "bottle"), ("treasurebook codex guidebook atlas", "book"),
        ("treasure repositor booty", "chest"), ("weeklybonus 15daybonus monthlypackage", "crow"),
        ("package gift reward box_ eventbox", "gift"),
        ("warehouse depot storage saveresource", "crate"), ("bag inventory", "sack"), ("workshop make_", "gear"),
        ("shop store buy purchase sell", "cart"), ("ticket coupon", "ticket"), ("torpedo", "torpedo"), ("canon cannon vulcan", "cannon"),
        ("bomb explos", "bomb"),
        ("rampart wallrepair fence wall", "wall"), ("protect defen shield peace", "shield"), ("scout spyglass lookout", "spyglass"),
        ("assemble rally jointbattle forming", "flag"), ("war attack attcak assault battle smash", "swords"),
        ("weapon sword forge_", "sword"),
        ("forge smith anvil", "anvil"), ("repair hammer build upgrade construct reinforce", "hammer"), ("blueprint", "blueprint"),
        ("helmet icon_head item_basics_head", "helmet"), ("icon_body item_basics_body armor armour", "armour"),
        ("icon_hand item_basics_hand", "glove"),
        ("icon_foot item_basics_foot", "boot"), ("accessory", "ring"), ("mermaid", "mermaid"), ("monster worldboss raid", "monster"),
        ("prison pow confine", "lock"), ("pirate notorious death kill", "skull"), ("hospital cure heal injur hp_ icon_hp", "heart"),
        ("elemental_fire talisman_fire burn", "fire"), ("elemental_water talisman_water", "water"),
        ("elemental_wind talisman_wind", "wind"), ("elemental_light talisman_light", "light"), ("elemental_dark talisman_dark", "dark"),
        ("soldier army troop pike unit training hire", "soldier"), ("lord captain myinfo governance", "crown"),
        ("sailor sailer mate navigator population people community member", "people"),
        ("guild alliance empire", "flag"), ("castle mycity territory baseinfo", "castle"), ("tower lighthouse watch", "tower"),
        ("farm harvest", "wheat"), ("mine", "mine"), ("forest", "tree"), ("isle island city", "isle"),
        ("embassy house tent barrack", "house"),
        ("ship launch sail fleet dock", "ship"), ("fish", "fish"), ("move teleport coordinate field world map", "map"),
        ("return retreat withdraw deport back", "back"), ("royal reserch research skill study lore society", "potion"),
        ("mail letter report", "letter"), ("note paper scroll quest mission certificate notice", "scroll"),
        ("name edit write rename", "quill"), ("chat talk", "chat"), ("lang", "chat"), ("time clock period", "clock"),
        ("wait hour", "hourglass"), ("rank winner champion dailyevent", "trophy"), ("grade vip medal achiev", "medal"),
        ("star tier", "star"), ("power", "muscle"),
        ("event daily check-in checkin attend", "gift"), ("unlock", "unlock"), ("lock", "lock"), ("key", "key"),
        ("alarm warn caution", "alarm"), ("bell push", "bell"), ("question help", "question"), ("info detail", "info"),
        ("search find", "search"), ("option setting", "gear"),
        ("plus add", "plus"), ("minus sub", "minus"), ("complet check ok_", "check"), ("close cancel btn_x", "cross"),
        ("refresh reset", "refresh"), ("trash delete wastebask remove", "trash"), ("dice gambl casino", "dice"), ("target aim", "target"),
        ("conquest occupy declare", "flag"),
        ("trade goods delegation", "barrel"), ("menu more", "menu"), ("arrow_up _up", "up"), ("arrow_down _down", "down"),
        ("prev left", "left"), ("next right arrow", "right"), ("buff", "potion"), ("eye view", "eye"), ("compass", "compass"),
        ("wheel steer", "wheel"), ("anchor", "anchor"), ("hat", "hat"),
    ];

    static readonly PerWorld<Dictionary<string, SpriteAtlas>> _atlases = new(() => new(StringComparer.OrdinalIgnoreCase));

    /// <summary>The atlas of that name; all of them know every picture.</summary>
    public static SpriteAtlas Atlas(string name)
    {
        if (!_atlases.Value.TryGetValue(name, out var atlas)) _atlases.Value[name] = atlas = new(name, Make);
        return atlas;
    }

    public static SpriteImage Make(string name)
    {
        if (Skins.All.TryGetValue(name, out var skin))
            return new(name, Drawn(name, Skins.Size, () => Painted(new Ink { Outline = 0, Relief = 0 }, skin.Draw)))
                { Border = new(skin.Edge) };
        if (Skins.Large.TryGetValue(name, out var large))
            return new(name, Drawn(name, Skins.LargeSize, () => Painted(new Ink { Outline = 0, Relief = 0 }, large)));
        if (Glyphs.All.TryGetValue(name, out var glyph) || Glyphs.Materials.TryGetValue(name, out glyph)
            || Glyphs.Goods.TryGetValue(name, out glyph)) return new(name, Drawn(name, IconSize, () => Painted(new Ink(), glyph)));
        if (name.Split('+') is [var what, var mark] && Glyphs.All.TryGetValue(what, out var main)
            && Glyphs.All.TryGetValue(mark, out var small))
        {
            var (x, y, size) = what == "chest_open" ? (0, -0.4f, 0.36f) : (0.5f, 0.46f, 0.48f);   // on its wood, beside the gold
            return new(name, Drawn(name, IconSize,
                () => Painted(Painted(new Ink(), main).Disc(x, y, size, Palette.Navy), ink => ink.Inset(x, y, 0.79f * size, i => small(i)))));
        }

        int number = Names.Number(name);
        if (name.StartsWith("Ship_SailDyeMask")) return new(name, SailPaint.Sample(name, number, emblem: false));
        if (name.StartsWith("Ship_SailSymbol")) return new(name, SailPaint.Sample(name, number, emblem: true));
        if (name.StartsWith("die_") && number is >= 1 and <= 6)
            return new(name, Drawn(name, FaceSize, () => Painted(new Ink(), ink => Die(ink, number))));
        if (name.StartsWith("Guild_Flag_") && number > 0)
            return new(name, Drawn(name, FaceSize, () => Painted(new Ink(), ink => Banner(ink, number))));
        if (name.StartsWith("National_Flag_") && number > 0)
            return new(name, Drawn(name, IconSize, () => Painted(new Ink(), ink => Colours(ink, number))));
        if (Names.Has(name, "lord_ portrait ca_lord ca_npc officer mate_pic"))
            return new(name, Drawn(name, Names.Has(name, "ca_lord ca_npc") ? 2 * FaceSize : FaceSize,
                () => Portraits.Draw(number > 0 ? number : Names.Seed(name))));
        if (name.StartsWith("Ship_", StringComparison.OrdinalIgnoreCase) && number > 0)
            return new(name, Model(name, ModelSize, 125, clay => clay.Ship(Ships.Of(number), 1, 0, 0, 0)));
        if (name.StartsWith("blueprint_", StringComparison.Ordinal) && number > 0) return new(name, Plans(name, number));
        if (name.StartsWith("Monster_pic", StringComparison.OrdinalIgnoreCase) && number > 0)
            return new(name, Model(name, ModelSize, 30, clay => Beasts.Pose(clay, number, Beasts.HideOf(name))));
        if (name.StartsWith("Tier_", StringComparison.OrdinalIgnoreCase) && number > 0)
            return new(name, Model(name, ModelSize, 25, clay => Figures.Soldier(clay, number)));
        if (Names.Has(name, "icon_building building_pic") && Buildings.All.ContainsKey(number))
            return new(name, Model(name, ModelSize, 45, Buildings.Full(number)));

        if (Names.Has(name, "icon_canon forge_canon") && number > 0)
            return new(name, Drawn(name, IconSize, () => Painted(new Ink(), ink => Armoury.Cannon(ink, number))));
        if (Names.Has(name, "forge_") && number > 0)
            return new(name, Drawn(name, IconSize, () => Painted(new Ink(), ink => Armoury.Weapon(ink, number))));

        if (name.StartsWith("PackageBox", StringComparison.Ordinal))
            return new(name, Drawn(name, IconSize,
                () => Painted(Painted(new Ink(), Glyphs.All[name.EndsWith("_Open") ? "chest_open" : "chest"]),
                ink => ink.Disc(0.5f, -0.42f, 0.26f, Wax[Math.Abs(number) % Wax.Length]).Ring(0.5f, -0.42f, 0.15f, 0.05f, Palette.Night))));

        foreach (var (words, thing) in Things)
            if (Names.Has(name, words)) return new(name, Drawn(name, IconSize, () => Painted(new Ink(), Glyphs.All[thing])));
        return new(name, Drawn(name, IconSize, () => Arms(Names.Seed(name))));
    }

    static Ink Painted(Ink ink, Action<Ink> draw)
    {
        draw(ink);
        return ink;
    }

    /// <summary>A small picture that somebody else draws.</summary>
    public static SpriteImage Drawing(string name, Action<Ink> draw) => new(name, Drawn(name, IconSize, () => Painted(new Ink(), draw)));

    static Texture Drawn(string name, int size, Func<Ink> draw) => new(size, size, () =>
    {
        var bytes = draw().Render(size);
        var pixels = new Rgba[size * size];
        for (int i = 0; i < pixels.Length; i++) pixels[i] = new(bytes[i * 4], bytes[i * 4 + 1], bytes[i * 4 + 2], bytes[i * 4 + 3]);
        return pixels;
    }) { Name = name };

    static Texture Model(string name, int size, float yaw, Action<Clay> model) => new(size, size, () =>
    {
        var clay = new Clay(Names.Seed(name));
        model(clay);
        return Snapshot.Take(clay.Mesh(), size, yaw);
    }) { Name = name };

    /// <summary>A ship as her builders draw her, white on blue.</summary>
    static Texture Plans(string name, int ship) => new(IconSize, IconSize, () =>
    {
        var sheet = Painted(new Ink(), ink => ink.Box(0, 0, 1.62f, 1.5f, Palette.Navy, 0.08f)).Render(IconSize);
        var clay = new Clay(Names.Seed(name));
        clay.Ship(Ships.Of(ship), 1, 0, 0, 0);
        var drawing = Snapshot.Take(clay.Mesh(), IconSize, 125);
        var pixels = new Rgba[IconSize * IconSize];
        for (int i = 0; i < pixels.Length; i++)
        {
            Color paper = new Rgba(sheet[i * 4], sheet[i * 4 + 1], sheet[i * 4 + 2], sheet[i * 4 + 3]), seen = drawing[i];
            float light = 0.45f + 0.55f * (seen.R + seen.G + seen.B) / 3;
            pixels[i] = Color.Lerp(paper, new(light * 0.92f, light * 0.97f, light, 1), seen.A);
        }
        return pixels;
    }) { Name = name };

    static void Die(Ink ink, int face)
    {
        const float Out = 0.38f;
        ink.Box(0, 0, 1.5f, 1.5f, Palette.White, 0.24f);
        var dot = face == 1 ? 0.24f : 0.15f;
        if (face % 2 == 1) ink.Disc(0, 0, dot, Palette.Red);
        if (face >= 2) ink.Disc(-Out, Out, dot, Palette.Night).Disc(Out, -Out, dot, Palette.Night);
        if (face >= 4) ink.Disc(Out, Out, dot, Palette.Night).Disc(-Out, -Out, dot, Palette.Night);
        if (face == 6) ink.Disc(-Out, 0, dot, Palette.Night).Disc(Out, 0, dot, Palette.Night);
    }

    /// <summary>A cloth on its pole, in the colour of that number; signs are laid on it.</summary>
    static void Banner(Ink ink, int number)
    {
        Color[] dyes = [Palette.Red, Palette.Sea, Palette.Moss, Palette.Brass, Palette.Violet, Palette.Slate,
            Palette.Paper, Palette.Orange];
        var dye = dyes[(number - 1) % dyes.Length];
        ink.Line(-0.82f, 0.8f, 0.82f, 0.8f, 0.12f, Palette.Wood).Disc(-0.86f, 0.8f, 0.1f, Palette.Gold)
            .Disc(0.86f, 0.8f, 0.1f, Palette.Gold)
            .Shape(Palette.Gold, 0.03f, -0.68f, 0.78f, 0.68f, 0.78f, 0.68f, -0.86f, 0, -0.5f, -0.68f, -0.86f)
            .Shape(dye, 0.02f, -0.58f, 0.78f, 0.58f, 0.78f, 0.58f, -0.7f, 0, -0.38f, -0.58f, -0.7f);
    }

    /// <summary>The colours of a coast: a cloth with bands of two dyes, and a sign between them on every other one.</summary>
    static void Colours(Ink ink, int number)
    {
        Color[] dyes = [Palette.Sea, Palette.Red, Palette.Moss, Palette.Brass, Palette.Violet, Palette.Navy, Palette.Orange];
        Color one = dyes[(number - 1) % dyes.Length], other = number % 3 == 0 ? dyes[(number + 2) % dyes.Length] : Palette.Paper;
        ink.Shape(one, 0.03f, -0.86f, 0.6f, 0.86f, 0.6f, 0.86f, -0.6f, -0.86f, -0.6f);
        switch (number % 4)
        {
            case 0: ink.Shape(other, 0, -0.86f, 0.2f, 0.86f, 0.2f, 0.86f, -0.2f, -0.86f, -0.2f); break;
            case 1: ink.Disc(0, 0, 0.34f, other); break;
            case 2: ink.Shape(other, 0, -0.3f, 0.6f, 0.3f, 0.6f, 0.3f, -0.6f, -0.3f, -0.6f); break;
            default: ink.Shape(other, 0, -0.86f, 0.6f, 0, 0, -0.86f, -0.6f); break;
        }
        if (number > dyes.Length) ink.Disc(number % 4 == 3 ? -0.6f : 0, 0, 0.13f, Palette.Gold);
    }

    static Ink Arms(int seed)
    {
        var random = new Random(seed);
        Color[] dyes = [Palette.Red, Palette.Sea, Palette.Moss, Palette.Violet, Palette.Brass, Palette.Navy, Palette.Orange];
        Color one = dyes[random.Next(7)], other = dyes[random.Next(7)];
        var ink = new Ink().Shape(Palette.Gold, 0.05f, -0.68f, 0.66f, 0, 0.8f, 0.68f, 0.66f, 0.6f, -0.2f, 0, -0.82f, -0.6f, -0.2f)
            .Shape(one, 0.03f, -0.5f, 0.5f, 0, 0.62f, 0.5f, 0.5f, 0.44f, -0.14f, 0, -0.6f, -0.44f, -0.14f);
        return random.Next(3) switch
        {
            0 => ink.Line(-0.36f, 0.3f, 0.3f, -0.26f, 0.24f, other),
            1 => ink.Disc(0, 0.06f, 0.24f, other),
            _ => ink.Line(-0.4f, 0.06f, 0.4f, 0.06f, 0.2f, other).Line(0, 0.44f, 0, -0.36f, 0.2f, other),
        };
    }
}
