using System.Collections;

namespace GaleHarbour;

/// <summary>The player's accounts outside the game, and the pages about it.</summary>
public sealed partial class SocialManager : NrTSingleton<SocialManager>
{
    /// <summary>1 after a login at the device's game service, 2 after the player has logged out.</summary>
    const string LogoutKey = "SocialManager.Logout";

    SocialManager() { }

    public void SaveLogoutFlag()
    {
        Prefs.Set(LogoutKey, 2);
        Prefs.Flush();
    }

    public bool NeedSocialLogin() => Prefs.GetInt(LogoutKey) is 0 or 1;

    /// <summary>After a login: tells the account server under which name messages reach this device, if they can.</summary>
    public void StartPushTokenSet() => GameMain.Instance.Run(SetPushToken());

    static IEnumerator SetPushToken()
    {
        const int tries = 60;
        var token = Kestro.Message.GetPushToken();
        for (var i = 0; token == null && i < tries; i++)
        {
            yield return Wait.RealSec(0.5f);
            token = Kestro.Message.GetPushToken();
        }
        if (token is not { Value: not "" }) yield break;
        var worker = LoginStageWorker.Instance;
        Connector.Instance.PushTokenSet(long.Parse(worker.GetUserSN()), worker.GetDeviceID(), token.Value, 0).WhenDone(() =>
        {
            Connector.Instance.AuthEnd();
            worker.SetAuthEndCheck(true);
        });
    }

    // Pages: the language can have its own, else the publisher's server shows them.
    public string GetShareLinkUrl() => Link(row => row._shareLink, "community");
    public string GetCommunityLinkUrl() => Link(row => row._communityLink, "community");
    public string GetCustomerServiceCenterLinkUrl() => Link(row => row._cscLink, "help");
    public string GetRandomBoxProbabilityLinkUrl() => Link(row => row._randomLink.Replace("/boards", "/m/boards"), "odds");
    public string GetPolicyUrl() => Link(row => row._policyLink, "policy");
    public string GetPrivacyUrl() => Link(row => row._privacyLink, "privacy");

    static string Link(Func<NrLanguageInfo, string> column, string page) =>
        TableLanguageInfo.Instance.Get((short)Language.Instance.GetLanguageCode()) is { } row && column(row) is { Length: > 0 } own ? own
            : KestroURL.Page(page);
}
