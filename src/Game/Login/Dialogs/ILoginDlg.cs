using System.Collections;

namespace GaleHarbour;

/// <summary>
/// The first screen of the game: the title, the bar of the start-up, and when it is needed the panel for name and password.
/// </summary>
public abstract class ILoginDlg : UIForm
{
    public enum Components { Main, Texture_Blurred, Texture_Back, Texture_Logo, LoginPanel, Input_ID, Input_PW, Newcomer, Label_Newcomer,
        Input_Again, Label_New, Button_Login, Loading, Label_Tip, Slider_Loading, Label_Step, Label_Per, Label_Ver }

    const string LastLoginID = "LastLoginID";
    const int TipSeconds = 7, InFront = 90;   // of the bars of the port, which are made behind it

    /// <summary>Something to read while the game loads.</summary>
    static readonly string[] _tips =
    [
        "Click a building to see everything that it can do.",
        "The mouse wheel brings you closer to your harbour; drag to look around.",
        "The cellar keeps a part of your resources safe from raiders.",
        "From the watchtower you see in time who sails for your harbour.",
        "Wounded troops wait in the hospital until you have them healed.",
        "Allies can shorten your building times: ask them for help.",
        "A larger castle lets every other building grow.",
    ];

    static readonly (Components Control, string Path)[] _pictures =
        [(Components.Texture_Blurred, "Title/DawnBlurred"), (Components.Texture_Logo, "Title/Logo")];

    bool m_isFirstMenu = true;
    /// <summary>The name that nobody has yet.</summary>
    string? _newName;
    float _target, _shown, _still;
    int _second = -1, _percent = -1;

