namespace GaleHarbour;

/// <summary>
/// A question or a message that the player has to answer. The one box serves every message: whoever switches off the tap beside it, or
/// sets a predicate, puts that back.
/// </summary>
[Form(Kept = true, Stays = true, BesideOthers = true, AlwaysSeen = true, Above = 1000)]
public partial class MessageBoxDlg : UIForm
{
    public enum Components
    {
        Back_Collider, Label_Title, Label_Contents, Label_Contensts2, Label_Contents3, Button_Confirm, Button_Yes, Button_No, Button_Exit,
            Label_Confirm, Label_Yes, Label_No,
        Sprite_ItemIcon, Sprite_RoundIcon, Sprite_Round, Contents_NonIcon, Contents_Icon, Contents_NonIcon_Scroll, Button_Confirm_2,
            Sprite_Gold, Sprite_Item, Label_Confirm_2, Label_Confirm_1,
        Sprite_Grade, Label_ItemVol_01, Sprite_Dart01, Ani_MessageBox, Button_ShipSales, Button_Gord, Label_ShipSales, Label_Gord,
            Sprite_YesGold, Label_YesGold, Button_Question, Scrollveiw,
    }

    public enum eButtonState { OK, No, Exit, None }

    /// <summary>What the box shows besides its text.</summary>
    [Flags]
    public enum DlgTypeFlag
    {
        None = 0, OneButton = 1, TwoButton = 2, OnlyText = 4, TextAndIcon = 8, BasicIcon = 16, RoundIcon = 32, ButtonItemIcon = 64,
            ButtonGoldIcon = 128, UseButtonIcon = 256,
        NoButtonGray = 512, YesButtonRed = 1024, ShipSell = 2048, NoButtonGreen = 4096, BattleRoyalContinue = 8192, OnlyTextScroll = 16384,
    }

    /// <summary>Each control is on when the box has one of these flags.</summary>
    static readonly (DlgTypeFlag Flags, Components[] Controls)[] _shown =
    [
        (DlgTypeFlag.OneButton, [Components.Button_Confirm, Components.Label_Confirm]),
        (DlgTypeFlag.TwoButton, [Components.Button_Yes, Components.Label_Yes]),
        (DlgTypeFlag.UseButtonIcon, [Components.Button_Confirm_2]),
        (DlgTypeFlag.UseButtonIcon | DlgTypeFlag.TwoButton, [Components.Button_No, Components.Label_No]),
        (DlgTypeFlag.ShipSell, [Components.Button_Gord, Components.Label_Gord, Components.Button_ShipSales, Components.Label_ShipSales]),
        (DlgTypeFlag.BattleRoyalContinue, [Components.Label_YesGold, Components.Sprite_YesGold]),
        (DlgTypeFlag.OnlyText, [Components.Label_Contents, Components.Contents_NonIcon]),
        (DlgTypeFlag.TextAndIcon, [Components.Label_Contensts2, Components.Contents_Icon]),
        (DlgTypeFlag.OnlyTextScroll, [Components.Label_Contents3, Components.Contents_NonIcon_Scroll]),
        (DlgTypeFlag.BasicIcon, [Components.Sprite_ItemIcon]),
        (DlgTypeFlag.RoundIcon, [Components.Sprite_RoundIcon, Components.Sprite_Round]),
        (DlgTypeFlag.ButtonItemIcon, [Components.Sprite_Item]),
        (DlgTypeFlag.ButtonGoldIcon, [Components.Sprite_Gold]),
        (DlgTypeFlag.ButtonItemIcon | DlgTypeFlag.ButtonGoldIcon, [Components.Label_Confirm_2]),
    ];

    Action? _onOk, _onNo, _onExit, _onQuestion;
    /// <summary>True keeps the box open when it is closed without an answer.</summary>
    Func<bool>? _onCloseCallback;
    bool _isSound = true, _backColliderEnable = true, _isShowQuitPopup;
    eButtonState _buttonState = eButtonState.None;

    static readonly Enum[] _yes = [Components.Button_Confirm, Components.Button_Confirm_2, Components.Button_Yes, Components.Button_Gord];

    protected override Enum? MainButton => _yes.FirstOrDefault(IsActive);

    public override void BindUIEvents()
    {
        foreach (var yes in _yes) BindButton(yes, ButtonOK);
        foreach (var no in (Components[])[Components.Button_No, Components.Button_ShipSales]) BindButton(no, ButtonNo);
        BindButton(Components.Button_Exit, ButtonExit);
        BindButton(Components.Back_Collider, OnClick_EmptySpace);
        BindButton(Components.Button_Question, OnClick_Question);
    }

    public void Set(string title, string contents, string buttonYes = "", Action? onOK = null, string buttonNo = "", Action? onNo = null,
        DlgTypeFlag addFlag = DlgTypeFlag.None, Action? onExit = null, Action? onQuestion = null, bool isOkClickSound = true)
    {
        // Whoever is asked may say no
        if (onOK != null && onNo == null && buttonNo == "" && onExit != onOK) (buttonNo, onNo) = (Text("UI_COMMON_CONFIRM_CANCEL"), onExit);
        var flag = addFlag | (buttonNo != "" || onNo != null ? DlgTypeFlag.TwoButton : DlgTypeFlag.OneButton);
        if ((addFlag & DlgTypeFlag.OnlyTextScroll) == 0) flag |= DlgTypeFlag.OnlyText;
        SetType(flag, title, contents, "", buttonYes, onOK, buttonNo, onNo, onExit, eRESOURCE_TYPE.eZERO, 0, onQuestion, isOkClickSound);
    }

