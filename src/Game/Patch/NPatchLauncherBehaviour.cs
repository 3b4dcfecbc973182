using System.Globalization;
using NPatch;
using static GaleHarbour.ImportantMessageBoxDlg;

namespace GaleHarbour;

/// <summary>Asks the player before a download, and moves the loading bar.</summary>
public sealed class NPatchLauncherBehaviour(Action<float> progress) : LauncherHandler
{
    public override void OnCheckStart(long bytes, Action agree)
    {
        var size = Math.Max(bytes / 1048576f, 0.01f).ToString("F2", CultureInfo.InvariantCulture);
        Show(new Builder().SetText(Text("UI_COMMON_NOTICE"), string.Format(Text("ERROR_SYSTEM_EXTRA_DOWNLOAD_NETWORK"), size))
            .SetButtonText(Caption.Translate("Download"),
                Text("UI_COMMON_CONFIRM_CLOSE")).SetBackColliderEnable(false).SetShowQuitPopup(true).SetButtonCB(answer =>
            {
                if (answer != IMessageCB.ePositiveButton) PublicMethod.GameExit();
                else
                {
                    InAppEventLogger.LogAppEvent("Additional_Download_Start");
                    agree();
                }
            }).Build());
    }

    public override void OnProcess(float done) => progress(done);
}
