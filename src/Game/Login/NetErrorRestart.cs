using static GaleHarbour.ImportantMessageBoxDlg;

namespace GaleHarbour;

/// <summary>The start-up can be tried again.</summary>
public sealed class NetErrorRestart(string text) : LoadingFailure(new Builder()
    .SetText(Text("UI_COMMON_NOTICE"), text).SetPositiveButtonText(Text("UI_COMMON_CONFIRM_RECONNECT")).SetOneButton()
    .SetButtonCB(answer => Again(answer)), text)
{
    public NetErrorRestart() : this(Text("UI_ACCESS_ERROR_NETWORK_WIFI")) { }
    public NetErrorRestart(int number) : this($"{Text("UI_ACCESS_ERROR_NETWORK_WIFI")}\n{number}") { }

    /// <summary>What was waited for did not come in time.</summary>
    public static NetErrorRestart TimedOut(string what) => new($"{Text("LOGIN_ERROR_SERVER_DOWN")}\n({what})");

    static void Again(IMessageCB answer)
    {
        if (answer == IMessageCB.ePositiveButton) CAutoRelogin.Instance.OnReloginFailed("the start-up is tried again");
    }
}
