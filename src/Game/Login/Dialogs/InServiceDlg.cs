namespace GaleHarbour;

/// <summary>Tells that the servers are under maintenance, and for how long. The start-up closes it when they are open.</summary>
public sealed class InServiceDlg : UIForm
{
    public enum Components { Label_Title, Label_Message, Label_Link, Label_Time, Button_Link }

    public override void BindUIEvents() => BindButton(Components.Button_Link, () =>
    {
        PublicUIMethod.OpenWebPage(SocialManager.Instance.GetCommunityLinkUrl());
    });

    public override void Init() => IsStatic = true;   // it does not go away by a tap or a key

    public override void Open()
    {
        base.Open();
        SetPanelDepth_ByLastDepth(this);   // in front of the login
        var game = GameFramework.Instance;
        SetText(Components.Label_Title, game.maintenanceTitle);
        SetText(Components.Label_Message, game.maintenanceContents.Replace(@"{\r\n}", "\n").Replace(@"\n", "\n"));
        SetText(Components.Label_Link, Text("UI_NOW_SERVER_MAINTENANCE_BUTTON"));
        SetActive(Components.Label_Time, game.maintenanceTimeVisible != 0);
        Call(UpdateTimer, 0, 1);
    }

    void UpdateTimer()
    {
        var left = GameFramework.Instance.maintenanceendtime - ServerClock.Utc;
        if (left > 0) SetText(Components.Label_Time, PublicMethod.TimeToString(left));
    }

    public override void Close()
    {
        CancelCall(UpdateTimer);
        base.Close();
    }
}
