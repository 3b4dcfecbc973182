namespace GaleHarbour;

/// <summary>The notes of fights with monsters and merchants. Whoever closes it has read them, and they are gone.</summary>
public sealed class MailReport_MonterNoteDlg : UIForm
{
    public enum Components { Button_x, Button_Storage, Grid_Report_Monster }

    public override void BindUIControls() => BindControl<Components>();

    public override void BindUIEvents()
    {
        BindButton(Components.Button_x, PutAway);
        BindButton(Components.Button_Storage, PutAway);
    }

    public override void Open()
    {
        base.Open();
        GetControl<InfinityGrid>(Components.Grid_Report_Monster).Init<GridItem_Note_Monster>();
        Refresh();
    }

    public override void Refresh() => GetControl<InfinityGrid>(Components.Grid_Report_Monster)
        .SetData(User.Instance.mailBox.HuntingMails.Select(note => new GridItem_Note_Monster.Info(note)));

    void PutAway()
    {
        PublicSoundMethod.PlayClickCommon();
        SendBytes<Fb.GS_MAIL_REPORT_HUNTING_DELETE_REQ>();
        Close();
    }
}
