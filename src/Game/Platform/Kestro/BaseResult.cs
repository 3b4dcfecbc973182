/*
 * Reads the members of one answer once, when it is built; missing ones become null or false.
 */
using System.Text.Json.Nodes;

namespace Kestro;

/// <summary>One answer of the platform.</summary>
public sealed class BaseResult(JsonNode answer)
{
    public string? CallbackId { get; } = answer.Text("callback_id");
    public string? Name { get; } = answer.Text("method_name");
    public bool IsKeepCallback { get; } = answer.Text("is_keep_callback") == "true";
    public bool IsSuccess { get; } = answer.Int("status") == 1;
    public JsonNode? Data { get; } = answer.Get("result").Get("data");
    /// <summary>
    /// Comes from the "result" member, whereas IsSuccess looks at "status" alone. Without that
    /// member it is a failure with code -500.
    /// </summary>
    public Result KestroResult { get; } = answer.Get("result") is { } result ? Result.Read(result.Get("error"))
        : new(false, -500, "Default Error");
}
