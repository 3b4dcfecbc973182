namespace GaleHarbour;

/// <summary>
/// Moves the parts of a bar out of view and back, and fades the bar meanwhile. A new way starts from where the parts are.
/// </summary>
public sealed class BarSlide
{
    public enum DlgState { HIDING, HIDE, SHOWING, SHOW }

    const float Seconds = 0.3f;

    readonly Panel? _panel;
    readonly (Node Part, Vector3 In, Vector3 Out)[] _parts;

    /// <param name="away">How far each part goes from its place.</param>
    public BarSlide(UIForm bar, params ReadOnlySpan<(Enum Part, Vector3 Away)> away)
    {
        _panel = bar.Node.Get<Panel>();
        var parts = new List<(Node, Vector3, Vector3)>();
        foreach (var (part, distance) in away)
            if (bar.GetGameObject(part) is { } node) parts.Add((node, node.LocalPos, node.LocalPos + distance));
        _parts = [.. parts];
    }

    public DlgState State { get; private set; } = DlgState.SHOW;
    public bool isIn => State is DlgState.SHOW or DlgState.SHOWING;

    public void Slide(bool into)
    {
        if (isIn == into) return;
        State = into ? DlgState.SHOWING : DlgState.HIDING;
        Stop();
        foreach (var (part, place, away) in _parts)
            Tween.Move(part, into ? place : away, Seconds).Ease(into ? Ease.OutCubic : Ease.InCubic);
        if (_panel != null) Tween.Fade(_panel, into ? 1 : 0, Seconds).OnDone(() => State = into ? DlgState.SHOW : DlgState.HIDE);
    }

    /// <summary>At once.</summary>
    public void Put(bool into)
    {
        Stop();
        State = into ? DlgState.SHOW : DlgState.HIDE;
        foreach (var (part, place, away) in _parts) part.LocalPos = into ? place : away;
        if (_panel != null) _panel.Alpha = into ? 1 : 0;
    }

    void Stop()
    {
        foreach (var (part, _, _) in _parts) Tween.Kill(part);
        if (_panel != null) Tween.Kill(_panel);
    }
}
