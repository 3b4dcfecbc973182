using System.Globalization;
using System.Text.Json.Nodes;

namespace Kestro;

/// <summary>Reads the platform's answers, in which numbers may stand as texts and members may be missing.</summary>
static class Json
{
    public static JsonNode? Get(this JsonNode? node, string key) => (node as JsonObject)?[key];
    public static string? Text(this JsonNode? node, string key) => node.Get(key)?.ToString();
    public static int Int(this JsonNode? node, string key) => (int)node.Long(key);

    public static long Long(this JsonNode? node, string key) =>
        long.TryParse(node.Text(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>The member of that name or number; the zero member when there is none.</summary>
    public static T Enum<T>(this JsonNode? node, string key) where T : struct, Enum =>
        System.Enum.TryParse<T>(node.Text(key), out var member) ? member : default;

    public static List<T> List<T>(this JsonNode? node, string key, Func<JsonNode?, T> read) =>
        node.Get(key) is JsonArray items ? [.. items.Select(read)] : [];

    /// <summary>Parts between commas; "null" and nothing have none.</summary>
    public static List<string> Parts(this JsonNode? node, string key) =>
        node.Text(key) is null or "" or "null" ? [] : [.. node.Text(key)!.Split(',')];
}
