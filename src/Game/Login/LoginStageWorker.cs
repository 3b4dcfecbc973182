using System.Globalization;
using System.Text;
using ZUzuZi.AuthServer.PROTOCOL;

namespace GaleHarbour;

/// <summary>What the client knows about the login: who, how, and to which server; and the requests with which it logs in there.</summary>
public sealed class LoginStageWorker : NrTSingleton<LoginStageWorker>
{
    /// <summary>The kind of account; none until the player has typed one.</summary>
    public enum eAuthPlatformType { AUTH_PLATFORMTYPE_NONE, AUTH_PLATFORMTYPE_VALMOR, AUTH_PLATFORMTYPE_KESTRO }

    const int PLAYER_PLATFORMTYPE_AND = 2;
    const string KeyOfAuth = "AuthKey", KeyOfSN = "UserSN", KeyOfID = "newuserid";

    readonly List<GAMESERVER_INFO> m_Gameserver_info = [];
    string m_strUserSN = "", m_strUserLoginID = "", m_strUserLoginPW = "", m_strAuthKey = "";
    eAuthPlatformType m_eLoginTryType;
    int m_iRecentConnectGameServerID;
    bool m_bAutoLogin, m_bAuthEnd, m_bRelogin;

    LoginStageWorker() { }

    public string GetUserSN() => m_strUserSN != "" ? m_strUserSN : "0";
    public void SetUserSN(string number) => m_strUserSN = number;
    public string GetUserLoginID() => m_strUserLoginID;
    public void SetUserLoginID(string id) => m_strUserLoginID = id;
    /// <summary>Known during one login only, and never stored.</summary>
    public string GetUserLoginPW() => m_strUserLoginPW;
    public void SetUserLoginPW(string password) => m_strUserLoginPW = password;
    /// <summary>Lets the player in without a password.</summary>
    public string GetAuthKey() => m_strAuthKey;
    public void SetAuthKey(string key) => m_strAuthKey = key;
    public eAuthPlatformType GetLoginTryType() => m_eLoginTryType;
    public void SetLoginTryType(eAuthPlatformType type) => m_eLoginTryType = type;
    public int GetPlayerPlatformType() => PLAYER_PLATFORMTYPE_AND;
    public int GetRecentConnectGameServerID() => m_iRecentConnectGameServerID;
    public void SetRecentConnectGameServerID(int id) => m_iRecentConnectGameServerID = id;
    public bool GetAutoLogin() => m_bAutoLogin;
    public void SetAutoLogin(bool on) => m_bAutoLogin = on;
    public void SetRelogin(bool on) => m_bRelogin = on;
    /// <summary>The authentication server knows that the login is over.</summary>
    public bool GetAuthEndCheck() => m_bAuthEnd;
    public void SetAuthEndCheck(bool end) => m_bAuthEnd = end;
    public string GetDeviceID() => Kestro.Common.GetDeviceId();

    /// <summary>Opens the login dialog.</summary>
    public void Init() => GameFramework.Instance.OpenLoginDlg();

    /// <summary>Whoever was logged in last on this server can be let in without a question.</summary>
    public bool KnowsPlayer => m_bAutoLogin && m_strUserLoginID != "" && m_strAuthKey != "";

    /// <summary>Recalls who was logged in last on this server.</summary>
    public void LoadLogin()
    {
        m_strAuthKey = Secrets.Get(Here(KeyOfAuth)) ?? "";
        m_strUserSN = Prefs.GetText(Here(KeyOfSN));
        if (!long.TryParse(m_strUserSN, CultureInfo.InvariantCulture, out _)) m_strAuthKey = m_strUserSN = "";   // the player is asked
        m_strUserLoginID = FromBase64(Prefs.GetText(Here(KeyOfID)));
    }

    /// <summary>Remembers who is logged in, for a next start that asks nothing.</summary>
    public void SaveLogin()
    {
        Prefs.Set(Here(KeyOfID), Convert.ToBase64String(Encoding.UTF8.GetBytes(m_strUserLoginID)));
        Prefs.Set(Here(KeyOfSN), GetUserSN());
        Prefs.Flush();
        Secrets.Set(Here(KeyOfAuth), m_strAuthKey);
    }

