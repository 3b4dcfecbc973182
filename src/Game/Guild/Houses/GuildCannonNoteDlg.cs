namespace GaleHarbour;

/// <summary>The notes of fights for the alliance's buildings. Whoever closes it has read them, and they are gone.</summary>
public sealed class GuildCannonNoteDlg : UIForm
{
    public enum Components { Label_Title, Button_x, Button_Storage, Grid_GuildCannon }

    Rows<MAIL_GUILD_NOTE_BASE> _notes = null!;

    /// <summary>Attacks and shots, the newest first.</summary>
    public static IEnumerable<MAIL_GUILD_NOTE_BASE> Notes => User.Instance.mailBox.GuildObjectMails
        .Concat<MAIL_GUILD_NOTE_BASE>(User.Instance.mailBox.GuildCannonMails).OrderByDescending(note => note.SendTime);

    public override eGameEvent[] updateEventIDs => [eGameEvent.MailUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => Refresh();

    public override void BindUIControls()
    {
        BindControl<Components>();
        _notes = BindList<GridItem_GuildObject, MAIL_GUILD_NOTE_BASE>(Components.Grid_GuildCannon);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_x, PutAway);
        BindButton(Components.Button_Storage, PutAway);
    }

    public override void Open()
    {
        base.Open();
        Refresh();
    }

    public override void Refresh() => _notes.SetData(Notes);

    void PutAway()
    {
        SendBytes<Fb.GS_MAIL_GUILD_OBJECT_DELETE_ALL_REQ>();
        SendBytes<Fb.GS_MAIL_REPORT_GUILD_CANNON_DELETE_REQ>();
        Close();
    }
}
