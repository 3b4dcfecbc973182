using System.Text.Json;
using System.Text.Json.Serialization;

namespace GaleHarbour.Server;

/// <summary>A record of the save file. What a newer version of the game has written into it stays there.</summary>
public abstract class Stored
{
    [JsonExtensionData] public Dictionary<string, JsonElement>? Newer { get; set; }
}
