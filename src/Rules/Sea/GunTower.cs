using System.Numerics;

namespace GaleHarbour;

/// <summary>What the guns of a tower at sea can reach.</summary>
public static class GunTower
{
    /// <summary>Cells from the middle of the tower.</summary>
    public const float Reach = 4;
    /// <summary>So many degrees to either side of where they aim.</summary>
    public const float Side = 45;

    /// <summary>Where a tower aims: to the south-west at 0, and from there clockwise.</summary>
    public static Vector2 Aim(long angle)
    {
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        return Vector2.Normalize(new(-cos - sin, sin - cos));
    }

    /// <param name="late">So many cells the ships may have sailed since somebody saw them there.</param>
    public static bool Covers(int x, int y, long angle, Vector2 ship, float late = 0)
    {
        var way = ship - Middle(x, y);
        var far = way.Length();
        return far <= late || far <= Reach + late && Vector2.Dot(Aim(angle), way) / far > MathF.Cos(Side * MathF.PI / 180) - late / 4;
    }

    static Vector2 Middle(int x, int y) => new(x + 0.5f, y + 0.5f);
}
