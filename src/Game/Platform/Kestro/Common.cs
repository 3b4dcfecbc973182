/*
 * Gives the addresses of the publisher's services, facts about the device, and access to web pages
 * and maintenance notices through CommonPlugin. Device facts return directly, with an empty text
 * for a missing one; pages and requests report to callbacks. The service addresses are kept per
 * world in _services, which RequestKestroServiceURL fills; until then each getter gives
 * KestroServerURL.
 */
using System.Text.Json.Nodes;
using GaleHarbour;

namespace Kestro;

/// <summary>Addresses of the publisher's services, facts about the device, pages and notices.</summary>
public static class Common
{
    public enum Market { APPLE_STORE = 0, GOOGLE = 1, ONESTORE = 2, MYCARD = 21, FACEBOOK_GAMEROOM = 23, ALIPAY = 25,
        AMAZON = 27, WEB_GL = 29 }
    public enum LogLevel { DEBUG = 1, RELEASE = 2 }

    /// <summary>
    /// Null means that the platform has named no address for that service, and its getter falls
    /// back to the common one.
    /// </summary>
    sealed record Services(string? Account = null, string? Contents = null, string? Billing = null, string? System = null,
        string? Message = null);

    static readonly PerWorld<Services> _services = new(() => new());
    static readonly Native _native = new("CommonPlugin");

    // Each service is at the platform's own address until it names another.
    public static string GetAccountServiceURL() => _services.Value.Account ?? KestroURL.KestroServerURL;
    /// <summary>
    /// Each service falls back for itself: if the answer names only "bill", billing moves and the
    /// contents stay at KestroServerURL.
    /// </summary>
    public static string GetContentsServiceURL() => _services.Value.Contents ?? KestroURL.KestroServerURL;
    public static string GetBillingServiceURL() => _services.Value.Billing ?? KestroURL.KestroServerURL;
    public static string GetSystemServiceURL() => _services.Value.System ?? KestroURL.KestroServerURL;
    public static string GetMessageServiceURL() => _services.Value.Message ?? KestroURL.KestroServerURL;

    /// <summary>Asks where the services are; they are known from then on.</summary>
    public static void RequestKestroServiceURL(string branchURL, Action<Result, string?>? done) =>
        _native.Ask("RequestKestroServiceURL", done, data =>
    {
        // Replaces the whole record, so a service that this answer leaves out goes back to the
        // common address, even if an earlier one named it.
        _services.Value = new(data.Text("account"), data.Text("content"), data.Text("bill"), data.Text("sys"), data.Text("push"));
        return data?.ToJsonString();
    }, branchURL);

    /// <summary>Calls with each event that the platform reports by itself.</summary>
    public static void SetNativeEventReceiver(Action<string> happened) => _native.Ask("SetNativeEventReceiver", answer =>
    {
        // An event without data is not passed on; the receiver gets the data as JSON text.
        if (answer.Data != null) happened(answer.Data.ToJsonString());
    });

    /// <summary>The mobile country code.</summary>
    public static string GetDeviceMCC() => _native.Get<string>("GetDeviceMCC") ?? "";
    public static string GetDeviceLanguage() => _native.Get<string>("GetDeviceLanguage") ?? "";
    public static string GetDeviceId() => _native.Get<string>("GetDeviceId") ?? "";
    public static string GetDeviceModel() => _native.Get<string>("GetDeviceModel") ?? "";
    public static void SetKestroLanguage(string languageCode) => _native.Do("SetKestroLanguage", languageCode);
    public static string GetKestroLanguage() => _native.Get<string>("GetKestroLanguage") ?? "";

    public static void ShowToast(string message) => _native.Do("ShowToast", message);
    public static void ShowWebviewByUI(bool enableLoadingBar, string url, Action<Result>? done = null) =>
        _native.Ask("ShowWebviewByUI", done, enableLoadingBar, url);
    /// <summary>Gives a JSON text whose member "url" is the page.</summary>
    public static void RequestPolicyURL(string language, Action<Result, string?>? done) =>
        _native.Ask("RequestPolicyURL", done, data => data?.ToJsonString(), language);

    /// <summary>
    /// An empty object counts as no maintenance, like missing data, so the callback gets null for
    /// both.
    /// </summary>
    public static void RequestMaintenanceInfo(Action<Result, MaintenanceInfo?>? done) =>
        _native.Ask("RequestMaintenanceInfo", done, data => data is JsonObject { Count: > 0 } ? new MaintenanceInfo(data) : null);
    /// <summary>
    /// Returns directly, without a callback. Here the information comes as text, which is parsed
    /// only when it is not empty; otherwise the result is null.
    /// </summary>
    public static MaintenanceInfo? GetMaintenanceInfo() =>
        _native.Get<string>("GetMaintenanceInfo") is { Length: > 0 } text ? new(JsonNode.Parse(text)) : null;
    public static void ShowMaintenanceInfoByUI(Action<Result>? done) => _native.Ask("ShowMaintenanceInfoByUI", done);
}
