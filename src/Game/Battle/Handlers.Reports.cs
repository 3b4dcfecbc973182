namespace GaleHarbour;

// What is told of battles afterwards.
public sealed partial class NrReceiveGame
{
    void GS_MAIL_REPORT_HUNTING_NEW_NFY(Fb.GS_MAIL_REPORT_HUNTING_NEW_NFY nfy)
    {
        if (nfy.Contents is not { } contents) return;
        User.Instance.mailBox.AckHuntingNew(NoteOf(contents));
        Refresh<MailReport_MonterNoteDlg>(form => form.Refresh());
    }

    void GS_MAIL_REPORT_HUNTING_LIST_GET_ACK(Fb.GS_MAIL_REPORT_HUNTING_LIST_GET_ACK ack) =>
        User.Instance.mailBox.AckHuntingList(ack.Contents.Select(NoteOf));

    void GS_MAIL_REPORT_HUNTING_DELETE_ACK(Fb.GS_MAIL_REPORT_HUNTING_DELETE_ACK ack) => User.Instance.mailBox.ClearHuntingMails();

    static MAIL_HUNTING_INFO NoteOf(Fb.MAILCONTENTS_HUNTING contents)
    {
        var note = new MAIL_HUNTING_INFO();
        note.Set(contents);
        PublicMethod.ParseAppedings(contents.Appendings, note.Appendings);
        return note;
    }

    /// <summary>The battle that every player is shown first.</summary>
    const int Lesson = -1;

    /// <summary>A report that no mail has asked for is to be watched.</summary>
    void GS_BATTLE_DATA_GET_ACK(Fb.GS_BATTLE_DATA_GET_ACK ack)
    {
        if (ack.BattleID == Lesson) BattleReplay.Watch(Practice.Of(ships: 4, port: true, seed: 7));
        else if (ack.MailID == 0) BattleReplay.Watch(ack.BattleData.Span, ack.OriginalSize);
        else Pending.Do(nameof(GS_BATTLE_DATA_GET_ACK));   // battle mails
    }
}
