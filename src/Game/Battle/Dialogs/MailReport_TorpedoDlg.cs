namespace GaleHarbour;

/// <summary>The notes of torpedoes that have burst, the player's own and others'.</summary>
public sealed class MailReport_TorpedoDlg : NotesDlg<MAIL_TORPEDO_INFO>
{
    public enum Components { Back_Collider, Button_x, Button_Storage, Grid_Shark_Monster }

    protected override IEnumerable<MAIL_TORPEDO_INFO> Notes => User.Instance.mailBox.TorpedoMails;
    protected override void Forget() => SendBytes<Fb.GS_MAIL_REPORT_TORPEDO_DELETE_REQ>();

    public override void BindUIControls()
    {
        BindNotes<GridItem_Note_Torpedo>(Components.Grid_Shark_Monster,
            Components.Back_Collider, Components.Button_x, Components.Button_Storage);
    }
}
