using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>One way in which things become others: what it takes, what comes of it and how it is ordered.</summary>
public abstract class CombineMode
{
    public readonly record struct Thing(string Atlas, string Icon, string Name, int Grade)
    {
        public static Thing Of(int kind) => TableItemInfo.Instance.Get(kind) is { } row
            ? new(row.atlasName, row.itemIcon, PublicUIMethod.AddGradeToCraftMaterialName(kind), row.grade) : default;
    }

    // Text keys
    public virtual string Title => "UI_ITEM_MIX_TITLE";
    public virtual string Caption => "UI_ITEM_MIX_NEED_DESC";
    public virtual string Action => "UI_ITEM_MIX_BUTTON";
    public abstract string About { get; }

    public abstract Thing Taken { get; }
    public abstract Thing Given { get; }
    public abstract long Held { get; }
    /// <summary>How many of what is taken make how many of what is given.</summary>
    public virtual long Takes => 1;
    public virtual long Gives => 1;
    public virtual long Most => Takes < 1 ? 0 : Held / Takes;
    /// <summary>The count with which the dialog opens.</summary>
    public virtual long First => Most;
    public virtual long GoldForOne => 0;

    /// <param name="done">Called when the server has done it.</param>
    public abstract void Order(int count, Action done);

    protected static long InBag(int kind) => Inventory.Instance.GetItemKindNum(kind);
    protected static string AboutItem(int kind) => TableItemInfo.Instance.Get(kind)?.itemInstruction ?? "";
}

/// <summary>Items become another by a recipe, or are traded for it.</summary>
public sealed class CombineMode_Item(eITEM_COMBINATION_TYPE type, int recipe, List<Item> needs, List<Item> rewards,
    int selectCount) : CombineMode
{
    public static CombineMode_Item? Create(NrItemDataInfo item) => (item.GetCombinationType(), item.GetCombinationInfoKind()) switch
    {
        (eITEM_COMBINATION_TYPE.ITEM_SWAP, var kind) when TableSwapItemInfo.Instance.Get(kind) is { NeedItems.Count: > 0,
            RewardItems.Count: > 0 } row =>
            new(eITEM_COMBINATION_TYPE.ITEM_SWAP, kind, row.NeedItems, row.RewardItems, row.SelectCount),
        (eITEM_COMBINATION_TYPE.ITEM_COMBINATION,
            var kind) when TableCombinationItemInfo.Instance.Get(kind) is { NeedItems.Count: > 0, RewardItems.Count: > 0 } row =>
            new(eITEM_COMBINATION_TYPE.ITEM_COMBINATION, kind, row.NeedItems, row.RewardItems, row.SelectCount),
        _ => null,
    };

    bool IsTrade => type == eITEM_COMBINATION_TYPE.ITEM_SWAP;
    public override string Title => IsTrade ? "UI_ITEM_TRADE_TITLE" : base.Title;
    public override string Caption => IsTrade ? "UI_ITEM_TRADE_NEEDITEM_TITLE" : base.Caption;
    public override string Action => IsTrade ? "UI_ITEM_TRADE_BUTTON" : base.Action;
    public override string About => AboutItem(rewards[0].kind);
    public override Thing Taken => Thing.Of(needs[0].kind);
    public override Thing Given => Thing.Of(rewards[0].kind);
    public override long Held => InBag(needs[0].kind);
    public override long Takes => needs[0].num;
    public override long Gives => rewards[0].num;
    /// <summary>A recipe may take several things; the scarcest of them counts.</summary>
    public override long Most => needs.Min(need => need.num < 1 ? 0 : InBag(need.kind) / need.num);
    public override long First => selectCount > 0 ? Math.Min(Most, selectCount) : Most;

    public override void Order(int count, Action done) =>
        Ask(b => b.GS_ITEM_COMBINATION_REQ(CombType: (sbyte)type, CombKind: recipe, CombCount: count), _ => done());
}

/// <summary>Four of a material become one of the next grade.</summary>
public sealed class CombineMode_ReformMaterial(int kind) : CombineMode
{
    /// <summary>The materials of which there are enough, those of one sort side by side.</summary>
    public static IEnumerable<Item> Choices =>
        Inventory.Instance.GetCraftMaterialItems(TableConstData.Instance.CONST_CRAFT_MATERIAL_GRADE_LIMIT)
        .Where(item => item.num >= MaterialGrade.ForNext && TableItemInfo.Instance.Get(item.kind + MaterialGrade.Step) != null)
            .OrderBy(item => (item.kind % MaterialGrade.Step, item.kind));

    public int Kind => kind;
    public override string About => AboutItem(kind + MaterialGrade.Step);
    public override Thing Taken => Thing.Of(kind);
    public override Thing Given => Thing.Of(kind + MaterialGrade.Step);
    public override long Held => InBag(kind);
    public override long Takes => MaterialGrade.ForNext;

    public override void Order(int count, Action done) => Ask(b => b.GS_ITEM_REFORM_REQ(
        new(kind, (int)Held, count * MaterialGrade.ForNext), new(kind + MaterialGrade.Step, (int)InBag(kind + MaterialGrade.Step), count)),
        _ => done());
}

/// <summary>Troops in the port rise by a tier, each for one item and some gold.</summary>
public sealed class CombineMode_UnitTierUpgrade(NrItemDataInfo item) : CombineMode
{
    static Thing Troops(int kind) =>
        new(Theme.Atlas, PublicUIMethod.GetUnitSpriteName(kind), Text(TableBarrackInfo.Instance.Get(kind)?.Name ?? ""), 0);

    public override string Title => "UI_ITEM_CONVERT_PIRATE_1";
    public override string Action => "UI_COMMON_USE";
    public override string About => item.itemInstruction;
    public override Thing Taken => Troops(item.Troops);
    public override Thing Given => Troops(item.Troops + 1);
    public override long Held => Territory.Instance.GetUnitCount(item.Troops, out var count) ? count : 0;
    public override long Most => Math.Min(Held, InBag(item.itemKind));
    public override long First => GoldForOne < 1 ? Most : Math.Clamp(User.Instance.Gold / GoldForOne, Math.Min(1, Most), Most);
    public override long GoldForOne => item.GoldToRise;

    public override void Order(int count, Action done) => Ask(b => b.GS_ITEM_USE_REQ(
        b.USE_ITEM(ItemKind: item.itemKind, ItemNum: count, ItemCurNum: InBag(item.itemKind))),
        _ => done(), (Fb.GS_ARMY_TIER_UP_SET_NFY _) => done());
}
