namespace GaleHarbour;

/// <summary>The notes of fights with monsters and merchants.</summary>
public sealed class MailReport_MonterNoteDlg : NotesDlg<MAIL_HUNTING_INFO>
{
    public enum Components { Back_Collider, Button_x, Button_Storage, Grid_Report_Monster }

    protected override IEnumerable<MAIL_HUNTING_INFO> Notes => User.Instance.mailBox.HuntingMails;
    protected override void Forget() => SendBytes<Fb.GS_MAIL_REPORT_HUNTING_DELETE_REQ>();

    public override void BindUIControls()
    {
        BindNotes<GridItem_Note_Monster>(Components.Grid_Report_Monster,
            Components.Back_Collider, Components.Button_x, Components.Button_Storage);
    }
}
