namespace GaleHarbour;

/// <summary>The player as the prices of orders see him.</summary>
public sealed class Buyer : IBuyer
{
    public static readonly Buyer Me = new();

    static User Player => User.Instance;

    public bool PaysGoldForArms => GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_EXCHANGE_ITEM_TO_GOLD);

    public long Stock(eRESOURCE_TYPE good) => Player.GetResource(good);
    public long Items(int kind) => Inventory.Instance.GetItemKindNum(kind);
    public long Troops(int kind) => Territory.Instance.GetUnitCount(kind, out var count) ? count : 0;
    public int Research(int kind) => Player.rsSkillTree.GetLevel(kind);
    public int Building(int kind) => Territory.Instance.GetBuildLevelFromKind(kind);
    public double Buffed(eBUFF_STAT_KIND stat, double value, BuffCalculator? calc = null) =>
        BuffAssistant.GetTotalOnUser(value, stat, calc: calc);
    public long Discount(eCOMBINE_EVENT_TYPE type, int target) => Player.Discounts.Discount(type, target);
}
