namespace GaleHarbour;

// Numbers and percentages as texts.
public static partial class PublicUIMethod
{
    public const string
        BASE_GAUGE_BLUE = "Base_Gauge_Blue", BASE_GAUGE_RED = "Base_Gauge_Red", BASE_GAUGE_BROWN = "Base_Gauge_Brown",
        BASE_GAUGE_GREEN = "Base_Gauge_Green", BASE_GAUGE_YELLOW = "Base_Gauge_Yellow";

    public static readonly Color
        COLOR_STAT_NEUTRAL = Color.Bytes(156, 149, 140), COLOR_STAT_POSITIVE = Color.Bytes(206, 236, 36),
            COLOR_STAT_NEGATIVE = Color.Bytes(225, 79, 79),
        COLOR_FIELD_RESOURCE_BONUS = Color.Hex("F9CB42"), COLOR_FIELD_RESOURCE_NORMAL = Color.Hex("E3C27D");

    /// <summary>The colours of the elements: none, fire, water, wind, light, dark.</summary>
    public static IReadOnlyList<Color> MateAttrColorList { get; } =
        [Color.White, Color.Hex("FB0000"), Color.Hex("0089FB"), Color.Hex("12C200"), Color.Hex("FDCC00"), Color.Hex("9100C8")];

    public static string ThousandSeparateString(long value) => $"{value:N0}";
    /// <summary>Cut down to two decimals, not rounded.</summary>
    public static string TwoDecimalPlacesString(double value) => $"{Math.Floor(value * 100) / 100:#,0.00}";

    /// <summary>What a buff adds or takes, in the colour of its sign; nothing for 0.</summary>
    public static string GetSignedString(double value, string unit = "") => value == 0 ? ""
        : GetWUIColorString($"{value:+#,0.##;-#,0.##}{unit}", value > 0 ? Theme.Good : Theme.Bad);

    /// <summary>The short form of a large number, cut down: 1.2K for 1299.</summary>
    public static string GetUnitizedString(long number)
    {
        const string units = "KMBT";
        if (number is > -1000 and < 1000) return number.ToString();
        decimal value = number;
        var unit = -1;
        for (; Math.Abs(value) >= 1000 && unit < units.Length - 1; unit++) value /= 1000;
        return Math.Abs(value) >= 1000 ? $"{value:N0}{units[unit]}" : $"{Math.Truncate(value * 10) / 10:F1}{units[unit]}";
    }

    /// <summary>What the player has of what is needed, red when it is too little.</summary>
    public static string HaveNeedCompareString(long iHave, long iNeed)
    {
        var have = Held(iHave, iNeed);
        return $"{(iHave < iNeed ? GetWUIColorString(have, COLOR_STAT_NEGATIVE) : have)}/{iNeed:N0}";
    }

    /// <summary>Whoever has plenty need not know it to the last log.</summary>
    public static string Held(long have, long need) =>
        have >= Math.Max(100_000, need) ? GetUnitizedString(have) : $"{have:N0}";

    /// <summary>The text marked up in a colour.</summary>
    public static string GetWUIColorString(string text, Color c) =>
        string.IsNullOrEmpty(text) ? "" : $"[c][{Hex(c.R)}{Hex(c.G)}{Hex(c.B)}]{text}[-][/c]";
    static string Hex(float part) => ((int)MathF.Round(part * 255)).ToString("X2");

    public static string GetPercentString() => "%";
    public static string ApplyPercentString(float value, string percent) => value + percent;
    public static string ApplyPercentString(string value) => value + "%";

    /// <summary>Ten-thousandths as percent, without their sign.</summary>
    public static string Apply10ThousandPercentString(int v10t, int precision)
    {
        var percent = Math.Abs((long)v10t) * 0.01m;
        return precision == 0 ? $"{Math.Truncate(percent)}%"
            : $"{percent.ToString(precision switch { 1 => "#0.#", 2 => "#0.##", _ => "#0.###" })}%";
    }

    /// <summary>What an option of equipment gives, and what growth adds to it.</summary>
    public static string GetBuffStatValueString(double value, bool IntVal, bool Percent, double growValue, bool growIntVal,
        bool growPercent)
    {
        var text = IntVal ? $"{Math.Truncate(value)}" : $"{Math.Abs(value) * (Percent ? 0.01 : 0.0001):#0.##}%";
        if (growValue == 0) return text;
        return text + (growIntVal ? $", +{Math.Truncate(growValue)}" : $", +{Math.Abs(growValue) * (growPercent ? 100 : 1):#0.##}%");
    }

    public static string GetBuffStatValueString(double v1, double v2, bool IntVal, bool Percent)
    {
        if (IntVal) return $"{Math.Truncate(v1)}~{Math.Truncate(v2)}";
        var scale = Percent ? 0.01 : 0.0001;
        return $"{Math.Abs(v1) * scale:#0.##}~{Math.Abs(v2) * scale:#0.##}%";
    }
}
