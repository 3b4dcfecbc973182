namespace GaleHarbour;

/// <summary>What is told of a ship in passing: it rises over her and fades. What comes after it begins below and pushes it up.</summary>
public abstract class PassingSign : UIForm
{
    const float Seconds = 1.5f;

    Camera? _camera;
    Node? _moving;
    PassingSign? _next;
    Vector3 _at;
    float _half, _lift;

    float High => _lift + (_moving?.LocalPos.Y ?? 0);

    /// <summary>Nothing has come after it there.</summary>
    public bool IsNewest(Vector3 at)
    {
        const float Near = 0.3f;
        return Node.On && _next == null && Vector3.Distance(_at, at) < Near;
    }

    public void GiveWayTo(PassingSign next) => _next = next;

    protected void Stand(Camera camera, Vector3 at)
    {
        (_camera, _at, _next, _lift, Node.On) = (camera, at, null, 0, true);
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
    }

    protected override void LateFrame()
    {
        const float Pace = 15;
        if (_next is { Node.On: true } next && next.High + next._half + _half - High is > 0 and var lacks)
            _lift += lacks * Math.Min(1, Pace * Clock.Delta);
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
