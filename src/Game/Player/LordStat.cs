/*
 * Turns one table line into a stat with readable text. Sum asks the player's buff table for the
 * figure, Counted keeps the parts that the line shows, and Say writes them with sign and unit.
 * Sources repeats this for each origin of buffs. No result is stored, so every reading of Total or
 * IsBuffed sums anew and follows the buffs of that moment.
 */
namespace GaleHarbour;

/// <summary>A line of the overview of the player's strengths: a stat, with what all buffs make of it and where they come from.</summary>
public sealed class LordStat(NrLordSkillStatusUIDataInfo line)
{
    const double Percent = 0.01, Amount = 0.0001;   // of what buffs are counted in

    /// <summary>
    /// Null if the table does not define the stat; All then leaves the line out unless it is a
    /// title.
    /// </summary>
    readonly NrStatDefineDataInfo? _define = TableStatDefineInfo.Instance.Get(line.kind, 0, 0);

    public short Group => line.group;
    /// <summary>A title within the group, without a stat.</summary>
    public bool IsTitle => line.kind == 0;
    public string Name => Text(line.keyBuffName);
    public (string Atlas, string Sprite) Icon => (line.iconAtlas, line.iconSprite);
    public string Total => Say(Sum());
    public bool IsBuffed => !Sum().zero;

    /// <summary>All that the server's age and the player's buffs let show.</summary>
    public static List<LordStat> All() => [.. TableLordSkillStatusUIInfo.Instance.GetList()
        .Where(line => line.unlockLevel <= PublicMethod.GetMaxBuildLevelFromServerAge())
        .Select(line => new LordStat(line))
        .Where(stat => stat.IsTitle || stat._define != null && (!stat.IsOptional || stat.IsBuffed))];

    bool IsOptional => line.showOnlyValid;

    /// <summary>What each source adds; the one that names no contents has the rest.</summary>
    public IEnumerable<GridItem_LordBuffSource.Source> Sources()
    {
        // Contents that earlier sources have claimed. A source without contents excludes only
        // these, so its row must follow the others for its sum to be the true rest.
        List<int> told = [];
        foreach (var source in TableLordBuffDetailUIInfo.Instance.GetList())
        {
            var sum = source.contentTypes.Count > 0 ? Sum(only: source.contentTypes) : Sum(but: told);
            told.AddRange(source.contentTypes);
            // A source that adds nothing is still listed, marked as inactive, unless its row asks
            // to be shown only when valid.
            if (!sum.zero || !source.showOnlyValid) yield return new(Text(source.contentsName), Say(sum), !sum.zero);
        }
    }

    UNITVALUE Sum(List<int>? only = null, List<int>? but = null)
    {
        var user = User.Instance;
        // The condition on contents is switched on only when one of the two lists is given; the
        // plain total passes neither.
        BuffPredUserToShowStat mine = new() { preCondition = only != null || but != null, targetContents = only, exceptContents = but };
        mine.Option(user.UID, user.GUILDID, 0);
        mine.info = line;
        user.buffController.afftectedTable.GetFigure(line.kind, out var sum, mine);
        // Some stats have a related kind whose figure belongs to the same line; it is added only
        // if there is such a kind and the table has a figure for it.
        if (PublicMethod.GetStatKindByImmortal(line.kind) is > 0 and var mortal
            && user.buffController.afftectedTable.GetFigure(mortal, out var more, mine)) sum += more;
        return Counted(sum);
    }

    /// <summary>Only what the line shows.</summary>
    UNITVALUE Counted(UNITVALUE sum) => line.showType switch
    {
        NrLordSkillStatusUIDataInfo.ShowType.All => sum with { disValue = 0 },
        NrLordSkillStatusUIDataInfo.ShowType.PercentageOnly => new(sum.mulValue, 0, 0),
        NrLordSkillStatusUIDataInfo.ShowType.ValueOnly => new(0, sum.addValue, 0),
        NrLordSkillStatusUIDataInfo.ShowType.DiscountOnly => new(0, 0, sum.disValue),
        _ => default,
    };

    string Say(UNITVALUE sum)
    {
        var (factor, amount) = (_define?.multiplyMeasureSuffix ?? NrStatDefineDataInfo.CONST_MEASURE_PERCENT,
            _define?.additiveMeasureSuffix ?? "");
        // Empty parts are dropped before joining, so no stray comma is left.
        var text = string.Join(", ", ((string[])[Part(sum.mulValue, Percent, factor), Part(sum.addValue, Amount, amount),
            Part(sum.disValue, Percent, NrStatDefineDataInfo.CONST_MEASURE_PERCENT)]).Where(part => part != ""));
        // With no part left the line still shows a zero, whose unit follows the line's
        // displayCalcType.
        return text != "" ? text : "0" + Unit(line.displayCalcType == (int)eBUFF_CALCTYPE.BUFF_CALCTYPE_ADDITIVE ? amount : factor);
    }

    /// <summary>
    /// Without a definition the number is 0.
    /// </summary>
    string Part(long units, double scale, string unit) =>
        PublicUIMethod.GetSignedString((_define?.GetPrintedValue(units, line.TargetType) ?? 0) * scale, Unit(unit));

    static string Unit(string key) => key == "" ? "" : Text(key);
}
