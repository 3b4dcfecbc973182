namespace GaleHarbour;

// Mail: titles by the page, what is in one that is opened, and what lay in it.
public sealed partial class NrReceiveGame
{
    static MailBox Mails => User.Instance.mailBox;

    static void TakePage(eMAIL_CATEGORY category, Records<Fb.MAILTITLE> titles) => Mails.AddPage(category,
        [.. titles.Select(MailKind.Read).OfType<IMailTitle>()], titles.Select(title => title.MailID).DefaultIfEmpty().Min());

    /// <summary>The report of the first battle that the player has not fought himself; he may have been away.</summary>
    static void TeachReplays(IEnumerable<IMailTitle> titles)
    {
        if (titles.Any(title => title is { mailType: eMAIL_TYPE.MAIL_TYPE_BATTLE_CITY_TUTORIAL, IsRead: false }))
            TutorialManager.Instance.OnNewTutorial(MailBox.LessonOfDefence);
    }

    static void SetNewMails(int count) => Mails.NfyCount(eMAIL_CATEGORY.NEW, count);

    void GS_MAIL_LIST_GET_ACK(Fb.GS_MAIL_LIST_GET_ACK ack) => TakePage((eMAIL_CATEGORY)ack.Category, ack.Titles);

    void GS_MAIL_NEW_LIST_GET_ACK(Fb.GS_MAIL_NEW_LIST_GET_ACK ack)
    {
        TakePage(eMAIL_CATEGORY.NEW, ack.Titles);
        TeachReplays(Mails.GetTitles(eMAIL_CATEGORY.NEW));
        SetNewMails(ack.NewCount);
    }

    void GS_MAIL_NEW_NFY(Fb.GS_MAIL_NEW_NFY nfy)
    {
        if (nfy.Title is not { } record || MailKind.Read(record) is not { } title) return;
        Mails.AddMailTitles([title], areNew: !title.IsRead);
        TeachReplays([title]);
        // Of letters the server tells only how many came
        SetNewMails(title.category == eMAIL_CATEGORY.MESSAGE ? Mails.MailCount(eMAIL_CATEGORY.NEW) + nfy.NewCount : nfy.NewCount);
        if (title is MailTitle_Recon { titleInfo: var seen })
            FieldMapManager.Get(FieldType.PVP)?.fManager.GetFieldObject(seen.CellX, seen.CellY)?._UpdateInfo();
    }

    /// <summary>When there are others than the client knows, it begins again.</summary>
    void GS_MAIL_NEW_COUNT_NFY(Fb.GS_MAIL_NEW_COUNT_NFY nfy)
    {
        var count = nfy.CountReport + nfy.CountMessage + nfy.CountNotice;
        if (count == Mails.MailCount(eMAIL_CATEGORY.NEW)) return;
        Mails.ClearMail();
        SetNewMails(count);
    }

    void GS_MAIL_COUNT_NFY(Fb.GS_MAIL_COUNT_NFY nfy)
    {
        Mails.NfyCount(eMAIL_CATEGORY.REPORT, nfy.CountReport);
        Mails.NfyCount(eMAIL_CATEGORY.MESSAGE, nfy.CountMessage);
        Mails.NfyCount(eMAIL_CATEGORY.NOTICE, nfy.CountNotice);
    }

    void GS_MAIL_CONTENTS_GET_ACK(Fb.GS_MAIL_CONTENTS_GET_ACK ack)
    {
        if (ack.Contents is not { } record || Mails.GetTitle(record.MailID) is not { } title
            || MailKind.Read(record, title) is not { } contents) return;
        Mails.AddMailContents(title, contents);
        SetNewMails(ack.NewCount);
    }

    void GS_MAIL_KEEP_SET_ACK(Fb.GS_MAIL_KEEP_SET_ACK ack)
    {
        Mails.KeepSet(ack.MailID, ack.IsKeep);
        PublicUIMethod.SetPopUpAlarmMsg(Text(ack.IsKeep ? "UI_MAIL_SAVEMAIL_MESSAGE" : "UI_MAIL_UNSAVEMAIL_MESSAGE"));
    }

    void GS_MAIL_ISBILLING_SET_ACK(Fb.GS_MAIL_ISBILLING_SET_ACK ack)
    {
        if (!Refused(ack, ack.Result)) Mails.SetBilling(ack.MailID, ack.IsBilling);
    }

