using System.Globalization;

namespace GaleHarbour;

/// <summary>One line of what a research gives: at the level that is learned, and at the next.</summary>
public readonly record struct ResearchEffect(string Name, string Now, string Next)
{
    /// <summary>None for a research that only opens something.</summary>
    public static List<ResearchEffect> Of(RSSkillTree.RSNode node)
    {
        var (look, now, next) =
            (node.Look, node.Now?.buffElems ?? [], TableRoyalSocietyInfo.Instance.Get(node.Kind, node.Level + 1)?.buffElems ?? []);
        return [.. Enumerable.Range(0, Math.Min(now.Count, look?._desc.Length ?? 0))
            .Select(i => new ResearchEffect(Text(look!._desc[i]), Amount(now, i, node.Level), Amount(next, i, node.Level + 1)))];

        string Amount(List<NrBuffElemInfo> elems, int i, int level)
        {
            var unit = look!._measure[i] == NrStatDefineDataInfo.CONST_MEASURE_PERCENT ? "%" : "";
            if (i >= elems.Count || TableStatDefineInfo.Instance.Get(elems[i]) is not { } stat) return "0" + unit;
            var quantity = TableBuffElemInfo.Instance.MakeQuantity(elems[i], level, false) * (elems[i].isAdditive ? 1 : 100);
            return stat.GetPrintedValue(quantity, elems[i].targetType).ToString("0.##", CultureInfo.InvariantCulture) + unit;
        }
    }

    /// <summary>Fills the two lines that a dialog has for effects, and hides what it needs not.</summary>
    public static void ShowLines(BoundPart form, List<ResearchEffect> effects,
        Func<int, (Enum Line, Enum Amounts, Enum Name, Enum Now)> controls)
    {
        for (var i = 0; i < 2; i++)
        {
            var (line, amounts, name, now) = controls(i);
            var shown = i < effects.Count;
            form.SetActive(line, shown || i == 0);
            form.SetActive(amounts, shown);
            if (!shown) continue;
            form.SetText(name, effects[i].Name);
            form.SetText(now, effects[i].Now);
        }
    }

    /// <summary>Name, picture and level, as every dialog about one research begins.</summary>
    public static void ShowHead(BoundPart form, RSSkillTree.RSNode node, Enum title, Enum number, Enum icon, Enum debuff)
    {
        form.SetText(title, Text(node.Look?._name ?? ""));
        form.SetText(number, $"{node.Level}/{node.MaxLevel}");
        form.SetSprite(icon, node.Look?._AtalsName ?? "", node.Look?._iconName ?? "");
        form.SetActive(debuff, node.IsDebuff);
    }
}
