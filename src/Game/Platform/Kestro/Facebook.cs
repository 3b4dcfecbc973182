using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kestro;

/// <summary>Events for the social network's statistics.</summary>
public static class Facebook
{
    static readonly Native _native = new("FacebookAnalyticsPlugin");

    public static void ActivateApp(string facebookAppID) => _native.Do("ActivateApp", facebookAppID);

    public static void LogEvent(string eventName, double? valueToSum = null, Dictionary<string, object>? parameters = null) =>
        Send("logEvent", eventName, "valueToSum", valueToSum, parameters);

    public static void LogPurchase(double purchaseAmount, string currency, Dictionary<string, object>? parameters = null) =>
        Send("logPurchase", purchaseAmount, "currency", currency, parameters);

    static void Send(string name, object what, string detail, object? value, Dictionary<string, object>? parameters)
    {
        var arguments = new JsonObject { [name] = JsonSerializer.SerializeToNode(what) };
        if (value != null) arguments[detail] = JsonSerializer.SerializeToNode(value);
        if (parameters != null) arguments["parameters"] = JsonSerializer.SerializeToNode(parameters);
        _native.Do("LogAppEvent", arguments.ToJsonString());
    }
}
