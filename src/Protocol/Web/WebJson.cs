using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace GaleHarbour;

/// <summary>Requests and answers of the web services, in UTF-8. Members are called exactly as their fields.</summary>
public static class WebJson
{
    /// <summary>A number where a text belongs is taken as it is written.</summary>
    sealed class AnyText : JsonConverter<string>
    {
        public override string? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.String ? reader.GetString() : JsonElement.ParseValue(ref reader).GetRawText();

        public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) => writer.WriteStringValue(value);
    }

    static readonly JsonSerializerOptions _options = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        Converters = { new AnyText() },
    };

    /// <summary>Writes a request: what kind of record it is comes first, the player's id last.</summary>
    public static byte[] Write(object request)
    {
        var type = request.GetType();
        var json = new JsonObject
        {
            ["$types"] = new JsonObject { [$"Assets.Scripts.Network.WAS.{type.Name}, {type.Assembly.FullName}"] = "1" },
            ["$type"] = "1",
        };
        foreach (var (name, value) in JsonSerializer.SerializeToNode(request, type, _options)!.AsObject()) json[name] = value?.DeepClone();
        json.TryAdd("UserId", 0);
        return JsonSerializer.SerializeToUtf8Bytes(json, _options);
    }

    public static byte[] WriteAnswer(object answer) => JsonSerializer.SerializeToUtf8Bytes(answer, answer.GetType(), _options);

    /// <summary>Absent and null members keep their value.</summary>
    /// <exception cref="JsonException">This is no such record.</exception>
    public static T Read<T>(ReadOnlySpan<byte> text)
    {
        try
        {
            var json = JsonNode.Parse(text);
            DropNulls(json);
            return json.Deserialize<T>(_options) ?? throw new JsonException("There is nothing in it");
        }
        catch (ArgumentException twice)
        {
            throw new JsonException("A member stands there twice", twice);
        }
        catch (InvalidOperationException half)
        {
            throw new JsonException("Half a sign stands there", half);
        }
    }

    static void DropNulls(JsonNode? node)
    {
        if (node is JsonArray list)
        {
            foreach (var item in list) DropNulls(item);
        }
        else if (node is JsonObject record)
        {
            foreach (var (name, value) in record.ToArray())
                if (value == null) record.Remove(name);
                else DropNulls(value);
        }
    }
}
