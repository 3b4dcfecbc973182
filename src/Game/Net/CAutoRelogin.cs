using System.Collections;
using static GaleHarbour.ImportantMessageBoxDlg;

namespace GaleHarbour;

/// <summary>
/// Keeps a player in the game when the connection is lost: connects again, says who is there,
/// and goes on. When that takes too long the player
/// decides; when the server refuses, the game begins anew with the login.
/// </summary>
public sealed class CAutoRelogin : NrTSingleton<CAutoRelogin>
{
    /// <summary>By what the server knows the player again.</summary>
    public sealed record ReloginData(long uid, string authkey);

    public enum eAUTORELOGIN_STATE { DETECT_DISCONNECT, RECONNECTING, WAITING_ENCRYPTKEY, TRYING_RELOGIN, WAITING_RELOGIN }

    const float Patience = 10, BetweenTries = 1, LordChange = 5;
    const int MostRounds = 3;   // connections on which the server keeps silent or hangs up

    ReloginData? relogin_data;
    double _tryAt, _askAt, _answerUntil;
    int _rounds;
    AsyncOp? _connecting;
    Waiting? _wait;
    bool _triedAgain, m_bIsDisconnected;

    CAutoRelogin() { }

    public eAUTORELOGIN_STATE ReloginState { get; private set; }

    /// <summary>On from the arrival in the port until the session ends for a reason that no new connection mends.</summary>
    public bool IsActive { get; private set; }

    /// <summary>The next port is built from scratch; after a lost connection only what differs changes.</summary>
    public bool UseFullLoading { get; set; }

    public bool IsWaitingEncryptKey => ReloginState == eAUTORELOGIN_STATE.WAITING_ENCRYPTKEY;

    static bool IsConnected => HXRPlugin.IsNetworkReachable && NetFB.Instance is { isConnected: true };

    public void SetActive(bool active)
    {
        _wait?.End();
        IsActive = active;
        ReloginState = eAUTORELOGIN_STATE.DETECT_DISCONNECT;
        _connecting = null;
        _rounds = 0;
    }

    public void SetReloginData(ReloginData data) => relogin_data = data;

    public void Update()
    {
        if (!IsActive) return;
        switch (ReloginState)
        {
            case eAUTORELOGIN_STATE.DETECT_DISCONNECT:
                if (IsConnected) return;
                Log.Warning("The connection to the game server is lost: "
                    + (HXRPlugin.IsNetworkReachable ? "the line has ended" : "there is no network"));
                _wait = Waiting.Begin(longest: MostRounds * 3 * Patience);   // each step ends sooner by itself
                KeepAliveSender.Instance.SetActive(false);
                Reconnect();
                break;
            case eAUTORELOGIN_STATE.RECONNECTING:
                if (Clock.RealNow > _askAt) AskPlayer();
                else if (_connecting == null && Clock.RealNow >= _tryAt) Connect();
                break;
            default:
                if (IsConnected && Clock.RealNow <= _answerUntil)
                {
                    if (ReloginState == eAUTORELOGIN_STATE.TRYING_RELOGIN && Clock.RealNow >= _tryAt) SendRelogin();
                }
                else
                {
                    Log.Warning(IsConnected ? $"The game server has not answered the return for {Patience} s"
                        : "The game server has hung up again");
                    if (++_rounds >= MostRounds) AskPlayer();
                    else Reconnect();
                }
                break;
        }
    }

    void Reconnect()
    {
        NetFB.Instance?.Quit();
        ReloginState = eAUTORELOGIN_STATE.RECONNECTING;
        _connecting = null;
        _tryAt = Clock.RealNow;
        _askAt = Clock.RealNow + Patience;
    }

    void Connect()
    {
        if (NetFB.Instance is not { HasServer: true } net)
        {
            OnReloginFailed("nobody knows where the game server is");
            return;
        }
        Log.Info("The game server is called again");
        _tryAt = Clock.RealNow + BetweenTries;
        var connecting = _connecting = net.ReConnectServer();
        connecting.WhenDone(() =>
        {
            if (_connecting != connecting) return;   // given up in the meantime
            _connecting = null;
            if (connecting.Error != null) return;
            net.SetBlockSendPacket(true);   // until the server knows who is there
            (ReloginState, _answerUntil) = (eAUTORELOGIN_STATE.WAITING_ENCRYPTKEY, Clock.RealNow + Patience);
        });
    }

