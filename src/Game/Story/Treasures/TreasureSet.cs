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

    /// <summary>How far a treasure has grown; the house lets none grow beyond its own measure.</summary>
    public static (int Level, long Exp, bool HeldBack) Of(NrTreasureDataInfo treasure)
    {
        var exp = Inventory.Instance.TreasureInven.GetItem(treasure.treasureKind)?.Exp ?? 0;
        var level = treasure.GetTreasureLevel(exp);
        if (Territory.Instance.GetBuildInfo(GameDefine.KIND_BUILD_REPOSITORIUM) is not { } house
            || TableBuildingInfo.Instance.Get(house.i32BuildKind, house.i32Level, house.i32SubLevel) is not { } row)
            return (level, exp, false);
        var most = (int)row.value[1];
        return (Math.Min(level, most), exp, level >= most
            && treasure.GetAcquiredExp(Math.Min(level, most), exp) >= treasure.GetRequiredExp(Math.Min(level, most)));
    }
}
