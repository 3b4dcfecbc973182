using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace GaleHarbour.Server;

/// <summary>Everything that is asked over the web: configuration, patch folder, accounts, web shop, platform.</summary>
public sealed class WebServer(LocalServer server)
{
    /// <summary>The version and server name in the client's build settings.</summary>
    public int ClientVersion = 1;
    public string ServerName = "LOCAL";
    /// <summary>Names under which this server is offered a second time.</summary>
    public string[] OtherServers = [];

    public readonly PatchFolder Patch = new();
    public readonly PlatformPages Platform = new(server);
    readonly ShopPages _shop = new(server);

    /// <summary>Lets the client authenticate over a socket instead of the web.</summary>
    public bool AuthOverSocket;

    /// <param name="said">Is given the answer, now or in a later step; nothing when there is no such page.</param>
    public void Answer(string path, byte[] body, Action<byte[]?> said)
    {
        if (!path.StartsWith(Accounts)) said(Answer(path, body));
        else if (!Account(path[(Accounts.Length - 1)..], body, said)) said(null);
    }

    const string Accounts = "/auth/";

    /// <returns>Nothing when there is no such page.</returns>
    public byte[]? Answer(string path, byte[] body)
    {
        (path, var query) = path.IndexOf('?') is >= 0 and var mark ? (path[..mark], path[(mark + 1)..]) : (path, "");
        var parts = path.TrimStart('/').Split('/', 2);
        var page = parts.Length > 1 ? "/" + parts[1] : "";
        return parts[0] switch
        {
            "version" when page == "/server_info_qa.json" => Configuration(),
            "cdn" => File(page),
            "was" => Shop(page, body),
            "plat" => Platform.Answer(page, Query(query)) ?? "{}"u8.ToArray(),   // whoever asks for more goes on without
            _ => null,
        };
    }

    byte[] Configuration() => WebJson.WriteAnswer(new
    {
        versions = ((string[])[ServerName, .. OtherServers]).Select(name => new
        {
            platform = 0, nationalCode = -1, clientversion = ClientVersion, serverName = name, gameserver = "",
            authserver = server.Places.Web + "/auth", waserver = server.Places.Web + "/was", kestroserver = server.Places.Web + "/plat",
            cdnroot = server.Places.Web.Replace("http://", "") + "/cdn",
        }),
    });

    byte[]? File(string page)
    {
        if (page == "/AuthServerList_dns.txt")
            return Encoding.UTF8.GetBytes(AuthOverSocket ? $"127.0.0.1,{server.Places.Auth}\r\n127.0.0.1,{server.Places.Auth}"
                : server.Places.Web + "/auth");
        if (Patch.Get(page.TrimStart('/')) is not { } file) return null;
        if (!page.EndsWith(".zip") || server.Faults.DamagedZips == 0) return file;
        server.Faults.DamagedZips--;
        file = [.. file];
        file[file.Length / 2] ^= 0xff;
        return file;
    }

    static Dictionary<string, string> Query(string text)
    {
        var query = new Dictionary<string, string>();
        foreach (var part in text.Split('&', StringSplitOptions.RemoveEmptyEntries))
            if (part.Split('=', 2) is [var name, var value]) query[name] = Uri.UnescapeDataString(value);
        return query;
    }

    byte[] Shop(string page, byte[] body)
    {
        try
        {
            return _shop.Answer(page, body.Length == 0 ? null : JsonNode.Parse(body)) is { } answer
                ? WebJson.WriteAnswer(answer) : "{}"u8.ToArray();
        }
        catch (Exception broken) when (broken is JsonException or InvalidOperationException or FormatException)
        {
            Log.Warning($"{page}: {broken.Message}");
            return "{}"u8.ToArray();
        }
    }

    bool Account(string page, byte[] body, Action<byte[]?> said)
    {
        try
        {
            return server.Accounts.Ask(page, body, true, answer => said(WebJson.WriteAnswer(answer)));
        }
        catch (JsonException broken)
        {
            Log.Warning($"{page}: {broken.Message}");
            return false;
        }
    }
}
