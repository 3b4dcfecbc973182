namespace GaleHarbour;

/// <summary>
/// The four greatest ships, each made by plans of the one before her. A shipyard that could build her itself takes any number, and a few
/// of those that it could not.
/// </summary>
public static class GreatShips
{
    public const int First = 13;
    const int Last = 16;

    public static bool HasRoomFor(int kind, IBuyer owner, Func<int, int> owned) =>
        IsBuilt(kind, owner) || Enumerable.Range(kind, Last - kind + 1).Where(other => !IsBuilt(other, owner)).Sum(owned)
            < TableBuildingInfo.Instance.Get(GameDefine.KIND_BUILD_SHIPYARD, owner.Building(GameDefine.KIND_BUILD_SHIPYARD), 0)?.GreatShips;

    /// <summary>Yard and research are ready for the kind.</summary>
    static bool IsBuilt(int kind, IBuyer owner) => TableShipInfo.Instance.Get(kind, 1) is { } ship
        && owner.Building(GameDefine.KIND_BUILD_SHIPYARD) >= ship.buildShipyardLevel
        && (ship.unlockSkill.kind == 0 || owner.Research(ship.unlockSkill.kind) >= ship.unlockSkill.count);
}
