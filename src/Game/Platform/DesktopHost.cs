using System.Globalization;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;
using System.Text.Json;
using System.Text.Json.Nodes;
using Kestro;

namespace GaleHarbour;

/// <summary>
/// Answers for the platform on a desktop: one table says what each method gives. What is asked
/// with a callback is answered once, in the next
/// frame. Nothing leaves the machine.
/// </summary>
public sealed class DesktopHost : IPlatformHost
{
    const int NotSupported = -500, NotAvailable = -501;
    const int KeptEvents = 100;

    /// <summary>What a callback gets: data, or an error.</summary>
    public sealed record Reply(JsonNode? Data = null, int Error = 0, string Message = "");

    /// <summary>By class and method, as "CommonPlugin.GetDeviceMCC". A test puts its own answers here.</summary>
    public readonly Dictionary<string, Func<object?[], object?>> Answers;

    /// <summary>The last that was reported to statistics; it stays here.</summary>
    public readonly Queue<string> Events = new();

    readonly HashSet<string> _unknown = [];
    string _language = "en";

    public DesktopHost() => Answers = new()
    {
        ["HXRPlugin.isNetworkReachable"] = _ => IsNetworkReachable(),
        ["HXRPlugin.getProcessMemory"] = _ => Environment.WorkingSet,
        ["HXRPlugin.CopyStringToClipboard"] = args => App.Clipboard = (string?)args[0] ?? "",
        ["HXRPlugin.GetClipboardString"] = _ => App.Clipboard,
        ["HXRPlugin.isGooglePlayServicesAvailable"] = _ => false,
        ["HXRPlugin.isPackageInDevice"] = _ => false,
        ["HXRPlugin.getGAID"] = _ => "",
        ["HXRPlugin.getPushJson"] = _ => "",
        ["HXRPlugin.encAES"] = _ => "",   // so no id of the player travels in a link

        ["PermissionPlugin.IsPermissionGranted"] = _ => true,
        ["PermissionPlugin.ShouldShowRequestPermissionRationale"] = _ => false,
        ["PermissionPlugin.RequestPermission"] = _ => Permission(KestroPermissionStatus.USER_ALLOWED),
        ["PermissionPlugin.ShowDetailPermissionView"] = _ => Permission(KestroPermissionStatus.DETAIL_NOT_OPEN),

        ["CommonPlugin.RequestKestroServiceURL"] = args => new Reply(new JsonObject
        {
            ["account"] = (string?)args[1], ["content"] = (string?)args[1], ["bill"] = (string?)args[1], ["sys"] = (string?)args[1],
            ["push"] = (string?)args[1],
        }),
        ["CommonPlugin.SetNativeEventReceiver"] = _ => null,
        ["CommonPlugin.SetKestroLanguage"] = args => _language = (string?)args[0] ?? "en",
        ["CommonPlugin.GetKestroLanguage"] = _ => _language,
        ["CommonPlugin.GetDeviceLanguage"] = _ => App.Language,
        ["CommonPlugin.GetDeviceMCC"] = _ => "450",
        ["CommonPlugin.GetDeviceId"] = _ => DeviceId(),
        ["CommonPlugin.GetDeviceModel"] = _ => RuntimeInformation.OSDescription,
        ["CommonPlugin.ShowToast"] = args => Toast((string?)args[0] ?? ""),
        ["CommonPlugin.ShowWebviewByUI"] = args => OpenPage((string?)args[2]),
        ["CommonPlugin.RequestPolicyURL"] = args =>
            new Reply(new JsonObject { ["url"] =
                $"{Common.GetSystemServiceURL()}/policy?lan={Uri.EscapeDataString((string?)args[1] ?? "")}" }),
        ["CommonPlugin.RequestMaintenanceInfo"] = _ => new Reply(),
        ["CommonPlugin.GetMaintenanceInfo"] = _ => "",
        ["CommonPlugin.ShowMaintenanceInfoByUI"] = _ => new Reply(),

        // The studio's own account is the way in; the publisher's knows no other login.
        ["AuthPlugin.HasAccessToken"] = _ => false,
        ["AuthPlugin.IsLoggedIn"] = _ => Kestro.User.LocalUser != null,
        ["AuthPlugin.IsAlreadyLogin"] = _ => false,
        ["AuthPlugin.GetAccessToken"] = _ => "",
        ["AuthPlugin.GetRefreshToken"] = _ => "",
        ["AuthPlugin.IsGuestUser"] = _ => false,
        ["AuthPlugin.GetCurrentAuthType"] = _ => -1,
        ["AuthPlugin.LoginWithType"] = Refuse,
        ["AuthPlugin.LoginWithEmail"] = Refuse,
        ["AuthPlugin.LoginWithJoin"] = Refuse,
        ["AuthPlugin.LoginByUI"] = Refuse,
        ["AuthPlugin.LinkServiceWithAuthType"] = args => args[1] is (int)Auth.AuthType.FACEBOOK && HasNetwork ? Link() : Refuse(args),
        ["AuthPlugin.LinkServiceWithEmail"] = Refuse,
        ["AuthPlugin.LinkServiceWithGuestByUI"] = Refuse,
        ["AuthPlugin.RequestMergeAccount"] = _ => TakeOver(),
        ["AuthPlugin.RequestVerifyAccount"] = args => SocialOwner > 0 ? Owner() : Refuse(args),
        ["AuthPlugin.ManagementEmailAccount"] = Password,
        ["AuthPlugin.ShowProfileByUI"] = Refuse,
        ["AuthPlugin.ShowCustomerServiceByUI"] = Refuse,
        ["AuthPlugin.UpdateProfileImage"] = Refuse,
        ["AuthPlugin.Logout"] = _ => new Reply(),
        ["AuthPlugin.Withdraw"] = _ => new Reply(),
        ["UserPlugin.RequestProfile"] = _ => Profile(),

        ["BillingPlugin.Init"] = _ => new Reply(),
        ["BillingPlugin.RestoreItems"] = _ => new Reply(new JsonObject { ["restore_keys"] = "" }),
        ["BillingPlugin.QueryInventoryItemInfo"] = _ => new Reply(null, NotAvailable, "There is no store on the desktop"),
        ["BillingPlugin.BuyItem"] = Refuse,
        ["BillingPlugin.RequestPurse"] = Purse,

        // An absent token would be asked for again and again; an empty one is none.
        ["MessagePlugin.GetPushToken"] = _ => """{"type":"FCM","push_token":""}""",
        ["MessagePlugin.SetFCMSenderID"] = _ => null,
        ["MessagePlugin.RequestRegisterPushToken"] = _ => new Reply(),
        ["MessagePlugin.SendToUser"] = Fail,
        ["MessagePlugin.SetPushEnabled"] = args => SetPush((bool)args[1]!),
        ["MessagePlugin.RequestPushStatus"] = _ => new Reply(new JsonObject { ["status"] = Prefs.GetInt(PushKey) }),
        ["MessagePlugin.SendLocalPush"] = _ => null,
        ["MessagePlugin.CancelLocalPush"] = _ => null,
        ["MessagePlugin.CancelAllLocalPush"] = _ => null,

        ["PlayGamePlugin.IsAuthenticated"] = _ => false,
        ["PlayGamePlugin.SignIn"] = Fail,
        ["PlayGamePlugin.SignOut"] = Fail,
        ["PlayGamePlugin.ReportScore"] = Fail,
        ["PlayGamePlugin.ReportProgress"] = Fail,
        ["PlayGamePlugin.ShowLeaderboardByUI"] = Refuse,
        ["PlayGamePlugin.ShowAchievementsByUI"] = Refuse,
        ["PlayGamePlugin.VideoRecording"] = Refuse,

        // The server that the game brings along plays the social network, too: the neighbours are in it.
        ["FacebookPlugin.IsLoggedIn"] = _ => HasNetwork && Prefs.GetInt(SocialKey) > 0,
        ["FacebookPlugin.GetUserId"] = _ => User.Instance.UserSN.ToString(CultureInfo.InvariantCulture),
        ["FacebookPlugin.GetAccessToken"] = _ => "",
        ["FacebookPlugin.LogIn"] = args => HasNetwork ? SetSocial(1) : Refuse(args),
        ["FacebookPlugin.LogOut"] = _ => SetSocial(0),
        ["FacebookPlugin.RequestFriends"] = args => HasNetwork ? Page(args, "RequestFriends", "friends") : Fail(args),
        ["FacebookPlugin.Invite"] = args => HasNetwork ? Page(args, "Invite", "friends/invite") : Refuse(args),

        ["FacebookAnalyticsPlugin.ActivateApp"] = _ => null,
        ["FacebookAnalyticsPlugin.LogAppEvent"] = args => Keep((string)args[0]!),
    };

