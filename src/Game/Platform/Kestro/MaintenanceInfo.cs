using System.Text.Json.Nodes;

namespace Kestro;

/// <summary>The publisher's notice that its services or the game are closed for a while.</summary>
public sealed class MaintenanceInfo(JsonNode? text)
{
    public enum Maintenance { GameMaintenance, KestroMaintenance }

    public Maintenance MaintenanceType { get; } = text.Get("kestro_check").Int("flag") == 1 ? Maintenance.KestroMaintenance
        : Maintenance.GameMaintenance;
    public List<string> BypassUsers { get; } = text.Get("kestro_check").Parts("bypass_userkey");
    public int Index { get; } = text.Get("info").Int("idx");
    public string Title { get; } = text.Get("info").Text("title") ?? "";
    public string Content { get; } = text.Get("info").Text("content") ?? "";
    public string Url { get; } = text.Get("info").Text("url") ?? "";
    public int PlatformCode { get; } = text.Get("info").Int("platform");
    public long StartDate { get; } = text.Get("info").Long("start_date");
    public long EndDate { get; } = text.Get("info").Long("end_date");
    public List<string> GameServers { get; } = text.Get("info").Parts("gserver");
}
