/*
 * Asks the device about permissions and requests them through PermissionPlugin. The two checks
 * return their answer directly, while both requests go through Ask and report to a callback.
 */
using System.Text.Json.Nodes;

namespace Kestro;

/// <summary>What the device lets the game do.</summary>
public static class AndroidPermission
{
    static readonly Native _native = new("PermissionPlugin");

    public static bool IsPermissionGranted(string permission) => _native.Get<bool>("IsPermissionGranted", permission);
    public static bool ShouldShowRequestPermissionRationale(string permission) =>
        _native.Get<bool>("ShouldShowRequestPermissionRationale", permission);

    /// <summary>
    /// Passes permission and choice as two plain arguments, where ShowDetailPermissionViewByUI
    /// packs them into one JSON text.
    /// </summary>
    public static void RequestPermission(string permission, Action<Result, KestroPermissionResult>? done, bool enableChoice = false) =>
        Ask("RequestPermission", done, permission, enableChoice);

    /// <summary>Explains the permissions before the device asks for them.</summary>
    public static void ShowDetailPermissionViewByUI(string permission, bool enableChoice, Action<Result, KestroPermissionResult>? done) =>
        Ask("ShowDetailPermissionView", done,
            new JsonObject { ["permissions"] = new JsonArray(permission), ["permission_enable_choice"] = enableChoice }.ToJsonString());

    /// <summary>
    /// The permission result is built after a failure too, from data that may be null. Without a
    /// callback the platform is still asked.
    /// </summary>
    static void Ask(string method, Action<Result, KestroPermissionResult>? done, params object?[] args) =>
        _native.Ask(method, answer => done?.Invoke(answer.KestroResult, new(answer.Data)), args);
}
