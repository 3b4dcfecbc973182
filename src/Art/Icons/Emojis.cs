using System.Globalization;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>The small faces and things that people put into what they write, by their code point.</summary>
static class Emojis
{
    enum Eyes { Dots, Smiling, Shut, Wide, Wink, Hearts, Crosses, Cross, Worried, Stars }
    enum Mouth { Smile, Grin, Flat, Sad, Open, Tongue, Kiss, Wavy, Teeth, None }

    /// <summary>The block of faces, one after the other.</summary>
    const int First = 0x1F600, Cats = 0x1F638;

    static readonly (Eyes, Mouth)[] Faces =
    [
        (Eyes.Dots, Mouth.Grin), (Eyes.Smiling, Mouth.Teeth), (Eyes.Smiling, Mouth.Grin), (Eyes.Dots, Mouth.Grin),
        (Eyes.Smiling, Mouth.Grin), (Eyes.Dots, Mouth.Grin), (Eyes.Shut, Mouth.Grin), (Eyes.Dots, Mouth.Smile),
        (Eyes.Wide, Mouth.Smile), (Eyes.Wink, Mouth.Smile), (Eyes.Smiling, Mouth.Smile), (Eyes.Smiling, Mouth.Tongue),
        (Eyes.Smiling, Mouth.Smile), (Eyes.Hearts, Mouth.Smile), (Eyes.Stars, Mouth.Smile), (Eyes.Wink, Mouth.Smile),
        (Eyes.Dots, Mouth.Flat), (Eyes.Shut, Mouth.Flat), (Eyes.Worried, Mouth.Flat), (Eyes.Worried, Mouth.Sad),
        (Eyes.Shut, Mouth.Sad), (Eyes.Dots, Mouth.Wavy), (Eyes.Crosses, Mouth.Wavy), (Eyes.Dots, Mouth.Kiss),
        (Eyes.Wink, Mouth.Kiss), (Eyes.Smiling, Mouth.Kiss), (Eyes.Shut, Mouth.Kiss), (Eyes.Dots, Mouth.Tongue),
        (Eyes.Wink, Mouth.Tongue), (Eyes.Shut, Mouth.Tongue), (Eyes.Worried, Mouth.Sad), (Eyes.Worried, Mouth.Sad),
        (Eyes.Cross, Mouth.Sad), (Eyes.Cross, Mouth.Sad), (Eyes.Worried, Mouth.Sad), (Eyes.Shut, Mouth.Sad),
        (Eyes.Cross, Mouth.Open), (Eyes.Worried, Mouth.Sad), (Eyes.Wide, Mouth.Open), (Eyes.Worried, Mouth.Open),
        (Eyes.Wide, Mouth.Sad), (Eyes.Shut, Mouth.Open), (Eyes.Shut, Mouth.Flat), (Eyes.Shut, Mouth.Open),
        (Eyes.Wide, Mouth.Teeth), (Eyes.Shut, Mouth.Open), (Eyes.Wide, Mouth.Open), (Eyes.Wide, Mouth.Open),
        (Eyes.Worried, Mouth.Open), (Eyes.Wide, Mouth.Open), (Eyes.Wide, Mouth.Open), (Eyes.Wide, Mouth.Flat),
        (Eyes.Shut, Mouth.Smile), (Eyes.Crosses, Mouth.Open), (Eyes.Dots, Mouth.None), (Eyes.Shut, Mouth.Flat),
    ];

    /// <summary>Things that the game has pictures of.</summary>
    static readonly Dictionary<int, string> Things = new()
    {
        [0x2764] = "heart", [0x2693] = "anchor", [0x26F5] = "ship", [0x1F6A2] = "ship", [0x2B50] = "star", [0x1F31F] = "star",
        [0x1F525] = "fire", [0x1F4A7] = "water", [0x1F480] = "skull", [0x2620] = "skull", [0x1F41F] = "fish", [0x1F420] = "fish",
        [0x1F419] = "monster", [0x1F40B] = "monster", [0x1F9DC] = "mermaid", [0x1F426] = "crow", [0x1F381] = "gift",
        [0x1F451] = "crown", [0x1F3C6] = "trophy", [0x1F3C5] = "medal", [0x1F4B0] = "sack", [0x1FA99] = "coin", [0x1F48E] = "gem",
        [0x1F35E] = "bread", [0x1FAB5] = "wood", [0x1F37A] = "barrel", [0x1F37E] = "bottle", [0x1F377] = "bottle",
        [0x2694] = "swords", [0x1F5E1] = "sword", [0x1F6E1] = "shield", [0x1F4A3] = "bomb", [0x1F4A5] = "fire",
        [0x1F4AA] = "muscle", [0x1F3F0] = "castle", [0x1F528] = "hammer", [0x2699] = "gear", [0x1F4D6] = "book",
        [0x1F4DC] = "scroll", [0x2709] = "letter", [0x1F511] = "key", [0x1F512] = "lock", [0x23F0] = "clock",
        [0x231B] = "hourglass", [0x1F514] = "bell", [0x2753] = "question", [0x2757] = "alarm", [0x2705] = "check",
        [0x274C] = "cross", [0x1F44D] = "up", [0x1F44E] = "down", [0x1F3B2] = "dice", [0x1F3DD] = "isle", [0x1F333] = "tree",
        [0x1F9ED] = "compass", [0x1F5FA] = "map", [0x1F3F4] = "flag", [0x1F6A9] = "flag", [0x1F4A8] = "wind", [0x2600] = "light",
        [0x1F319] = "dark", [0x1F440] = "eye",
    };

