/*
 * Answers a request for the names of fleet destinations. The asked ids are matched against the
 * player's own fleets, so an unknown id simply gets no entry, and TargetOf turns each destination
 * into a level and a name.
 */
namespace GaleHarbour.Server;

// The names of what the player's fleets were sent to.
public sealed partial class Session
{
    void GS_STATUSDLG_SHIP_TARGET_NAME_REQ(Fb.GS_STATUSDLG_SHIP_TARGET_NAME_REQ request)
    {
        Fleet[] asked = [.. Me.Fleets.Where(fleet => request.ShipGroupIDX.Contains(fleet.Id))];
        Send(b => b.GS_STATUSDLG_SHIP_TARGET_NAME_ACK(asked.Select(fleet =>
        {
            var (level, name) = TargetOf(fleet);
            return b.STATUSDLG_SHIP_TARGET_NAME(fleet.Id, level, name);
        })));
    }

    (int Level, string Name) TargetOf(Fleet fleet)
    {
        // A port is tried first and bears its lord's name. Ports and buildings are looked up just
        // for Story 0; a fleet in a story gets its answer from At alone, and an empty place gives
        // 0 and "".
        if (fleet.Story == 0 && PortAt(fleet.ToX, fleet.ToY) is { Lord: var lord, Place: var harbour }) return (harbour.Level, lord.Name);
        return (At(fleet.Story, fleet.ToX, fleet.ToY) ?? (fleet.Story == 0 ? BuildingAt(fleet.ToX, fleet.ToY) : null)) switch
        {
            { IsMonster: true } monster => (monster.Level, Named(TableMonsterInfo.Instance.Get(monster.Kind)?.MonsterName)),
            { What: Occupancy.Resource } place => (place.Level, Named(TableFieldResourceInfo.Instance.Get(place.Kind)?.name)),
            { What: Occupancy.TradeCity } city => (0, Named(TableTradeCityInfo.Instance.Get(city.Kind)?.Name)),
            { What: Occupancy.GuildBuild_1x1 or Occupancy.GuildBuild_2x2 } house =>
                (house.Level, Named(TableGuildBuildingInfo.Instance.Get(house.Kind)?.NAME)),
            _ => (0, ""),
        };

        static string Named(string? key) => NTextManager.Instance.GetText(key);
    }
}
