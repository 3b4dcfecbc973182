using static GaleHarbour.GameDefine;

namespace GaleHarbour;

// What the port has against whoever attacks it.
public sealed partial class Territory
{
    /// <summary>The port as raiders would find it now: ships at home, the wall with its guns, and the men in the mess hall.</summary>
    public ReportLord Defence
    {
        get
        {
            var me = User.Instance;
            var ships = me.Ships._dicShipInfo.Values.Where(ship =>
                ship is { isShipLaunched: true, isShipSailing: false, isShipBroken: false } && ship.GetUnitCount() > 0);
            return new(me.UID, me.CharName, me.Level, OwnShips.ForBattle(ships))
            {
                Troops = me.Strength.Garrison(UnitDic.Values.Select(troops => KeyValuePair.Create(troops.i32UnitKind, troops.i32Cnt))),
                Wall = GetBuildInfo(KIND_BUILD_RAMPART) is { } wall ? me.Strength.Wall(wall.i32Level, wall.durability) : null,
            };
        }
    }
}
