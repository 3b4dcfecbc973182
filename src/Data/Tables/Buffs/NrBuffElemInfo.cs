/*
 * Reads one buff element and turns its level cells into amounts. SetData must run first: it cleans
 * the stat kinds, parses each level through Level and builds the BuffProperty that describes the
 * buff without its strength. The MakeQuantity methods then scale the stored amounts, while the
 * GetEquip methods translate equipment level and grade into a pair of stored levels. Level numbers
 * start at 1.
 */
namespace GaleHarbour;

/// <summary>The smallest effect of the stat system: one change to one or more stats, with a value for each level.</summary>
public sealed class NrBuffElemInfo : ISetRow
{
    public uint uid;
    public int targetType, situationType;
    [Refers<TableStatDefineInfo>] public int buffDescKind;
    [TextKey] public string buffName = "";
    public List<int> statKinds = [];
    public int calcType;
    public bool isBasisPoint;
    public bool isRangedData;

    readonly List<LVDATA> _levels = [];

    public BuffProperty buffProperty { get; private set; } = new();

    public int levelDataCount => _levels.Count;
    public bool isMultiKind => statKinds.Count > 1;
    public bool isMultiplier => calcType == (int)eBUFF_CALCTYPE.BUFF_CALCTYPE_MULTIPLY;
    public bool isAdditive => calcType == (int)eBUFF_CALCTYPE.BUFF_CALCTYPE_ADDITIVE;
    public bool isDiscount => calcType == (int)eBUFF_CALCTYPE.BUFF_CALCTYPE_DISCOUNT;

    public void SetData(Row row)
    {
        var levels = row.Cells()
            .To(ref uid).To(ref targetType).To(ref situationType).Skip(3).To(ref buffDescKind).To(ref buffName)
            .To(ref statKinds, Bad.Skips).Text(out var calc).Text(out var unit);

        // Kinds below 1 and repeats are dropped, so 3, 0, 3, 5 becomes 3, 5. DefaultIfEmpty leaves
        // a single 0 when none remain, which keeps statKinds[0] on the next line valid.
        statKinds = statKinds.Where(kind => kind > 0).Distinct().DefaultIfEmpty().ToList();
        if (buffDescKind < 1) buffDescKind = statKinds[0];
        calcType = (int)(calc.Trim() switch
        {
            "MULTIPLY" => eBUFF_CALCTYPE.BUFF_CALCTYPE_MULTIPLY,
            "ADD" => eBUFF_CALCTYPE.BUFF_CALCTYPE_ADDITIVE,
            "DISCOUNT" => eBUFF_CALCTYPE.BUFF_CALCTYPE_DISCOUNT,
            _ => eBUFF_CALCTYPE.BUFF_CALCTYPE_NONE,
        });
        isBasisPoint = unit.Contains("BP");

        _levels.Clear();
        // The first empty cell ends the levels, so a gap would hide those behind it.
        for (levels = levels.Text(out var cell); cell != ""; levels = levels.Text(out cell)) _levels.Add(Level(cell));
        // Built last, because BuffProperty copies the kinds and must see the cleaned list.
        buffProperty = new(uid, targetType, situationType, statKinds);
    }

    /// <summary>A level is written as amount, as lowest~highest, or with the step behind: 1500~2500@50.</summary>
    LVDATA Level(string cell)
    {
        var at = cell.IndexOf(TableConst.AT);
        // Without a readable step behind the @, the step is 100 for basis points and 1 otherwise.
        var snap = isBasisPoint ? 100L : 1;
        if (at >= 0 && long.TryParse(cell.AsSpan(at + 1), out var given)) snap = given;

        var ends = (at > 0 ? cell[..at] : cell).Split(TableConst.SWUNGDASH);
        // One ranged level marks the whole element, and later plain levels do not reset it.
        isRangedData |= ends.Length > 1;
        long.TryParse(ends[0], out var first);
        // The range is stored as a distance: 1500~2500@50 gives quantity 1500, range 1000, step
        // 50. For a plain 1500 both ends are the same text, so the range is 0.
        return new(first, long.TryParse(ends[^1], out var last) ? last - first : 0, snap);
    }

    public bool ContainsKind(int kind) => statKinds.Contains(kind);

    public bool IsExistLevel(int buffLevel) => buffLevel >= 1 && buffLevel <= _levels.Count;

    public bool GetLevelData(int buffLevel, out LVDATA data)
    {
        data = IsExistLevel(buffLevel) ? _levels[buffLevel - 1] : default;
        return IsExistLevel(buffLevel);
    }

    /// <summary>
    /// Basis points are always scaled, so 1500 becomes 0.15. Other units are scaled only on
    /// request, and never when additive.
    /// </summary>
    double Factor(bool convertPctToRate) => isBasisPoint || convertPctToRate && !isAdditive ? BuffRef.VALUE_PER_UNITNUM : 1;

    public double MakeQuantity(int buffLevel, bool convertPctToRate) =>
        GetLevelData(buffLevel, out var data) ? data.quantity * Factor(convertPctToRate) : 0;

    /// <summary>The amount of the first level that gives anything.</summary>
    public double MakeQuantity_Min(bool convertPctToRate) =>
        _levels.Find(data => data.quantity != 0 || isRangedData && data.range != 0).quantity * Factor(convertPctToRate);

    /// <summary>
    /// Takes the top of the last level, so it is the maximum only if the levels rise.
    /// </summary>
    public double MakeQuantity_Max(bool convertPctToRate) =>
        _levels.Count > 0 ? (_levels[^1].quantity + _levels[^1].range) * Factor(convertPctToRate) : 0;

    /// <summary>
    /// The lowest and the highest tier that an option of a crafted equipment can have; better equipment starts ten levels further up.
    /// </summary>
    public void GetEquipLevelData(NrCraftEquipmentRecipeInfo rcpInfo, int equipLevel, int grade, out LVDATA lvdMin, out LVDATA lvdMax)
    {
        // Each threshold reached moves the tiers up by ten: level 20 passes 8 and 16, so buffLevel
        // is 3 and 20 is added. From level 29 on it is 60.
        ReadOnlySpan<int> steps = [8, 16, 21, 24, 27, 29];
        var passed = 0;
        foreach (var step in steps)
            if (equipLevel >= step) passed++;
        GetEquipLevelData_LegendEquip(rcpInfo, passed + 1, grade, out lvdMin, out lvdMax);
    }

    public void GetEquipLevelData_LegendEquip(NrCraftEquipmentRecipeInfo rcpInfo, int buffLevel, int grade, out LVDATA lvdMin,
        out LVDATA lvdMax)
    {
        // With a lowest tier of 4 and buffLevel 3, level 24 is read. A level outside the list
        // gives zeros.
        GetLevelData(rcpInfo.GetMinTier(grade) + 10 * (buffLevel - 1), out lvdMin);
        GetLevelData(rcpInfo.GetMaxTier(grade) + 10 * (buffLevel - 1), out lvdMax);
    }
}
