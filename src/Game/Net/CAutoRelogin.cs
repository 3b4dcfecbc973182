namespace GaleHarbour;

/// <summary>Notices a lost connection and logs in again.</summary>
public sealed class CAutoRelogin : NrTSingleton<CAutoRelogin>
{
    /// <summary>By what the server knows the player again.</summary>
    public sealed record ReloginData(long uid, string authkey);

    CAutoRelogin() { }

    /// <summary>The next port is built from scratch; after a lost connection only what differs changes.</summary>
    public bool UseFullLoading { get; set; }

    public bool IsWaitingEncryptKey => Pending.Value<bool>();

    public void SetActive(bool active) => Pending.Do();
    public void SetReloginData(ReloginData data) => Pending.Do();
    public void Update() => Pending.Do();
    public void OnReceivedEncryptKey() => Pending.Do();
    public void OnReloginSuccessed() => Pending.Do();
    public void OnReloginRetry() => Pending.Do();
    /// <summary>Forgets the session and begins anew with the login.</summary>
    public void OnReloginFailed() => Pending.Do();
}
