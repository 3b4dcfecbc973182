namespace GaleHarbour;

/// <summary>Takes the code of a coupon. What it brings comes by mail.</summary>
public sealed class CouponInputDlg : UIForm
{
    public enum Components { UI_Input, Button_Close, Button_Confirm, Label_Title, Label_Content, Label_Confirm }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Confirm, Redeem);
        GetControl<TextInput>(Components.UI_Input).Submits.Add(Redeem);
    }

    public override void Open()
    {
        base.Open();
        SetText(Components.Label_Title, Text("UI_OPTION_ACCOUNT_COUPON_ENTER"));
        SetText(Components.Label_Content, Text("UI_COUPON_ABOUT"));
        SetText(Components.Label_Confirm, Text("UI_COUPON_REDEEM"));
        var code = GetControl<TextInput>(Components.UI_Input);
        code.Value = "";
        code.DefaultText = Text("UI_COUPON_MESSAGE_ENTER_CODE");
        code.IsSelected = true;
    }

    void Redeem()
    {
        var code = GetControl<TextInput>(Components.UI_Input).Value.Trim();
        if (code == "" || User.Instance.kestroEncUserKey == "") return;
        var answer = WebRequestHelper.Get<KestroCouponResult>(string.Format(KestroURL.CouponURL, Uri.EscapeDataString(code),
            Uri.EscapeDataString(User.Instance.kestroEncUserKey),
            Language.Instance.GetKestroLanguageCode()));
        var wait = Waiting.Begin();
        answer.WhenDone(() =>
        {
            wait.End();
            if (answer.Error != null)
            {
                PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), Text("UI_ACCESS_ERROR_NETWORK_WIFI"),
                    Text("UI_COMMON_CONFIRM_CHECK"));
                return;
            }
            SendBytes(b => b.GS_CHECK_KESTRO_PARTICIPATION_REQ(Kestro.User.LocalUser?.UserKey ?? 0));
            var error = answer.Result!.error.errorCode;
            PublicUIMethod.SetPopUpAlarmMsg(Text(error switch
            {
                0 => "UI_MESSAGE_COUPON_ITEM_GET", ShopResult.CouponUsed => "ERROR_COUPON_USED", _ => "ERROR_COUPON_WRONG_NUMBER",
            }));
            if (error == 0) Close();
        });
    }
}
