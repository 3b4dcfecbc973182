namespace GaleHarbour;

/// <summary>What a level of patronage gives, and what the next one will.</summary>
public sealed record VipPrivilege(NrVipUiDataInfo Row, int Level, int NextLevel)
{
    public string Now => VipInfo.Worth(Row.VipKind, Level);
    public string Next => NextLevel > Level ? VipInfo.Worth(Row.VipKind, NextLevel) : "";
    public int OpensAt => TableVipInfo.Instance.WhenOpenVipBuffFromLevel(Row.VipKind);

    /// <summary>Those that the level's group knows, in the order in which they open.</summary>
    public static IEnumerable<VipPrivilege> Of(NrVipDataInfo level, int lastOfGroup) =>
        TableVipUiInfo.Instance.GetAll().Values.Select(row =>
            new VipPrivilege(row, level.VipLevel, Math.Min(lastOfGroup, level.VipLevel + 1)))
            .Where(privilege => privilege.OpensAt <= lastOfGroup).OrderBy(privilege => privilege.OpensAt);
}
