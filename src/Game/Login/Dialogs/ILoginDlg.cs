namespace GaleHarbour;

/// <summary>The first screen of the game: the title, the bar of the start-up, and when it is needed the panel for name and password.</summary>
public abstract class ILoginDlg : UIForm
{
    public enum Components { Main, LoginPanel, Input_ID, Input_PW, Button_Login, Loading, Slider_Loading, Label_Step, Label_Per, Label_Ver }

    const string LastLoginID = "LastLoginID";

    bool m_isFirstMenu = true;
    float _target, _shown;
    int _second = -1, _percent = -1;

    /// <summary>True on the page from which going back means to quit.</summary>
    public bool IsFirstMenu() => m_isFirstMenu;

    public override void BindUIControls() => BindControl<Components>();
    public override void BindUIEvents() => BindButton(Components.Button_Login, OnClick_Login);

    public override void Init()
    {
        IsStatic = true;
        var (id, password) = (GetControl<TextInput>(Components.Input_ID), GetControl<TextInput>(Components.Input_PW));
        (id.DefaultText, password.DefaultText) = (Text("UI_LOGIN_MESSAGE_INPUT_ACCOUNT"), Text("UI_LOGIN_MESSAGE_INPUT_PASSWORD"));
        (id.Value, password.Value) = (Prefs.GetText(LastLoginID), "");
        id.SelectOnTab = password.Node;
        password.Submits.Add(OnClick_Login);
        SetActive(Components.Label_Ver, false);
    }

    public override void Open()
    {
        base.Open();
        m_isFirstMenu = true;
        (_target, _shown) = (0, 0);
        ActiveLoginControls(false);
    }

    /// <summary>Shows the panel, or the bar.</summary>
    public void ActiveLoginControls(bool active)
    {
        SetActive(Components.LoginPanel, active);
        SetActive(Components.Loading, !active);
    }

    public void BackToFirstMenu()
    {
        m_isFirstMenu = true;
        ActiveLoginControls(true);
    }

    public void SetVersion()
    {
        SetActive(Components.Label_Ver, true);
        SetText(Components.Label_Ver, PublicUIMethod.GetVersionString());
    }

    /// <param name="part">How much of the start-up is done. The bar follows swiftly, and never goes back.</param>
    public void SetDownloading(float part)
    {
        _target = Math.Max(_target, part);
        if (_target >= 1) _shown = 1;
    }

    protected override void Frame()
    {
        _shown += (_target - _shown) * Math.Min(1, Clock.RawDelta * 8);
        SetProgressBarValue(Components.Slider_Loading, _shown);
        if ((int)(_shown * 100 + 0.5f) is var percent && percent != _percent) SetText(Components.Label_Per, $"{_percent = percent}%");
        if ((int)Clock.RealNow is var second && second != _second)
        {
            _second = second;
            SetText(Components.Label_Step, Text("LOGIN_MESSAGE_AUTH_VERSION_CHECK") + new string('.', second % 4));
        }
    }

    void OnClick_Login()
    {
        PublicSoundMethod.PlayClickCommon();
        LogIn(GetControl<TextInput>(Components.Input_ID).Value, GetControl<TextInput>(Components.Input_PW).Value);
    }

    /// <summary>The player is to type name and password.</summary>
    public bool AsksPlayer => IsActive(Components.LoginPanel);

    public void LogIn(string name, string password)
    {
        var worker = LoginStageWorker.Instance;
        worker.SetUserLoginID(name.Trim());
        worker.SetUserLoginPW(password);
        worker.SetLoginTryType(LoginStageWorker.eAuthPlatformType.AUTH_PLATFORMTYPE_VALMOR);
        Prefs.Set(LastLoginID, worker.GetUserLoginID());
        ActiveLoginControls(false);
    }

    static string Text(string key) => NTextManager.Instance.GetText(key);
}
