using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>A port's wall as it goes into battle, with its turrets.</summary>
/// <param name="Sound">What is left of it before the battle.</param>
public readonly record struct ReportWall(int Durability, int Turrets, int Power, int Armour, int FocusRate, int Level, int Sound)
{
    const int BestTier = 12, MostTurrets = 6;
    /// <summary>How much heavier its cannons are than those of a ship.</summary>
    const double Heavier = 1.5;

    /// <summary>A wall for that level, which nothing strengthens. Where it is breached, its turrets are silent.</summary>
    /// <param name="sound">It is whole without.</param>
    public static ReportWall Of(int level, int? sound = null)
    {
        var durability = TableBuildingInfo.Instance.Get(KIND_BUILD_RAMPART, level, 0)?.Durability ?? 0;
        var gun = TableShipInfo.Instance.Get(Math.Clamp(1 + level / 3, 1, BestTier), 1);
        var left = Math.Min(1, (sound ?? durability) / Math.Max(1.0, durability));
        return new(durability, (int)Math.Round(left * Math.Clamp(1 + level / 4, 1, MostTurrets), MidpointRounding.AwayFromZero),
            (int)(Heavier * (gun?.specGunPowerToShip ?? 0)), gun?.specArmor ?? 0, FocusRate: 3000, level, sound ?? durability);
    }
}
