namespace GaleHarbour;

/// <summary>A row of cells in the colours of the tiers that a piece of equipment can have; the cell of its own glows.</summary>
public sealed class TierBarometer(Node? parent)
{
    public sealed record TierUnit(Sprite? Color, Label? Ratio, Sprite? Glow, Label? Tier);

    readonly List<TierUnit> _tierunits = [];

    public void Add(Sprite? color, Label? ratio, Sprite? glow, Label? tier) => _tierunits.Add(new(color, ratio, glow, tier));
    public int GetCount() => _tierunits.Count;
    public TierUnit? GetUnit(int index) => (uint)index < (uint)_tierunits.Count ? _tierunits[index] : null;

    /// <param name="kind">The recipe that says which tiers there are; -1 shows those around the grade.</param>
    public void UpdateTier(int grade, int kind)
    {
        var count = _tierunits.Count;
        var (first, last) = kind != -1 && TableCraftEquipmentRecipeInfo.Instance.Get(kind) is { } recipe
            ? (recipe.GetMinTier(grade), recipe.GetMaxTier(grade)) : grade < count ? (0, count) : (grade - count, grade);
        for (var tier = first; tier <= last; tier++) Update(tier - first, tier, 0, tier == grade);
    }

    /// <param name="ratio">In hundredths of a percent.</param>
    public void Update(int index, int tier, int ratio, bool glow)
    {
        if (GetUnit(index) is not { } unit) return;
        var color = TableTierColorInfo.Instance.GetTextColor(tier);
        if (unit.Color != null) unit.Color.Color = color;
        if (unit.Ratio != null) (unit.Ratio.Text, unit.Ratio.Color) = ($"{ratio * 0.01:0.00}%", color.WithAlpha(1));
        if (unit.Glow != null) (unit.Glow.Color, unit.Glow.Node.On) = (color, glow);
        if (unit.Tier != null)
            (unit.Tier.Text, unit.Tier.Color) =
                (TableTierColorInfo.Instance.Get(tier) == null ? "" : string.Format(Text("UI_COMMON_TIER"), tier), color.WithAlpha(1));
    }

    public void Activate(bool state)
    {
        if (parent != null) parent.On = state;
    }

    public void Show() => Activate(true);
    public void Hide() => Activate(false);
}
