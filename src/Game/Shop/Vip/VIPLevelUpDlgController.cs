namespace GaleHarbour;

/// <summary>The colours of the patrons' levels.</summary>
public static class VIPLevelUpDlgController
{
    static readonly Color[] _colors =
        [Color.Hex("D8C9A3"), Color.Hex("9CC2A5"), Color.Hex("7FB5D6"), Color.Hex("B79AD8"), Color.Hex("E8B85A"), Color.Hex("F0945A")];

    public static Color GetColor(int level) => _colors[Math.Clamp((level - 1) / 2, 0, _colors.Length - 1)];
}
