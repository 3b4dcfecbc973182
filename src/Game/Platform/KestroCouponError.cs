namespace GaleHarbour;

public sealed class KestroCouponError
{
    public string errorType = "";
    /// <summary>0 when the coupon was accepted.</summary>
    public int errorCode;
}
