namespace PROTOCOL.COMMON;

/// <summary>What every report in the mailbox has.</summary>
public abstract class MAIL_BASE_INFO
{
    public long MailID, SendTime;
    public bool IsRead;
}
