namespace GaleHarbour;

/// <summary>A monster, merchant or boss of the sea map.</summary>
public sealed class NrMonsterDataInfo : ISetRow
{
    public record struct Reward([property: Refers<TableItemInfo>] int Kind, string Icon, [property: TextKey] string Name);

    public record struct TradeItemRewardCount(int Min, int Max);

    public int MonsterKind;
    [TextKey] public string MonsterName = "";
    public int MonsterType, MonsterLevel, MonsterExp;
    /// <summary>What it may leave behind.</summary>
    public readonly Reward[] MonsterRewards = new Reward[6];
    public int MonsterRecyclerKind, MonsterPortrait, ShipPortrait;
    [TextKey] public string MonsterInstruction = "";
    public string RecyclerEffectName = "", RecyclerDieEffectName = "";
    public int MonsterVariation, EventItemKind, EventItemCount;
    /// <summary>Trade goods that it gives, with the fewest and the most of each.</summary>
    [Refers<TableTradeItemInfo>] public Dictionary<int, TradeItemRewardCount> MonsterTradeItemRewards = [];
    public long MonsterHP;
    public int SummonTime, EventKind, EventRewardKind, Attribute;
    public long GuildHonorPoint;

    public void SetData(Row row)
    {
        var cells = row.Cells().To(ref MonsterKind).To(ref MonsterName).To(ref MonsterType).To(ref MonsterLevel).To(ref MonsterExp);
        for (var i = 0; i < MonsterRewards.Length; i++)
        {
            var kind = 0;
            cells = cells.To(ref kind).Text(out var icon).Text(out var name);
            MonsterRewards[i] = new(kind, icon, name);
        }
        cells.To(ref MonsterRecyclerKind).To(ref MonsterPortrait).To(ref ShipPortrait).To(ref MonsterInstruction).To(ref RecyclerEffectName)
            .To(ref RecyclerDieEffectName).To(ref MonsterVariation).To(ref EventItemKind).To(ref EventItemCount).Skip(5)
            .Groups<int>(nameof(MonsterTradeItemRewards), 3, goods => MonsterTradeItemRewards.Add(goods[0], new(goods[1], goods[2])))
            .To(ref MonsterHP).To(ref SummonTime).Skip(4)
            .To(ref EventKind).To(ref EventRewardKind).To(ref Attribute).To(ref GuildHonorPoint);
    }

    public eMONSTER_CATEGORY GetMonsterCategory() => MonsterKind switch
    {
        >= MIN_MONSTER_KIND and <= MAX_MONSTER_KIND => eMONSTER_CATEGORY.MONSTER_MONSTER,
        >= MIN_MERCHANT_KIND and <= MAX_MERCHANT_KIND => eMONSTER_CATEGORY.MONSTER_MERCHANT,
        >= MIN_RAID_MONSTER_KIND and <= MAX_RAID_MONSTER_KIND => eMONSTER_CATEGORY.MONSTER_RAID,
        _ when MonsterType == RaidType => eMONSTER_CATEGORY.MONSTER_RAID,
        >= MERMAIDISLE_RAID_MONSTER_KIND_MIN and <= MERMAIDISLE_RAID_MONSTER_KIND_MAX => eMONSTER_CATEGORY.MONSTER_MERMAIDISLE_RAID,
        _ => IsWorldBoss() ? eMONSTER_CATEGORY.MONSTER_WORLDBOSS : eMONSTER_CATEGORY.MONSTER_MAX,
    };

    const int RaidType = 2;

    /// <summary>By which its pictures and its models in battle are called: its kind, and how old it is.</summary>
    public string Look => MonsterVariation > 0 ? $"{MonsterPortrait:D2}_{MonsterVariation}" : $"{MonsterPortrait:D2}";

    /// <summary>The level of an ordinary monster that is as strong.</summary>
    public int Strength => StrengthOf(MonsterKind, MonsterType, MonsterLevel);

    /// <summary>Merchants sail in convoy, and whom an alliance hunts is twice as strong as a lord of that level.</summary>
    public static int StrengthOf(int kind, int type, int level) =>
        kind is >= MIN_MERCHANT_KIND and <= MAX_MERCHANT_KIND ? level * 3 : type == RaidType ? level + 10 : level;

    public int GetRaidGrade() => MonsterKind switch
    {
        >= MIN_RAID_MONSTER_GRADE_1 and <= MAX_RAID_MONSTER_GRADE_1 => 1,
        >= MIN_RAID_MONSTER_GRADE_2 and <= MAX_RAID_MONSTER_GRADE_2 => 2,
        >= MIN_RAID_MONSTER_GRADE_3 and <= MAX_RAID_MONSTER_GRADE_3 => 3,
        _ => 0,
    };

    public string GetRaidGradeText() => GetRaidGrade() switch
    {
        1 => NTextManager.Instance.GetText("UI_RAID_TITLE"),
        2 => NTextManager.Instance.GetText("UI_RAID_RARE_TITLE"),
        3 => NTextManager.Instance.GetText("UI_RAID_LEGEND_TITLE"),
        _ => "",
    };

    public bool IsWorldBoss() => MonsterKind is >= WORLDBOSS_KIND_MIN and <= WORLDBOSS_KIND_MAX;

    public bool IsStarGradeTarget() => GetMonsterCategory() is eMONSTER_CATEGORY.MONSTER_MONSTER or eMONSTER_CATEGORY.MONSTER_MERCHANT;

    public TradeItemRewardCount GetTradeItemRewardCount(int kind)
    {
        if (!MonsterTradeItemRewards.TryGetValue(kind, out var count))
            NDebug.LogError("[NrMonsterDataInfo] MonsterTradeItemRewards doesn't containskey: {0}", kind);
        return count;
    }
}
