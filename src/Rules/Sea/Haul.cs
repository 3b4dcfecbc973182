namespace GaleHarbour;

/// <summary>What a fleet brings home from a place to gather from, and how long it is busy there.</summary>
public static class Haul
{
    /// <summary>Gold takes the room of so much of anything else, and divers need as long for it as for so much.</summary>
    const int GoldWeight = 20, GoldDepth = 800;

    static bool IsGold(GameDefine.eRESOURCE_TYPE resource) => resource == GameDefine.eRESOURCE_TYPE.eGOLDMINE;
    static double InASecond => Math.Max(1, TableConstData.Instance.CONST_RESOURCE_DEFAULT_GATHER_SPEED) / 3600.0;

    /// <param name="hold">What its ships have room for.</param>
    /// <param name="left">What is left at the place.</param>
    public static long Amount(GameDefine.eRESOURCE_TYPE resource, long hold, long left) => Math.Min(hold / (IsGold(resource) ? GoldWeight : 1), left);
    /// <summary>What comes home of so much.</summary>
    /// <param name="bonus">What a rich place gives on top, in hundredths of a percent.</param>
    public static long Catch(long amount, int bonus) => amount + amount * bonus / 10_000;
    /// <param name="speed">How much faster than others the lord's people are; 1 for all who have learned nothing.</param>
    public static long Seconds(GameDefine.eRESOURCE_TYPE resource, long amount, double speed = 1) =>
        (long)Math.Ceiling(amount * (IsGold(resource) ? GoldDepth : 1) / (InASecond * speed));
}
