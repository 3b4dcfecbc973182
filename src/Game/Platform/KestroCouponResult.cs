namespace GaleHarbour;

/// <summary>What the publisher says of a coupon.</summary>
public sealed class KestroCouponResult
{
    public int status;
    public KestroCouponReward result = new();
    public KestroCouponError error = new();
}
