namespace GaleHarbour;

/// <summary>The buttons of the options' menu, in their order.</summary>
public enum OptionButtonType { None, Account, Language, System, Push, Coupon, BlockUser, CS, Cafe, TermsShow, WarProtectionLog, GuideBook,
    Subscription, END }
