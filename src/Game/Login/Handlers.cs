using static GaleHarbour.ImportantMessageBoxDlg;

namespace GaleHarbour;

// The beginning and the end of a session with the game server.
public sealed partial class NrReceiveGame
{
    /// <summary>The first message of each connection: with its keys the login, or the return, can be sent.</summary>
    void GS_ENCRYPTKEY_NFY(Fb.GS_ENCRYPTKEY_NFY keys)
    {
        if (GameDefine.VERSION < keys.Version)
        {
            CAutoRelogin.Instance.SetActive(false);
            PromiseLoader.Instance.Stop();
            PublicUIMethod.ShowUpdatePopup(keys.Version);
            return;
        }
        NetFB.Instance!.SetEncryptKey(keys.Key1Recv, keys.Key2Recv, false);
        if (CAutoRelogin.Instance.IsWaitingEncryptKey) CAutoRelogin.Instance.OnReceivedEncryptKey();
        else LoginStageWorker.Instance.SendLogin();
    }

    void GS_LOGIN_ACK(Fb.GS_LOGIN_ACK ack)
    {
        Connector.Instance.Stop();
        CAutoRelogin.Instance.UseFullLoading = true;
        if (ack.SrvGameTime > 0) ServerClock.Set(ack.SrvGameTime, ack.SrvUTCTime);
        if (ack.I32Result != 0) OnRefused(ack.I32Result);
        else if (PublicMethod.IsLoginBlock(ack.BlockMode)) OnBlocked(ack);
        else OnAccepted(ack);
    }

    static void OnAccepted(Fb.GS_LOGIN_ACK ack)
    {
        var (user, worker) = (User.Instance, LoginStageWorker.Instance);
        worker.SetRecentConnectGameServerID(ack.ServerID);
        CAutoRelogin.Instance.SetReloginData(new(ack.I64Uid, worker.GetAuthKey()));
        user.Send_GS_MARKET_INFO_REQ();
        HttpRequest.RequestProductInfo(false, false);
        user.ShopStatus = User.KestroShopStatus.eKestroShopQueryInventory;
        GameProfiler.Instance.AddProfileData(GameProfiler.Category.Login, nameof(GS_LOGIN_ACK), RealTime.time);
        user.ServerAddressIP = ack.ServerAddressIP;
        KeepAliveSender.Instance.SetActive(true);
    }

    static void OnRefused(int result)
    {
        EndLogin();
        switch (result)
        {
            case 1: Explain("UI_ACCESS_ERROR_TITLE", Text("ERROR_INPUT_RIGHT_PASSWORD")); break;
            case 4 or 5: Explain("UI_ACCESS_ERROR_TITLE", $"{Text("UI_ACCESS_ERROR_SERVER")} ({result})"); break;
            default: CAutoRelogin.Instance.OnReloginFailed($"the game server refuses the sign-in ({result})"); break;
        }
    }

    static void OnBlocked(Fb.GS_LOGIN_ACK ack)
    {
        EndLogin();
        var until = ServerClock.Local(ack.UnblockDate).ToString("yyyy-MM-dd HH:mm");
        var reason = ack.BlockReason;
        Explain("UI_COMMON_NOTICE", reason == "" ? string.Format(Text("ERROR_BLOCK_LOGIN"), until)
            : string.Format(Text("ERROR_BLOCK_LOGIN_REASON"), until, reason));
    }

    /// <summary>The next start asks for the password, and the running one leaves the word to whoever knows the reason.</summary>
    static void EndLogin()
    {
        LoginStageWorker.Instance.ForgetLogin();
        PromiseLoader.Instance.Stop();
        CAutoRelogin.Instance.SetActive(false);
        NetFB.Instance?.Quit();
    }

