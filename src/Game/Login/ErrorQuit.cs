using static GaleHarbour.ImportantMessageBoxDlg;

namespace GaleHarbour;

/// <summary>Part of the game itself is missing or damaged: the player tries again, or leaves.</summary>
public sealed class ErrorQuit(string text) : LoadingFailure(new Builder()
    .SetText(Text("UI_COMMON_NOTICE"), text).SetButtonText(Text("UI_COMMON_CONFIRM_RECONNECT"),
        Text("UI_COMMON_CONFIRM_CLOSE")).SetButtonCB(Answered), text)
{
    static void Answered(IMessageCB answer)
    {
        if (answer == IMessageCB.ePositiveButton) CAutoRelogin.Instance.OnReloginFailed("the start-up is tried again");
        else PublicMethod.GameExit();
    }
}
