namespace GaleHarbour;

/// <summary>What the data tables say about a piece of equipment, as dialogs show it.</summary>
public static class EquipmentTexts
{
    public static int GetLevel(this EQUIPMENT_INFO equipment) => TableItemInfo.Instance.Get(equipment._kind)?.EquipmentLevel ?? 0;

    /// <summary>Masterpieces have a name that says it all; others tell their level.</summary>
    public static string FullName(this EQUIPMENT_INFO equipment)
    {
        if (TableItemInfo.Instance.Get(equipment._kind) is not { } item) return "";
        var name = Text(item.itemName);
        return TableCraftEquipmentRecipeInfo.Instance.Get(equipment._kind)?.setType == 2 ? name
            : PublicUIMethod.GetLevelAndName(item.EquipmentLevel, name);
    }

    /// <summary>The level of its set, as it stands on the icon.</summary>
    public static string LevelText(this EQUIPMENT_INFO equipment) =>
        TableCraftEquipmentSetInfo.Instance.Get(PublicMethod.SetOf(equipment)) is { } set
            ? PublicUIMethod.GetEquipmentLevelString(set.level, set.setType) : "";

    /// <summary>Fills the display texts; nothing changes when the tables do not know the equipment.</summary>
    /// <param name="range">Show what each option could have become instead of what it is.</param>
    public static void RefreshDisplayInfo(this EQUIPMENT_INFO equipment, bool range)
    {
        if (TableItemInfo.Instance.Get(equipment._kind) is not { } item
            || TableCraftEquipmentRecipeInfo.Instance.Get(equipment._kind) is not { } recipe
            || TableCraftEquipmentSetInfo.Instance.Get(recipe._setKind) is not { } set) return;

        var legend = recipe.setType == 2;
        var grown = equipment.GetTotalGrowPoint();
        var display = equipment._displayInfo;
        display.Name = Text(item.itemName);
        display.IconName = item.itemIcon;
        display.AtlasName = item.atlasName;
        display.Level = !legend ? Text("UI_COMMON_LEVEL") + item.EquipmentLevel
            : Text(set.level < TableConstData.Instance.CONST_10_TIER_EQUIP_LEVEL
                ? "UI_QUEST_CHALLENGE_MASTER_LABEL" : "UI_LABEL_LEGEND_EQUIPMENT");
        display.GrowPoint = grown < 1 ? "" : $"[b]+{grown}[/b]";

        for (var i = 0; i < display.Options.Length; i++)
        {
            var option = display.Options[i] = new();
            if (TableBuffElemInfo.Instance.Get(equipment._optBuffKind[i]) is not { } buff) continue;

            option.Name = Text(buff.buffName);
            option.Value = range ? equipment.OptionRange(i, recipe.GetMinTier(equipment._grade), recipe.GetMaxTier(equipment._grade))
                : equipment.OptionValue(i, equipment._growingLv[i]);
        }
    }

    static (float Divisor, string Unit) Measure(NrBuffElemInfo buff) => buff.isMultiplier ? (100, "%") : (1, "");

    /// <summary>What an option gives when it has grown so far.</summary>
    public static string OptionValue(this EQUIPMENT_INFO equipment, int slot, short grown)
    {
        if (TableBuffElemInfo.Instance.Get(equipment._optBuffKind[slot]) is not { } buff) return "";
        return Number(Amount(equipment, buff, slot, grown)) + Measure(buff).Unit;
    }

    /// <summary>The number that an option is shown with.</summary>
    internal static float Amount(this EQUIPMENT_INFO equipment, int slot) =>
        TableBuffElemInfo.Instance.Get(equipment._optBuffKind[slot]) is { } buff
            ? Amount(equipment, buff, slot, equipment._growingLv[slot]) : 0;

    static float Amount(EQUIPMENT_INFO equipment, NrBuffElemInfo buff, int slot, short grown)
    {
        var divisor = Measure(buff).Divisor;
        var value = buff.isMultiplier ? equipment._optPercentage[slot] / divisor : equipment._optValue[slot];
        return Math.Abs(value) + Grown(equipment, slot, grown) / divisor;
    }

    /// <summary>What a piece can do; beside another one, what each of the two can do.</summary>
    public static List<EquipmentOption> Options(this EQUIPMENT_INFO piece, EQUIPMENT_INFO? instead = null)
    {
        List<EquipmentOption> options = [];
        foreach (var kind in piece._optBuffKind.Concat(instead?._optBuffKind ?? []).Where(kind => kind > 0).Distinct())
        {
            if (TableBuffElemInfo.Instance.Get(kind) is not { } buff) continue;
            var (value, now) = Find(piece);
            var (other, then) = instead == null ? ((string?)null, now) : Find(instead);
            options.Add(new(Text(buff.buffName), 0, value, other, then == now ? null : then > now));

            (string Text, float Amount) Find(EQUIPMENT_INFO one) => Array.IndexOf(one._optBuffKind, kind) is >= 0 and var slot
                ? (one.OptionValue(slot, one._growingLv[slot]), Amount(one, buff, slot, one._growingLv[slot])) : ("-", 0);
        }
        return options;
    }

    /// <summary>What an option can be in equipment of these tiers.</summary>
    public static string OptionRange(this EQUIPMENT_INFO equipment, int slot, int from, int to)
    {
        if (TableBuffElemInfo.Instance.Get(equipment._optBuffKind[slot]) is not { } buff
            || TableCraftEquipmentRecipeInfo.Instance.Get(equipment._kind) is not { } recipe
            || TableCraftEquipmentSetInfo.Instance.Get(recipe._setKind) is not { } set) return "";
        var (divisor, unit) = Measure(buff);
        return $"{Number(Amount(from, 0) / divisor)}~{Number(Amount(to, 1) / divisor)}{unit}";

        float Amount(int tier, float luck) => recipe.GetOptionAmount(buff, set.level, tier, luck);
    }

    /// <summary>What growth adds to an option.</summary>
    static float Grown(EQUIPMENT_INFO equipment, int slot, short level)
    {
        if (level < 1 || TableEquipmentGrowInfo.Instance.Get(equipment._kind) is not { } row
            || TableBuffElemInfo.Instance.Get(row.uidSlots[slot]) is not { } growth) return 0;
        growth.GetLevelData(level, out var data);
        return Math.Abs(data.quantity);
    }

    internal static string Number(float value) => Math.Abs(value).ToString("#0.##");
}
