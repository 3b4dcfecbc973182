namespace GaleHarbour;

/// <summary>A tier that a piece of equipment can have; its own one stands out.</summary>
public sealed record TierCell(int Tier, bool IsOwn)
{
    /// <summary>All tiers that a piece can have, the lowest first.</summary>
    public static IEnumerable<TierCell> Of(EQUIPMENT_INFO piece) =>
        TableCraftEquipmentRecipeInfo.Instance.Get(piece._kind) is not { } recipe ? []
        : Enumerable.Range(recipe.GetMinTier(piece._grade), recipe.GetMaxTier(piece._grade) - recipe.GetMinTier(piece._grade) + 1)
            .Select(tier => new TierCell(tier, tier == piece._grade));
}

public sealed class TierCellRow : Row<TierCell>
{
    public enum Components { Sprite_Tier, Label_Tier }

    protected override void Show(TierCell cell)
    {
        var color = TableTierColorInfo.Instance.GetColor(cell.Tier);
        SetSpriteColor(Components.Sprite_Tier, cell.IsOwn ? color : color.WithAlpha(0.2f));
        SetText(Components.Label_Tier, cell.Tier.ToString());
        SetTextColor(Components.Label_Tier, cell.IsOwn ? Theme.On(color) : TableTierColorInfo.Instance.GetTextColor(cell.Tier).WithAlpha(1));
    }
}