    const int WrongPassword = -114;

    /// <summary>The password that the player has just typed rightly, until the next step.</summary>
    string _proved = "";

    const string PushKey = "push_status", DeviceKey = "device_id";

    public object? Call(string type, string method, params object?[] args)
    {
        var name = $"{type}.{method}";
        if (!Answers.TryGetValue(name, out var answer))
        {
            if (_unknown.Add(name)) Log.Warning($"The desktop does not know {name}");
            answer = _ => new Reply(null, NotSupported, "Not Supported API");
        }
        var given = answer(args);
        if (given is not Reply reply) return given;
        if (args is [string callback, ..]) Loop.Post(() => KestroCallbackManager.Instance.onComplete(Text(callback, method, reply)));
        return null;
    }

    static string Text(string callback, string method, Reply reply) => new JsonObject
    {
        ["callback_id"] = callback,
        ["method_name"] = method,
        ["status"] = reply.Error == 0 ? 1 : 0,
        ["result"] = reply.Error == 0 ? new JsonObject { ["data"] = reply.Data }
            : new JsonObject { ["error"] = new JsonObject { ["error_code"] = reply.Error, ["error_message"] = reply.Message } },
    }.ToJsonString();

    /// <summary>What the player has asked for: the callback fails, then the player is told why.</summary>
    static object Refuse(object?[] args)
    {
        var text = Caption.Translate("Not available in the desktop version");
        Loop.Post(() => Loop.Post(() => Common.ShowToast(text)));   // after the callback, whose own message it replaces
        return Fail(args);
    }

