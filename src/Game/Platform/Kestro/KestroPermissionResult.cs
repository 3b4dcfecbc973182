using System.Text.Json.Nodes;

namespace Kestro;

/// <summary>What the player has allowed.</summary>
public sealed class KestroPermissionResult(JsonNode? data)
{
    public KestroPermissionStatus PermissionStatus { get; } = data.Enum<KestroPermissionStatus>("permisison_status");
    public Dictionary<string, KestroPermissionStatus> Permissions { get; } =
        (data.Get("permissions") as JsonObject)?.ToDictionary(p => p.Key, p => data.Get("permissions").Enum<KestroPermissionStatus>(p.Key))
            ?? [];
}
