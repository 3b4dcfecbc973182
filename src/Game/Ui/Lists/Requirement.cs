namespace GaleHarbour;

/// <summary>One condition of an order: a building, a research, or an amount of something.</summary>
/// <param name="goTo">Leads the player to what is missing; a tap on the row runs it.</param>
public sealed class Requirement(string icon, string caption, bool met, Action? goTo = null) : InfinityGridItemInfo
{
    public readonly string Icon = icon, Caption = caption;
    public readonly bool Met = met;
    public readonly Action? GoTo = goTo;

    /// <summary>The goods that something costs.</summary>
    public static IEnumerable<Requirement> Stocks(GameLogic.Resources.ASSET need)
    {
        foreach (var (type, count) in ((eRESOURCE_TYPE, long)[])[(eRESOURCE_TYPE.eBREAD, need.bread), (eRESOURCE_TYPE.eWOOD, need.wood), (eRESOURCE_TYPE.eSILVERMINE, need.silver)])
            if (count > 0) yield return Amount(type.GetSpriteName(), User.Instance.GetResource(type), count, () => PurchaseResourceDlg.Open_NeedResources(type, need));
    }

    /// <summary>How much of it there is and how much is needed.</summary>
    public static Requirement Amount(string icon, long have, long need, Action? goTo = null)
    {
        var held = PublicUIMethod.ThousandSeparateString(have);
        return new(icon, $"{(have < need ? $"[E14F4F]{held}[-]" : held)}/{PublicUIMethod.ThousandSeparateString(need)}", have >= need, goTo);
    }
}
