namespace GaleHarbour;

/// <summary>What worn equipment gives the lord: the options of each piece, their growth, and the bonus of a full set.</summary>
public static class EquipmentBuffs
{
    const int FullSet = 6;

    static TableBuffElemInfo Elems => TableBuffElemInfo.Instance;

    /// <summary>The first empty slot ends the options. Each has a plain value or a share in ten-thousandths.</summary>
    public static List<BuffUnit> OfOptions(long owner, int ownerType, int[] uids, float[] values, float[] shares)
    {
        List<BuffUnit> buffs = [];
        for (var i = 0; i < uids.Length && uids[i] > 0; i++)
        {
            var share = (long)shares[i];
            if (Elems.Get(uids[i]) is not { } elem || share == 0 && values[i] == 0) continue;
            var buff = Elems.MakeReferenceBuffUnit(elem, 0, owner, ownerType);
            if (share != 0) buff.SetUnitValue(share, (int)eBUFF_CALCTYPE.BUFF_CALCTYPE_MULTIPLY);
            else buff.SetRealValue(values[i], (int)eBUFF_CALCTYPE.BUFF_CALCTYPE_ADDITIVE);
            buffs.Add(buff);
        }
        return buffs;
    }

    public static List<BuffUnit> OfGrowth(long owner, int ownerType, int kind, short[] levels)
    {
        var uids = TableEquipmentGrowInfo.Instance.Get(kind)?.uidSlots ?? [];
        return [.. uids.Zip(levels).Where(slot => slot.Second > 0)
            .SelectMany(slot => Elems.MakeBuffUnitsByID(owner, ownerType, slot.Second, [slot.First]))];
    }

    /// <summary>Whether the pieces make a full set; then also the lowest tier among them and the set of that piece.</summary>
    public static bool IsFullSet(IEnumerable<(int Set, int Tier)> pieces, out int set, out int tier)
    {
        var all = pieces.ToList();
        var full = all.GroupBy(piece => piece.Set).Any(same => same.Count() >= FullSet);
        (set, tier) = full ? all.MinBy(piece => piece.Tier) : (0, 0);
        return full;
    }

    /// <summary>A set gives the bonus of every tier up to its lowest piece.</summary>
    public static List<BuffUnit> OfSet(long owner, int ownerType, int set, int tier) =>
        TableCraftEquipmentSetInfo.Instance.Get(set) is not { } row ? []
            : Elems.MakeBuffUnitsByID(owner, ownerType, row.level,
                row.buffsPerTier.Take(tier + 1).Reverse().SelectMany(uids => uids ?? []));
}
