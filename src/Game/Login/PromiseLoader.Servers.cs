using System.Collections;

namespace GaleHarbour;

// Which servers this client talks to.
public sealed partial class PromiseLoader
{
    const string ConfigurationFile = "server_info_qa.json";
    const string TargetFile = "target_server.ini", Reserved = "mts_setting_name_reserved";
    const float ServerStart = 20;

    /// <summary>The sets of servers that there are for this version.</summary>
    public string[] ServerNames { get; private set; } = [];

    /// <summary>From the next start on the game looks for these servers, if it knows them.</summary>
    public static void ReserveServer(string name)
    {
        var own = NBuildSettings.Instance.GetApplier<BS_ProjectHXR>().ServerName;
        var isOwn = name.Equals(own, StringComparison.OrdinalIgnoreCase);
        var isKnown = isOwn || Instance.ServerNames.Contains(name, StringComparer.OrdinalIgnoreCase);
        Tell(isKnown ? "From the next start you play on {0}." : "There are no servers called {0}.", name);
        if (!isKnown) return;
        Prefs.Set(Reserved, isOwn ? "" : name);
        Prefs.Flush();
    }

    /// <summary>At the title, too, where ordinary notices wait for the port.</summary>
    static void Tell(string text, string name) =>
        UIFormManager.Instance.OpenUIForm<PopUpAlarmDlg>()?.SetForce(string.Format(Caption.Translate(text), name));

    /// <summary>Testers name other servers in a file beside their settings, or choose them at the title.</summary>
    static (string Name, int Version) Target(string name, int version)
    {
        using var file = new NDataReader();
        if (App.DataDir is { } folder && Path.Combine(folder, TargetFile) is var path && File.Exists(path) && file.Load(path, false)
            && file.BeginSection("[TARGET]"))
        {
            var (wanted, newer) = ("", 0);
            file.ReadKeyDataNoException("ServerName", ref wanted, "");
            file.ReadKeyDataNoException("Version", ref newer);
            return (wanted == "" ? name : wanted, newer == 0 ? version : newer);
        }
        return (Prefs.GetText(Reserved) is { Length: > 0 } reserved ? reserved : name, version);
    }

    IEnumerator Configure()
    {
        // the local server may still be starting
        for (var waited = 0f; KestroURL.S3URL == "" && waited < ServerStart; waited += Clock.RawDelta)
        {
            HeedObstacle();
            yield return null;
        }
        if (KestroURL.S3URL == "" && KestroURL.IsOwnServer)
            throw new NetErrorRestart(Caption.Translate("The game's own server takes long to start. It is still at it: try again."));
        if (KestroURL.S3URL == "")
            throw new ErrorQuit(Caption.Translate("The game knows no servers: start it with --server and their address."));
        var build = NBuildSettings.Instance.GetApplier<BS_ProjectHXR>();
        var (name, version) = Target(build.ServerName, build.Version);
        var file = INet.Now.Get($"{KestroURL.S3URL}/version/{ConfigurationFile}");
        yield return Await("server information", file);

        var known = WebJson.Read<VersionCheck>(file.Result);
        ServerNames =
            [.. known.versions.Where(entry => entry.IsFor(entry.serverName, version)).Select(entry => entry.serverName).Distinct()];
        if (name != build.ServerName && !known.versions.Exists(entry => entry.IsFor(name, version)))
        {
            Tell("There are no servers called {0}.", name);
            (name, version) = (build.ServerName, build.Version);
        }
        var servers = known.versions.FindLast(entry => entry.IsFor(name, version)) ?? (ServerAddresses)known;
        if (servers.authserver == "")
            throw new NetErrorRestart(string.Format(Caption.Translate("There are no servers for version {0} of the game."), version));

        var game = GameFramework.Instance;
        game.authServerIP = servers.authserver;
        game.authURL = servers.authserver;
        game.gameServerIP = servers.gameserver;
        (game.authServerPort, game.gameServerPort) = (build.AuthServerPort, build.ServerPort);
        var files = NBuildSettings.Instance.GetApplier<BS_NPatch>();
        (files.type, files.rootPath) = (new Uri(KestroURL.S3URL).Scheme, servers.cdnroot);
        (KestroURL.KestroServerURL, KestroURL.WasServerURL) = (servers.kestroserver, servers.waserver);
        Kestro.Common.RequestKestroServiceURL(servers.kestroserver, null);
        (GameDefine.VERSION, GameDefine.ServeName) = (version, name);
        GameFramework.Instance.FindLoginDlg()?.SetVersion();
    }
}
