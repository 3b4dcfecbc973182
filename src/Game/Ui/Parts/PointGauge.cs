namespace GaleHarbour;

/// <summary>A bar that fills with points, and the rewards along it.</summary>
public sealed class PointGauge(BoundPart form, Enum steps, Enum points)
{
    const float Smooth = 0.5f;

    readonly Rows<PointStep> _steps = form.BindList<GridItem_PointStep, PointStep>(steps);
    long? _shown;

    /// <param name="say">Writes a number of points.</param>
    public void Show(IReadOnlyList<PointStep> all, long now, Func<long, string> say)
    {
        var sameSteps = _steps.Count == all.Count;
        _steps.SetData(all, toStart: false);
        if (!sameSteps && all.FirstOrDefault(step => step.State != PointStep.States.Taken) is { } next) _steps.JumpOnTarget(next);
        Tween.Kill(this);
        if (_shown is not { } before || before >= now) Fill(now);   // a new round does not run backwards
        else Tween.Float(0, 1, Smooth, part => Fill(before + (long)((now - before) * (double)part)), this);

        void Fill(long count)
        {
            _shown = count;
            form.SetText(points, say(count));
            foreach (var row in _steps.Grid.Rows.OfType<GridItem_PointStep>()) row.Fill(count);
        }
    }

    /// <summary>The form is closed, or shows something else next.</summary>
    public void Clear()
    {
        Tween.Kill(this);
        _shown = null;
        _steps.SetData([]);
    }
}
