namespace GaleHarbour;

/// <summary>How likely a tier is, in hundredths of a percent.</summary>
public sealed record TierChance(int Tier, int Ratio);

public sealed class TierChanceRow : Row<TierChance>
{
    public enum Components { Sprite_Tier, Label_Tier, Label_Percentage }

    protected override void Show(TierChance chance)
    {
        var color = TableTierColorInfo.Instance.GetTextColor(chance.Tier).WithAlpha(1);
        SetText(Components.Label_Tier, string.Format(Text("UI_COMMON_TIER"), chance.Tier));
        SetTextColor(Components.Label_Tier, color);
        SetText(Components.Label_Percentage, (chance.Ratio * 0.01).ToString(chance.Ratio < 100 ? "0.##" : "0.#") + "%");
    }
}
