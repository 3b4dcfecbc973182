using System.Collections;

namespace GaleHarbour;

/// <summary>Lets a label's number roll before it stands: others of as many digits climb through its place.</summary>
public sealed class UICom_RollingUpLabel : Component
{
    readonly Label[] _passing = new Label[2];
    Panel? _view;
    TaskRef? _rolling;
    long _target;

    Label Label => field ??= Node.Get<Label>()!;

    public void Roll(long target, float seconds, float speed)
    {
        if (target == _target && _rolling == null) return;
        Stand();
        _target = target;
        Label.Text = $"{target:N0}";
        if (Node.OnInScene && target != 0) _rolling = Run(Climb(seconds, speed));   // nothing is there at once
    }

    /// <summary>Ends the roll: the number itself is seen again.</summary>
    void Stand()
    {
        Stop(_rolling);
        _rolling = null;
        Label.Enabled = true;
        if (Ok(_view)) _view.Node.On = false;
    }

    protected override void TurnedOff() => Stand();

    IEnumerator Climb(float seconds, float speed)
    {
        var height = Open();
        for (var left = seconds; left > 0; left -= Clock.Delta)
        {
            foreach (var label in _passing)
            {
                label.Node.LocalPos += new Vector3(0, Clock.Delta * speed, 0);
                if (label.Node.LocalPos.Y <= height) continue;
                label.Node.LocalPos -= new Vector3(0, 2 * height, 0);
                label.Text = Random();
            }
            yield return null;
        }
        Stand();
    }

    /// <summary>Puts one number in the label's place and one below it; answers how high the place is.</summary>
    float Open()
    {
        if (!Ok(_view))
        {
            _view = new Node("Roll", Node) { Layer = Node.Layer }.Add<Panel>();
            (_view.IsClipping, _view.Depth) = (true, (Node.GetAbove<Panel>()?.Depth ?? 0) + 1);
            for (var i = 0; i < _passing.Length; i++)
            {
                var label = _passing[i] = new Node("Passing", _view.Node) { Layer = Node.Layer }.Add<Label>();
                label.Font = Label.Font;
                label.FontSize = Label.FontSize;
                label.Bold = Label.Bold;
                label.Color = Label.Color;
                label.Align = Label.Align;
                label.Pivot = Label.Pivot;
                label.Depth = Label.Depth;
            }
        }
        var place = Label.Rect;
        _view.BaseClip = new(place.X + place.Width / 2, place.Y + place.Height / 2, place.Width, place.Height);
        for (var i = 0; i < _passing.Length; i++)
        {
            _passing[i].Size = Label.Size;
            _passing[i].Node.LocalPos = new(0, -i * place.Height, 0);
            _passing[i].Text = Random();
        }
        (_view.Node.On, Label.Enabled) = (true, false);
        return place.Height;
    }

    string Random()
    {
        var digits = Math.Clamp(_target.ToString().Length, 1, 18);
        var least = (long)Math.Pow(10, digits - 1);
        return $"{System.Random.Shared.NextInt64(least, least * 10):N0}";
    }
}
