namespace GaleHarbour;

/// <summary>What the data tables say about a piece of equipment, as dialogs show it.</summary>
public static class EquipmentTexts
{
    public static int GetLevel(this EQUIPMENT_INFO equipment) => TableItemInfo.Instance.Get(equipment._kind)?.itemvalue1 ?? 0;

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
        display.Level = !legend ? Text("UI_COMMON_LEVEL") + item.itemvalue1
            : Text(set.level < TableConstData.Instance.CONST_10_TIER_EQUIP_LEVEL ? "UI_QUEST_CHALLENGE_MASTER_LABEL" : "UI_LABEL_LEGEND_EQUIPMENT");
        display.GrowPoint = grown < 1 ? "" : $"[b]+{grown}[/b]";

        for (var i = 0; i < display.Options.Length; i++)
        {
            var option = display.Options[i] = new();
            if (TableBuffElemInfo.Instance.Get(equipment._optBuffKind[i]) is not { } buff) continue;

            var (divisor, unit) = buff.isMultiplier ? (100f, "%") : (1f, "");
            option.Name = Text(buff.buffName);
            if (range)
            {
                LVDATA lowest, highest;
                if (legend) buff.GetEquipLevelData_LegendEquip(recipe, recipe.buffLevel, equipment._grade, out lowest, out highest);
                else buff.GetEquipLevelData(recipe, set.level, equipment._grade, out lowest, out highest);
                option.Value = $"{Number(lowest.quantity / divisor)}~{Number((highest.quantity + highest.range) / divisor)}{unit}";
            }
            else
            {
                var value = buff.isMultiplier ? equipment._optPercentage[i] / divisor : equipment._optValue[i];
                option.Value = Number(Math.Abs(value) + Grown(equipment, i) / divisor) + unit;
            }
        }
    }

    /// <summary>What growth adds to an option.</summary>
    static float Grown(EQUIPMENT_INFO equipment, int slot)
    {
        if (equipment._growingLv[slot] < 1 || TableEquipmentGrowInfo.Instance.Get(equipment._kind) is not { } row || TableBuffElemInfo.Instance.Get(row.uidSlots[slot]) is not { } growth) return 0;
        growth.GetLevelData(equipment._growingLv[slot], out var level);
        return Math.Abs(level.quantity);
    }

    static string Number(float value) => Math.Abs(value).ToString("#0.##");
}
