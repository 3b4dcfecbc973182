using System.Text.Json.Nodes;
using GaleHarbour;

namespace Kestro;

/// <summary>Calls one class of the platform by its name.</summary>
readonly struct Native(string plugin)
{
    public void Do(string method, params object?[] args) => IPlatformHost.Now.Call(plugin, method, args);

    public T? Get<T>(string method, params object?[] args) => IPlatformHost.Now.Call(plugin, method, args) is T value ? value : default;

    /// <summary>Asks for something that is answered later.</summary>
    public void Ask(string method, Action<BaseResult> answered, params object?[] args) =>
        IPlatformHost.Now.Call(plugin, method, [KestroCallbackManager.Instance.addKestroDelegate(answered), .. args]);

    public void Ask(string method, Action<Result>? answered, params object?[] args) =>
        Ask(method, answer => answered?.Invoke(answer.KestroResult), args);

    /// <summary>The same with what the answer brings; a failed one brings the default.</summary>
    public void Ask<T>(string method, Action<Result, T?>? answered, Func<JsonNode?, T?> read, params object?[] args) =>
        Ask(method, answer => answered?.Invoke(answer.KestroResult, answer.IsSuccess ? read(answer.Data) : default), args);
}
