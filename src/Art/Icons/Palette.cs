namespace GaleHarbour.Art;

/// <summary>The colours of the whole game: a warm harbour before a deep sea.</summary>
public static class Palette
{
    public static readonly Color
        Gold = Color.Hex("F2B93B"), Brass = Color.Hex("C88A2E"), Silver = Color.Hex("C9D6DE"), Iron = Color.Hex("7C8B99"),
        Steel = Color.Hex("A9BAC6"),
        Wood = Color.Hex("A9713F"), Bark = Color.Hex("6F4526"), Plank = Color.Hex("C4935A"), Straw = Color.Hex("E8C76A"),
        Bread = Color.Hex("D99A4E"),
        Paper = Color.Hex("F3E4C0"), Sail = Color.Hex("F6F0E0"), Night = Color.Hex("2B3A4A"), Stone = Color.Hex("B4AFA3"),
        Slate = Color.Hex("6C7A86"),
        Red = Color.Hex("D2483F"), Wine = Color.Hex("8E2F3C"), Roof = Color.Hex("C65B3C"), Orange = Color.Hex("EE8434"),
        Flame = Color.Hex("FFC44D"),
        Leaf = Color.Hex("6FA650"), Grass = Color.Hex("8DBB5A"), Moss = Color.Hex("4E7A45"), Sea = Color.Hex("2E8CA8"),
        Deep = Color.Hex("1B5675"), Foam = Color.Hex("DFF4F2"),
        Sky = Color.Hex("7CC3E0"), Navy = Color.Hex("24425E"), Violet = Color.Hex("8467B0"), Skin = Color.Hex("E9B98F"),
        White = Color.Hex("FBF8EF"), Dark = Color.Hex("38424D");
}
