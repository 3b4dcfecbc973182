namespace GaleHarbour;

/// <summary>What an alliance's honour turns into when its leader shares it out among all members.</summary>
public readonly record struct GuildShare(long Bread, long Wood, long Tools)
{
    /// <summary>What the trade of members has brought stands among the alliance's funds under this kind; the others are items.</summary>
    public const int TradeTax = 0;

    public static GuildShare Of(long honour)
    {
        var rules = TableConstData.Instance;
        return new(Part(honour / 4, rules.CONST_GUILD_DIVISION_BREAD), Part(honour / 4, rules.CONST_GUILD_DIVISION_WOOD),
            Part(honour / 2, rules.CONST_GUILD_DIVISION_BACKUPTOOL));
    }

    static long Part(long honour, long rate) => (long)Math.Round(honour * (double)rate / 10_000);

    /// <summary>There is something to share, and members have earned it.</summary>
    public static bool IsEarned(long contribution) => contribution >= TableConstData.Instance.CONST_GUILD_DEVIDEND_CONDITION_CONTRIBUTON;
    public static bool IsEnoughTax(long tax) => tax >= TableConstData.Instance.CONST_GUILD_DEVIDEND_CONDITION_FUND;
    public static bool IsEnoughHonour(long honour) => honour >= TableConstData.Instance.CONST_GUILD_DEVIDEND_CONDITION_HONOR_POINT;
}
