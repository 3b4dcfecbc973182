namespace GaleHarbour;

/// <summary>Shows messages that must not be missed, one after another, above everything else.</summary>
[Form(Kept = true, Stays = true, AlwaysSeen = true, NoSwipe = true, Above = 1100)]
public sealed partial class ImportantMessageBoxDlg : UIForm
{
    public enum Components { Back_Collider, Label_Title, Window, Label_Message, Button_Confirm, Button_Yes, Button_No, Label_Confirm,
        Label_Yes, Label_No }

    /// <summary>What closed a message.</summary>
    public enum IMessageCB { ePositiveButton, eNegativeButton, eCloseButton, eBackCloseButton }

    readonly List<IMessageData> _msgInfos = [];
    IMessageData? _curMsgInfo, _restoreMsgInfo;
    IMessageCB? _answer;

    public static void Show(IMessageData data) => UIFormManager.Instance.GetUIForm<ImportantMessageBoxDlg>()?.AddData(data);

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Confirm, () => Answer(IMessageCB.ePositiveButton));
        BindButton(Components.Button_Yes, () => Answer(IMessageCB.ePositiveButton));
        BindButton(Components.Button_No, () => Answer(IMessageCB.eNegativeButton));
        BindButton(Components.Back_Collider, () =>
        {
            if (_curMsgInfo is { backColliderEnable: true }) Answer(IMessageCB.eCloseButton);
        });
    }

    protected override Enum? MainButton => IsActive(Components.Button_Confirm) ? Components.Button_Confirm : Components.Button_Yes;

    public void AddData(IMessageData data)
    {
        _msgInfos.Add(data);
        if (_curMsgInfo == null) PopNextMessage();
    }

    void PopNextMessage()
    {
        if (_msgInfos.Count == 0) return;
        var message = _curMsgInfo = _msgInfos[0];
        _msgInfos.RemoveAt(0);
        _answer = null;
        IsStatic = message.isStatic;
        SetActive(Components.Button_Confirm, message.oneButton);
        SetActive(Components.Button_Yes, !message.oneButton);
        SetActive(Components.Button_No, !message.oneButton);
        foreach (var button in (ReadOnlySpan<Components>)[Components.Button_Confirm, Components.Button_Yes])
            SetSprite(button, message.positiveButtonSpriteName);
        SetText(Components.Label_Confirm, message.positiveButtonText);
        SetText(Components.Label_Yes, message.positiveButtonText);
        SetText(Components.Label_No, message.negativeButtonText);
        SetText(Components.Label_Title, message.title != "" ? message.title : Text("UI_COMMON_NOTICE"));
        SetText(Components.Label_Message, message.content);
        Open();
        FitToText(Components.Window, Components.Label_Message);
    }

    void Answer(IMessageCB answer)
    {
        if (_answer != null || _curMsgInfo is not { } message) return;   // it is closing already
        _answer = answer;
        Close();
        message.OnClickCB?.Invoke(answer);
    }

    public override void Close_End()
    {
        base.Close_End();
        if (_curMsgInfo is not { } left) return;
        _curMsgInfo = null;
        if (_answer == IMessageCB.ePositiveButton || left.negativeLeadsOn && _answer == IMessageCB.eNegativeButton) _restoreMsgInfo = null;
        else if (left.isShowQuitPopup)
        {
            _restoreMsgInfo = left;
            _msgInfos.Insert(0, PublicUIMethod.GetQuitPopupAtLoginData());
        }
        else if (_restoreMsgInfo is { } again)
        {
            _restoreMsgInfo = null;
            _msgInfos.Insert(0, again);
        }
        PopNextMessage();
    }
}
