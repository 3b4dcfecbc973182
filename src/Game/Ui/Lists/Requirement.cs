namespace GaleHarbour;

/// <summary>One condition of an order: a building, a research, or an amount of something.</summary>
/// <param name="goTo">Leads the player to what is missing; a tap on the row runs it.</param>
public sealed class Requirement(string icon, string caption, bool met, Action? goTo = null)
{
    public readonly string Icon = icon, Caption = caption;
    public readonly bool Met = met;
    public readonly Action? GoTo = goTo;

    /// <summary>The goods that an order costs.</summary>
    public static IEnumerable<Requirement> Stocks(OrderPrice price)
    {
        foreach (var good in (eRESOURCE_TYPE[])[eRESOURCE_TYPE.eBREAD, eRESOURCE_TYPE.eWOOD, eRESOURCE_TYPE.eSILVERMINE])
            if (price[good] > 0)
                yield return Amount(good.GetSpriteName(), User.Instance.GetResource(good), price[good], () => Buy(good, price));
    }

    /// <summary>Offers packs of a good, with all that the order needs.</summary>
    public static void Buy(eRESOURCE_TYPE good, OrderPrice price) =>
        PurchaseResourceDlg.Open_NeedResources(good, new(price.Bread, price.Wood, 0, price.Silver, 0, 0));

    public static Requirement Thing(Item need, Action goTo) =>
        Amount(TableItemInfo.Instance.Get(need.kind)?.itemIcon ?? "", Inventory.Instance.GetItemKindNum(need.kind), need.num, goTo);

    /// <summary>A building that must have reached a level; its row leads there.</summary>
    public static Requirement Building(int kind, int level) =>
        new($"icon_Building_{kind:D2}",
            PublicUIMethod.GetSLevelAndName(level, Text(TableBuildingInfo.Instance.Get(kind)?.buildingName ?? "")),
            Territory.Instance.GetBuildLevelFromKind(kind) >= level, () => PublicMethod.GoToUpgrade(kind));

    /// <summary>A research that must be learned first.</summary>
    /// <param name="goTo">Without it the row leads to that research.</param>
    public static Requirement Research(int kind, int level, Action? goTo = null) =>
        new("icon_Reserch", Text(TableRoyalSocietyUIInfo.Instance.Get(kind)?._name ?? ""), kind < 1
            || User.Instance.rsSkillTree.GetLevel(kind) >= level, goTo ?? (() => MainRoyalTreeDlg.GoTo(kind)));

    /// <summary>How much of it there is and how much is needed.</summary>
    public static Requirement Amount(string icon, long have, long need, Action? goTo = null)
    {
        var held = PublicUIMethod.Held(have, need);
        return new(icon, $"{(have < need ? $"[E14F4F]{held}[-]" : held)}/{need:N0}",
            have >= need, goTo);
    }
}