    /// <returns>Nothing for a sign that is no emoji, so that it is seen to be missing.</returns>
    public static SpriteImage? Make(string name)
    {
        if (!name.StartsWith('u') || !int.TryParse(name.AsSpan(1), NumberStyles.HexNumber, null, out var code)) return null;
        if (Things.TryGetValue(code, out var thing)) return Pictures.Drawing(name, Glyphs.All[thing]);
        if (code is >= First and < Cats && Faces.ElementAtOrDefault(code - First) is var (eyes, mouth) && code - First < Faces.Length)
            return Pictures.Drawing(name, ink => Face(ink, eyes, mouth));
        return code switch
        {
            0x1F641 or 0x2639 => Pictures.Drawing(name, ink => Face(ink, Eyes.Dots, Mouth.Sad)),
            0x1F642 or 0x263A => Pictures.Drawing(name, ink => Face(ink, Eyes.Dots, Mouth.Smile)),
            0x1F644 or 0x1F914 => Pictures.Drawing(name, ink => Face(ink, Eyes.Wide, Mouth.Flat)),
            0x1F923 => Pictures.Drawing(name, ink => Face(ink, Eyes.Shut, Mouth.Grin)),
            0x1F970 => Pictures.Drawing(name, ink => Face(ink, Eyes.Hearts, Mouth.Smile)),
            0x1F929 => Pictures.Drawing(name, ink => Face(ink, Eyes.Stars, Mouth.Grin)),
            >= 0x1F300 and <= 0x1FAFF => Pictures.Drawing(name, Glyphs.All["chat"]),   // of which nobody has a drawing
            _ => null,
        };
    }

    static void Face(Ink ink, Eyes eyes, Mouth mouth)
    {
        ink.Disc(0, 0, 0.86f, Gold);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1]) Eye(ink, side, eyes);
        const float Line = 0.12f;
        switch (mouth)
        {
            case Mouth.Smile: ink.Ring(0, -0.08f, 0.44f, Line, Night, 205, 335); break;
            case Mouth.Grin:
                ink.Shape(Night, 0.06f, -0.44f, -0.12f, 0.44f, -0.12f, 0.28f, -0.46f, 0, -0.56f, -0.28f, -0.46f)
                    .Box(0, -0.17f, 0.74f, 0.1f, White);
                break;
            case Mouth.Teeth: ink.Box(0, -0.34f, 0.84f, 0.32f, Night, 0.1f).Box(0, -0.34f, 0.72f, 0.2f, White, 0.05f); break;
            case Mouth.Flat: ink.Line(-0.3f, -0.34f, 0.3f, -0.34f, Line, Night); break;
            case Mouth.Sad: ink.Ring(0, -0.66f, 0.4f, Line, Night, 30, 150); break;
            case Mouth.Open: ink.Oval(0, -0.36f, 0.2f, 0.25f, Night); break;
            case Mouth.Tongue: ink.Ring(0, -0.08f, 0.44f, Line, Night, 205, 335).Oval(0.12f, -0.56f, 0.16f, 0.2f, Red); break;
            case Mouth.Kiss: ink.Disc(0.04f, -0.36f, 0.12f, Red); break;
            case Mouth.Wavy: ink.Path(Line, Night, -0.36f, -0.38f, -0.18f, -0.28f, 0, -0.38f, 0.18f, -0.28f, 0.36f, -0.38f); break;
        }
    }

    static void Eye(Ink ink, int side, Eyes eyes)
    {
        const float Line = 0.1f, Y = 0.22f;
        var x = side * 0.32f;
        switch (eyes)
        {
            case Eyes.Smiling: ink.Ring(x, Y - 0.08f, 0.16f, Line, Night, 20, 160); break;
            case Eyes.Shut: ink.Ring(x, Y + 0.08f, 0.16f, Line, Night, 200, 340); break;
            case Eyes.Wide: ink.Disc(x, Y, 0.2f, White).Disc(x, Y, 0.09f, Night); break;
            case Eyes.Wink when side > 0: ink.Line(x - 0.15f, Y, x + 0.15f, Y, Line, Night); break;
            case Eyes.Hearts: ink.Inset(x, Y, 0.24f, i => Glyphs.All["heart"](i)); break;
            case Eyes.Stars: ink.Inset(x, Y, 0.26f, i => i.Disc(0, 0, 0.8f, White).Disc(0, 0, 0.4f, Navy)); break;
            case Eyes.Crosses:
                foreach (var lean in (ReadOnlySpan<float>)[-0.12f, 0.12f]) ink.Line(x - 0.12f, Y + lean, x + 0.12f, Y - lean, Line, Night);
                break;
            case Eyes.Cross: ink.Disc(x, Y, 0.11f, Night).Line(x - side * 0.16f, Y + 0.16f, x + side * 0.14f, Y + 0.3f, Line, Night); break;
            case Eyes.Worried:
                ink.Disc(x, Y, 0.11f, Night).Line(x - side * 0.16f, Y + 0.32f, x + side * 0.14f, Y + 0.2f, Line, Night);
                break;
            default: ink.Disc(x, Y, 0.12f, Night); break;
        }
    }
}
