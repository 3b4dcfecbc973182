namespace GaleHarbour;

/// <summary>Why a purchase is refused, beside what <see cref="eRESULT"/> names.</summary>
public static class ShopResult
{
    public const int TooPoor = -20, AlreadyBought = 6068, CouponUsed = -746;
}
