using System.Collections;

namespace GaleHarbour;

// Which servers this client talks to.
public sealed partial class PromiseLoader
{
    const string ConfigurationFile = "server_info_qa.json";
    const float ServerStart = 20;

    IEnumerator Configure()
    {
        for (var waited = 0f; KestroURL.S3URL == "" && waited < ServerStart; waited += Clock.RawDelta) yield return null;   // the local server may still be starting
        if (KestroURL.S3URL == "") throw new ErrorQuit(Caption.Translate("The game knows no servers: start it with --server and their address."));
        var build = NBuildSettings.Instance.GetApplier<BS_ProjectHXR>();
        var (name, version) = (build.ServerName, build.Version);
        var file = INet.Now.Get($"{KestroURL.S3URL}/version/{ConfigurationFile}");
        yield return Await("server information", file);

        var known = WebJson.Read<VersionCheck>(file.Result);
        var servers = known.versions.FindLast(entry => entry.IsFor(name, version)) ?? (ServerAddresses)known;
        if (servers.authserver == "")
            throw new NetErrorRestart(string.Format(Caption.Translate("There are no servers for version {0} of the game."), version));

        var game = GameFramework.Instance;
        (game.authServerIP, game.authURL, game.gameServerIP) = (servers.authserver, servers.authserver, servers.gameserver);
        (game.authServerPort, game.gameServerPort) = (build.AuthServerPort, build.ServerPort);
        var files = NBuildSettings.Instance.GetApplier<BS_NPatch>();
        (files.type, files.rootPath) = (new Uri(KestroURL.S3URL).Scheme, servers.cdnroot);
        (KestroURL.KestroServerURL, KestroURL.WasServerURL) = (servers.kestroserver, servers.waserver);
        Kestro.Common.RequestKestroServiceURL(servers.kestroserver, null);
        (GameDefine.VERSION, GameDefine.ServeName) = (version, name);
        GameFramework.Instance.FindLoginDlg()?.SetVersion();
    }
}
