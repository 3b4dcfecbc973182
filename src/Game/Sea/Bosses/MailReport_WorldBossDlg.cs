namespace GaleHarbour;

/// <summary>The notes of fights with what came up from the deep.</summary>
public sealed class MailReport_WorldBossDlg : NotesDlg<MAIL_WORLDBOSS_INFO>
{
    public enum Components { Back_Collider, Button_x, Button_Confirm, Grid_Report_Monster }

    protected override IEnumerable<MAIL_WORLDBOSS_INFO> Notes => User.Instance.mailBox.WorldBossMails;
    protected override void Forget() => SendBytes<Fb.GS_MAIL_REPORT_WORLDBOSS_DELETE_REQ>();

    public override void BindUIControls()
    {
        BindNotes<GridItem_Note_WorldBoss>(Components.Grid_Report_Monster,
            Components.Back_Collider, Components.Button_x, Components.Button_Confirm);
    }
}
