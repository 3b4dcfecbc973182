using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace GaleHarbour;

/// <summary>
/// What the client itself asks of the publisher's services. Each answer says by its status whether the request was carried out.
/// </summary>
public static class WebHandler
{
    const float _timeOutSeconds = 15;
    const string Form = "application/x-www-form-urlencoded";

    /// <param name="callback">Hears once whether it was done, with the result, or else with what went wrong.</param>
    public static void RequestPostKestroWeb(string url, byte[] param, Action<bool, string>? callback, string contentType = Form)
    {
        var answer = INet.Now.Post(url, param, contentType, _timeOutSeconds);
        answer.WhenDone(() =>
        {
            if (answer.Error is TimeoutException or OperationCanceledException) callback?.Invoke(false, "timeout");
            else if (answer.Error != null) callback?.Invoke(false, answer.Error.Message);
            else if (Result(answer.Result!) is { } result) callback?.Invoke(true, result);
            else callback?.Invoke(false, Encoding.UTF8.GetString(answer.Result!));
        });
    }

    /// <summary>Switches messages to a closed game on or off.</summary>
    public static void RequestSetAlarm(string userkey, bool bPushOn, Action<bool, string>? callback = null) =>
        RequestPostKestroWeb($"{KestroURL.KestroServerURL}/token/{(bPushOn ? "alarmOn" : "alarmOff")}",
            Encoding.UTF8.GetBytes($"uid={Uri.EscapeDataString(userkey)}&gcode={OneKestroSettings.GAME_CODE}"), callback);

    /// <summary>The result as JSON; null when the status says that there is none.</summary>
    static string? Result(byte[] answer)
    {
        try
        {
            return JsonNode.Parse(answer) is JsonObject json && json["status"] is JsonValue status && status.TryGetValue(out int code)
                && code != 0 ? json["result"]?.ToJsonString() ?? "" : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
