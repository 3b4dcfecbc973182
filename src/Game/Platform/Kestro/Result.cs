using System.Text.Json.Nodes;

namespace Kestro;

/// <summary>How a request to the platform ended.</summary>
public sealed record Result(bool Success, int? ErrorCode = null, string? ErrorMessage = null)
{
    /// <summary>Reads the error of an answer; none is a success.</summary>
    public static Result Read(JsonNode? error) =>
        error.Get("errorCode") != null ? new(false, error.Int("errorCode"), error.Text("errorType"))
        : error.Get("error_code") != null ? new(false, error.Int("error_code"), error.Text("error_message"))
        : new(true);
}
