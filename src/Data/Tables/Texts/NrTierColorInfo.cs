namespace GaleHarbour;

/// <summary>How things of a tier are coloured.</summary>
public sealed class NrTierColorInfo : ISetRow
{
    public int Tier;
    public string ColorString = "", TextColorString = "";
    [TextKey] public string TierTextKey = "";
    public KIND_OBJ EffectValue;

    public void SetData(Row row) => row.Cells()
        .To(ref Tier).To(ref ColorString).To(ref TextColorString).To(ref TierTextKey).Name(ref EffectValue);

    public Color ColorValue => Parse(ColorString);
    public Color TextColorValue => Parse(TextColorString);

    static Color Parse(string hex) => Color.TryParse(hex, out var color) ? color : Color.White;
}
