namespace GaleHarbour;

/// <summary>What the client knows about the login: who, how, and to which server.</summary>
public sealed class LoginStageWorker : NrTSingleton<LoginStageWorker>
{
    LoginStageWorker() { }

    /// <summary>Opens the login dialog.</summary>
    public void Init() => Pending.Do();

    public void SetAuthKey(string key) => Pending.Do();
    public void SetUserSN(string number) => Pending.Do();
    public void SetUserLoginID(string id) => Pending.Do();
    public void SetAutoLogin(bool on) => Pending.Do();

    /// <summary>The authentication server knows that the login is over.</summary>
    public bool GetAuthEndCheck() => Pending.Value<bool>();
}
