namespace GaleHarbour;

/// <summary>The monsters, merchants and bosses of the sea map.</summary>
public sealed class TableMonsterInfo : KeyTable<TableMonsterInfo, int, NrMonsterDataInfo>
{
    TableMonsterInfo() : base(row => row.MonsterKind, Duplicates.Refuse) { }

    public List<NrMonsterDataInfo> Get(eMONSTER_CATEGORY eCategory) => [.. Rows.Values.Where(row => row.GetMonsterCategory() == eCategory)];

    public static bool IsMonster(int kind) => Is(kind, eMONSTER_CATEGORY.MONSTER_MONSTER);

    public static bool IsMerchant(int kind) => Is(kind, eMONSTER_CATEGORY.MONSTER_MERCHANT);

    /// <summary>The Empire's ships count among the monsters, but come and go.</summary>
    public static bool IsPatrol(int kind) => kind is >= MIN_VETERAN_KIND and <= MAX_MONSTER_KIND;

    /// <summary>So do pirates whom everybody knows by name.</summary>
    public static bool IsPirate(int kind) => kind is >= MIN_PIRATE_KIND and < MIN_VETERAN_KIND;

    /// <summary>A monster that is one, and can always be found.</summary>
    public static bool IsBeast(int kind) => IsMonster(kind) && !IsPatrol(kind) && !IsPirate(kind);

    public static bool IsRaidMonsterByMonsterKind(int kind) => Is(kind, eMONSTER_CATEGORY.MONSTER_RAID);

    public static bool IsMermaidIsleRaidMonsterByMonsterKind(int kind) => Is(kind, eMONSTER_CATEGORY.MONSTER_MERMAIDISLE_RAID);

    static bool Is(int kind, eMONSTER_CATEGORY category) => Instance.Get(kind)?.GetMonsterCategory() == category;

    public static bool IsWorldBoss(int kind) => Instance.Get(kind)?.IsWorldBoss() ?? false;

    /// <summary>Those that many lords fight, one after the other, until nothing of their health is left.</summary>
    /// <param name="lord">The number by which a lord goes in battle; no player has such a small one.</param>
    public static bool IsShared(long lord) => lord is >= WORLDBOSS_KIND_MIN and <= WORLDBOSS_KIND_MAX
        or >= MERMAIDISLE_RAID_MONSTER_KIND_MIN and <= MERMAIDISLE_RAID_MONSTER_KIND_MAX && Instance.Get((int)lord) != null;

    public static bool IsStoryMonster(int kind) =>
        kind is >= MIN_STORY_MONSTER_KIND and <= MAX_STORY_MONSTER_KIND && Instance.Get(kind) != null;

    public static bool IsStoryWorldBoss(int kind) => IsStoryMonster(kind) && Instance.Get(kind)!.MonsterHP > 0;

    /// <summary>Tells by the number alone.</summary>
    public static bool IsStoryRaidMonster(int kind) => kind is >= 1001 and <= 1999;

    public static int GetRaidMonsterGrade(int kind) => Instance.Get(kind)?.GetRaidGrade() ?? 0;

    public static string GetSpriteName(int kind) => Instance.Get(kind) is { } row ? $"Monster_pic_{row.Look}" : "";
}
