namespace GaleHarbour;

/// <summary>One button beside the bars, while something waits to be read.</summary>
public sealed class MainReportDlg : UIForm
{
    public enum Components { Button_ReportMail, Sprite_ReportMail }

    public override eGameEvent[] updateEventIDs => [eGameEvent.MailUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => Refresh();

    public override void BindUIControls() => BindControl<Components>();

    public override void BindUIEvents() => BindButton(Components.Button_ReportMail, () =>
    {
        UIFormManager.Instance.OpenUIForm<MailReport_MonterNoteDlg>();
    });

    public override void Init() => (IsStatic, ignoreOpenCheck) = (true, true);

    public override void Open()
    {
        base.Open();
        Refresh();
    }

    public override void Refresh() => SetActive(Components.Button_ReportMail, User.Instance.mailBox.HuntingMails.Count > 0);
}
