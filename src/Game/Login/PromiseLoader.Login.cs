using System.Collections;
using System.Globalization;
using System.Text;
using ZUzuZi.AuthServer.PROTOCOL;
using static GaleHarbour.LoginStageWorker;
using static GaleHarbour.Progressor;

namespace GaleHarbour;

// The login: account, server list, maintenance, game server, the player's data.
public sealed partial class PromiseLoader
{
    const string AccountServers = "AuthServerList_dns.txt";

    bool _snapshot;

    /// <summary>The player's data is there.</summary>
    public void OnSnapshot() => _snapshot = true;

    IEnumerator LogIn()
    {
        var worker = LoginStageWorker.Instance;
        yield return FindAccountServer();
        progressor.SetProgress(SubType.Login, 0.3f);

        var typed = !worker.KnowsPlayer;
        if (typed) yield return AskPlayer();
        yield return LogInAccount(typed);
        yield return WaitForMaintenance();
        progressor.SetProgress(SubType.Login, 0.4f);

        yield return Await("game server", worker.ConnectServer());
        yield return AwaitGame("game server", () => _gameServerReady);
        while (!_patched) yield return null;   // the data has messages of its own
        yield return AwaitGame("your harbour", () => _snapshot, part => progressor.SetProgress(SubType.Login, 0.4f + 0.25f * part));
        yield return AwaitGame("opening hours", () => User.Instance.IsShopOpenDataGet,
            part => progressor.SetProgress(SubType.Login, 0.65f + 0.25f * part));
        yield return AwaitGame("quests", () => QuestManager.Instance.Initialized);
        Kestro.User.RequestProfile(known =>
        {
            if (known.Success) SocialManager.Instance.FacebookInfoUpdateAndFriendReq();
            else DebugLogger.SendDebugLog(DebugLogDefine.Kestro_RequestProfile_Fail, $"{known.ErrorCode}: {known.ErrorMessage}");
        });
        SocialManager.Instance.StartPushTokenSet();
        OpenShopAtLogin();
        progressor.SetProgress(SubType.Login, 1);
    }

    /// <summary>Waits for the game server; a lost connection ends it at once.</summary>
    static IEnumerator AwaitGame(string what, Func<bool> there, Action<float>? progress = null) => Await(what, () =>
    {
        if (there()) return true;
        if (NetFB.Instance is not { isConnected: true }) throw new NetErrorRestart();
        return false;
    }, progress: progress);

    /// <summary>
    /// A file beside the data names the account servers: one web address, or hosts with their ports, of which one is
    /// picked. Without it the configured one stays.
    /// </summary>
    static IEnumerator FindAccountServer()
    {
        var game = GameFramework.Instance;
        var build = NBuildSettings.Instance.GetApplier<BS_NPatch>();
        var file = INet.Now.Get($"{build.type}://{build.rootPath}/{AccountServers}", 10);
        yield return Await("account server", () => file.Done);
        if (file.Result is not { Length: > 0 } bytes)
        {
            Connector.Instance.Start(game.authURL);
            yield break;
        }
        var lines = Encoding.UTF8.GetString(bytes).Split("\r\n", StringSplitOptions.RemoveEmptyEntries);
        var hosts =
            lines.Select(line => line.Split(',') is [var host, var number] && ushort.TryParse(number, out var port)
                ? (Host: host, (int)port) : default)
            .Where(server => server.Host != null).ToArray();
        System.Random.Shared.Shuffle(hosts);   // so that each has as many players as the others
        if (lines.Length == 1) Connector.Instance.Start(lines[0]);
        else if (hosts.Length == 0) Connector.Instance.Start(game.authURL);
        else
        {
            (game.authServerIP, game.authServerPort) = hosts[0];
            Connector.Instance.Start(game.authServerIP, game.authServerPort, hosts[1..]);
        }
    }

    /// <summary>Lets the player type name and password.</summary>
    static IEnumerator AskPlayer()
    {
        var worker = LoginStageWorker.Instance;
        worker.ForgetLogin();
        worker.SetLoginTryType(eAuthPlatformType.AUTH_PLATFORMTYPE_NONE);
        var dialog = GameFramework.Instance.OpenLoginDlg() ?? throw new ErrorQuit("FAIL! initializing login ui.");
        dialog.ActiveLoginControls(true);
        while (true)
        {
            while (worker.GetLoginTryType() == eAuthPlatformType.AUTH_PLATFORMTYPE_NONE) yield return null;
            if (dialog.IsSure || Connector.Instance.KnowsName(worker.GetUserLoginID()) is not { } asked) yield break;
            yield return Await("sign-in", () => asked.Done);
            if (asked.Result is not { Result: NameAnswer.New or NameAnswer.Lost }) yield break;
            worker.SetLoginTryType(eAuthPlatformType.AUTH_PLATFORMTYPE_NONE);
            dialog.AskIfNew(asked.Result.Result == NameAnswer.Lost);
        }
    }

    IEnumerator LogInAccount(bool typed)
    {
        var worker = LoginStageWorker.Instance;
        var auth = Connector.Instance;
        var login = typed
            ? auth.Manual_Login(worker.GetUserLoginID(), worker.GetUserLoginPW(), worker.GetPlayerPlatformType(), worker.GetDeviceID())
            : auth.Auto_Login(worker.GetAuthKey(), long.Parse(worker.GetUserSN(), CultureInfo.InvariantCulture));
        yield return Await("sign-in", login);
        worker.SetUserLoginPW("");
        var account = login.Result!;
        if (account.userSN < 1)
        {
            worker.ForgetLogin();
            if (typed || account.Result != AccountResult.WrongPassword) throw Refused(account);
            yield return AskPlayer();   // the server does not know the key any more, and the player has typed nothing wrong
            yield return LogInAccount(true);
            yield break;
        }
        progressor.SetProgress(SubType.Login, 0.35f);
        if (account.needClientPatch) throw new NetErrorRestart(Text("ERROR_SYSTEM_NEED_CLIENT_PATCH"));
        worker.SetUserSN(account.userSN.ToString(CultureInfo.InvariantCulture));
        worker.SetAuthKey(account.authkey);
        worker.SetLoginTryType((eAuthPlatformType)account.authPlatformType);
        worker.SetRecentConnectGameServerID(account.lastConnectWorldID);
        User.Instance.MasterLevel = account.masterlevel;

        var list = auth.ServerInfo(account.userSN, int.TryParse(OneKestroSettings.MCC, out var country) ? country : 0);
        yield return Await("server list", list);
        var servers = list.Result!;
        if (servers.serverList.Count == 0) throw new NetErrorRestart(Text("ERROR_SYSTEM_SERVER_MAINTENANCE"));
        worker.SetGameServers(servers.serverList);
        if (worker.GetGameServerinfoFromServerID(servers.LastConnected_serverID) is { m_strServerStatus: "PATCH" })
            (GameFramework.Instance.bPatch_DialogBox, GameFramework.Instance.maintenance_Msg) = (true, servers.maintenance_msg);
        worker.SaveLogin();
    }

    /// <summary>The shop opens by itself once a day, if the port has grown far enough.</summary>
    static void OpenShopAtLogin()
    {
        var user = User.Instance;
        if (Territory.Instance.GetBuildInfo(KIND_BUILD_CASTLE) is { } castle && GameFramework.Instance.ShopStatus
            && PublicMethod.IsInTime(user.ShopOpenStartTime, user.ShopOpenEndTime) && castle.i32Level >= user.ShopOpenCastleLevel)
        {
            user.PackageShop.Drop();
            user.IsLoginPackageShopOpen = true;
        }
        user.IsLoginShopOpen = true;
    }
}
