/*
 * Offers static calls that take a kind and a count, so that callers need no instance of the
 * component; moveCaveType narrows the destination of BeginPointToCave to one of three places.
 */
namespace GaleHarbour;

/// <summary>Those who walk, carry and row through the port for a while.</summary>
public sealed partial class TerritoryUnit_MovingUnit : Component
{
    public enum moveCaveType { HOSPITAL, BARRACK, POWCAMP }
    
    public static void BeginBarrackToTroopsPlace(int kind, int count) => Pending.Do();
    public static void BeginHospitalToTroopsPlace(int kind, int count, int hospitalSeq) => Pending.Do();
    public static void BeginForgeToWeaponPlace(int itemKind, int itemCount) => Pending.Do();
    public static void BeginBoomHouseToWeaponPlace(int itemKind, int itemCount) => Pending.Do();
    public static void BeginPointToCave(int kind, int count, moveCaveType type) => Pending.Do();
}
