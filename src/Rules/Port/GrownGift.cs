using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>
/// What days, races and quests bring is worth the same time of the fields' work at every castle. The tables say what it is for a young
/// harbour; from then on bread, wood and silver grow with what the fields yield. Gold and hourglasses stay as they are.
/// </summary>
public static class GrownGift
{
    const int Young = 10;

    public static (int Kind, int Count) At(int castle, int kind, int count)
    {
        var more = MoreAt(castle);
        if (more <= 1) return (kind, count);
        if (Grows((eRESOURCE_TYPE)kind)) return (kind, (int)Even(more * count));
        // Chests are of that type, too
        if (TableItemInfo.Instance.Get(kind) is not { itemType: (int)eITEM_TYPE.ITEM_TYPE_RESOURCE,
            itemUseType: (int)eITEM_USE_TYPE.RESOURCE_VALUE } purse || !Grows(purse.Resource)) return (kind, count);
        // Rather a few large purses than many small ones
        var worth = more * count * purse.Amount;
        var larger = TableItemInfo.Instance.GetAll().Values.Where(item => item.itemType == purse.itemType && item.Resource == purse.Resource
            && item.itemAddingType == purse.itemAddingType && item.Amount >= purse.Amount
            && Math.Abs(Math.Round(worth / item.Amount) * item.Amount - worth) <= worth / 5)
            .MaxBy(item => item.Amount) ?? purse;
        return (larger.itemKind, (int)Math.Max(1, Math.Round(worth / larger.Amount)));
    }

    /// <summary>How many times as much a field yields as that of a young harbour.</summary>
    public static double MoreAt(int castle) => castle <= Young ? 1 : YieldAt(castle) / YieldAt(Young);

    static bool Grows(eRESOURCE_TYPE good) =>
        good is eRESOURCE_TYPE.eBREAD or eRESOURCE_TYPE.eWOOD or eRESOURCE_TYPE.eSILVERMINE;

    static double YieldAt(int level) => TableBuildingInfo.Instance.Get(KIND_BUILD_FARM, level, 0)?.Store ?? 0;

    /// <summary>Two digits read well.</summary>
    internal static long Even(double value)
    {
        var step = Math.Pow(10, Math.Max(0, Math.Floor(Math.Log10(Math.Max(value, 1))) - 1));
        return (long)(Math.Round(value / step) * step);
    }
}
