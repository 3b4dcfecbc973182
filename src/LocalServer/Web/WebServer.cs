using System.Text;
using System.Text.Json;

namespace GaleHarbour.Server;

/// <summary>Everything that is asked over the web: configuration, patch folder, accounts, web shop, platform.</summary>
public sealed class WebServer(LocalServer server)
{
    /// <summary>The version and server name in the client's build settings.</summary>
    public int ClientVersion = 1;
    public string ServerName = "LOCAL";

    /// <summary>Files of the patch folder by their path. Their lines end like those of every patch folder, with CR LF.</summary>
    public readonly Dictionary<string, byte[]> Patch = new()
    {
        ["/pack/info/final.version.txt"] = Lines("[Header]", "PatchVersion = 1"),
        ["/pack/info/systeminfo.txt"] = Lines("[SystemInfo]", "maxPatchLevel = 0", "defaultPatchLevel = 0", "timeoutLimitSec = 60", "retryTerm = 10", "defaultVersion = 1"),
    };

    /// <summary>Lets the client authenticate over a socket instead of the web.</summary>
    public bool AuthOverSocket;

    static byte[] Lines(params string[] lines) => Encoding.UTF8.GetBytes(string.Concat(lines.Select(line => line + "\r\n")));

    /// <returns>Nothing when there is no such page.</returns>
    public byte[]? Answer(string path, byte[] body)
    {
        var parts = path.TrimStart('/').Split('/', 2);
        var page = parts.Length > 1 ? "/" + parts[1] : "";
        return parts[0] switch
        {
            "version" when page == "/server_info_qa.json" => Configuration(),
            "cdn" => File(page),
            "auth" => Account(page, body),
            "was" or "plat" => "{}"u8.ToArray(),   // what the shop and the platform do not know yet
            _ => null,
        };
    }

    byte[] Configuration() => WebJson.WriteAnswer(new
    {
        versions = new[]
        {
            new
            {
                platform = 0, nationalCode = -1, clientversion = ClientVersion, serverName = ServerName, gameserver = "",
                authserver = server.Places.Web + "/auth", waserver = server.Places.Web + "/was", kestroserver = server.Places.Web + "/plat",
                cdnroot = server.Places.Web.Replace("http://", "") + "/cdn",
            },
        },
    });

    byte[]? File(string page)
    {
        if (page == "/AuthServerList_dns.txt")
            return AuthOverSocket ? Encoding.UTF8.GetBytes($"127.0.0.1,{server.Places.Auth}\r\n127.0.0.1,{server.Places.Auth}") : null;
        if (!Patch.TryGetValue(page, out var file)) return null;
        if (!server.Faults.DamagedZip || !page.EndsWith(".zip")) return file;
        file = [.. file];
        file[file.Length / 2] ^= 0xff;
        return file;
    }

    byte[]? Account(string page, byte[] body)
    {
        try
        {
            return server.Accounts.Ask(page, body, true) is { } answer ? WebJson.WriteAnswer(answer) : null;
        }
        catch (JsonException broken)
        {
            Log.Warning($"{page}: {broken.Message}");
            return null;
        }
    }
}
