namespace GaleHarbour;

/// <summary>The VIP levels, in groups.</summary>
public sealed class TableVipInfo : KeyTable<TableVipInfo, int, NrVipDataInfo>
{
    TableVipInfo() : base(row => row.VipLevel, Duplicates.Refuse) { }

    public List<NrVipDataInfo> GetGroupList(int vipGroup) => [.. Rows.Values.Where(row => row.VipGroup == vipGroup)];

    public int GetMaxVipLevelByGroup(int vipGroup) => GetGroupList(vipGroup).Select(row => row.VipLevel).DefaultIfEmpty().Max();

    public int GetMinVipLevelByGroup(int vipGroup) => GetGroupList(vipGroup).Select(row => row.VipLevel).DefaultIfEmpty().Min();

    public int GetGroupByLevel(int vipLevel) => Get(vipLevel)?.VipGroup ?? 0;

    /// <summary>The place of a level in its group, from 1.</summary>
    public int GetLevelInGroup(int vipLevel) => GetGroupList(GetGroupByLevel(vipLevel)).Count(row => row.VipLevel <= vipLevel);

    public int TotalCount() => Rows.Count;

    /// <summary>The first level that gives a buff; 0 when none does.</summary>
    public int WhenOpenVipBuffFromLevel(uint BuffUID) => Rows.Values.OrderBy(row => row.VipLevel).FirstOrDefault(row =>
        row.buffElems.Exists(elem => elem.uid == BuffUID && elem.GetLevelData(row.VipLevel, out var data) && data.quantity != 0))
        ?.VipLevel ?? 0;

    /// <summary>The level that helps a stat most; 0 when none does.</summary>
    public int GetMaxLevelByStatKind(int statKind) => (
        from row in Rows.Values
        from elem in row.buffElems
        where elem.ContainsKind(statKind)
        let quantity = TableBuffElemInfo.Instance.MakeQuantity(elem, row.VipLevel, elem.isMultiplier)
        where quantity > 0
        orderby quantity descending
        select row.VipLevel).FirstOrDefault();
}
