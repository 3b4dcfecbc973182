namespace GaleHarbour;

/// <summary>Notices a lost connection and logs in again.</summary>
public sealed class CAutoRelogin : NrTSingleton<CAutoRelogin>
{
    /// <summary>With what the last login can be taken up again.</summary>
    public sealed record ReloginData(long uid, string authkey);

    CAutoRelogin() { }

    /// <summary>The next port is built from scratch instead of being brought up to date.</summary>
    public bool UseFullLoading { get; set; } = true;
    public bool IsWaitingEncryptKey => Pending.Value<bool>();

    public void SetActive(bool active) => Pending.Do();
    public void SetReloginData(ReloginData data) => Pending.Do();
    public void Update() => Pending.Do();

    public void OnReceivedEncryptKey() => Pending.Do();
    public void OnReloginSuccessed() => Pending.Do();
    public void OnReloginRetry() => Pending.Do();

    /// <summary>Gives the session up and begins anew with the login.</summary>
    public void OnReloginFailed()
    {
        KeepAliveSender.Instance.SetActive(false);
        NetFB.Instance?.Quit();
        NetFB.Instance?.SetBlockSendPacket(false);
        Territory.Instance.AllClear();
        UIFormManager.Instance.AllClear();
        GameMain.Instance.RunStartStage();
    }
}
