namespace GaleHarbour;

/// <summary>What members of an alliance bring for what it learns: always the same part of the whole, more from a larger castle.</summary>
public static class GuildGift
{
    /// <summary>Bread, wood and silver among the requirements.</summary>
    public static readonly int[] Goods = [0, 1, 3];

    /// <summary>Seconds that one gift adds to the wait for the next ones, and how long the wait may be for another.</summary>
    public const int Wait = 1440, LongestWait = 14400;

    public static int Unit(GuildSkillRow row, int good, int castleLevel)
    {
        var worth = TableGuildSupportInfo.Instance.Get(castleLevel) is not { } castle ? 1
            : GuildLearning.IsResearch(row.lsKind) ? castle._research_ratio : castle._skill_ratio;
        return (int)(worth / 10000f * row._requirements[good]._unit + 0.5f);
    }
}
