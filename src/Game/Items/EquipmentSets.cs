using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>What sets of equipment take and give.</summary>
public static class EquipmentSets
{
    public static bool IsMasterpiece(this NrCraftEquipmentSetInfo set) => set.setType == (short)eEQUIPMENT_SET_TYPE.MASTER;

    /// <summary>The workshop, or one of the masters, has reached the level of the set.</summary>
    public static bool IsOpen(this NrCraftEquipmentSetInfo set) => set.level <= (set.IsMasterpiece()
        ? Enumerable.Range(1, LordInfoDlg.Slots).Max(part => User.Instance.MasterContainer.GetMasterLevel(part))
        : Territory.Instance.GetBuildLevelFromKind(KIND_BUILD_WORKSHOP));

    public static string Title(this NrCraftEquipmentSetInfo set) =>
        set.IsMasterpiece() ? Text(set.setName) : PublicUIMethod.GetLevelAndName(set.level, Text(set.setName));

    /// <summary>A line of what a full set gives. Without an effect it begins a tier.</summary>
    public sealed record Bonus(int Tier, bool IsOwn, string Effect = "", string Amount = "");

    /// <summary>The options of several pieces, those of one kind added up.</summary>
    public static List<Bonus> Sum(IEnumerable<EQUIPMENT_INFO> pieces) =>
    [
        .. from piece in pieces
           from slot in Enumerable.Range(0, piece._optBuffKind.Length)
           let buff = TableBuffElemInfo.Instance.Get(piece._optBuffKind[slot])
           where buff != null
           group piece.Amount(slot) by (buff.buffName, buff.isMultiplier) into same
           select new Bonus(0, false, Text(same.Key.buffName), EquipmentTexts.Number(same.Sum()) + (same.Key.isMultiplier ? "%" : "")),
    ];

    /// <summary>What a full set gives, tier by tier; each gives also what those below it give.</summary>
    /// <param name="worn">The lowest tier of a full set that is worn; 0 for none.</param>
    public static List<Bonus> Bonuses(this NrCraftEquipmentSetInfo set, int worn)
    {
        var tiers = Enumerable.Range(0, set.buffsPerTier.Length).Where(tier => set.buffsPerTier[tier] is [> 0, ..]).ToList();
        var own = tiers.LastOrDefault(tier => tier <= worn);
        List<Bonus> lines = [];
        Dictionary<string, (NrBuffElemInfo Buff, double Sum)> sums = [];
        foreach (var tier in tiers)
        {
            foreach (var id in set.buffsPerTier[tier])
            {
                if (TableBuffElemInfo.Instance.Get(id) is not { } buff) continue;
                buff.GetLevelData(set.level, out var data);
                sums[buff.buffName] = (buff, sums.GetValueOrDefault(buff.buffName).Sum + data.quantity);
            }
            lines.Add(new(tier, tier == own));
            lines.AddRange(sums.Select(each => new Bonus(tier, tier == own, Text(each.Key),
                PublicUIMethod.GetBuffStatValueString(each.Value.Sum, !each.Value.Buff.isBasisPoint, !each.Value.Buff.isAdditive, 0,
                    false, false))));
        }
        return lines;
    }
}
