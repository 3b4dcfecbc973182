using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>
/// The bread and wood that a monster leaves behind. Its row names the smallest purse; how much there is grows with the monster, as the
/// fields do at home.
/// </summary>
public static class MonsterSpoils
{
    const int Purses = 4, EachPurse = 3;
    /// <summary>So many small packs are rather a larger one.</summary>
    const int Many = 8;

    /// <summary>How much it is of a good; 0 for anything else that a monster may have.</summary>
    public static long Amount(NrMonsterDataInfo monster, int kind)
    {
        if (PurseOf(kind) is not { } purse) return 0;
        var purses = Math.Min(Purses, 1 + monster.Strength / EachPurse) * GrownGift.MoreAt(monster.Strength);
        var worth = purse.Amount * Math.Round(purses);
        var smallest = Packs(purse).LastOrDefault(pack => worth < Many * pack.Amount, purse).Amount;
        return smallest * (long)Math.Round(worth / smallest, MidpointRounding.AwayFromZero);
    }

    /// <summary>The same as it is found: in the largest packs that it fills, which are of two sorts at most.</summary>
    public static IEnumerable<(int Kind, int Count)> Packed(NrMonsterDataInfo monster, int kind)
    {
        if (PurseOf(kind) is not { } purse)
        {
            yield return (kind, 1);
            yield break;
        }
        var left = Amount(monster, kind);
        foreach (var pack in Packs(purse))
        {
            if (left >= pack.Amount) yield return (pack.itemKind, (int)(left / pack.Amount));
            left %= pack.Amount;
        }
    }

    /// <summary>The purse and all that hold more of it, the largest first.</summary>
    static IEnumerable<NrItemDataInfo> Packs(NrItemDataInfo purse) => TableItemInfo.Instance.GetAll().Values
        .Where(item => item.itemType == purse.itemType && item.itemAddingType == purse.itemAddingType && item.Resource == purse.Resource
            && item.Amount >= purse.Amount)
        .OrderByDescending(item => item.Amount).ThenBy(item => item.itemKind);

    static NrItemDataInfo? PurseOf(int kind) => TableItemInfo.Instance.Get(kind) is
        { itemType: (int)eITEM_TYPE.ITEM_TYPE_RESOURCE, Resource: eRESOURCE_TYPE.eBREAD or eRESOURCE_TYPE.eWOOD } purse ? purse : null;
}
