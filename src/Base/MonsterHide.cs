namespace GaleHarbour;

/// <summary>The colour that elders of a kind have over their own. A monster's row says how old it is, at 0 it has grown none.</summary>
public static class MonsterHide
{
    static readonly Color _grey = Color.Hex("A9B2BC"), _deep = Color.Hex("7C8CF0"), _black = Color.Hex("5A5566");

    public static Color Of(int variation) => variation switch { 1 => _grey, 2 => _deep, 3 => _black, _ => Color.White };
}
