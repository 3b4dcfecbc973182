namespace GaleHarbour;

/// <summary>Whoever attacks a much weaker harbour has unrest in his own: for a while he can call no truce.</summary>
public static class Unrest
{
    /// <summary>So many levels below one's own castle are still fair.</summary>
    const int Fair = 5;

    /// <returns>Seconds; 0 after a fair fight.</returns>
    public static long Seconds(int castle, int target) => target < TableConstData.Instance.CONST_CHAOPOINT_MAXLV && castle > target + Fair
        ? TableChaoticInfo.Instance.GetByCastleLevel(castle - target)?.IncreaseTime ?? 0 : 0;
}
