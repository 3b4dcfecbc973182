/*
 * Signs in at Facebook, fetches and invites friends there, and reports events for statistics.
 * Sign-in and friends go through _network, the statistics through _native. LogEvent and
 * LogPurchase both build their JSON in Send.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kestro;

/// <summary>The social network: its statistics, and the player's friends there.</summary>
public static class Facebook
{
    static readonly Native _native = new("FacebookAnalyticsPlugin"), _network = new("FacebookPlugin");

    public static bool IsLoggedIn() => _network.Get<bool>("IsLoggedIn");
    public static string GetUserId() => _network.Get<string>("GetUserId") ?? "";
    public static string GetAccessToken() => _network.Get<string>("GetAccessToken") ?? "";
    /// <summary>
    /// The last permission, user_friends, is needed for RequestFriends: without it Facebook gives
    /// no friends.
    /// </summary>
    public static void LogIn(Action<Result>? done) => _network.Ask("LogIn", done, "public_profile,email,user_friends");
    public static void LogOut() => _network.Do("LogOut");

    /// <summary>Brings the names of those friends who play, too, by their ids.</summary>
    public static void RequestFriends(Action<Result, Dictionary<string, string>?>? done) => _network.Ask("RequestFriends", done,
        data => data.List("data", friend => (Id: friend.Text("id") ?? "", Name: friend.Text("name") ?? ""))
            .ToDictionary(friend => friend.Id, friend => friend.Name));

    /// <summary>The player chooses whom to ask; brings their ids.</summary>
    public static void Invite(string message, Action<Result, string[]?>? done) =>
        _network.Ask("Invite", done, data => data.List("to", id => id!.ToString()).ToArray(), message);

    public static void ActivateApp(string facebookAppID) => _native.Do("ActivateApp", facebookAppID);

    public static void LogEvent(string eventName, double? valueToSum = null, Dictionary<string, object>? parameters = null) =>
        Send("logEvent", eventName, "valueToSum", valueToSum, parameters);

    /// <summary>
    /// An amount of 4.99 in "USD" becomes {"logPurchase":4.99,"currency":"USD"}.
    /// </summary>
    public static void LogPurchase(double purchaseAmount, string currency, Dictionary<string, object>? parameters = null) =>
        Send("logPurchase", purchaseAmount, "currency", currency, parameters);

    /// <summary>
    /// The name is both the key of the main value and the sign of which kind of event it is; detail
    /// names the optional second value.
    /// </summary>
    static void Send(string name, object what, string detail, object? value, Dictionary<string, object>? parameters)
    {
        var arguments = new JsonObject { [name] = JsonSerializer.SerializeToNode(what) };
        // Null values are left out rather than written as null: an event without a sum, as
        // InAppEventLogger sends it, has no "valueToSum" at all.
        if (value != null) arguments[detail] = JsonSerializer.SerializeToNode(value);
        if (parameters != null) arguments["parameters"] = JsonSerializer.SerializeToNode(parameters);
        _native.Do("LogAppEvent", arguments.ToJsonString());
    }
}
