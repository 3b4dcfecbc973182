using static GaleHarbour.ImportantMessageBoxDlg;

namespace GaleHarbour;

// Leaving the game: questions, and errors after which it cannot go on.
public static partial class PublicUIMethod
{
    public static IMessageData GetQuitPopupAtLoginData() => Quit(answer =>
    {
        if (answer == IMessageCB.ePositiveButton) PublicMethod.GameExit();
    }).SetBackColliderEnable(false).Build();

    public static void ShowQuitPopupAtLogin() => Show(GetQuitPopupAtLoginData());
    public static void ShowQuitPopup() => Show(GetQuitPopupAtLoginData());

    public static void ShowConnectErrorQuitPopup(string short_err_code) => Show(new Builder()
        .SetText(Text("UI_ACCESS_ERROR_TITLE"), $"{Text("LOGIN_ERROR_SERVER_DOWN")}\n({short_err_code})")
        .SetButtonText(Text("UI_COMMON_CONFIRM_CLOSE"), Text("UI_COMMON_COMMUNITY"))
        .SetButtonCB(answer =>
        {
            if (answer == IMessageCB.eNegativeButton) OpenWebPage(SocialManager.Instance.GetCommunityLinkUrl());
            else PublicMethod.GameExit();
        }).Build());

    /// <summary>The server does not speak with a client of this age any more.</summary>
    public static void ShowUpdatePopup(int serverVersion) => Show(new Builder()
        .SetText(Text("UI_COMMON_NOTICE"), string.Format(Text("LOGIN_ERROR_CLIENT_SERVER_VERSION_CHECK"), serverVersion,
            GameDefine.VERSION))
        .SetPositiveButtonText(Text("UI_BUTTON_CLIENT_PATCH")).SetOnlyOneButton()
        .SetButtonCB(_ =>
        {
            var page = Text("UI_BUTTON_CLIENT_PATCH_GOOGLE_LINK");
            OpenWebPage(page.StartsWith("http") ? page : SocialManager.Instance.GetCustomerServiceCenterLinkUrl());
            ShowUpdatePopup(serverVersion);   // nothing else can be done with this version
        }).Build());

    /// <summary>Opens a page in the system's browser, or gives the player its address; what is no web address is not opened.</summary>
    public static void OpenWebPage(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
            Log.Warning($"'{url}' is no web page");
        else if (!App.OpenUrl(url))
        {
            App.Clipboard = url;
            SetPopUpAlarmMsg(Text("ERROR_NO_BROWSER"));
        }
    }

    static Builder Quit(Action<IMessageCB> answered) =>
        new Builder().SetText(Text("UI_COMMON_INFO"), Text("UI_COMMON_CONFIRM_CLOSE_APPLICATION"))
            .SetButtonText(Text("UI_COMMON_CONFIRM_CLOSE"), Text("UI_COMMON_CONFIRM_CANCEL")).SetButtonCB(answered);
}
