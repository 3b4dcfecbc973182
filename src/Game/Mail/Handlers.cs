namespace GaleHarbour;

// Mail: titles by the page, the text of one that is opened, and what lay in it.
public sealed partial class NrReceiveGame
{
    static MailBox Mails => User.Instance.mailBox;

    static List<IMailTitle> ReadTitles(Records<Fb.MAILTITLE> titles) =>
        [.. titles.Select(MailTitleFactory.CreateMailTitle).OfType<IMailTitle>()];

    static void SetNewMails(int count)
    {
        Mails.RefreshNewCount(count);
        Refresh<MainBottomDlg>(bar => bar.UpdateMailCount());
        Refresh<MailboxDlg>(box => box.SetNewMailCount(), onlyShown: true);
    }

    void GS_MAIL_LIST_GET_ACK(Fb.GS_MAIL_LIST_GET_ACK ack)
    {
        Mails.AddMailTitles(ReadTitles(ack.Titles), areNew: false);
        Refresh<MailboxDlg>(box => box.AckMailList((eMAIL_CATEGORY)ack.Category), onlyShown: true);
    }

    void GS_MAIL_NEW_LIST_GET_ACK(Fb.GS_MAIL_NEW_LIST_GET_ACK ack)
    {
        Mails.AddMailTitles(ReadTitles(ack.Titles), areNew: true);
        Refresh<MailboxDlg>(box => box.AckMailList(eMAIL_CATEGORY.NEW), onlyShown: true);
        SetNewMails(ack.NewCount);
    }

    void GS_MAIL_NEW_NFY(Fb.GS_MAIL_NEW_NFY nfy)
    {
        if (nfy.Title is not { } record || MailTitleFactory.CreateMailTitle(record) is not { } title) return;
        Mails.AddMailTitles([title], areNew: !title.IsRead);
        foreach (var category in (eMAIL_CATEGORY[])[eMAIL_CATEGORY.NEW, title.category]) Refresh<MailboxDlg>(box => box.AckMailList(category), onlyShown: true);
        SetNewMails(title.category == eMAIL_CATEGORY.MESSAGE ? Mails.MailCount(eMAIL_CATEGORY.NEW) + nfy.NewCount : nfy.NewCount);   // of letters the server tells only how many came
    }

    /// <summary>When there are others than the client knows, it begins again.</summary>
    void GS_MAIL_NEW_COUNT_NFY(Fb.GS_MAIL_NEW_COUNT_NFY nfy)
    {
        var count = nfy.CountReport + nfy.CountMessage + nfy.CountNotice;
        if (count == Mails.MailCount(eMAIL_CATEGORY.NEW)) return;
        Mails.Clear();
        SetNewMails(count);
        Refresh<MailboxDlg>(box => box.Reload(), onlyShown: true);
    }

    void GS_MAIL_CONTENTS_GET_ACK(Fb.GS_MAIL_CONTENTS_GET_ACK ack)
    {
        if (ack.Contents is not { } record || Mails.GetTitle(record.MailID) is not { } title) return;
        Mails.AddMailContents(title, new(record, title));
        Refresh<MailboxDlg>(box => box.ShowContents(title.mailID), onlyShown: true);
        SetNewMails(ack.NewCount);
    }

    void GS_MAIL_APPENDING_GET_ACK(Fb.GS_MAIL_APPENDING_GET_ACK ack)
    {
        const int StoreFull = 6134;
        if (ack.Result != 0)
        {
            LogRefusal(ack, ack.Result);   // most often a second tap on what has just been taken
            if (ack.Result == StoreFull) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_RESOURCE_CAPACITY_LIMIT_MAXLEVEL"));
            return;
        }

        List<QuestReward> gains = [];
        if (ack.AddAsset is { } stocks)
        {
            User.Instance.assets.Add(stocks.Bread, stocks.Wood, stocks.Silver, stocks.Gold);
            foreach (var (kind, count) in ((eRESOURCE_TYPE, long)[])[(eRESOURCE_TYPE.eGOLDMINE, stocks.Gold), (eRESOURCE_TYPE.eBREAD, stocks.Bread), (eRESOURCE_TYPE.eWOOD, stocks.Wood), (eRESOURCE_TYPE.eSILVERMINE, stocks.Silver)])
                if (count > 0) gains.Add(new((int)kind, (int)count));
        }
        foreach (var mail in ack.MailItem)
        {
            foreach (var item in mail.Items)
            {
                if (item.ItemKind == (int)eRESOURCE_TYPE.eHONOR_POINT) User.Instance.assets.Add(0, 0, 0, honor: item.ItemNum);
                else Bag.AddItemNum(ItemTrace.MailPresent, item.ItemKind, item.ItemNum);
                gains.Add(new(item.ItemKind, (int)item.ItemNum));
            }
            Mails.GetAppending(mail.MailID);
        }
        ShowGains(gains);
        Refresh<MailboxDlg>(box => box.Refresh(), onlyShown: true);
        Refresh<MainTopDlg>(top => top.UpdateData());
    }

    void GS_MAIL_DELETE_ACK(Fb.GS_MAIL_DELETE_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        foreach (var id in ack.DeletedMailIDs) Mails.RemoveMail(id);
        PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_MAIL_DELETE_SUCCESS_MESSAGE"), ack.DeletedMailIDs.Count));
        Refresh<MailboxDlg>(box => box.Refresh(), onlyShown: true);
        SetNewMails(ack.NewCount);
        Mails.RecoveryMail((eMAIL_CATEGORY)ack.Category);
    }
}
