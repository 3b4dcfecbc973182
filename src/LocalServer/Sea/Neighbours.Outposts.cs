namespace GaleHarbour.Server;

/// <summary>
/// Isles of nobody whom one could talk to: the Company's posts and the dens of notorious pirates. Their names travel as codes, which
/// each player reads in his own language. They send out ships as neighbours do, and whoever wants to attack them needs a licence.
/// </summary>
static partial class Neighbours
{
    /// <summary>Those of the Company come first, then the pirates; the last of these leads them.</summary>
    const int Posts = 8, Dens = 4, Words = 3;
    public const int Outposts = Posts + Dens;

    /// <summary>What they sail under, in place of an alliance.</summary>
    const string Company = "ACC", Pirates = GameDefine.NOTORIOUS_PIRATE_GUILD;
    const int CompanyId = 1;

    static int PostNumber(SeaThing thing) => thing.Kind - Count;
    public static bool IsPirate(SeaThing thing) => thing.IsOutpost && PostNumber(thing) >= Posts;

    static string HouseOf(SeaThing thing) => !thing.IsOutpost ? "" : IsPirate(thing) ? Pirates : Company;
    static int HouseIdOf(string flag) =>
        flag switch { Company => CompanyId, Pirates => GameDefine.NOTORIOUS_PIRATE_GUILDID, _ => 0 };
    /// <summary>0 for everybody whom one could talk to.</summary>
    public static int HouseIdOf(SeaThing thing) => HouseIdOf(HouseOf(thing));
    public static int HouseIdOf(ReportLord? lord) => lord?.Name.StartsWith(TableConst.AT) == true ? HouseIdOf(lord.Guild) : 0;

    /// <summary>@house, number of the alliance, server, rank, name.</summary>
    static string CodeOf(SeaThing thing) => PostNumber(thing) switch
    {
        Outposts - 1 => $"@DEN_{GameDefine.NOTORIOUS_PIRATE_GUILDID}_1_{GameDefine.NOTORIOUS_PIRATE_BOSS_RANK}_1_0",
        >= Posts and var den => $"@DEN_{GameDefine.NOTORIOUS_PIRATE_GUILDID}_1_{den % Words + 1}_{den % Words + 11}_0",
        var post => $"@ACC_{CompanyId}_1_R{post % Words + 1}_{post + 1}_0",
    };

    /// <summary>Seconds until a post of the Company has something again for whoever has raided it.</summary>
    public const int NextPrize = 3 * OneDay;

    /// <summary>What whoever beats them finds.</summary>
    public static int PrizeOf(SeaThing thing) => IsPirate(thing) ? GameDefine.ITEM_KIND_BLOODY_GOLD
        : thing.Level switch { < 6 => Things.Hourglass15, < 18 => Things.Hourglass60, _ => Things.Hourglass180 };

    public static int Licence => TableAITicketInfo.Instance.GetbyLevel(1)?.itemKind ?? 0;
    public static int LicenceFor(SeaThing thing) => TableAITicketInfo.Instance.GetbyLevel(thing.Level)?.itemKind ?? 0;
}
