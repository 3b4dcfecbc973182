namespace GaleHarbour;

// Notes of fights with what came up from the deep, and of how these ended.
public sealed partial class NrReceiveGame
{
    void GS_MAIL_REPORT_WORLDBOSS_NEW_NFY(Fb.GS_MAIL_REPORT_WORLDBOSS_NEW_NFY nfy)
    {
        if (nfy.Contents is not { } contents) return;
        PublicSoundMethod.PlayNewNote();
        Mails.WorldBossMails.Add([NoteOf(contents)]);
    }

    void GS_MAIL_REPORT_WORLDBOSS_LIST_GET_ACK(Fb.GS_MAIL_REPORT_WORLDBOSS_LIST_GET_ACK ack) =>
        Mails.WorldBossMails.Add(ack.Contents.Select(NoteOf));

    void GS_MAIL_REPORT_WORLDBOSS_DELETE_ACK(Fb.GS_MAIL_REPORT_WORLDBOSS_DELETE_ACK ack) => Mails.WorldBossMails.Clear();

    void GS_MAIL_RESULT_WORLDBOSS_NEW_NFY(Fb.GS_MAIL_RESULT_WORLDBOSS_NEW_NFY nfy)
    {
        if (nfy.Contents is not { } contents) return;
        PublicSoundMethod.PlayNewNote();
        Mails.WorldBossResults.Add([NoteOf(contents)]);
    }

    void GS_MAIL_RESULT_WORLDBOSS_LIST_GET_ACK(Fb.GS_MAIL_RESULT_WORLDBOSS_LIST_GET_ACK ack) =>
        Mails.WorldBossResults.Add(ack.Contents.Select(NoteOf));

    void GS_MAIL_RESULT_WORLDBOSS_DELETE_ACK(Fb.GS_MAIL_RESULT_WORLDBOSS_DELETE_ACK ack) => Mails.WorldBossResults.Clear();

    static MAIL_WORLDBOSS_INFO NoteOf(Fb.MAILCONTENTS_WORLDBOSS contents)
    {
        var note = new MAIL_WORLDBOSS_INFO();
        note.Set(contents);
        PublicMethod.ParseAppedings(contents.Appendings, note.Appendings);
        return note;
    }

    static MAIL_WORLDBOSS_RESULT_INFO NoteOf(Fb.MAIL_RESULT_WORLDBOSS contents)
    {
        var note = new MAIL_WORLDBOSS_RESULT_INFO();
        note.Set(contents);
        return note;
    }
}
