using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>So many of an item must be held.</summary>
public sealed class Item_More(int kind, int count) : ICondition(Condition.Item_More)
{
    public int kind { get; } = kind;

    public override long buffedValue =>
        kind == ITEM_KIND_BLOODY_GOLD ? BuffAssistant.GetTotalOnUser_U(count, eBUFF_STAT_KIND.RESOURCE_RESEARCH_BLOODY_GOLD) : count;

    public override bool IsPossible() => Inventory.Instance.IsItemEnough(kind, buffedValue);
}
