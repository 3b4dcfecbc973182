namespace GaleHarbour;

/// <summary>One button beside the bars, while something waits to be read.</summary>
public sealed class MainReportDlg : UIForm
{
    public enum Components { Button_ReportMail, Sprite_ReportMail }

    const float Interval = 0.5f;

    public override void BindUIControls() => BindControl<Components>();

    public override void BindUIEvents() => BindButton(Components.Button_ReportMail, () =>
    {
        UIFormManager.Instance.OpenUIForm<MailReport_MonterNoteDlg>();
    });

    public override void Init() => (IsStatic, ignoreOpenCheck) = (true, true);

    public override void Open()
    {
        base.Open();
        Call(Refresh, 0, Interval);
    }

    public override void Refresh() => SetActive(Components.Button_ReportMail, User.Instance.mailBox.HuntingMails.Count > 0);
}
