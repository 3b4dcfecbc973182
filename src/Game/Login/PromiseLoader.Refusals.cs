using System.Collections;
using ZUzuZi.AuthServer.PROTOCOL;
using static GaleHarbour.ImportantMessageBoxDlg;

namespace GaleHarbour;

// What keeps a player out: a refused account, and maintenance.
public sealed partial class PromiseLoader
{
    const float AskAgainAfter = 30;

    bool _askMaintenance;

    static LoadingFailure Refused(SU_LOGIN_ACK account)
    {
        var (title, text, yes, no, answered) = account.Result switch
        {
            AccountResult.Leaving =>
                ("UI_COMMON_WARNING", Text("UI_OPTION_LEAVE_ASK"), "UI_OPTION_LEAVE_CANCEL", "UI_COMMON_CONFIRM_CANCEL",
                first => { if (first) KeepAccount(account.SN_Reset); else PublicMethod.AuthRestartGame(); }),
            AccountResult.Left =>
                ("UI_COMMON_NOTICE", Text("UI_OPTION_LEAVE_RESTORE_MESSAGE"), "UI_CUSTOMER_SERVICE_CENTER", "UI_LOGIN_BUTTON", first =>
            {
                if (first) PublicUIMethod.OpenWebPage(SocialManager.Instance.GetCustomerServiceCenterLinkUrl());
                PublicMethod.AuthRestartGame();
            }),
            AccountResult.TooManyAccounts =>
                ("UI_ACCESS_ERROR_TITLE", Text("ERROR_MESSAGE_LIMIT_CREAT_ACCOUNT"), "", "", _ => PublicMethod.AuthRestartGame()),
            AccountResult.WrongPassword =>
            ("UI_ACCESS_ERROR_TITLE", Text("ERROR_PASSWORD_OR_NAME"), "", "", _ => PublicMethod.RestartGame()),
            AccountResult.TooManyGuesses =>
                ("UI_ACCESS_ERROR_TITLE", Text("ERROR_PASSWORD_GUESSES"), "", "", _ => PublicMethod.RestartGame()),
            _ => ("UI_ACCESS_ERROR_TITLE", $"{Text("ERROR_SYSTEM_FAIL_AUTHENTICATION")} ({account.Result})", "", "",
                (Action<bool>)(_ => PublicMethod.RestartGame())),
        };
        var message = new Builder().SetText(Text(title), text).SetButtonCB(answer => answered(answer == IMessageCB.ePositiveButton));
        return new(yes == "" ? message.SetOneButton() : message.SetButtonText(Text(yes), Text(no)).SetNegativeLeadsOn(), text);
    }

    /// <summary>The player takes the end of the account back.</summary>
    static void KeepAccount(long userSN)
    {
        var reset = Connector.Instance.OutMemberReset(userSN);
        reset.WhenDone(() =>
        {
            var kept = reset.Result is { Result: 0 };
            ImportantMessageBoxDlg.Show(new Builder().SetText(Text("UI_COMMON_NOTICE"),
                Text(kept ? "UI_OPTION_LEAVE_CANCEL_COMPLETE" : "ERROR_PROBLEM_SERVICE"))
                .SetOneButton().SetBackColliderEnable(false).SetShowQuitPopup(true).SetButtonCB(_ => PublicMethod.RestartGame()).Build());
        });
    }

    /// <summary>Shows the maintenance notice until the servers are open; one that does not tell its times is taken for open.</summary>
    IEnumerator WaitForMaintenance()
    {
        var game = GameFramework.Instance;
        var (worker, auth) = (LoginStageWorker.Instance, Connector.Instance);
        var server = worker.GetRecentConnectGameServerID();
        while (!game.bWhiteIP)
        {
            var times = auth.MaintenanceTime(PublicMethod.GetIP(), long.Parse(worker.GetUserSN()), server);
            yield return Await("maintenance times", () => times.Done);
            if (times.Result is not { } ack) break;
            game.maintenancestarttime = ack.MaintenanceStartTime;
            game.maintenanceendtime = ack.MaintenanceEndTime;
            game.platformFlag = ack.PlatformFlag;
            game.maintenanceTimeVisible = (short)ack.MaintenanceTimeVisible;
            if (!Closed()) break;

            if (!UIFormManager.Instance.isShow<InServiceDlg>())
            {
                var text = auth.MaintenanceText(server, Language.Instance.GetLanguageCode());
                yield return Await("maintenance notice", () => text.Done);
                var written = text.Result is { Title: not "", Contents: not "" };
                game.maintenanceTitle = written ? text.Result!.Title : Text("ERROR_NOW_SERVER_MAINTENANCE_TITLE");
                game.maintenanceContents = written ? text.Result!.Contents : Text("ERROR_NOW_SERVER_MAINTENANCE_DESC");
                UIFormManager.Instance.OpenUIForm<InServiceDlg>();
            }
            _askMaintenance = false;
            for (var waited = 0f; waited < AskAgainAfter && !_askMaintenance && Closed(); waited += Clock.RawDelta) yield return null;
        }
        UIFormManager.Instance.CloseUIForm<InServiceDlg>();

        bool Closed() => ServerClock.Utc is var now && game.maintenancestarttime <= now && now < game.maintenanceendtime
            && (game.platformFlag >> worker.GetPlayerPlatformType() & 1) != 0;
    }

    /// <summary>The game comes back to the front while the maintenance notice is shown: is it over?</summary>
    public void AskMaintenanceAgain() => _askMaintenance = true;
}
