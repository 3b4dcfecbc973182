namespace GaleHarbour;

public static class MailTitleFactory
{
    /// <summary>Null for a kind of mail that the mailbox cannot show.</summary>
    public static IMailTitle? CreateMailTitle(Fb.MAILTITLE record) => (eMAIL_TYPE)record.MailType switch
    {
        eMAIL_TYPE.MAIL_TYPE_PERSONAL => new MailTitle_Personal(record),
        eMAIL_TYPE.RECON_CITY or eMAIL_TYPE.RECON_RESOURCE or eMAIL_TYPE.MAIL_TYPE_RECON_GUILDOBJECT => new MailTitle_Recon(record),
        eMAIL_TYPE.EVENT_REWARD or eMAIL_TYPE.MAIL_TYPE_APPENDING or eMAIL_TYPE.MAIL_TYPE_APPENDING_NOT_TEXTKEY or eMAIL_TYPE.MAIL_TYPE_QUEST_REWARD or eMAIL_TYPE.MAIL_TYPE_APPENDING_MONTH_REWARD
            or eMAIL_TYPE.MAIL_TYPE_COUPON_CODE or eMAIL_TYPE.MAIL_TYPE_APPENDING_ACCUMPAYMENT_REWARD or eMAIL_TYPE.MAIL_TYPE_APPENDING_SEASON_REWARD or eMAIL_TYPE.MAIL_TYPE_APPENDING_CONTENTS_REWARD
            or eMAIL_TYPE.MAIL_TYPE_APPENDING_VIP_DAILY_BONUS or eMAIL_TYPE.MAIL_TYPE_VVIPCARE_REWARD => new MailTitle_System(record),
        _ => null,
    };
}
