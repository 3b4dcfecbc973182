using Kestro;
using static GaleHarbour.ImportantMessageBoxDlg;

namespace GaleHarbour;

/// <summary>Shows under which name the player signs in, and changes the password.</summary>
public sealed class EmailManagementDlg : UIForm
{
    public enum Components
    {
        Back_Collider, Button_X5, Label_NowEmail, Password_Change, Button_Change2, Password_Change2, Input_ChangePW, Input_ChangeNewPW,
        Input_ChangeNewPWCheck, Button_Save,
    }

    const int WrongPassword = -114, Unfit = -124, Forbidden = -101;

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Change2, () => ShowInputs(true));
        BindButton(Components.Button_Save, Click_Button_Save);
    }

    public override void Init()
    {
        var inputs = Inputs;
        for (var i = 0; i + 1 < inputs.Length; i++) inputs[i].SelectOnTab = inputs[i + 1].Node;
        inputs[^1].Submits.Add(Click_Button_Save);
    }

    TextInput[] Inputs =>
        [GetControl<TextInput>(Components.Input_ChangePW), GetControl<TextInput>(Components.Input_ChangeNewPW),
            GetControl<TextInput>(Components.Input_ChangeNewPWCheck)];

    public override void Open()
    {
        base.Open();
        SetText(Components.Label_NowEmail,
            Kestro.User.LocalUser?.Services.Find(service => service is { ServiceType: "kestro", Status: 1 })?.ServiceId ?? "");
        foreach (var input in Inputs) input.Value = "";
        ShowInputs(false);
    }

    void ShowInputs(bool on)
    {
        SetActive(Components.Password_Change, !on);
        SetActive(Components.Password_Change2, on);
        Node.Get<Cell>()?.Lay();
    }

    void Click_Button_Save()
    {
        var (present, next, again) = (Inputs[0].Value, Inputs[1].Value, Inputs[2].Value);
        if (present == "") Tell("UI_INPUT_PASSWORD");
        else if (next == "") Tell("UI_INPUT_NEW_PASSWORD");
        else if (next != again) Say(Caption.Translate("The two passwords differ. Type the same one twice."));
        else ImportantMessageBoxDlg.Show(new Builder().SetText(Text("UI_COMMON_WARNING"), Text("UI_CHANGE_PASSWORD_DESC"))
            .SetPositiveButtonText(Caption.Translate("Change")).SetButtonCB(answer =>
        {
            if (answer == IMessageCB.ePositiveButton) Change(present, next);
        }).Build());
    }

    static void Change(string present, string next)
    {
        var wait = Waiting.Begin();
        Auth.ManagementEmailAccount(Auth.EmailOperationType.EMAIL_CHECK_PASSWORD, "", present, known =>
        {
            if (known.Success) Auth.ManagementEmailAccount(Auth.EmailOperationType.EMAIL_CHANGE_PASSWORD, "", next, End);
            else End(known);
        });

        void End(Result answer)
        {
            wait.End();
            Changed(answer);
        }
    }

    /// <summary>With the new password the player signs in anew.</summary>
    static void Changed(Result answer)
    {
        if (answer.Success) PublicMethod.LogoutAndRestartGame();
        else
            Tell(answer.ErrorCode switch { WrongPassword => "ERROR_INPUT_RIGHT_PASSWORD", Unfit or Forbidden => "UI_INPUT_TERMS_PASSWORD",
                _ => "ERROR_PROBLEM_SERVICE" });
    }

    static void Tell(string key) => Say(Text(key));
    static void Say(string text) => UIFormManager.Instance.OpenUIForm<PopUpAlarmDlg>()?.SetForce(text);
}
