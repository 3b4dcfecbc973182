namespace GaleHarbour;

/// <summary>The notes of what fleets have gathered.</summary>
public sealed class MailReport_ResourcesNoteDlg : NotesDlg<MAIL_PICKING_INFO>
{
    public enum Components { Back_Collider, Button_x, Button_Storage, Grid_Report_Resources }

    protected override IEnumerable<MAIL_PICKING_INFO> Notes => User.Instance.mailBox.PickingMails;
    protected override void Forget() => SendBytes<Fb.GS_MAIL_REPORT_PICKING_DELETE_REQ>();

    public override void BindUIControls()
    {
        BindNotes<GridItem_Note_Resource>(Components.Grid_Report_Resources,
            Components.Back_Collider, Components.Button_x, Components.Button_Storage);
    }
}
