namespace GaleHarbour;

/// <summary>How it has ended with what came up from the deep, each time that the player took part.</summary>
public sealed class MailReport_WorldResultDlg : NotesDlg<MAIL_WORLDBOSS_RESULT_INFO>
{
    public enum Components { Back_Collider, Button_x, Button_Confirm, Grid_MailContents }

    protected override IEnumerable<MAIL_WORLDBOSS_RESULT_INFO> Notes => User.Instance.mailBox.WorldBossResults;
    protected override void Forget() => SendBytes<Fb.GS_MAIL_RESULT_WORLDBOSS_DELETE_REQ>();

    public override void BindUIControls()
    {
        BindNotes<GridItem_WorldBossResultItem>(Components.Grid_MailContents,
            Components.Back_Collider, Components.Button_x, Components.Button_Confirm);
    }
}