    /// <summary>Lays the box out and takes the calls; every way to fill it ends here.</summary>
    protected void SetType(DlgTypeFlag flag, string title, string contents, string sprite, string buttonYes, Action? onOK, string buttonNo,
        Action? onNo, Action? onExit, eRESOURCE_TYPE resource, long price, Action? onQuestion, bool isOkClickSound)
    {
        bool Has(DlgTypeFlag f) => (flag & f) != 0;
        MeanAnew();
        foreach (var (flags, controls) in _shown)
            foreach (var control in controls) SetActive(control, Has(flags));
        SetActive(Components.Button_Exit, false);
        SetActive(Components.Button_Question, onQuestion != null);

        SetText(Components.Label_Title, title != "" ? title : Text("UI_COMMON_NOTICE"));
        SetText(Has(DlgTypeFlag.OnlyText) ? Components.Label_Contents : Has(DlgTypeFlag.TextAndIcon) ? Components.Label_Contensts2
            : Components.Label_Contents3, contents);
        if (sprite != "") SetSprite(Has(DlgTypeFlag.BasicIcon) ? Components.Sprite_ItemIcon : Components.Sprite_RoundIcon, sprite);
        if (Has(DlgTypeFlag.OneButton)) SetText(Components.Label_Confirm, buttonYes != "" ? buttonYes : Caption.Translate("OK"));
        else if (Has(DlgTypeFlag.TwoButton))
        {
            SetText(Components.Label_Yes, buttonYes);
            SetText(Components.Label_No, buttonNo);
        }
        else if (Has(DlgTypeFlag.UseButtonIcon))
        {
            SetSprite(Components.Sprite_Gold, resource.GetSpriteName());
            SetText(Components.Label_Confirm_1, buttonYes);
            SetText(Components.Label_No, buttonNo != "" ? buttonNo : Text("UI_COMMON_CONFIRM_CANCEL"));
            SetText(Components.Label_Confirm_2, price, true);
        }
        if (Has(DlgTypeFlag.ShipSell))
        {
            SetText(Components.Label_ShipSales, buttonNo);
            SetText(Components.Label_Gord, buttonYes);
        }
        if (Has(DlgTypeFlag.BattleRoyalContinue))
        {
            SetSprite(Components.Sprite_YesGold, resource.GetSpriteName());
            SetText(Components.Label_YesGold, price, true);
        }
        _onQuestion = onQuestion;
        _onOk = onOK;
        _onNo = onNo;
        _onExit = onExit;
        _isSound = isOkClickSound;
        FitToText(Components.Scrollveiw, Components.Label_Contents3);
    }

    public void SetBackColliderEnable(bool enable) => _backColliderEnable = enable;
    /// <summary>Leaving without an answer asks whether to quit the game.</summary>
    public void SetShowQuitPopup(bool isShowQuitPopup) => _isShowQuitPopup = isShowQuitPopup;
    public void SetClosePredicate(Func<bool>? closeCallback) => _onCloseCallback = closeCallback;
    public void SetExitDelegate(Action? onExit) => _onExit = onExit;
    public void HideExitButton() => SetActive(Components.Button_Exit, false);

    // The box closes before its call runs, so that the call may open another one.
    void ButtonOK() => Answer(eButtonState.OK, _onOk, _isSound);
    void ButtonNo() => Answer(eButtonState.No, _onNo, true);

    void Answer(eButtonState state, Action? call, bool sound)
    {
        _buttonState = state;
        if (sound) PublicSoundMethod.PlayClickCommon();
        Close();
        call?.Invoke();
    }

    void ButtonExit()
    {
        Close_Process();
    }

    void OnClick_EmptySpace()
    {
        if (_backColliderEnable) Close_Process();
    }

    void OnClick_Question()
    {
        Close();
        _onQuestion?.Invoke();
    }

    void Close_Process()
    {
        _buttonState = eButtonState.Exit;
        _onExit?.Invoke();
        if (_onCloseCallback?.Invoke() != true) Close();
    }

    public override void Open()
    {
        _buttonState = eButtonState.None;
        base.Open();
    }

    public override void Close()
    {
        if (_isShowQuitPopup && _buttonState == eButtonState.None) PublicUIMethod.ShowQuitPopup();
        else base.Close();
    }

    public static MessageBoxDlg? OpenMessageBox(string title, string contents, string buttonYes = "", Action? onOK = null,
        string buttonNo = "", Action? onNo = null, DlgTypeFlag addFlag = DlgTypeFlag.None, Action? onExit = null)
    {
        var box = UIFormManager.Instance.OpenUIForm<MessageBoxDlg>();
        box?.Set(title, contents, buttonYes, onOK, buttonNo, onNo, addFlag, onExit);
        return box;
    }
}
