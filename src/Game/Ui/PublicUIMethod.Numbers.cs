namespace GaleHarbour;

// Numbers and percentages as texts.
public static partial class PublicUIMethod
{
    public static string ThousandSeparateString(long value) => $"{value:N0}";
    public static string ThousandSeparateString(double value) => $"{value:#,0.###}";
    /// <summary>Cut down to two decimals, not rounded.</summary>
    public static string TwoDecimalPlacesString(double value) => $"{Math.Floor(value * 100) / 100:#,0.00}";
    /// <summary>The short form of a large number.</summary>
    public static string GetUnitizedString(long number) => Pending.Value(number.ToString());
    public static string HaveNeedCompareString(long iHave, long iNeed) => Pending.Value($"{iHave}/{iNeed}");

    /// <summary>The text marked up in a colour.</summary>
    public static string GetWUIColorString(string text, Color c) =>
        string.IsNullOrEmpty(text) ? "" : $"[c][{(int)(c.R * 255):X2}{(int)(c.G * 255):X2}{(int)(c.B * 255):X2}]{text}[-][/c]";

    public static string GetPercentString() => "%";
    public static string ApplyPercentString(float value, string percent) => value + percent;
    public static string ApplyPercentString(string value) => value + "%";
    public static string Apply10ThousandPercentString(int v10t, int precision) => Pending.Value("");
    public static string GetBuffStatValueString(double value, bool IntVal, bool Percent, double growValue, bool growIntVal, bool growPercent) => Pending.Value("");
    public static string GetBuffStatValueString(double v1, double v2, bool IntVal, bool Percent) => Pending.Value("");
}