    static object? Toast(string text)
    {
        UIFormManager.Instance.OpenUIForm<PopUpAlarmDlg>()?.SetForce(text);
        return null;
    }

    static Reply Fail(object?[] args) => new(null, NotAvailable, "Not available in the desktop version");

    static Reply Permission(KestroPermissionStatus status) => new(new JsonObject { ["permisison_status"] = status.ToString() });

    /// <summary>A server on this machine can be reached without any network.</summary>
    static bool IsNetworkReachable() =>
        Uri.TryCreate(KestroURL.S3URL, UriKind.Absolute, out var server) && server.IsLoopback || NetworkInterface.GetIsNetworkAvailable();

    /// <summary>Made at random once, so that it tells nothing about the machine.</summary>
    static string DeviceId()
    {
        if (Prefs.GetText(DeviceKey) is { Length: > 0 } known) return known;
        var id = Guid.NewGuid().ToString("N");
        Prefs.Set(DeviceKey, id);
        Prefs.Flush();
        return id;
    }

    static Reply OpenPage(string? url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var page) || page.Scheme != Uri.UriSchemeHttp && page.Scheme != Uri.UriSchemeHttps)
        {
            Log.Warning("A link was not opened: only http and https are");
            return new(null, NotAvailable, "This is no web page");
        }
        PublicUIMethod.OpenWebPage(page.AbsoluteUri);
        return new();
    }

    static Reply Profile()
    {
        if (User.Instance.UserSN == 0) return new(null, NotAvailable, "Nobody has logged in");
        if (Prefs.GetInt(SocialKey) > 1 && SocialOwner == 0) Own();   // linked before anybody asked whose it is
        return new(new JsonObject
        {
            ["user_info"] = new JsonObject { ["userkey"] = (int)User.Instance.UserSN, ["nickname"] = Prefs.GetText("LastLoginID") },
            ["services"] = new JsonArray(
                new JsonObject { ["service_type"] = "kestro", ["service_id"] = Prefs.GetText("LastLoginID"), ["status"] = 1 },
                new JsonObject { ["service_type"] = "facebook", ["service_id"] = Prefs.GetText("LastLoginID"),
                    ["status"] = HasNetwork && Prefs.GetInt(SocialKey) > 1 ? 1 : 0 }),
        });
    }

    /// <summary>Checks the player's password, then changes it; nothing can be sent by mail.</summary>
    object? Password(object?[] args)
    {
        var question = JsonNode.Parse((string)args[1]!);
        var (what, password) = (question.Enum<Auth.EmailOperationType>("operationType"), question.Text("password") ?? "");
        if (what is not (Auth.EmailOperationType.EMAIL_CHECK_PASSWORD or Auth.EmailOperationType.EMAIL_CHANGE_PASSWORD))
            return Refuse(args);
        var isCheck = what == Auth.EmailOperationType.EMAIL_CHECK_PASSWORD;
        var answer = isCheck ? Connector.Instance.ChangePassword(password, "") : Connector.Instance.ChangePassword(_proved, password);
        _proved = isCheck ? password : "";
        answer.WhenDone(() => KestroCallbackManager.Instance.onComplete(Text((string)args[0]!, "ManagementEmailAccount",
            answer.Result switch
        {
            null => new(null, NotAvailable, "The account server does not answer"),
            { Result: 0 } => new(),
            { Result: AccountResult.WrongPassword } => new(null, WrongPassword, "This is not the password"),
            _ => new(null, NotAvailable, "There were too many wrong passwords"),
        })));
        return null;
    }

    /// <summary>The desktop plays the store: the server that the game brings along fills each player's purse.</summary>
    static object? Purse(object?[] args) => Page(args, "RequestPurse", "purse");

    /// <summary>What a page of the publisher's server says of this player.</summary>
    static object? Page(object?[] args, string method, string page)
    {
        var answer = INet.Now.Get($"{KestroURL.KestroServerURL}/{page}?uid={Uri.EscapeDataString(User.Instance.kestroEncUserKey)}", 15);
        answer.WhenDone(() => KestroCallbackManager.Instance.onComplete(Text((string)args[0]!, method,
            answer.Result is { } json && Said(json) is { } said ? new(said.DeepClone())
                : new(null, NotAvailable, "The publisher's server does not answer"))));
        return null;
    }

    /// <summary>The result in an answer; none in the page with which some networks answer everything.</summary>
    static JsonObject? Said(byte[] answer)
    {
        try
        {
            return (JsonNode.Parse(answer) as JsonObject)?["result"] as JsonObject;
        }
        catch (Exception e) when (e is JsonException or ArgumentException)
        {
            return null;
        }
    }

    static bool HasNetwork => KestroURL.IsOwnServer;

    /// <summary>1 when the player is signed in there, 2 when that account is linked to his own.</summary>
    static string SocialKey => $"social_{User.Instance.UserSN}";

    static Reply SetSocial(int state)
    {
        if (state == 0 || Prefs.GetInt(SocialKey) == 0) Prefs.Set(SocialKey, state);
        return new();
    }

    const string OwnerKey = "social_owner", OwnerNameKey = "social_owner_name";
    const int LinkedElsewhere = -121;

    /// <summary>There is one social account on a machine, and it belongs to whoever has linked it first; 0 while nobody has.</summary>
    static int SocialOwner => Prefs.GetInt(OwnerKey) is > 0 and var owner && Prefs.GetInt($"social_{owner}") > 1 ? owner : 0;

    static Reply Owner() => new(new JsonObject { ["userkey"] = SocialOwner, ["account_id"] = Prefs.GetText(OwnerNameKey) });

    static Reply Link()
    {
        if (SocialOwner is > 0 and var owner && owner != (int)User.Instance.UserSN)
            return new(null, LinkedElsewhere, "The social account is linked to another account");
        Prefs.Set(SocialKey, 2);
        Own();
        return new();
    }

    static void Own()
    {
        Prefs.Set(OwnerKey, (int)User.Instance.UserSN);
        Prefs.Set(OwnerNameKey, Prefs.GetText("LastLoginID"));
        Prefs.Flush();
    }

    /// <summary>The other account has to do without it from now on.</summary>
    static Reply TakeOver()
    {
        if (SocialOwner is > 0 and var owner) Prefs.Set($"social_{owner}", 0);
        return Link();
    }

    static Reply SetPush(bool on)
    {
        Prefs.Set(PushKey, (int)(on ? Message.PUSH_STATUS.PUSH_ON : Message.PUSH_STATUS.PUSH_OFF));
        return new();
    }

    object? Keep(string happened)
    {
        if (Events.Count == KeptEvents) Events.Dequeue();
        Events.Enqueue(happened);
        return null;
    }
}
