namespace GaleHarbour;

/// <summary>The film before the first day: ten pictures of a winter, and somebody who tells how it came to this.</summary>
public sealed class IntroDlg : UIForm
{
    public enum Components { Black_Intro, Speech, Label_Text, Button_Intro_Skip }

    /// <param name="Plate">What moves the camera.</param>
    sealed record Shot(string Scene, string Plate, string Camera, string Text);

    const float Fades = 0.7f;

    static readonly Shot[] _shots =
    [
        new("I_Scene1", "I_Cam_Plate_Scene1", "I_Cam_Scene1", "The storms of that winter took half the fleets of the coast."),
        new("I_Scene2", "I_Cam_Plate_Scene2", "I_Cam_Scene2_A01", "The other half stayed at home and locked the door."),
        new("I_Scene2", "I_Cam_Plate_Scene2", "I_Cam_Scene2_A02", "Harbour after harbour put out its lamps."),
        new("I_Scene2", "I_Cam_Plate_Scene2", "I_Cam_Scene2_B01", "After that it was dark, and people saw things."),
        new("I_Scene4", "I_Cam_Plate_Scene4", "I_Cam_Scene04_A01", "A black ship that nobody heard."),
        new("I_Scene4", "I_Cam_Plate_Scene4", "I_Cam_Scene04_B01", "Fog that came in with the tide, counting."),
        new("I_Scene2", "I_Cam_Plate_Scene6", "I_Cam_Scene6_C01", "And sails from the Empire, which wished to know who lived here."),
        new("I_Scene2", "I_Cam_Plate_Scene7", "I_Cam_Scene7_A02", "Only one castle kept a light in its windows."),
        new("I_Scene8", "I_Cam_Plate_Scene8", "I_Cam_Scene8_A03", "An old man filled the lamp each night. He could not have said why."),
        new("I_Scene9", "I_Cam_Plate_Scene9", "I_Cam_Scene9_A02",
            "This morning a ship lies in the bay. She brings the new lord of Gale Harbour."),
    ];

    readonly Dictionary<string, Node> _scenes = [];
    Node? _eye;
    float _into, _seconds;
    int _shot;

    public override bool HidesBars => true;
    public override void BindUIControls() => BindControl<Components>();
    public override void BindUIEvents() => BindButton(Components.Button_Intro_Skip, Skip);
    public override void Init() => GetControl<Widget>(Components.Black_Intro).Color = Color.Black;

    public override void Open()
    {
        base.Open();
        Begin(0);
    }

    public override void Close()
    {
        base.Close();
        foreach (var scene in _scenes.Values) scene.Destroy();
        _scenes.Clear();
        _eye = null;
    }

    public void Skip()
    {
        Close();
    }

    protected override void Frame()
    {
        if (Closing) return;
        _into += Clock.Delta;
        GetControl<Widget>(Components.Black_Intro).Alpha = 1 - Math.Clamp(Math.Min(_into, _seconds - _into) / Fades, 0, 1);
        if (_into < _seconds) return;
        if (_shot + 1 < _shots.Length) Begin(_shot + 1);
        else Close();
    }

    /// <summary>With a camera its set and its light come on.</summary>
    void Begin(int shot)
    {
        if (Ok(_eye)) _eye.On = false;
        (_shot, _into) = (shot, 0);
        var (name, plate, camera, text) = _shots[shot];
        SetText(Components.Label_Text, Caption.Translate(text));
        if (!_scenes.TryGetValue(name, out var scene))
        {
            _scenes[name] = scene = Assets.Load<Node>("Background/Replay/Prefabs/" + name)!.Clone();
            scene.On = true;
        }
        _eye = scene.Find(camera)!;
        _eye.On = true;
        var moves = scene.Find(plate)!.Get<StateAnim>()!;
        var state = moves.HasState(camera) ? camera : plate;
        moves.Play(state);
        _seconds = moves.Length(state);
    }
}
