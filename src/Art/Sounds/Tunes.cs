using static GaleHarbour.Art.Instruments;

namespace GaleHarbour.Art;

/// <summary>The game's music, written out by hand.</summary>
static class Tunes
{
    // Six quavers a bar, as the sea rocks.
    static readonly Backing Rocking = new(6,
        new(Pluck, 0, 1, 0, 3, 0.5f, -0.3f), new(Pluck, 1, 1, 2, 3, 0.3f, -0.2f), new(Pluck, 2, 1, 3, 3, 0.34f, -0.1f),
        new(Pluck, 3, 1, 4, 3, 0.38f, 0.1f), new(Pluck, 4, 1, 3, 3, 0.3f, 0.2f), new(Pluck, 5, 1, 2, 3, 0.28f, 0.3f),
        new(Bass, 0, 2.6f, 0, 2, 0.42f), new(Bass, 3, 2, 2, 2, 0.26f));

    static readonly Backing Dancing = Rocking with
    {
        Strokes = [.. Rocking.Strokes, new(Drum, 0, 1, -82, 0, 0.3f), new(Drum, 3, 1, -170, 0, 0.2f, 0.2f),
            new(Drum, 2, 1, -900, 0, 0.2f, -0.4f), new(Drum, 5, 1, -900, 0, 0.24f, 0.4f), new(Strings, 0, 5.8f, 1, 3, 0.1f, 0.2f),
            new(Strings, 0, 5.8f, 2, 3, 0.1f, -0.2f)],
    };

    // Wide chords under open sky.
    static readonly Backing Sailing = new(4,
        new(Strings, 0, 3.9f, 0, 3, 0.2f, -0.3f), new(Strings, 0, 3.9f, 2, 3, 0.17f, 0.3f), new(Strings, 0, 3.9f, 4, 3, 0.14f),
        new(Bass, 0, 3.5f, 0, 2, 0.4f), new(Pluck, 1, 1, 3, 3, 0.3f, 0.3f), new(Pluck, 2, 1, 4, 3, 0.3f, -0.2f),
        new(Pluck, 3, 1, 5, 3, 0.3f, 0.2f));

    static readonly Backing Marching = new(4,
        new(Drum, 0, 1, -62, 0, 0.42f), new(Drum, 1.5f, 1, -62, 0, 0.25f), new(Drum, 2, 1, -150, 0, 0.5f, 0.2f),
        new(Drum, 3, 1, -62, 0, 0.3f),
        new(Drum, 3.5f, 1, -150, 0, 0.35f, -0.2f), new(Drum, 0.5f, 1, -900, 0, 0.25f, 0.4f), new(Drum, 2.5f, 1, -900, 0, 0.25f, -0.4f),
        new(Strings, 0, 0.6f, 0, 3, 0.36f, -0.3f), new(Strings, 1, 0.6f, 0, 3, 0.28f, -0.3f), new(Strings, 2, 0.6f, 2, 3, 0.32f, 0.3f),
        new(Strings, 3, 0.6f, 0, 3, 0.28f, 0.3f),
        new(Bass, 0, 0.9f, 0, 2, 0.28f), new(Bass, 1.5f, 0.4f, 0, 2, 0.2f), new(Bass, 2, 0.9f, 0, 2, 0.25f),
        new(Bass, 3, 0.9f, 2, 2, 0.22f));

    const string PortA =
        "A4/2 D5/1 F#5/2 E5/1 | D5/2 B4/1 A4/3 | B4/2 D5/1 E5/2 F#5/1 | E5/5 -/1 | A4/2 D5/1 F#5/2 G5/1 | A5/2 F#5/1 D5/3 | E5/2 F#5/1 E5/1 D5/1 C#5/1 | D5/5 -/1";
    const string PortB =
        "F#5/2 G5/1 A5/3 | B5/2 A5/1 F#5/3 | G5/2 F#5/1 E5/2 D5/1 | E5/3 A4/3 | F#5/2 G5/1 A5/2 D6/1 | C#6/2 A5/1 B5/3 | A5/2 F#5/1 E5/2 F#5/1 | D5/5 -/1";
    const string SeaA = "E5/3 D5/1 | B4/4 | C5/2 D5/1 E5/1 | D5/4 | G5/3 F#5/1 | E5/2 D5/2 | B4/1 D5/1 E5/1 G5/1 | E5/4";
    const string SeaB = "B5/3 A5/1 | G5/2 E5/2 | A5/3 G5/1 | F#5/4 | G5/2 F#5/1 E5/1 | D5/2 B4/2 | C5/1 E5/1 D5/2 | E5/4";

