namespace GaleHarbour.Engine;

/// <summary>Throws particles where its node stands. It starts when it is switched on.</summary>
public sealed class Fx : Drawable
{
    struct Particle
    {
        public Vector3 Pos, Way;   // from the node's place where it follows, else in the world
        public float Age, Life, Size, Angle, Spin;
        public Color Tint;
    }

    static readonly Color[] Festive = [Color.Hex("F25F5C"), Color.Hex("FFD35C"), Color.Hex("6BCB77"), Color.Hex("4D96FF"),
        Color.Hex("C77DFF")];

    [Template] FxRecipe _recipe = FxRecipe.Sparkle;
    [Template] public Color Tint = Color.White;
    /// <summary>Times the recipe's sizes.</summary>
    [Template] public float StartSize = 1;
    /// <summary>New particles a second; null as the recipe says, 0 for none.</summary>
    [Template] public float? Rate;
    /// <summary>Never shows more at once.</summary>
    [Template] public int Limit = 200;
    [Template] public int Order;
    /// <summary>Stands for the material's own place in the order of drawing.</summary>
    [Template] public int? Queue;

    Particle[] _all = new Particle[32];
    QuadVertex[] _quads = new QuadVertex[128];
    Random? _random;
    int _count;
    float _time, _due, _last;
    bool _emits, _starts;

    public FxRecipe Recipe
    {
        get => _recipe;
        set => (_recipe, Loop) = (value, value.Loop);
    }

    [field: Template] public bool Loop { get; set; }
    public float Duration => _recipe.Duration;
    /// <summary>True while particles come or are still to be seen.</summary>
    public bool IsPlaying => _emits || _last > 0;

    public void Play()
    {
        _time = 0;
        _due = 0;
        _emits = true;
        _starts = true;
    }

    public void Clear()
    {
        _count = 0;
        _last = 0;
        _emits = false;
    }

    public override Box Bounds
    {
        get
        {
            var r = _recipe;
            var scale = Scale;
            var reach = r.Radius + Math.Max(Math.Abs(r.Speed.Least), Math.Abs(r.Speed.Most)) * r.Life.Most
                + Math.Abs(r.Gravity) * r.Life.Most * r.Life.Most / 2
                + r.Size.Most * StartSize * Math.Max(1, r.Growth) * r.Stretch;
            return Box.Around(Node.Pos, new(reach * 2 * scale));
        }
    }

    float Scale => Math.Abs(Node.WorldScale.X);

    protected override void TurnedOn()
    {
        base.TurnedOn();
        Play();
    }

    protected override void TurnedOff()
    {
        base.TurnedOff();
        Clear();
    }

    protected override void Animate()
    {
        if (!IsPlaying) return;
        var step = Clock.Delta;
        _last = Math.Max(0, _last - step);
        Move(step);
        if (!_emits) return;

        _due += (Rate ?? _recipe.Rate) * step + (_starts ? _recipe.Burst : 0);
        _starts = false;
        _time += step;
        for (; _due >= 1; _due--) Throw();
        if (_time < _recipe.Duration) return;
        if (Loop) (_time, _starts) = (0, true);
        else _emits = false;
    }

    void Move(float step)
    {
        var r = _recipe;
        var scale = Scale;
        var kept = MathF.Pow(1 - r.Drag, step);
        for (var i = 0; i < _count; i++)
        {
            ref var p = ref _all[i];
            p.Age += step;
            if (p.Age >= p.Life)
            {
                p = _all[--_count];
                i--;
                continue;
            }
            p.Way *= kept;
            p.Way.Y -= r.Gravity * scale * step;
            p.Pos += p.Way * step;
            p.Angle += p.Spin * step;
        }
    }

    void Throw()
    {
        var r = _recipe;
        _random ??= new((int)Number);
        var life = Between(r.Life);
        _last = Math.Max(_last, life);
        if (_count >= Limit || !Display.Backend.Draws) return;
        if (_count == _all.Length) Array.Resize(ref _all, _count * 2);

        var up = 1 - (1 - MathF.Cos(r.Spread * MathF.PI / 180)) * _random.NextSingle();   // evenly over the ball
        var way = Around(_random.NextSingle(), MathF.Sqrt(1 - up * up)) + new Vector3(0, up, 0);
        var start = Around(_random.NextSingle(), r.Radius * MathF.Sqrt(_random.NextSingle()));
        if (!r.Flat && r.Spread > 90) start.Y = (_random.NextSingle() - 0.5f) * r.Radius;
        var scale = Scale;
        _all[_count++] = new()
        {
            Pos = Node.Pos * (r.Follows ? 0 : 1) + Vector3.Transform(start * scale, Node.Rot),
            Way = Vector3.Transform(way * Between(r.Speed) * scale, Node.Rot),
            Life = life,
            Size = Between(r.Size) * StartSize * scale,
            Angle = r.Spin == 0 ? 0 : _random.NextSingle() * MathF.Tau,
            Spin = (_random.NextSingle() * 2 - 1) * r.Spin * MathF.PI / 180,
            Tint = r.Look == FxLook.Flake ? Tint * Festive[_random.Next(Festive.Length)] : Tint,
        };
    }

    float Between((float Least, float Most) range) => range.Least + (range.Most - range.Least) * _random!.NextSingle();
    static Vector3 Around(float turn, float radius) => new(MathF.Cos(turn * MathF.Tau) * radius, 0, MathF.Sin(turn * MathF.Tau) * radius);

    protected internal override void Draw(DrawList list)
    {
        if (_count == 0) return;
        if (_quads.Length < _count * 4) Array.Resize(ref _quads, _all.Length * 4);
        var r = _recipe;
        var uv = FxLooks.Place(r.Look);
        var camera = list.Camera.Node;
        Vector3 right = r.Flat ? Vector3.UnitX : camera.Right, up = r.Flat ? Vector3.UnitZ : camera.Up,
            origin = r.Follows ? Node.Pos : default;
        for (var i = 0; i < _count; i++)
        {
            ref var p = ref _all[i];
            var t = p.Age / p.Life;
            var color = Color.Lerp(r.From, r.To, t) * p.Tint;
            Rgba tint = color with { A = color.A * Math.Min(1, t * 10) * Math.Min(1, (1 - t) * 2.5f) };
            var half = p.Size / 2 * (1 + (r.Growth - 1) * t);
            Vector3 x = right, y = up;
            if (r.Stretch > 1)
            {
                var way = right * Vector3.Dot(p.Way, right) + up * Vector3.Dot(p.Way, up);
                if (way.LengthSquared() > 1e-8f) y = Vector3.Normalize(way);
                x = right * Vector3.Dot(y, up) - up * Vector3.Dot(y, right);
            }
            else if (p.Angle != 0)
            {
                var (sin, cos) = MathF.SinCos(p.Angle);
                (x, y) = (right * cos + up * sin, up * cos - right * sin);
            }
            x *= half;
            y *= half * r.Stretch;
            var at = origin + p.Pos;
            _quads[i * 4] = new(at - x - y, new(uv.X, uv.Y), tint);
            _quads[i * 4 + 1] = new(at - x + y, new(uv.X, uv.Top), tint);
            _quads[i * 4 + 2] = new(at + x + y, new(uv.Right, uv.Top), tint);
            _quads[i * 4 + 3] = new(at + x - y, new(uv.Right, uv.Y), tint);
        }
        list.Add(_quads.AsSpan(0, _count * 4), FxLooks.Material(r.Glows), order: Order, queue: Queue);
    }
}
