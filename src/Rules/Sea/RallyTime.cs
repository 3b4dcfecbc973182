namespace GaleHarbour;

/// <summary>How long a rally gathers. The leader has four choices; each travels as a code of its own.</summary>
public static class RallyTime
{
    static readonly (long Code, int Usual, int Fast)[] _choices =
    [
        (4938, TableConstData.RALLY_NORMAL_5, TableConstData.RALLY_FAST_1),
        (3119, TableConstData.RALLY_NORMAL_10, TableConstData.RALLY_FAST_5),
        (5376, TableConstData.RALLY_NORMAL_15, TableConstData.RALLY_FAST_10),
        (1794, TableConstData.RALLY_NORMAL_30, TableConstData.RALLY_FAST_15),
    ];

    public static int Count => _choices.Length;
    public static long Code(int choice) => _choices[choice].Code;

    /// <summary>Monsters, lords whom nobody plays and whoever gathers somewhere send for no help meanwhile.</summary>
    /// <param name="isOutpost">Of the Company, or of notorious pirates.</param>
    public static bool IsFast(Occupancy target, bool isOutpost) => isOutpost
        || target is Occupancy.Resource or Occupancy.Monster or Occupancy.RaidMonster or Occupancy.MermaidIsleRaidMonster;

    /// <param name="fast">Against whoever does not send for help meanwhile.</param>
    public static int Minutes(int choice, bool fast) => fast ? _choices[choice].Fast : _choices[choice].Usual;

    /// <returns>Seconds; 0 for a code that no choice has.</returns>
    public static int Seconds(long code, bool fast) => 60 * Array.Find(_choices, choice => choice.Code == code) switch
    {
        (_, var usual, var quick) => fast ? quick : usual,
    };
}
