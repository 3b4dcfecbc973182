namespace GaleHarbour;

/// <summary>A turret on a port's wall.</summary>
/// <param name="speed">In ten-thousandths of its power.</param>
/// <param name="focusRate">How often it aims at the weakest ship, in ten-thousandths.</param>
public sealed class CombatTurret(int gunPowerToShip, int gunPowerToTroop, int speed, int focusRate)
{
    public int GetCurGunPowerToShip() => gunPowerToShip;
    public int GetCurGunPowerToTroop() => gunPowerToTroop;
    public int GetCurFireSpeed() => speed;
    public int GetCurFocusRate() => focusRate;
}
