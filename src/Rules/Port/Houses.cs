using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>What houses of one kind are worth that stand side by side.</summary>
public static class Houses
{
    /// <summary>Who have mended a part of the castle rest so long.</summary>
    public const int MasonsRest = 1800;

    /// <summary>A kind's buffs count once, those of its highest house.</summary>
    public static IEnumerable<NrBuildingDataInfo> ThatBuff(IEnumerable<NrBuildingDataInfo?> houses) => houses.OfType<NrBuildingDataInfo>()
        .GroupBy(house => house.buildingKind).Select(same => same.MaxBy(house => (house.buildingLevel, house.buildingSubLevel))!);

    /// <summary>The beds of all hospitals add up; buffs come on top.</summary>
    public static double Beds(IEnumerable<NrBuildingDataInfo?> houses) =>
        houses.Sum(house => house is { buildingKind: KIND_BUILD_HOSPITAL } ? house.Room : 0);
}
