namespace GaleHarbour;

public sealed partial class ImportantMessageBoxDlg
{
    /// <summary>Puts a message together; without more said it has two buttons and a tap beside it closes it.</summary>
    public sealed class Builder
    {
        public enum MessageType { MessageType_Nomal, MessageType_OutMember }

        readonly IMessageData _data = new();
        MessageType m_eMessageType;

        public Builder SetText(string title, string content) => SetTitle(title).SetContent(content);
        public Builder SetTitle(string title) => Set(() => _data.title = title);
        public Builder SetContent(string content) => Set(() => _data.content = content);
        public Builder SetButtonText(string positiveText, string negativeText) =>
            SetPositiveButtonText(positiveText).SetNegativeButtonText(negativeText);
        public Builder SetPositiveButtonText(string text) => Set(() => _data.positiveButtonText = text);
        public Builder SetNegativeButtonText(string text) => Set(() => _data.negativeButtonText = text);
        public Builder SetButtonCB(Action<IMessageCB>? callback) => Set(() => _data.OnClickCB = callback);
        public Builder SetOneButton() => Set(() => _data.oneButton = true);
        public Builder SetOnlyOneButton() => SetOneButton();
        public Builder SetBackColliderEnable(bool enable) => Set(() => _data.backColliderEnable = enable);
        public Builder SetStatic(bool isStatic) => Set(() => _data.isStatic = isStatic);
        public Builder SetShowQuitPopup(bool show) => Set(() => _data.isShowQuitPopup = show);
        public Builder SetNegativeLeadsOn() => Set(() => _data.negativeLeadsOn = true);
        public void SetMessageType(MessageType type) => m_eMessageType = type;

        public IMessageData Build()
        {
            string Or(string text, string key) => text != "" ? text : Text(key);
            var leaves = m_eMessageType == MessageType.MessageType_OutMember;   // for good
            return _data with
            {
                positiveButtonText = Or(_data.positiveButtonText, leaves ? "UI_OPTION_LEAVE" : "UI_COMMON_CONFIRM_CHECK"),
                positiveButtonSpriteName = Theme.Button(leaves ? "red" : "green"),
                negativeButtonText = Or(_data.negativeButtonText, "UI_COMMON_CONFIRM_CANCEL"),
            };
        }

        Builder Set(Action change)
        {
            change();
            return this;
        }
    }
}
