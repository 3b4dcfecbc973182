namespace GaleHarbour;

/// <summary>The notes of fights with monsters and merchants. Whoever closes it has read them, and they are gone.</summary>
public sealed class MailReport_MonterNoteDlg : UIForm
{
    public enum Components { Button_x, Button_Storage, Grid_Report_Monster }

    Rows<MAIL_HUNTING_INFO> _notes = null!;

    public override eGameEvent[] updateEventIDs => [eGameEvent.MailUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => Refresh();

    public override void BindUIControls()
    {
        BindControl<Components>();
        _notes = BindList<GridItem_Note_Monster, MAIL_HUNTING_INFO>(Components.Grid_Report_Monster);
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

    public override void Refresh() => _notes.SetData(User.Instance.mailBox.HuntingMails);

    void PutAway()
    {
        SendBytes<Fb.GS_MAIL_REPORT_HUNTING_DELETE_REQ>();
        Close();
    }
}
