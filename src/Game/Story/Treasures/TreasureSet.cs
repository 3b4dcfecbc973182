namespace GaleHarbour;

/// <summary>A set of treasures as the player has it.</summary>
public sealed record TreasureSet(NrTreasureCollectionInfoData Row)
{
    /// <summary>In the order of the book.</summary>
    public static List<TreasureSet> All =>
        [.. TableTreasureCollectionInfo.Instance.Get().Values.OrderBy(row => row.Sequence).Select(row => new TreasureSet(row))];

    public int Kind => Row.TreasureSetKind;
    public string Name => Text(Row.TreasureSetName);
    public ActiveSkill? Skill => ActiveSkillManager.Instance.Get(Row.SkillKind);
    /// <summary>Pieces have been found that are not in their treasures yet.</summary>
    public bool HasPieces => Inventory.Instance.TreasureInven.HasTreasure(Kind);
    public IEnumerable<NrTreasureDataInfo> Treasures =>
        Row.TreasurePosition.Select(TableTreasureInfo.Instance.Get).OfType<NrTreasureDataInfo>();

    static NrBuildingDataInfo? House => Territory.Instance.GetBuildInfo(GameDefine.KIND_BUILD_REPOSITORIUM) is { } house
        ? TableBuildingInfo.Instance.Get(house.i32BuildKind, house.i32Level, house.i32SubLevel) : null;

    /// <summary>How far a treasure has grown, and whether only the house keeps it from growing further.</summary>
    public static (int Level, long Exp, bool HeldBack) Of(NrTreasureDataInfo treasure)
    {
        var exp = Inventory.Instance.TreasureInven.GetItem(treasure.treasureKind)?.Exp ?? 0;
        var level = treasure.GetLevelIn(House, exp);
        return (level, exp, House is { } house && level >= house.TreasureLevel && level < GameDefine.MAX_TREASURE_LEVEL
            && treasure.GetAcquiredExp(level, exp) >= treasure.GetRequiredExp(level));
    }

    /// <summary>What a treasure gives at a level, such as "Sailing speed 3%".</summary>
    public static string Effect(NrTreasureDataInfo treasure, int level) =>
        level < 1 ? treasure.GetBuffName() : string.Join('\n', treasure.treasureBuffKinds
        .Select(kind => PublicUIMethod.MakeBuffString(TableBuffElemInfo.Instance.Get((uint)kind), level)));

    /// <summary>The treasures act for their owner as they are now.</summary>
    public static void TakeEffect()
    {
        const int table = (int)eBUFF_CONTENTS_TYPE.BUFF_TREASURE;
        var buffs = User.Instance.buffController;
        foreach (var treasure in TableTreasureInfo.Instance.GetTreasureSets().Values.SelectMany(set => set.Values))
            buffs.SetBuffsOf(table, treasure.treasureKind, treasure.MakeBuffs(buffs.ownerID, buffs.ownerType, Of(treasure).Level));
    }
}
