using System.Globalization;

namespace GaleHarbour;

/// <summary>How the amount of a buff is shown: its name, its unit, and whether less is better.</summary>
public sealed class NrStatDefineDataInfo : ISetRow
{
    public const string CONST_MEASURE_PERCENT = "MEASURE_PERCENT";

    public int descKind, targetType, situationType, declineType;
    /// <summary>Names by the way the buff combines; the first is the default.</summary>
    [TextKey] public readonly string[] calcBuffNames = ["", "", "", ""];
    [TextKey] public string multiplyMeasureSuffix = "", additiveMeasureSuffix = "";

    public void SetData(Row row)
    {
        row.Cells().To(ref descKind).To(ref targetType).To(ref situationType).To(ref declineType).Skip()
            .To(calcBuffNames).To(ref multiplyMeasureSuffix).To(ref additiveMeasureSuffix);
        if (multiplyMeasureSuffix == "") multiplyMeasureSuffix = CONST_MEASURE_PERCENT;
    }

    public string buffName => calcBuffNames[0];

    /// <summary>The name for a way of combining; the default name where it has none of its own.</summary>
    public string GetBuffName(int type) => type is >= 0 and <= 3 && calcBuffNames[type] != "" ? calcBuffNames[type] : buffName;

    public double GetPrintedValue(double original, int targetType) =>
        declineType < 0 || targetType == (int)eBUFF_TARGET.ENEMY ? -original : original;

    /// <summary>Whether the player gains by the amount.</summary>
    public bool IsPositiveValue(double buffValue) => buffValue == 0 || buffValue < 0 == declineType < 0;

    public string MakePrintedBuffValueFormat(string numericFormat, bool mulType)
    {
        var unit = mulType ? multiplyMeasureSuffix : additiveMeasureSuffix;
        return numericFormat == "" || unit == "" ? numericFormat : numericFormat + NTextManager.Instance.GetText(unit);
    }

    public string GetPrintedString(double original, int targetType, bool isBPValue, bool isPercentage)
    {
        var value = (decimal)GetPrintedValue(original, targetType);
        if (isBPValue) return Math.Round(value * 0.0001m, 1).ToString("0.0", CultureInfo.InvariantCulture);
        if (isPercentage) return Math.Round(value * 0.01m, 1).ToString("0.0", CultureInfo.InvariantCulture) + "%";
        return Math.Round(value / 10000, 1).ToString("0.#", CultureInfo.InvariantCulture);
    }
}
