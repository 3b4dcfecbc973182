/*
 * Links a Google, Facebook or e-mail account to the player's. Google goes through Link, which
 * refuses a service that is already linked, waits for the answer and reloads the profile before it
 * reports success. Facebook is left to SocialManager, and e-mail has a form of its own.
 * SyncAccountInfo then brings the open option pages up to date.
 */
using Kestro;

namespace GaleHarbour;

/// <summary>The accounts that can be linked to the player's.</summary>
public sealed class PopupAccountDlg : UIForm
{
    public enum Components
    {
        Button_Exit, Back_Collider, Label_Title, Label_Account_sentence_1, Three_Button, Button_Three_1, Button_Three_2, Button_Three_3,
        Label_Three_Confirm_1, Label_Three_Confirm_2, Label_Three_Confirm_3,
    }

    /// <summary>A desktop has no store whose account could be linked.</summary>
    public static bool HasStore => OperatingSystem.IsAndroid();

    /// <summary>
    /// LinkedElsewhere has a text of its own, ToldAlready brings no message here, and other error
    /// codes get the general one.
    /// </summary>
    const int LinkedElsewhere = -121, ToldAlready = -501;

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Three_1, () => Link(Auth.AuthType.GOOGLE, "UI_ALREADY_LINK_GOOGLE", "UI_LINK_GOOGLE", "google"));
        // IsLinked is read at the press. If it is true, null goes in place of the callback, and
        // this form neither shows its message nor closes.
        BindButton(Components.Button_Three_2,
            () => SocialManager.Instance.LinkServiceFacebook(SocialManager.IsLinked ? null
                : () =>
                {
                    PublicUIMethod.SetPopUpAlarmMsg(Text("UI_LINK_FACEBOOK"));
                    Close();
                }));
        BindButton(Components.Button_Three_3, () => UIFormManager.Instance.OpenUIForm<EmailManagementDlg>());
    }

    public override void Open()
    {
        base.Open();
        foreach (var (label, text) in ((Components, string)[])[(Components.Label_Three_Confirm_1, "UI_LOGIN_BUTTON_GOOGLE"),
            (Components.Label_Three_Confirm_2, "UI_LOGIN_BUTTON_FACEBOOK"), (Components.Label_Three_Confirm_3, "UI_LOGIN_BUTTON_EMAIL")])
            SetText(label, Text(text));
        // Comes before Lay, so that the buttons are arranged with the Google button already shown
        // or hidden.
        SetActive(Components.Button_Three_1, HasStore);
        Node.Get<Cell>()?.Lay();
    }

    void Link(Auth.AuthType type, string already, string done, params string[] services)
    {
        // Only a service with Status 1 and a type among those given stops the link. Without a
        // LocalUser nothing is found, and the request goes out.
        if (Kestro.User.LocalUser?.Services.Find(known => known.Status == 1 && services.Contains(known.ServiceType)) is { } linked)
        {
            PublicUIMethod.SetPopUpAlarmMsg($"{Text(already)} ({linked.ServiceId})");
            return;
        }
        var wait = Waiting.Begin();
        Auth.LinkServiceWithAuthType(type, answer =>
        {
            // Stands before the branches, so that the wait ends on failure as well as on success.
            wait.End();
            if (!answer.Success)
            {
                if (answer.ErrorCode != ToldAlready)
                    PublicUIMethod.SetPopUpAlarmMsg(Text(answer.ErrorCode == LinkedElsewhere ? "ERROR_ALREADY_CONNECT_ACOUNT"
                        : "ERROR_PROBLEM_SERVICE"));
                return;
            }
            // The message and the refresh wait for this callback, so the option pages are redrawn
            // after the profile request and not before it.
            Kestro.User.RequestProfile(_ =>
            {
                PublicUIMethod.SetPopUpAlarmMsg(Text(done));
                SyncAccountInfo();
                Close();
            });
        });
    }

    /// <summary>The option pages show what is linked now.</summary>
    public static void SyncAccountInfo()
    {
        UIFormManager.Instance.FindUIForm<OptionAccountDlg>()?.SetAccountInfo();
        UIFormManager.Instance.FindUIForm<OptionMainDlg>()?.SetAccountInfo();
    }
}
