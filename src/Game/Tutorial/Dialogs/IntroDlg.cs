using System.Collections;

namespace GaleHarbour;

/// <summary>The film before the first day: pictures of a winter, and somebody who tells how it came to this.</summary>
[Form(NoSwipe = true)]
public sealed class IntroDlg : FilmForm
{
    public enum Components { I_Scene10 = Film.Button_Intro_Skip + 1, Button_Skipcollider, Label_Skip }

    /// <param name="Plate">What moves the camera.</param>
    /// <param name="Text">Empty for one that speaks for itself.</param>
    sealed record Shot(string Scene, string Plate, string Camera, string Text = "");

    const float TextComes = 0.7f, TextFades = 0.5f, TitleLasts = 4, LoadingFades = 1.5f;
    const string Window = "I_Cam_Scene7_A02";

    static readonly Shot[] _shots =
    [
        new("I_Scene1", "I_Cam_Plate_Scene1", "I_Cam_Scene1", "The storms of that winter took half the fleets of the coast."),
        new("I_Scene2", "I_Cam_Plate_Scene2", "I_Cam_Scene2_A01", "The other half stayed at home and locked the door."),
        new("I_Scene2", "I_Cam_Plate_Scene2", "I_Cam_Scene2_A02", "Harbour after harbour put out its lamps."),
        new("I_Scene2", "I_Cam_Plate_Scene2", "I_Cam_Scene2_B01", "After that it was dark, and people saw things."),
        new("I_Scene4", "I_Cam_Plate_Scene4", "I_Cam_Scene04_A01", "A black ship that nobody heard."),
        new("I_Scene4", "I_Cam_Plate_Scene4", "I_Cam_Scene04_A02"),
        new("I_Scene4", "I_Cam_Plate_Scene4", "I_Cam_Scene04_B01", "Fog that came in with the tide, counting."),
        new("I_Scene4", "I_Cam_Plate_Scene4", "I_Cam_Scene04_B02"),
        new("I_Scene4", "I_Cam_Plate_Scene4", "I_Cam_Scene04_A03"),
        new("I_Scene2", "I_Cam_Plate_Scene6", "I_Cam_Scene6_C01", "And sails from the Empire, which wished to know who lived here."),
        new("I_Scene2", "I_Cam_Plate_Scene6", "I_Cam_Scene6_B01"),
        new("I_Scene2", "I_Cam_Plate_Scene7", Window, "Only one castle kept a light in its windows."),
        new("I_Scene8", "I_Cam_Plate_Scene8", "I_Cam_Scene8_A03", "An old man filled the lamp each night. He could not have said why."),
        new("I_Scene9", "I_Cam_Plate_Scene9", "I_Cam_Scene9_A02",
            "This morning a ship lies in the bay. She brings the new lord of Gale Harbour."),
    ];

    readonly Dictionary<string, Node> _scenes = [];
    int _shot;
    /// <summary>From then on a second tap on the picture ends the film.</summary>
    double _skipsFrom = double.MaxValue;

    public override void BindUIControls()
    {
        BindControl<Film>();
    }

    public override void BindUIEvents()
    {
        base.BindUIEvents();
        BindButton(Components.Button_Skipcollider, Touch);
    }

    public override void Init()
    {
        base.Init();
        var title = GetControl<Picture>(Components.I_Scene10);
        (title.Texture, title.KeepsShape) = (Assets.Load<Texture>("Title/Logo"), true);
    }

    public override void Open()
    {
        base.Open();
        AudioManager.Instance.PlayBGM("BGM_ReplayBattle04", 0.5f);
        Begin(0);
    }

    public override void Close()
    {
        base.Close();
        foreach (var scene in _scenes.Values) scene.Destroy();
        _scenes.Clear();
    }

    /// <summary>The first tap on the picture tells that a second one ends the film.</summary>
    void Touch()
    {
        if (Clock.Now >= _skipsFrom) Skip();
        else if (_skipsFrom == double.MaxValue) Run(Offer());
    }

    IEnumerator Offer()
    {
        _skipsFrom = Clock.Now + 1;
        yield return Wait.Sec(0.5f);
        SetText(Components.Label_Skip, Text("UI_INTRO_SKIP"));
        yield return Wait.Sec(4.5f);
        SetText(Components.Label_Skip, "");
        _skipsFrom = double.MaxValue;
    }

    protected override void Frame()
    {
        base.Frame();
        if (Closing) return;
        GetControl<Widget>(Film.Label_Text).Alpha = Math.Clamp((Into - TextComes - (_shot == 0 ? LoadingFades : 0)) / TextFades, 0, 1);
        if (_shot + 1 == _shots.Length && Into >= Lasts - TitleLasts) ShowTitle();
    }

    protected override void Next()
    {
        if (_shot + 1 == _shots.Length) Close();
        else Begin(_shot + 1);
    }

    /// <summary>The name of the game rises over the last picture.</summary>
    void ShowTitle()
    {
        if (GetGameObject(Components.I_Scene10) is not { On: false } title) return;
        title.On = true;
        var picture = title.Get<Picture>()!;
        picture.Alpha = 0;
        Tween.Fade(picture, 1, 1.2f);
        title.LocalScale = new(0.9f);
        Tween.Scale(title, 1, TitleLasts).Ease(Ease.OutCubic);
    }

    void Begin(int shot)
    {
        _shot = shot;
        var (name, plate, camera, text) = _shots[shot];
        if (camera == Window) AudioManager.Instance.PlayBGMOne("Bgm_ReplayBattle03", 0.25f);
        SetActive(Film.Speech, text != "");
        SetText(Film.Label_Text, text == "" ? "" : Caption.Translate(text));
        GetControl<Widget>(Film.Label_Text).Alpha = 0;
        if (!_scenes.TryGetValue(name, out var scene))
            _scenes[name] = scene = Assets.Load<Node>("Background/Replay/Prefabs/" + name)!.Clone();
        Show(scene, plate, camera);
    }
}
