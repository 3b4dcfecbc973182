using System.Globalization;

namespace GaleHarbour;

/// <summary>A set of treasures and the skill that it gives the lord.</summary>
public sealed class NrTreasureCollectionInfoData : ISetRow
{
    public int SkillKind;
    public List<uint> BuffUIDs = [];
    [TextKey] public string TreasureSkillName = "";
    public long CooldownTime, SkillDuration;
    [TextKey] public string TreasureSkillComment = "";
    public string TreasureSkillIcon = "";
    [TextKey] public string TreasureSetName = "";
    /// <summary>The treasures of the set, by their place from 1 on.</summary>
    [Refers<TableTreasureInfo>] public List<int> TreasurePosition = [];
    public string IllustName = "";
    public int Sequence;
    [TextKey] public string TreasureSetComment = "";
    public int TreasureSetKind;
    [TextKey] public string Desc1 = "", Desc2 = "";

    public void SetData(Row row) => row.Cells()
        .To(ref SkillKind).To(ref BuffUIDs).To(ref TreasureSkillName).To(ref CooldownTime).To(ref SkillDuration).Skip()
        .To(ref TreasureSkillComment).To(ref TreasureSkillIcon).To(ref TreasureSetName).To(ref TreasurePosition)
        .To(ref IllustName).To(ref Sequence).To(ref TreasureSetComment).To(ref TreasureSetKind).To(ref Desc1)
        .To(ref Desc2);

    const int Minutes1 = 100, Minutes2 = 200, Rates = 300, RateAndAmount = 400, AmountAndRate = 500;

    public uint GetUID(int index) => BuffUIDs.ElementAtOrDefault(index);

    /// <summary>The buffs that using the skill starts.</summary>
    public List<uint> GetUIDs() => SkillKind switch
    {
        Rates => [GetUID(0), GetUID(1), GetUID(2)],
        RateAndAmount or AmountAndRate => [GetUID(0), GetUID(1)],
        _ => [],
    };

    public int GetTreasureKind(int position) => TreasurePosition.ElementAtOrDefault(position - 1);

    NrBuffElemInfo? Buff(int index) => TableBuffElemInfo.Instance.Get(GetUID(index));

    /// <summary>The second buff is a plain amount; all others are shares.</summary>
    bool AddsSecond => SkillKind == RateAndAmount && Buff(1) is { isMultiplier: false };

    double Amount(int index, int level) => Buff(index) is { } elem
        ? TableBuffElemInfo.Instance.MakeQuantity(elem, level, elem.isMultiplier) : 0;

    /// <summary>By how many seconds it shortens a work, if that is what it does.</summary>
    public long SecondsLess(int level) => SkillKind == Minutes1 ? (long)Amount(0, level) : 0;

    /// <summary>How many seconds of growth a harvest brings on top, if that is what it does.</summary>
    public long SecondsMore(int level) => SkillKind == Minutes2 ? (long)Amount(0, level) : 0;

    /// <summary>For how long it acts; what is done at once does not last.</summary>
    public long Lasts => GetUIDs().Count > 0 ? SkillDuration : 0;

    static string Text(double value) => value.ToString(CultureInfo.InvariantCulture);

    /// <summary>The numbers of the skill's description; the second buff counts from the level at which the skill gets it.</summary>
    public List<string> SkillValue(int Level)
    {
        var level = Level == 0 ? 1 : Level;
        if (SkillKind is Minutes1 or Minutes2) return [Text(Amount(0, level) / 60)];
        if (SkillKind is not (Rates or RateAndAmount or AmountAndRate)) return [];

        List<string> values = [Text((int)(SkillKind == AmountAndRate ? Amount(0, level) : Amount(0, level) * 0.01))];
        var second = Amount(1, Math.Max(level, SkillKind == AmountAndRate ? 6 : 11));
        if (second != 0) values.Add(Text(AddsSecond ? -second : second * 0.01));
        return values;
    }

    public string FullSkillComment(int level)
    {
        var values = SkillValue(level);
        return values.Count == 0 ? ""
            : string.Format(NTextManager.Instance.GetText(TreasureSkillComment), values[0], values.Count == 2 ? values[1] : "0");
    }

    /// <summary>The text keys of what the skill does at a level.</summary>
    public List<string> SkillComment(int Level)
    {
        List<string> lines = [];
        if (Buff(0) != null) lines.Add(Desc1);
        if (SkillKind is Rates or RateAndAmount or AmountAndRate && TableBuffElemInfo.Instance.MakeQuantity(Buff(1), Level, false) != 0)
            lines.Add(Desc2);
        return lines;
    }

    /// <summary>The numbers to these lines, each with its unit.</summary>
    public List<string> SkillValueWithMeasure(int Level)
    {
        if (Buff(0) is not { } first) return [];
        var buffs = TableBuffElemInfo.Instance;
        var percent = NTextManager.Instance.GetText("MEASURE_PERCENT");
        List<string> values = SkillKind switch
        {
            Minutes1 or Minutes2 =>
                [$"{(int)(buffs.GetAddTypeQuantity(first, Level) / 60)} {NTextManager.Instance.GetText("MEASURE_MINUTE_COUNT")}"],
            Rates or RateAndAmount => [(int)(buffs.GetMulTypeQuantity(first, Level) * 100) + percent],
            AmountAndRate when first.isMultiplier =>
                [string.Format(CultureInfo.InvariantCulture, "{0:#,0.##}", buffs.MakeQuantity(first, Level, false) * 100) + percent],
            AmountAndRate => [string.Format(CultureInfo.InvariantCulture, "{0:#,0.##}", buffs.MakeQuantity(first, Level, false))],
            _ => [],
        };
        if (SkillKind is not (Rates or RateAndAmount or AmountAndRate) || Buff(1) is not { } second) return values;

        var declines = TableStatDefineInfo.Instance.Get(second.statKinds[0], 0, 0)?.declineType < 0;
        if (AddsSecond)
        {
            var amount = buffs.GetAddTypeQuantity(second, Level);
            if (amount != 0) values.Add(Text((int)(declines ? amount : -amount)));
        }
        else
        {
            var rate = buffs.GetMulTypeQuantity(second, Level) * 100;
            if (rate != 0) values.Add((int)(declines ? -rate : rate) + percent);
        }
        return values;
    }
}