    public void OnReceivedEncryptKey() => SendRelogin();

    void SendRelogin()
    {
        if (relogin_data is not { } me)
        {
            OnReloginFailed("the session was over before it had begun");
            return;
        }
        ReloginState = eAUTORELOGIN_STATE.WAITING_RELOGIN;
        NetFB.Instance!.SetBlockSendPacket(false);
        SendBytes(b => b.GS_RELOGIN_REQ(me.uid, me.authkey));
        NetFB.Instance.SetBlockSendPacket(true);
    }

    public void OnReloginSuccessed()
    {
        if (Territory.Instance.BuildingDic.Count == 0)
        {
            OnReloginFailed("the harbour was not there yet");
            return;
        }
        Log.Info("The game server knows the player again");
        NetFB.Instance?.SetBlockSendPacket(false);
        _triedAgain = false;
        SetActive(true);
    }

    /// <summary>The server wants to be asked again.</summary>
    public void OnReloginRetry() => (ReloginState, _tryAt) = (eAUTORELOGIN_STATE.TRYING_RELOGIN, Clock.RealNow + BetweenTries);

    void AskPlayer()
    {
        Log.Warning("The game server cannot be reached; the player is asked");
        NetFB.Instance?.Quit();
        SetActive(false);
        TutorialManager.Instance.StopSpotGuide();
        PublicUIMethod.BlockInput(false);
        UIFormManager.Instance.BlockEscapeButton(true);
        Show(new Builder().SetText(Text("UI_COMMON_CONFIRM_RECONNECT"), Text("UI_CONFIRM_ERROR_NETWORK_CONNECTION"))
            .SetButtonText(Text("UI_COMMON_CONFIRM_RECONNECT"), Text("UI_COMMON_CONFIRM_CLOSE")).SetBackColliderEnable(false)
            .SetButtonCB(answer =>
            {
                UIFormManager.Instance.BlockEscapeButton(false);
                if (answer != IMessageCB.ePositiveButton)
                {
                    PublicMethod.GameExit();
                    return;
                }
                Clock.Scale = 1;
                // the server may have moved: the sign-in finds it
                if (_triedAgain) OnReloginFailed("the game server could not be reached");
                else SetActive(true);
                _triedAgain = !_triedAgain;
            }).Build());
    }

    /// <summary>Forgets the session and begins anew with the login.</summary>
    /// <param name="why">For the log.</param>
    public void OnReloginFailed(string why)
    {
        Log.Info($"Back to the title: {why}");
        LockPort();
        if (NetFB.Instance is { } net)
        {
            net.Quit();
            net.SetBlockSendPacket(false);
        }
        Territory.Instance.AllClear();
        Inventory.Instance.LastCraftEquipmentKind = 0;
        TutorialManager.Instance.Release();
        User.Instance.ClearPlatformInfo();
        SocialManager.Instance.Clear();
        RollingNoticeDlg.ClearAll();
        EventDirectionQueueManager.Instance.Forget();
        TerritoryStage.onClickBuilding = null;
        BattleReplay.Forget();
        Waiting.Forget();
        UIFormManager.Instance.AllClear();
        GameMain.Instance.RunStartStage();
        // After the stage, which has just remembered where this lord looked
        foreach (var stage in (ReadOnlySpan<string>)["territory", "field"]) GameCameraController.ForgetSavedPos(stage);
    }

    void LockPort()
    {
        if (GameCameraController.Instance is { } camera) camera.LOCK = camera.LockBuildingOpen = true;
        SetActive(false);
        KeepAliveSender.Instance.SetActive(false);
    }

    /// <summary>
    /// Takes leave of the server before the player comes back as another lord; it may take its time to save, but not for ever.
    /// </summary>
    public IEnumerator Cor_DisconnectFromChangeLord()
    {
        LockPort();
        var wait = Waiting.Begin();
        m_bIsDisconnected = false;
        SendBytes(b => b.GS_DISCONNECT_REQ(User.Instance.UID));
        for (var until = Clock.RealNow + LordChange; !m_bIsDisconnected && Clock.RealNow < until;) yield return null;
        wait.End();
        OnReloginFailed("the player comes as another lord");
    }

    /// <summary>The server has let the player go.</summary>
    public void OnDisconnected() => m_bIsDisconnected = true;
}