    /// <summary>True on the page from which going back means to quit.</summary>
    public bool IsFirstMenu() => m_isFirstMenu;

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Login, OnClick_Login);
        Listener.On(Node.Find("Back")!).LongPress = _ => OnLongPressBackground();
    }

    /// <summary>Most players have nothing to choose.</summary>
    static void OnLongPressBackground()
    {
        if (PromiseLoader.Instance.ServerNames.Length > 1) UIFormManager.Instance.OpenUIForm<TargetServerDlg>();
    }

    public override void Init()
    {
        IsStatic = true;
        var (id, password) = (GetControl<TextInput>(Components.Input_ID), GetControl<TextInput>(Components.Input_PW));
        (id.Value, password.Value) = (Prefs.GetText(LastLoginID), "");
        if (Prefs.AreAnew) SetText(Components.Label_New, Caption.Translate("Sign in as always: only the settings were damaged."));
        id.SelectOnTab = password.Node;
        GetControl<TextInput>(Components.Input_Again).Submits.Add(OnClick_Login);
        id.Submits.Add(() =>
        {
            if (password.Value == "") password.IsSelected = true;
            else OnClick_Login();
        });
        password.Submits.Add(OnClick_Login);
        SetActive(Components.Label_Ver, false);
        Node.Find("Back")!.Get<Widget>()!.Color = Color.Hex("27455F");   // the sky, until there is a picture
        foreach (var (control, path) in _pictures) ShowPicture(control, path);
    }

    void ShowPicture(Components control, string path) =>
        (GetControl<Picture>(control).Texture, GetControl<Picture>(control).KeepsShape) = (Assets.Load<Texture>(path), true);

    /// <summary>Other threads read its font and the small pictures while the game makes its first steps.</summary>
    public static void Prepare()
    {
        Loop.Start(Font.PrepareLatin);
        foreach (var (_, path) in _pictures) Assets.Load<Texture>(path)!.Prepare();
    }

    public override void Open()
    {
        base.Open();
        SetPanelDepth(InFront);
        ShowScene(false);
        m_isFirstMenu = true;
        (_target, _shown) = (0, 0);
        ActiveLoginControls(false);
    }

    /// <summary>Shows the panel, or the bar.</summary>
    public void ActiveLoginControls(bool active)
    {
        SetActive(Components.LoginPanel, active);
        SetActive(Components.Loading, !active);
        Node.Get<Cell>()?.Lay();
    }

    /// <summary>Nobody has the name: it may be a new player, who types the password twice, or a slip of the pen.</summary>
    /// <param name="isLost">His harbour may have been in the damaged file.</param>
    public void AskIfNew(bool isLost)
    {
        _newName = LoginStageWorker.Instance.GetUserLoginID();
        SetText(Components.Label_Newcomer, string.Format(Caption.Translate(isLost
            ? "The file of your old harbour is damaged. The game keeps it in its data folder. To found a new harbour, type the password once more."
            : "Nobody here is called {0}. Is it spelled right? To found a harbour, type the password once more."), _newName));
        ShowNewcomer(true);
        GetControl<TextInput>(Components.Input_Again).Value = "";
        ActiveLoginControls(true);
        GetControl<TextInput>(Components.Input_PW).UpdateLabel();
        GetControl<TextInput>(Components.Input_Again).IsSelected = true;
    }

    void ShowNewcomer(bool on)
    {
        SetActive(Components.Newcomer, on);
        SetActive(Components.Label_New, !on);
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
        Node.Get<Cell>()?.Lay();
    }

    /// <param name="part">How much of the start-up is done. The bar follows swiftly, and never goes back.</param>
    public void SetDownloading(float part)
    {
        if (part > _target) (_target, _still) = (part, 0);
    }

    /// <summary>The port stands: gives way to it as soon as the first picture of it has been made.</summary>
    public void Leave() => Run(GiveWay());

    public override void Close()
    {
        ShowScene(true);
        base.Close();
    }

    /// <summary>Behind the title nothing has to be drawn.</summary>
    static void ShowScene(bool on)
    {
        if (!Ok(GameCameraController.Instance)) return;
        for (var layer = GameCameraController.CameraLayerType.C0; layer <= GameCameraController.CameraLayerType.C5; layer++)
            if (on) GameCameraController.Instance.ShowDrawingByRenderLayer(layer);
            else GameCameraController.Instance.HideDrawingByRenderLayer(layer);
    }

    IEnumerator GiveWay()
    {
        const float longest = 4;
        ShowScene(true);
        for (var waited = 0f; waited == 0 || Loop.IsBusy && waited < longest; waited += Clock.RawDelta) yield return null;
        _shown = 1;
        foreach (var touch in Node.AllBelow<BoxShape>(includeOff: true)) touch.Enabled = false;   // taps already go to the port
        Tween.Fade(Node.Get<Panel>()!, 0, 0.5f).RealTime().OnDone(Close);
    }

    protected override void Frame()
    {
        // The blurred picture is there at once; the sharp one is read behind it, and then covers it.
        if (IsActive(Components.Texture_Blurred))
            if (GetControl<Picture>(Components.Texture_Back).Texture is not { } sharp) ShowPicture(Components.Texture_Back, "Title/Dawn");
            else if (sharp.IsThere) SetActive(Components.Texture_Blurred, false);

        // While a server is thinking the bar creeps on, ever slower.
        _still += Clock.RawDelta;
        var to = Math.Min(0.99f, _target + 0.08f * _still / (_still + 15));
        if (to > _shown) _shown += (to - _shown) * Math.Min(1, Clock.RawDelta * 8);
        SetProgressBarValue(Components.Slider_Loading, _shown);
        if ((int)(_shown * 100 + 0.5f) is var percent && percent != _percent) SetText(Components.Label_Per, $"{_percent = percent}%");
        if ((int)Clock.RealNow is var second && second != _second)
        {
            _second = second;
            SetText(Components.Label_Step, PromiseLoader.Instance.Step + new string('.', second % 4));
            SetText(Components.Label_Tip, Caption.Translate(_tips[second / TipSeconds % _tips.Length]));
        }
    }

    void OnClick_Login()
    {
        var (id, password) = (GetControl<TextInput>(Components.Input_ID), GetControl<TextInput>(Components.Input_PW));
        if (id.Value.Trim() == "") id.IsSelected = true;
        else if (password.Value == "") password.IsSelected = true;
        else if (id.Value.Trim() != _newName) LogIn(id.Value, password.Value, isSure: false);
        else if (GetControl<TextInput>(Components.Input_Again).Value == password.Value) LogIn(id.Value, password.Value);
        else SetText(Components.Label_Newcomer, Caption.Translate("The two passwords differ. Type the same one twice."));
    }

    /// <summary>The player is to type name and password.</summary>
    public bool AsksPlayer => IsActive(Components.LoginPanel);

    /// <summary>A name that nobody has founds a harbour.</summary>
    public bool IsSure { get; private set; }

    public void LogIn(string name, string password, bool isSure = true)
    {
        IsSure = isSure;
        _newName = null;
        ShowNewcomer(false);
        var worker = LoginStageWorker.Instance;
        worker.SetUserLoginID(name.Trim());
        worker.SetUserLoginPW(password);
        worker.SetLoginTryType(LoginStageWorker.eAuthPlatformType.AUTH_PLATFORMTYPE_VALMOR);
        Prefs.Set(LastLoginID, worker.GetUserLoginID());
        ActiveLoginControls(false);
    }
}
