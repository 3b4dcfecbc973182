namespace GaleHarbour;

/// <summary>How a piece of equipment is made, and which options it can have.</summary>
public sealed class NrCraftEquipmentRecipeInfo : ISetRow
{
    [Refers<TableItemInfo>] public int _ceKind;
    [Refers<TableCraftEquipmentSetInfo>] public int _setKind;
    public short setType, buffLevel;
    /// <summary>The materials by slot: their group and how many of them.</summary>
    public readonly int[] _materialgroup = new int[6], _cntMaterial = new int[6];
    /// <summary>The buffs of the options.</summary>
    [Refers<TableBuffElemInfo>] public readonly uint[] _bufUidSlots = new uint[6];
    public short tierGrade;

    public int needSlotCnt => _materialgroup.Count(group => group != 0);
    public int bufUidCnt => _bufUidSlots.Count(uid => uid != 0);

    public void SetData(Row row)
    {
        var cells = row.Cells().To(ref _ceKind).To(ref _setKind).To(ref setType).To(ref buffLevel);
        for (var slot = 0; slot < _materialgroup.Length; slot++)
            cells = cells.Pair(ref _materialgroup[slot], ref _cntMaterial[slot], Bad.IsZero);
        cells.To(_bufUidSlots).To(ref tierGrade);
    }

    /// <summary>The least and the most that an option can be in a piece of a tier. Masterpieces have their own scale.</summary>
    public void GetOptionData(NrBuffElemInfo option, int setLevel, int tier, out LVDATA least, out LVDATA most)
    {
        if (setType == (short)GameDefine.eEQUIPMENT_SET_TYPE.MASTER)
            option.GetEquipLevelData_LegendEquip(this, buffLevel, tier, out least, out most);
        else option.GetEquipLevelData(this, setLevel, tier, out least, out most);
    }

    const float Luck = 0.5f;

    /// <summary>What an option is in a piece of a tier. A higher tier is always better; within a tier there is luck.</summary>
    /// <param name="luck">From 0 to 1.</param>
    public float GetOptionAmount(NrBuffElemInfo option, int setLevel, int tier, float luck)
    {
        var (lowest, highest) = (GetMinTier(tier), GetMaxTier(tier));
        GetOptionData(option, setLevel, tier, out var least, out var most);
        var share = Math.Clamp((tier - lowest - Luck * (1 - luck)) / (highest - lowest), 0, 1);
        return least.quantity + MathF.Round((most.quantity + most.range - least.quantity) * share);
    }

    static int TenTiers => TableConstData.Instance.CONST_10_TIER_EQUIP_TIER_GRADE;

    /// <summary>The lowest tier that an option can get in equipment of a grade.</summary>
    public int GetMinTier(int grade)
    {
        if (tierGrade == 4) return grade > 3 ? 4 : 3;
        if (tierGrade != TenTiers) return tierGrade;
        return grade == 0 ? 1 : Math.Min(grade, 5);
    }

    public int GetMaxTier(int grade)
    {
        if (tierGrade == 4) return grade > 3 ? 9 : 8;
        if (tierGrade != TenTiers) return tierGrade + 5;
        return grade == 0 ? 6 : grade >= 5 ? 10 : TenTiers + 5;
    }
}
