using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>What fleets gather at an alliance's fortress and buoys. It is counted in points, which each good takes its share of.</summary>
public static class AllianceHaul
{
    const int Bread = 3, Wood = 18, Silver = 72;

    /// <summary>Points for one of it.</summary>
    public static int Worth(eRESOURCE_TYPE resource) => resource switch { eRESOURCE_TYPE.eWOOD => Wood, eRESOURCE_TYPE.eSILVERMINE =>
        Silver, _ => Bread };

    public static long Points(long hold) => hold * Bread;
    public static long Seconds(long hold, double speed = 1) => Haul.Seconds(eRESOURCE_TYPE.eBREAD, hold, speed);
}