    /// <summary>The next start asks for the password.</summary>
    public void ForgetLogin()
    {
        m_strAuthKey = m_strUserLoginPW = "";
        Secrets.Delete(Here(KeyOfAuth));
    }

    /// <summary>Each server has a login of its own: whoever sees the key of another could play there as this player.</summary>
    static string Here(string key) => KestroURL.IsOwnServer ? key : $"{key} {KestroURL.S3URL}";

    static string FromBase64(string text)
    {
        var bytes = new byte[text.Length];
        return Convert.TryFromBase64String(text, bytes, out var length) ? Encoding.UTF8.GetString(bytes, 0, length) : "";
    }

    // Servers: the first of the list is the one to play on.
    public void SetGameServers(IEnumerable<GAMESERVER_INFO> servers)
    {
        m_Gameserver_info.Clear();
        m_Gameserver_info.AddRange(servers);
    }

    public GAMESERVER_INFO? GetGameServerinfoFromServerID(int serverid) => m_Gameserver_info.Find(server => server.m_iServID == serverid);
    /// <summary>The first server that takes new players.</summary>
    public GAMESERVER_INFO? GetLowUserConnectServer() =>
        m_Gameserver_info.Find(server => server.m_iServID != 0
            && server.m_iCurrentDBUserNum < Math.Min(server.m_iMaxDBUserNum, 99_999_999));

    /// <summary>Ends with an error when the game server cannot be reached. Its first message brings the keys for the login.</summary>
    public AsyncOp ConnectServer()
    {
        if (m_Gameserver_info is not [{ m_iServID: not 0 } server, ..])
        {
            var failed = new AsyncOp();
            failed.Finish(new InvalidDataException("The server list is empty"));
            return failed;
        }
        return BaseNet_Game.GetInstance().ConnectServer(Host(server), server.m_iPort);
    }

    /// <summary>The configuration can name another host, or one for each server by a pattern.</summary>
    static string Host(GAMESERVER_INFO server)
    {
        const string number = "{0:d2}";
        var id = server.m_iServID.ToString("d2", CultureInfo.InvariantCulture);
        var configured = GameFramework.Instance.gameServerIP;
        return configured.Contains(number) ? configured.Replace(number, id) : configured.Any(char.IsAsciiLetter) ? configured
            : server.m_strIP.Replace(number, id);
    }

    /// <summary>The key that the authentication server gave proves who this is; a password never goes to the game server.</summary>
    public void SendLogin()
    {
        SendBytes(b => b.GS_LOGIN_REQ(ID: m_strUserLoginID, DeviceToken: GetDeviceID(), AuthKey: m_strAuthKey,
            UserSN: long.Parse(GetUserSN(), CultureInfo.InvariantCulture), PlatformType: PLAYER_PLATFORMTYPE_AND,
            LoginAuthType: (byte)m_eLoginTryType, AccessToken: "", MCC: OneKestroSettings.MCC,
            LanguageCode: Language.Instance.GetKestroLanguageCode(), GlobalFlag: 0, LanguageType: Language.Instance.GetLanguageCode(),
            ClientVersion: GameDefine.VERSION, ADID: HXRPlugin.UseKestroTracker ? HXRPlugin.GetAdvertisingID() : "",
            OSVersion: "", TrackerID: "",
            DeviceModel: HXRPlugin.UseKestroTracker ? Kestro.Common.GetDeviceModel() : "",
            MarketType: OneKestroSettings.LAUNCH_STORE, TargetServer: TargetServer()));
    }

    static int TargetServer() => GameDefine.ServeName.ToLowerInvariant() switch
    {
        var name when name.Contains("live") => 2,
        var name when name.Contains("review_ios") || name.Contains("partnerreview2") => 1,
        _ => 0,
    };

    /// <summary>Tells the game server that the data is up to date; then it sends the player's.</summary>
    public void SendPatchComplete() => SendBytes<Fb.GS_PATCH_END_REQ>();

    /// <summary>To the port, which shows a new player how it began.</summary>
    public void EnterGameMode()
    {
        if (!GameMain.IsTerritoryStage) GameMain.Instance.ChangeStage(typeof(TerritoryStage));
    }
}
