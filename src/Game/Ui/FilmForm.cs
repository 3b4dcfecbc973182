namespace GaleHarbour;

/// <summary>A form that shows filmed pictures. Each comes out of the black and goes back into it; a tap on "Skip" ends them all.</summary>
public abstract class FilmForm : UIForm
{
    public enum Film { Black_Intro, Speech, Label_Text, Button_Intro_Skip }

    const float Fades = 0.7f;

    Node? _eye;

    /// <summary>How far the present picture is, and how long it lasts.</summary>
    protected float Into { get; private set; }
    protected float Lasts { get; private set; }

    public override bool HidesBars => true;
    public override void BindUIEvents() => BindButton(Film.Button_Intro_Skip, Skip);
    public override void Init() => GetControl<Widget>(Film.Black_Intro).Color = Color.Black;

    public void Skip() => Close();

    /// <summary>With a camera its set and its light come on.</summary>
    /// <param name="plate">What moves the camera.</param>
    protected void Show(Node scene, string plate, string camera)
    {
        if (Ok(_eye)) _eye.On = false;
        _eye = scene.Find(camera)!;
        scene.On = _eye.On = true;
        var moves = scene.Find(plate)!.Get<StateAnim>()!;
        var state = moves.HasState(camera) ? camera : plate;
        moves.Play(state);
        (Into, Lasts) = (0, moves.Length(state));
    }

    /// <summary>The present picture is over.</summary>
    protected virtual void Next() => Close();

    protected override void Frame()
    {
        if (Closing) return;
        Into += Clock.Delta;
        GetControl<Widget>(Film.Black_Intro).Alpha = 1 - Math.Clamp(Math.Min(Into, Lasts - Into) / Fades, 0, 1);
        if (Into >= Lasts) Next();
    }
}