    void GS_MAIL_APPENDING_GET_ACK(Fb.GS_MAIL_APPENDING_GET_ACK ack)
    {
        if (ack.Result != 0)
        {
            LogRefusal(ack, ack.Result);   // most often a second tap on what has just been taken
            if (ack.Result == R_FAIL_GUILD_DEPOT_MAX_ASSET) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_RESOURCE_CAPACITY_LIMIT_MAXLEVEL"));
            return;
        }

        List<QuestReward> gains = [];
        if (ack.AddAsset is { } stocks)
        {
            User.Instance.assets.Add(stocks.Bread, stocks.Wood, stocks.Silver, stocks.Gold);
            foreach (var (kind, count) in ((eRESOURCE_TYPE, long)[])[(eRESOURCE_TYPE.eGOLDMINE, stocks.Gold),
                (eRESOURCE_TYPE.eBREAD, stocks.Bread), (eRESOURCE_TYPE.eWOOD, stocks.Wood), (eRESOURCE_TYPE.eSILVERMINE, stocks.Silver)])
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
            foreach (var skill in mail.Skills)
            {
                User.Instance.endlessSkillTree.AddSkill(skill.SkillKind, skill.SkillLevel);
                if (TableEndlessSkillInfo.Instance.Get(skill.SkillKind, skill.SkillLevel) is { } row)
                    EventDirectionQueueManager.Instance.Add(new EndlessBuffDirection(row));
            }
            foreach (var rum in mail.Rums) gains.Add(new(rum.ItemKind, rum.ItemNumShow));
            if (Mails.GetTitle(mail.MailID) is { mailType: eMAIL_TYPE.MAIL_TYPE_GUILD_RESOURCE_SUPPORT })
                PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_RESOURCE_SUPPORT_ACCEPT"));
            Mails.GetAppending(mail.MailID);
        }
        ShowGains([.. gains.GroupBy(gain => gain.Kind, gain => gain.Quantity).Select(gain => new QuestReward(gain.Key, gain.Sum()))]);
    }

    void GS_MAIL_DELETE_ACK(Fb.GS_MAIL_DELETE_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        foreach (var id in ack.DeletedMailIDs) Mails.RemoveMail(id);
        if (ack.Category == MAIL_GOES_BY_ITSELF)
        {
            SetNewMails(ack.NewCount);
            return;
        }
        Deleted(ack.DeletedMailIDs.Count, ack.NewCount);
        Mails.RecoveryMail((eMAIL_CATEGORY)ack.Category);
        if (ack.Category != (byte)eMAIL_CATEGORY.NEW) Mails.RecoveryMail(eMAIL_CATEGORY.NEW);   // they lay there, too
    }

    void GS_MAIL_DELETE_ALL_ACK(Fb.GS_MAIL_DELETE_ALL_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        var count = Mails.GetTitles((eMAIL_CATEGORY)ack.Category).Count;
        Mails.RemoveMailAll((eMAIL_CATEGORY)ack.Category);
        Deleted(count, ack.NewCount);
    }

    static void Deleted(int count, int left)
    {
        // after what was told of those that stay
        PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text("UI_MAIL_DELETE_SUCCESS_MESSAGE"), count));
        SetNewMails(left);
    }

    void GS_MAIL_PERSONAL_SEND_ACK(Fb.GS_MAIL_PERSONAL_SEND_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        PublicUIMethod.SetPopUpAlarmMsg(ack.ToGuildMember != 0 ? Text("UI_MAIL_SEND_SUCCESS_GUILD_MESSAGE")
            : string.Format(Text("UI_MAIL_SEND_SUCCESS_PERSON_MESSAGE"), ack.ReceiverName));
    }

    /// <summary>A report that somebody has shown in the chat now lies in the player's own box, or is gone.</summary>
    void GS_MAIL_SHARE_GET_ACK(Fb.GS_MAIL_SHARE_GET_ACK ack)
    {
        if (ack.Result is R_OK or LetterResult.Here) MailboxDlg.Open((eMAIL_CATEGORY)ack.Category, ack.MailID);
        else if (ack.Result == LetterResult.Gone) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_BATTLEREPORT_DELETE"));
        else Refused(ack, ack.Result);
    }
}
