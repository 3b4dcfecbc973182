using System.Text.Json.Nodes;

namespace Kestro;

/// <summary>Messages that reach the player outside the game.</summary>
public static class Message
{
    public enum PUSH_STATUS { PUSH_ON = 0, PUSH_OFF = 2 }

    /// <summary>Under which name the device gets its messages.</summary>
    public sealed class PushToken(JsonNode? token)
    {
        public enum TYPE { FCM, ADM, APNS }

        public TYPE Type { get; } = token.Enum<TYPE>("type");
        public string Value { get; } = token.Text("push_token") ?? "";
    }

    static readonly Native _native = new("MessagePlugin");

    public static void SetFCMSenderID(string gcmSenderID) => _native.Do("SetFCMSenderID", gcmSenderID);
    public static PushToken? GetPushToken() =>
        _native.Get<string>("GetPushToken") is { Length: > 0 } text ? new(JsonNode.Parse(text)) : null;
    public static void RequestRegisterPushToken(string userKey, string pushToken, Action<Result>? done) =>
        _native.Ask("RequestRegisterPushToken", done, userKey, pushToken);

    public static void SetPushEnabled(bool isEnable, Action<Result>? done) => _native.Ask("SetPushEnabled", done, isEnable);
    public static void RequestPushStatus(Action<Result, PUSH_STATUS?>? done) =>
        _native.Ask("RequestPushStatus", done, data => data.Get("status") != null && Enum.IsDefined((PUSH_STATUS)data.Int("status"))
            ? (PUSH_STATUS?)data.Int("status") : null);

    public static void SendToUser(string userKey, string title, string message, Action<Result>? done) =>
        _native.Ask("SendToUser", done, userKey, title, message);
    public static void SendLocalPush(int eventID, bool alwaysIsShow, long delaySeconds, string title, string content) =>
        _native.Do("SendLocalPush", eventID, alwaysIsShow, delaySeconds, title, content);
    public static void CancelLocalPush(int eventID) => _native.Do("CancelLocalPush", eventID);
    public static void CancelAllLocalPush() => _native.Do("CancelAllLocalPush");
}
