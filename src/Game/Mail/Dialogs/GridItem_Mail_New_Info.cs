namespace GaleHarbour;

public sealed class GridItem_Mail_New_Info(MailboxDlg box, IMailTitle title) : InfinityGridItemInfo
{
    public readonly MailboxDlg Box = box;
    public readonly IMailTitle Title = title;
}
