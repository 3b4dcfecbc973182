namespace GaleHarbour;

/// <summary>Takes the code of a coupon.</summary>
public sealed class CouponInputDlg : PendingForm;
