namespace GaleHarbour;

/// <summary>One action of the account's menu.</summary>
public sealed class AccountMenuInfo(AccountMenuInfo.Type type)
{
    public enum Type { None, AccountInterlock, CouponInput, ChangeLord, Logout, AgainViewIntroMovie, END }

    public readonly Type _eMenuType = type;

    public string _MenuName => _eMenuType switch
    {
        Type.AccountInterlock => "UI_OPTION_ACCOUNT_CONNECT",
        Type.CouponInput => "UI_OPTION_ACCOUNT_COUPON_ENTER",
        Type.ChangeLord => "UI_OPTION_CHANGE_LORD",
        Type.Logout => "UI_LORD_LOGOUT_ACCOUNT",
        Type.AgainViewIntroMovie => "UI_OPTION_ACCOUNT_INTRO",
        _ => "",
    } is { Length: > 0 } key ? Text(key) : "";
}
