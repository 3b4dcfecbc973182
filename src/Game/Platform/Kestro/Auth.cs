/*
 * Signs the player in and out at the publisher, links further ways to sign in, and opens the
 * account pages, all by calls to AuthPlugin. Questions about the present state return directly
 * through Get; whatever takes a callback goes through Ask and reports a Result. Logout and
 * Withdraw share Leave, which also forgets User.LocalUser.
 */
using System.Text.Json.Nodes;

namespace Kestro;

/// <summary>The player's account at the publisher.</summary>
public static class Auth
{
    /// <summary>
    /// The numbers themselves go to the platform, as each call casts the member to int, so they
    /// must not be changed or renumbered.
    /// </summary>
    public enum AuthType { AUTO_LOGIN = 0, GUEST = 1, EMAIL = 3, FACEBOOK = 4, GOOGLE = 5, JOIN = 10, FB_GAMEROOM = 23, GAMECENTER = 26 }
    public enum LoginUIType { AUTO_LOGIN, LOGIN_UI, SWITCH_ACCOUNT_UI }
    /// <summary>
    /// Counts on from 11, but ManagementEmailAccount sends the name of the member, not its number.
    /// </summary>
    public enum EmailOperationType { EMAIL_FIND_PASSWD = 11, EMAIL_DUPLICATE, EMAIL_CHANGE_PASSWORD, EMAIL_CHECK_PASSWORD }
    public enum ProfileUIState { WITHDRAW, DUPLICATE_ACCOUNT, CLOSED }

    static readonly Native _native = new("AuthPlugin");

    public static bool HasAccessToken() => _native.Get<bool>("HasAccessToken");
    public static bool IsLoggedIn() => _native.Get<bool>("IsLoggedIn");
    public static bool IsAlreadyLogin() => _native.Get<bool>("IsAlreadyLogin");
    public static string GetAccessToken() => _native.Get<string>("GetAccessToken") ?? "";
    public static string GetRefreshToken() => _native.Get<string>("GetRefreshToken") ?? "";
    public static bool IsGuestUser() => _native.Get<bool>("IsGuestUser");
    /// <summary>
    /// A negative number means no type and gives null; 0 is a real answer, AUTO_LOGIN, and 5 gives
    /// GOOGLE.
    /// </summary>
    public static AuthType? GetCurrentAuthType() => _native.Get<int>("GetCurrentAuthType") is >= 0 and var type ? (AuthType)type : null;

    public static void Login(AuthType type, Action<Result>? done) => _native.Ask("LoginWithType", done, (int)type);
    /// <summary>
    /// Same platform method as without a token; the token is simply one more argument.
    /// </summary>
    public static void Login(AuthType type, string snsAccessToken, Action<Result>? done) =>
        _native.Ask("LoginWithType", done, (int)type, snsAccessToken);
    public static void LoginWithEmail(string email, string password, Action<Result>? done) =>
        _native.Ask("LoginWithEmail", done, email, password);
    public static void LoginWithJoin(string email, string password, Action<Result>? done) =>
        _native.Ask("LoginWithJoin", done, email, password);
    public static void LoginByUI(LoginUIType type, Action<Result>? done) => _native.Ask("LoginByUI", done, (int)type);

    public static void LinkServiceWithAuthType(AuthType type, Action<Result>? done) =>
        _native.Ask("LinkServiceWithAuthType", done, (int)type);
    public static void LinkServiceWithAuthType(AuthType type, string snsAccessToken, Action<Result>? done) =>
        _native.Ask("LinkServiceWithAuthType", done, (int)type, snsAccessToken);
    public static void LinkServiceWithEmail(string email, string password, Action<Result>? done) =>
        _native.Ask("LinkServiceWithEmail", done, email, password);
    public static void LinkServiceWithGuestByUI(Action<Result>? done) => _native.Ask("LinkServiceWithGuestByUI", done);

    public static void Logout(Action<Result>? done) => Leave("Logout", done);
    public static void Withdraw(Action<Result>? done) => Leave("Withdraw", done);

    static void Leave(string method, Action<Result>? done) => _native.Ask(method, answer =>
    {
        // Cleared before the callback runs, so that it already finds nobody signed in. After a
        // failure the user stays.
        if (answer.IsSuccess) User.LocalUser = null;
        done?.Invoke(answer.KestroResult);
    });

    public static void RequestMergeAccount(string userkey, Action<Result>? done) => _native.Ask("RequestMergeAccount", done, userkey);
    /// <summary>
    /// Hands on the answer's data as JSON text, or null without data. SocialManager reads userkey,
    /// dup_type and account_id from it.
    /// </summary>
    public static void RequestVerifyAccount(AuthType type, Action<Result, string?>? done) =>
        _native.Ask("RequestVerifyAccount", done, data => data?.ToJsonString(), (int)type);

    public static void ManagementEmailAccount(EmailOperationType operation, string? email, string? password, Action<Result>? done)
    {
        // Sent as text, such as "EMAIL_DUPLICATE". Email and password are added only when they are
        // not empty, so the platform sees no blank members.
        var arguments = new JsonObject { ["operationType"] = operation.ToString() };
        if (!string.IsNullOrEmpty(email)) arguments["email"] = email;
        if (!string.IsNullOrEmpty(password)) arguments["password"] = password;
        _native.Ask("ManagementEmailAccount", done, arguments.ToJsonString());
    }

    /// <summary>The platform's own page about the account.</summary>
    public static void ShowProfileByUI(Action<Result, ProfileUIState, string>? done) => _native.Ask("ShowProfileByUI", answer =>
    {
        // The state is read only after a success. A failure gets CLOSED explicitly, since a
        // missing state would be read as the zero member, WITHDRAW.
        if (answer.IsSuccess)
            done?.Invoke(answer.KestroResult, answer.Data.Enum<ProfileUIState>("profile_ui_state"),
                answer.Data.Text("profile_ui_data") ?? "");
        else done?.Invoke(answer.KestroResult, ProfileUIState.CLOSED, "");
    });

    /// <summary>
    /// Null texts become empty ones, so the platform gets three texts each time.
    /// </summary>
    public static void ShowCustomerServiceByUI(string? gameNickName, string? gameServerName, string? userFieldsJson,
        Action<Result>? done) =>
        _native.Ask("ShowCustomerServiceByUI", done, gameNickName ?? "", gameServerName ?? "", userFieldsJson ?? "");

    public static void UpdateProfileImage(Action<Result>? done) => _native.Ask("UpdateProfileImage", done);
}