    void GS_RELOGIN_ACK(Fb.GS_RELOGIN_ACK ack)
    {
        var relogin = CAutoRelogin.Instance;
        relogin.UseFullLoading = false;
        switch (ack.Result)
        {
            case 0:
                KeepAliveSender.Instance.SetActive(true);
                relogin.OnReloginSuccessed();   // or not: then nothing keeps alive what is over
                break;
            case 2: relogin.OnReloginRetry(); break;
            default: relogin.OnReloginFailed($"the game server does not take the player back ({ack.Result})"); break;
        }
    }

    void GS_RELOGIN_DATA_SYNC_END_NFY(Fb.GS_RELOGIN_DATA_SYNC_END_NFY end) { }

    /// <summary>The server waits until the client's data is up to date.</summary>
    void GS_PATCH_START_NFY(Fb.GS_PATCH_START_NFY start)
    {
        var worker = LoginStageWorker.Instance;
        worker.SetAuthKey(start.NewAuthKey);
        worker.SaveLogin();
        List<int> versions = [.. start.NDTVersion];
        if (!GameData.NDTVersions.SequenceEqual(versions)) (GameData.NDTVersions, DataLoadLoop.IsNDTLoaded) = (versions, false);
        if (Territory.Instance.BuildingDic.Count > 0) worker.SendPatchComplete();   // the player is in the port already
        else PromiseLoader.Instance.OnGameServerReady();
    }

    /// <summary>The server ends the session.</summary>
    void GS_LOGOUT_NFY(Fb.GS_LOGOUT_NFY logout)
    {
        const int loggedInElsewhere = 2, maintenance = 5, seeReason = 6130;
        Log.Warning($"The game server ends the session ({logout.Result}, {logout.Reson})");
        CAutoRelogin.Instance.SetActive(false);
        PromiseLoader.Instance.Stop();
        if (logout.Result != maintenance) NetFB.Instance?.SetBlockSendPacket(true);
        switch (logout.Result)
        {
            case loggedInElsewhere: Explain("UI_COMMON_WARNING", Text("ERROR_SYSTEM_DUPLICATION_LOGIN"),
                "UI_COMMON_CONFIRM_RECONNECT"); break;
            case maintenance: Explain("UI_COMMON_WARNING", Text("LOGIN_ERROR_NOW_SERVER_MAINTENANCE")); break;
            default:
                Explain("UI_ACCESS_ERROR_TITLE",
                    $"{Text("UI_ACCESS_ERROR_SERVER")} ({(logout.Result == seeReason ? logout.Reson : logout.Result)})");
                GameMain.Instance.StopUpdateSpecailShopIcon();
                break;
        }
    }

    void GS_KEEP_ALIVE_ACK(Fb.GS_KEEP_ALIVE_ACK ack)
    {
        KeepAliveSender.Instance.IsAckReceived = true;
        KeepAliveSender.Instance.onKeepAliveReceived();
    }

    /// <summary>Also how a request is refused whose answer has no place for the reason.</summary>
    void GS_ERROR_NFY(Fb.GS_ERROR_NFY error)
    {
        var (request, reason) = ((ePACKET_ID)error.Request, error.ErrorCode);
        if (request != 0) Log.Warning($"{request} is refused: {reason}");
        // What the player does not wait for is often asked twice, or a moment too late
        if (!Questions.Refuse(request) && request != 0 && reason == R_FAIL_COMMON_WRONG_REQ) return;
        ErrorNetworkHandler.OnError(error.ErrorCode);
    }

    void GS_TIME_INFO_NFY(Fb.GS_TIME_INFO_NFY time)
    {
        if (time.GameTime > 0) ServerClock.Set(time.GameTime, time.UTCTime);
        GameMain.isFieldLoading = !GameMain.IsTerritoryStage;
    }

    /// <summary>A message whose button leads back to the login.</summary>
    static void Explain(string title, string text, string button = "") => Show(new Builder()
        .SetText(Text(title), text).SetPositiveButtonText(button == "" ? "" : Text(button)).SetOneButton().SetBackColliderEnable(false)
        .SetShowQuitPopup(true)
        .SetButtonCB(_ => CAutoRelogin.Instance.OnReloginFailed(text)).Build());
}
