namespace GaleHarbour;

/// <summary>The film before the first day: the view wanders over the bay at dawn while somebody tells how it came to this.</summary>
public sealed class IntroDlg : UIForm
{
    public enum Components { I_Scene1, Black_Intro, Speech, Label_Text, Button_Intro_Skip }

    /// <summary>Where the view begins and ends, across and up the picture from 0 to 1, and how close it is.</summary>
    sealed record Shot(string Text, Vector3 From, Vector3 To);

    const float Seconds = 6.5f, Fades = 0.7f;

    static readonly Shot[] _shots =
    [
        new("The storms of that winter took half the fleets of the coast.", new(0.12f, 0.55f, 1.9f), new(0.24f, 0.55f, 1.7f)),
        new("Harbour after harbour put out its lamps.", new(0.36f, 0.5f, 2.2f), new(0.4f, 0.56f, 1.8f)),
        new("Only one castle kept a light in its windows.", new(0.9f, 0.58f, 1.6f), new(0.866f, 0.66f, 2.1f)),
        new("This morning a ship lies in the bay. She brings the new lord of Gale Harbour.", new(0.53f, 0.5f, 2), new(0.5f, 0.5f, 1)),
    ];

    float _time;
    int _shot = -1;

    public override void BindUIControls() => BindControl<Components>();
    public override void BindUIEvents() => BindButton(Components.Button_Intro_Skip, Skip);

    public override void Init()
    {
        GetControl<Picture>(Components.I_Scene1).Texture = Assets.Load<Texture>("Title/Dawn");
        GetControl<Widget>(Components.Black_Intro).Color = Color.Black;
    }

    public override void Open()
    {
        base.Open();
        (_time, _shot) = (0, -1);
        ShowFilm();
    }

    public void Skip()
    {
        Close();
    }

    protected override void Frame()
    {
        if (Closing) return;
        _time += Clock.RawDelta;
        if (_time < Seconds * _shots.Length) ShowFilm();
        else Close();
    }

    void ShowFilm()
    {
        var (shot, into) = ((int)(_time / Seconds), _time % Seconds);
        if (shot != _shot) SetText(Components.Label_Text, Caption.Translate(_shots[_shot = shot].Text));
        GetControl<Widget>(Components.Black_Intro).Alpha = 1 - Math.Clamp(Math.Min(into, Seconds - into) / Fades, 0, 1);

        var view = Vector3.Lerp(_shots[shot].From, _shots[shot].To, Ease.InOutSine.At(into / Seconds));
        var picture = GetControl<Picture>(Components.I_Scene1);
        if (picture.Texture is not { } film) return;
        var high = 1 / view.Z;
        var size = new Vector2(Math.Min(1, high * film.Height / film.Width * picture.Width / MathF.Max(1, picture.Height)), high);
        picture.Uv = new(Math.Clamp(view.X - size.X / 2, 0, 1 - size.X), Math.Clamp(view.Y - size.Y / 2, 0, 1 - size.Y), size.X, size.Y);
    }
}
