using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using GaleHarbour;

namespace Kestro;

/// <summary>Brings the platform's answers to those who asked.</summary>
public sealed class KestroCallbackManager : NrTSingleton<KestroCallbackManager>
{
    const string Events = "SetNativeEventReceiver";   // one receiver for all events of a run

    readonly Dictionary<string, Action<BaseResult>> kestroDelegates = [];
    int nextAsyncId;

    KestroCallbackManager() { }

    /// <returns>The number under which the answer must come.</returns>
    public string addKestroDelegate(Action<BaseResult> callback)
    {
        var id = (++nextAsyncId).ToString(CultureInfo.InvariantCulture);
        kestroDelegates[id] = callback;
        return id;
    }

    /// <summary>Takes an answer, a JSON text.</summary>
    public void onComplete(string message)
    {
        BaseResult answer;
        try
        {
            answer = new(JsonNode.Parse(message)!);
        }
        catch (JsonException e)
        {
            Log.Warning($"An answer of the platform cannot be read: {e.Message}");
            return;
        }
        if (answer.CallbackId is not { } id || !kestroDelegates.TryGetValue(id, out var callback))
        {
            Log.Warning($"Nobody waits for the platform's answer {answer.Name} {answer.CallbackId}");
            return;
        }
        if (!answer.IsKeepCallback && answer.Name != Events) kestroDelegates.Remove(id);
        callback(answer);
    }
}
