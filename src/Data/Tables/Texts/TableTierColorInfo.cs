namespace GaleHarbour;

/// <summary>The colours of tiers and grades.</summary>
public sealed class TableTierColorInfo : KeyTable<TableTierColorInfo, int, NrTierColorInfo>
{
    TableTierColorInfo() : base(row => row.Tier, Duplicates.KeepFirst) { }

    const string Default = "8F7255FF";

    public Color GetColor(int tier) => Get(tier)?.ColorValue ?? GetDefaultColor();

    public Color GetDefaultColor() => Color.Hex(Default);

    public Color GetTextColor(int tier) => Get(tier)?.TextColorValue ?? GetDefaultTextColor();

    public Color GetDefaultTextColor() => GetDefaultColor().WithAlpha(0.5f);

    public KIND_OBJ GetEffect(int tier) => Get(tier)?.EffectValue ?? KIND_OBJ.Empty;

    public string GetColorString(int tier) => Get(tier)?.ColorString ?? GetDefaultColorString();

    public string GetDefaultColorString() => Default;
}