    const string MarketA =
        "D5/1 B4/1 D5/1 G5/1 | E5/2 C5/2 | D5/1 B4/1 G4/1 B4/1 | A4/3 -/1 | D5/1 G5/1 B5/1 G5/1 | E5/1 G5/1 C6/2 | B5/1 A5/1 F#5/1 A5/1 | G5/3 -/1";
    const string MarketB =
        "B4/2 E5/1 G5/1 | G5/2 E5/2 | D5/2 B4/1 D5/1 | A4/4 | G5/2 F#5/1 E5/1 | C5/2 E5/2 | F#5/2 D5/2 | G5/4";
    const string TowerA = "D5/2 F5/2 | D5/3 C5/1 | E5/2 G5/2 | F5/4 | A5/2 F5/2 | Bb5/3 A5/1 | G5/2 E5/2 | D5/4";
    const string TowerB =
        "A5/3 F5/1 | G5/2 E5/2 | F5/2 D5/2 | E5/4 | D5/1 E5/1 F5/1 A5/1 | Bb5/2 F5/2 | G5/1 F5/1 E5/1 C5/1 | D5/4";

    static readonly Backing Trading = Sailing with
    {
        Strokes = [.. Sailing.Strokes, new(Drum, 0, 1, -82, 0, 0.3f), new(Drum, 2, 1, -170, 0, 0.26f), new(Drum, 1, 1, -900, 0, 0.25f),
            new(Drum, 3, 1, -900, 0, 0.25f)],
    };

    /// <summary>The piece of that name, or the one without its number: BGM_ReplayBattle01 plays the one for all battles.</summary>
    public static Score? Find(string name) =>
        All.GetValueOrDefault(name) ?? All.GetValueOrDefault(name.TrimEnd("0123456789".ToCharArray()));

