namespace GaleHarbour;

/// <summary>The notes of what fleets have gathered. Whoever closes it has read them, and they are gone.</summary>
public sealed class MailReport_ResourcesNoteDlg : UIForm
{
    public enum Components { Button_x, Button_Storage, Grid_Report_Resources }

    Rows<MAIL_PICKING_INFO> _notes = null!;

    public override eGameEvent[] updateEventIDs => [eGameEvent.MailUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => Refresh();

    public override void BindUIControls()
    {
        BindControl<Components>();
        _notes = BindList<GridItem_Note_Resource, MAIL_PICKING_INFO>(Components.Grid_Report_Resources);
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

    public override void Refresh() => _notes.SetData(User.Instance.mailBox.PickingMails);

    void PutAway()
    {
        SendBytes<Fb.GS_MAIL_REPORT_PICKING_DELETE_REQ>();
        Close();
    }
}
