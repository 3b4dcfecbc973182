namespace GaleHarbour;

/// <summary>The notes of fights for the alliance's buildings: attacks and shots.</summary>
public sealed class GuildCannonNoteDlg : NotesDlg<MAIL_GUILD_NOTE_BASE>
{
    public enum Components { Label_Title, Button_x, Button_Storage, Grid_GuildCannon }

    protected override IEnumerable<MAIL_GUILD_NOTE_BASE> Notes => User.Instance.mailBox.GuildObjectMails
        .Concat<MAIL_GUILD_NOTE_BASE>(User.Instance.mailBox.GuildCannonMails).OrderByDescending(note => note.SendTime);

    protected override void Forget()
    {
        SendBytes<Fb.GS_MAIL_GUILD_OBJECT_DELETE_ALL_REQ>();
        SendBytes<Fb.GS_MAIL_REPORT_GUILD_CANNON_DELETE_REQ>();
    }

    public override void BindUIControls()
    {
        BindNotes<GridItem_GuildObject>(Components.Grid_GuildCannon, Components.Button_x, Components.Button_Storage);
    }
}