    static readonly Dictionary<string, Score> All = new(StringComparer.OrdinalIgnoreCase)
    {
        ["BGM_Territory"] = new(168, 11,
        [
            new("D Bm G A D Bm G A", Rocking),
            new("D Bm G A D Bm A D", Rocking, new Line(Flute, 0.3f, 0.15f, PortA)),
            new("D Bm G A D F#m G D", Dancing, new Line(Fiddle, 0.15f, -0.2f, PortB), new Line(Flute, 0.14f, 0.3f, PortA)),
            new("Bm G D A Bm G A A", Rocking,
                new Line(Flute, 0.26f, 0.1f, "D5/3 F#5/3 | G5/5 -/1 | F#5/3 D5/3 | E5/5 -/1 | B4/3 D5/3 | E5/3 G5/3 | A5/6 | E5/4 -/2")),
            new("D Bm G A D Bm A D", Dancing, new Line(Fiddle, 0.17f, -0.15f, PortA), new Line(Pluck, 0.3f, 0.35f, PortA)),
            new("D Bm G A D F#m G D", Dancing, new Line(Flute, 0.3f, 0.1f, PortB)),
        ]),
        ["BGM_Field"] = new(84, 12,
        [
            new("Em G D Em", Sailing),
            new("Em G C D G D C Em", Sailing, new Line(Flute, 0.32f, 0.1f, SeaA)),
            new("G Em D D Em G C Em", Sailing, new Line(Horn, 0.13f, -0.2f, SeaB)),
            new("C D Em G C D Em Em", Sailing, new Line(Pluck, 0.4f, 0.2f,
                "G4/1 C5/1 E5/2 | F#5/1 A4/1 D5/2 | B4/1 E5/1 G5/2 | B5/2 G5/2 | C5/1 E5/1 G5/2 | A5/2 F#5/2 | E5/4 | -/4")),
            new("Em G C D G D C Em", Sailing, new Line(Fiddle, 0.16f, -0.1f, SeaA),
                new Line(Flute, 0.12f, 0.3f, "G5/4 | D5/4 | G5/4 | F#5/4 | B5/4 | A5/4 | G5/4 | G5/4")),
        ], Room: 0.5f),
        ["BGM_Title"] = new(92, 13,
        [
            new("D A Bm G D A G A", Sailing,
                new Line(Horn, 0.17f, 0, "D5/3 A4/1 | C#5/2 E5/2 | D5/3 F#5/1 | B4/4 | F#5/3 D5/1 | E5/2 A5/2 | G5/2 F#5/1 E5/1 | E5/4")),
            new("D A Bm G D A G D", Sailing,
                new Line(Horn, 0.17f, 0, "A5/3 F#5/1 | E5/2 C#5/2 | D5/2 F#5/2 | G5/4 | A5/3 F#5/1 | E5/2 A5/2 | B5/2 A5/1 G5/1 | F#5/4"),
                new Line(Fiddle, 0.11f, 0.3f, "F#5/4 | A5/4 | B5/4 | D6/4 | F#5/4 | A5/4 | G5/4 | A5/4")),
            new("Bm F#m G D Bm F#m G A", Sailing,
                new Line(Flute, 0.3f, 0.1f, "B4/2 D5/2 | C#5/3 A4/1 | B4/2 D5/2 | F#5/4 | B5/2 F#5/2 | A5/3 F#5/1 | G5/2 B5/2 | A5/4")),
        ], Room: 0.5f),
        ["BGM_Story"] = new(76, 14,
        [
            new("Am F C G Am F G Am", Sailing, new Line(Flute, 0.3f, 0.1f,
                "A4/2 C5/2 | F5/3 E5/1 | E5/2 G4/2 | D5/4 | C5/2 E5/2 | A5/3 G5/1 | F5/1 E5/1 D5/1 B4/1 | A4/4")),
            new("F G C Am F G Am Am", Sailing,
                new Line(Fiddle, 0.16f, -0.1f, "A5/3 G5/1 | B4/2 D5/2 | E5/3 C5/1 | A4/4 | A5/2 C6/2 | B5/2 G5/2 | A5/4 | E5/4")),
        ], Room: 0.5f),
        ["BGM_TradeCity"] = new(132, 15,
        [
            new("G C G D G C D G", Trading, new Line(Pluck, 0.42f, 0.1f, MarketA)),
            new("Em C G D Em C D G", Sailing, new Line(Flute, 0.28f, 0.1f, MarketB)),
            new("C D Em G C D G D", Trading, new Line(Fiddle, 0.15f, -0.1f,
                "E5/2 G5/2 | F#5/3 D5/1 | G5/2 B5/2 | D5/4 | C5/1 E5/1 G5/2 | A5/2 F#5/2 | B5/2 G5/2 | A5/4")),
            new("G C G D G C D G", Trading, new Line(Flute, 0.26f, 0.2f, MarketA), new Line(Pluck, 0.3f, -0.2f, MarketA)),
            new("Em C G D Em C D G", Trading, new Line(Fiddle, 0.15f, -0.1f, MarketB)),
        ]),
        ["BGM_Challenges"] = new(126, 16,
        [
            new("Dm Bb C Dm Dm Bb C Dm", Marching, new Line(Horn, 0.15f, 0, TowerA)),
            new("F C Bb A Dm Bb C Dm", Marching, new Line(Fiddle, 0.16f, 0.1f, TowerB)),
            new("Bb C Dm Dm Gm Bb A A", Marching, new Line(Flute, 0.24f, 0.1f,
                "D5/2 F5/2 | G5/3 E5/1 | F5/2 A5/2 | D5/4 | Bb5/2 G5/2 | F5/2 D5/2 | E5/2 C#5/2 | A4/4")),
            new("Dm Bb C Dm Dm Bb C Dm", Marching, new Line(Fiddle, 0.15f, 0.1f, TowerA), new Line(Horn, 0.1f, -0.2f, TowerA)),
        ]),
        ["BGM_ReplayBattle"] = new(144, 17,
        [
            new("Em Em C D Em Em C B", Marching),
            new("Em Em C D Em G D Em", Marching,
                new Line(Horn, 0.16f, 0, "E5/3 B4/1 | E5/2 G5/2 | G5/3 E5/1 | F#5/4 | B5/3 G5/1 | D5/2 B5/2 | A5/2 F#5/2 | E5/4")),
            new("C D Em Em C D B B", Marching,
                new Line(Fiddle, 0.17f, 0.1f,
                    "E5/1 G5/1 C6/1 G5/1 | F#5/1 A5/1 D6/1 A5/1 | G5/1 B5/1 E6/1 B5/1 | B5/4 | C6/2 G5/2 | D6/2 A5/2 | B5/1 A5/1 F#5/1 D#5/1 | B4/4")),
            new("Em G C D Em G D Em", Marching,
                new Line(Horn, 0.15f, -0.1f,
                    "B5/2 E5/2 | D5/2 G5/2 | E5/2 C6/2 | A5/4 | G5/2 E5/2 | B5/2 D6/2 | A5/1 F#5/1 D5/1 F#5/1 | E5/4"),
                new Line(Fiddle, 0.1f, 0.3f, "E5/4 | G5/4 | E5/4 | F#5/4 | E5/4 | G5/4 | F#5/4 | E5/4")),
        ]),
        // hand to hand: a reel that does not stop for breath
        ["BGM_ReplayBattle02"] = new(176, 18,
        [
            new("Am Am G G Am Am G Am", Marching),
            new("Am Am G G Am F G Am", Marching, new Line(Fiddle, 0.18f, 0.1f,
                "A4/1 C5/1 E5/1 C5/1 | A5/1 E5/1 C5/1 E5/1 | G4/1 B4/1 D5/1 B4/1 | G5/1 D5/1 B4/1 D5/1 | A4/1 C5/1 E5/1 A5/1 | F5/1 A5/1 C6/1 A5/1 | B5/1 G5/1 D5/1 B4/1 | A4/4")),
            new("C G F Am C G F E", Marching,
                new Line(Fiddle, 0.17f, 0.1f,
                    "C6/2 G5/1 E5/1 | B5/2 G5/1 D5/1 | A5/1 F5/1 A5/1 C6/1 | A5/2 E5/2 | C6/1 B5/1 G5/1 E5/1 | D5/1 G5/1 B5/2 | C6/1 A5/1 F5/1 A5/1 | G#5/2 E5/2"),
                new Line(Horn, 0.12f, -0.2f, "E4/4 | D4/4 | F4/4 | E4/4 | G4/4 | D4/4 | F4/4 | E4/4")),
            new("Am Am G G Am F E Am", Marching,
                new Line(Fiddle, 0.15f, 0.2f,
                    "A5/1 G5/1 E5/1 C5/1 | A5/1 E5/1 A5/1 C6/1 | B5/1 G5/1 D5/1 G5/1 | B5/2 D6/2 | C6/1 A5/1 E5/1 A5/1 | C6/1 A5/1 F5/1 A5/1 | B5/1 G#5/1 E5/1 G#5/1 | A5/4"),
                new Line(Flute, 0.2f, -0.2f, "E5/4 | C5/4 | D5/4 | G5/4 | E5/4 | F5/4 | E5/4 | C5/4")),
        ]),
        // ashore: heavy steps towards the breach
        ["BGM_ReplayBattle03"] = new(120, 19,
        [
            new("Dm Dm Bb A Dm C Bb A", Marching),
            new("Dm C Bb A Dm Gm A Dm", Marching,
                new Line(Horn, 0.18f, 0, "D5/3 A4/1 | C5/2 E5/2 | D5/3 F5/1 | E5/4 | F5/3 D5/1 | G5/2 D5/2 | E5/2 C#5/2 | D5/4")),
            new("F C Gm Dm Bb F Gm A", Marching,
                new Line(Horn, 0.15f, -0.1f, "A5/3 F5/1 | G5/2 E5/2 | D5/2 G5/2 | F5/4 | D5/2 F5/2 | A5/3 F5/1 | G5/2 Bb5/2 | A5/4"),
                new Line(Fiddle, 0.11f, 0.3f, "C5/4 | G5/4 | Bb5/4 | A5/4 | F5/4 | C5/4 | D5/4 | C#5/4")),
            new("Dm C Bb A Dm Gm A Dm", Marching,
                new Line(Horn, 0.16f, 0, "D5/3 A4/1 | C5/2 E5/2 | D5/3 F5/1 | E5/4 | F5/3 D5/1 | G5/2 D5/2 | E5/2 C#5/2 | D5/4"),
                new Line(Fiddle, 0.13f, 0.25f,
                    "A5/1 F5/1 D5/1 F5/1 | G5/1 E5/1 C5/1 E5/1 | F5/1 D5/1 Bb4/1 D5/1 | E5/1 C#5/1 A4/1 C#5/1 | D5/1 F5/1 A5/2 | Bb5/1 G5/1 D5/1 G5/1 | A5/1 E5/1 C#5/1 E5/1 | D5/4")),
        ]),
    };
}
