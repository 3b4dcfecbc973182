namespace GaleHarbour;

/// <summary>What is told of a ship in passing: it rises over her and fades. What comes up below it pushes it on.</summary>
public abstract class PassingSign : UIForm
{
    const float Seconds = 1.5f;

    Camera? _camera;
    Node? _moving;
    PassingSign? _below;
    Vector3 _at;
    float _half, _lift;
    /// <summary>A sign that has faded is taken anew, and those that stood on it do not stand on the new one.</summary>
    int _shown, _belowShown;

    float High => _lift + (_moving?.LocalPos.Y ?? 0);

    /// <summary>Null when nothing stands there any more.</summary>
    public PassingSign? Below
    {
        get => _below is { } sign && sign._shown == _belowShown && sign.IsAt(_at) ? sign : null;
        set => (_below, _belowShown) = (value, value?._shown ?? 0);
    }

    public bool IsAt(Vector3 place)
    {
        const float Near = 0.3f;
        return Node.On && Vector3.Distance(_at, place) < Near;
    }

    protected void Stand(Camera camera, Vector3 at, PassingSign? below = null)
    {
        (_camera, _at, Below, _lift, Node.On) = (camera, at, below, 0, true);
        _shown++;
        Face();
    }

    /// <param name="half">How far it reaches up and down.</param>
    protected void Rise(Enum moving, float half, float from, float to, float fadeAfter)
    {
        (_moving, _half) = (GetGameObject(moving), half);
        if (_moving == null || Node.Get<Panel>() is not { } panel) return;
        Tween.Kill(_moving);
        Tween.Kill(panel);
        (_moving.LocalPos, panel.Alpha) = (new(0, from, 0), 1);
        Tween.Move(_moving, new(0, to, 0), Seconds).Ease(Ease.OutCubic).OnDone(() => Node.On = false);
        Tween.Fade(panel, 0, Seconds - fadeAfter).Delay(fadeAfter);
        _lift = Lacks();
        Face();
    }

    /// <summary>How much higher it has to stand to be read.</summary>
    float Lacks() => Below is { } below ? Math.Max(0, below.High + below._half + _half - High) : 0;

    protected override void LateFrame()
    {
        const float Pace = 25;
        _lift += Lacks() * Math.Min(1, Pace * Clock.Delta);
        Face();
    }

    void Face()
    {
        if (_camera is not { } camera) return;
        Node.Pos = FireSign.Inside(camera, _at);
        FireSign.Face(Node, camera);
        Node.Pos += Node.LocalScale.X * _lift * camera.Node.Up;
    }
}
