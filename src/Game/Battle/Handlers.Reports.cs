namespace GaleHarbour;

// What is told of battles afterwards.
public sealed partial class NrReceiveGame
{
    void GS_MAIL_REPORT_HUNTING_NEW_NFY(Fb.GS_MAIL_REPORT_HUNTING_NEW_NFY nfy)
    {
        if (nfy.Contents is not { } contents) return;
        PublicSoundMethod.PlayNewNote();
        Mails.HuntingMails.Add([NoteOf(contents)]);
        if (contents.IsWin) TutorialManager.Instance.OnNewTutorial(27);   // where notes are read
        else if (TableMonsterInfo.IsMonster(contents.MonsterKind) || TableMonsterInfo.IsMerchant(contents.MonsterKind)) OfferAdvice();
    }

    void GS_NOVICE_GUIDE_ICON_APPEAR_ACK(Fb.GS_NOVICE_GUIDE_ICON_APPEAR_ACK ack)
    {
        if (ack.Result == 0) OfferAdvice();
    }

    static void OfferAdvice() =>
        User.Instance.NeedsNoviceGuide = Territory.Instance.GetCastleLevel() <= TableConstUIData.NOVICEGUIDE_LEVEL_MAX;

    void GS_MAIL_REPORT_HUNTING_LIST_GET_ACK(Fb.GS_MAIL_REPORT_HUNTING_LIST_GET_ACK ack) =>
        Mails.HuntingMails.Add(ack.Contents.Select(NoteOf));

    void GS_MAIL_REPORT_HUNTING_DELETE_ACK(Fb.GS_MAIL_REPORT_HUNTING_DELETE_ACK ack) => Mails.HuntingMails.Clear();

    void GS_MAIL_REPORT_PICKING_NEW_NFY(Fb.GS_MAIL_REPORT_PICKING_NEW_NFY nfy)
    {
        if (nfy.Contents is not { } contents) return;
        PublicSoundMethod.PlayNewNote();
        Mails.PickingMails.Add([NoteOf(contents)]);
    }

    void GS_MAIL_REPORT_PICKING_LIST_GET_ACK(Fb.GS_MAIL_REPORT_PICKING_LIST_GET_ACK ack) =>
        Mails.PickingMails.Add(ack.Contents.Select(NoteOf));

    void GS_MAIL_REPORT_PICKING_DELETE_ACK(Fb.GS_MAIL_REPORT_PICKING_DELETE_ACK ack) => Mails.PickingMails.Clear();

    void GS_MAIL_REPORT_TORPEDO_NEW_NFY(Fb.GS_MAIL_REPORT_TORPEDO_NEW_NFY nfy)
    {
        if (nfy.Contents is not { } contents) return;
        PublicSoundMethod.PlayNewNote();
        Mails.TorpedoMails.Add([NoteOf(contents)]);
    }

    void GS_MAIL_REPORT_TORPEDO_LIST_GET_ACK(Fb.GS_MAIL_REPORT_TORPEDO_LIST_GET_ACK ack) =>
        Mails.TorpedoMails.Add(ack.Contents.Select(NoteOf));

    void GS_MAIL_REPORT_TORPEDO_DELETE_ACK(Fb.GS_MAIL_REPORT_TORPEDO_DELETE_ACK ack) => Mails.TorpedoMails.Clear();

    static MAIL_TORPEDO_INFO NoteOf(Fb.MAILCONTENTS_TORPEDO contents)
    {
        var note = new MAIL_TORPEDO_INFO();
        note.Set(contents);
        return note;
    }

    static MAIL_PICKING_INFO NoteOf(Fb.MAILCONTENTS_PICKING contents)
    {
        var note = new MAIL_PICKING_INFO();
        note.Set(contents);
        PublicMethod.ParseAppedings(contents.Appendings, note.Appendings);
        return note;
    }

    static MAIL_HUNTING_INFO NoteOf(Fb.MAILCONTENTS_HUNTING contents)
    {
        var note = new MAIL_HUNTING_INFO();
        note.Set(contents);
        PublicMethod.ParseAppedings(contents.Appendings, note.Appendings);
        return note;
    }

    /// <summary>The battle that every player is shown first.</summary>
    const int Lesson = -1;

    /// <summary>A mail's report is read in the mail; one that no mail has asked for is to be watched.</summary>
    void GS_BATTLE_DATA_GET_ACK(Fb.GS_BATTLE_DATA_GET_ACK ack)
    {
        if (ack.BattleID == Lesson) BattleReplay.Watch(Practice.Of(ships: 4, port: true, seed: 7));
        else if (ack.MailID == 0) BattleReplay.Watch(ack.BattleData.Span, ack.OriginalSize);
        else if (Mails.GetMailContents(ack.MailID) is MailContents_Battle contents
            && BattleReplay.ReadLetter(ack.BattleData.Span, ack.OriginalSize) is { } report) contents.SetBattleContents(report);
    }
}
