using System.Text.Json.Nodes;

namespace GaleHarbour;

/// <summary>A message beside which the terms of use and the privacy page can be read.</summary>
public sealed class MessageBoxDlg2 : UIForm
{
    public enum Components
    {
        Label_Title, Label_Contents, Button_Confirm, Button_MoreInfo1, Button_MoreInfo2, Label_Confirm, Label_MoreInfo1, Label_MoreInfo2,
        Scrollveiw, Back_Collider,
    }

    Action? onOK;

    static string LinkLanguage => Language.Instance.GetKestroLanguageCode() is var code && code is "ko" or "ja" or "zh" or "zt"
        ? code : "en";

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Confirm, () =>
        {
            onOK?.Invoke();
            Close();
        });
        BindButton(Components.Button_MoreInfo1, () =>
            Kestro.Common.ShowWebviewByUI(true,
                $"{Kestro.Common.GetSystemServiceURL()}/provision/{(LinkLanguage == "ko" ? "" : LinkLanguage)}"));
        BindButton(Components.Button_MoreInfo2, () => Kestro.Common.RequestPolicyURL(LinkLanguage, (result, answer) =>
        {
            if (result.Success && answer != null && JsonNode.Parse(answer)?["url"]?.ToString() is { Length: > 0 } url)
                Kestro.Common.ShowWebviewByUI(false, url);
            else if (!result.Success)
                NDebug.LogError($"[Policy] GetPolicyURL({LinkLanguage}) ---- exception:{result.ErrorCode}, MSG:{result.ErrorMessage} ----");
        }));
        BindButton(Components.Back_Collider, Close);
    }

    public void Set(string title, string contents, string buttonConfirm, Action? _onOK)
    {
        SetText(Components.Label_Title, title);
        SetText(Components.Label_Contents, contents);
        SetText(Components.Label_Confirm, buttonConfirm);
        SetText(Components.Label_MoreInfo1, Text("UI_SUBSCRIPTION_ACCESS_TERMS_BUTTON"));
        SetText(Components.Label_MoreInfo2, Text("UI_BUTTON_PERSONAL_DATE"));
        onOK = _onOK;
        FitToText(Components.Scrollveiw, Components.Label_Contents);
    }
}
