namespace GaleHarbour.Engine;

/// <summary>
/// Smoke, fire and water of a whole battle in two draws. Where a particle is follows from the clock alone, so it can run at any speed,
/// or be shown at any moment; nothing is moved from frame to frame.
/// </summary>
public sealed class Puffs : Drawable
{
    struct Burst
    {
        public PuffRecipe Recipe;
        public Vector3 From, To, Way;
        public double Start;
        public float Size;
        public int Seed;
    }

    const int MostBursts = 512, MostPuffs = 6000;

    readonly Burst[] _bursts = new Burst[MostBursts];
    readonly QuadVertex[] _quads = new QuadVertex[MostPuffs * 4], _sorted = new QuadVertex[MostPuffs * 4],
        _glows = new QuadVertex[MostPuffs * 4];
    readonly float[] _depths = new float[MostPuffs];
    readonly int[] _order = new int[MostPuffs];
    int _next;

    /// <summary>How fast the air moves past the ships.</summary>
    public Vector3 Wind = new(0.12f, 0.02f, -0.2f);
    /// <summary>Where the light comes from: clouds turn their bright side there.</summary>
    public Vector3 ToSun = Vector3.UnitY;
    public float Reach = 14;

    public override Box Bounds => Box.Around(Node.Pos, new(Reach * 2));

    /// <summary>
    /// Starts an effect along a stretch, which may be a point; its way is where it is blown to. Returns a number to stop it by.
    /// </summary>
    public int Throw(PuffRecipe recipe, Vector3 from, Vector3 to, Vector3 way, float size = 1, float delay = 0)
    {
        // what goes on and on, such as a ship's fire, keeps its place
        for (var i = 0; i < MostBursts && _bursts[_next % MostBursts].Recipe is { Loop: true }; i++) _next++;
        _bursts[_next % MostBursts] = new() { Recipe = recipe, From = from, To = to, Way = way, Start = Clock.Now + delay, Size = size,
            Seed = _next };
        return _next++;
    }

    public int Throw(PuffRecipe recipe, Vector3 at, float size = 1, float delay = 0) => Throw(recipe, at, at, Vector3.UnitY, size, delay);

    /// <summary>Moves an effect that goes on, as fire on a ship does.</summary>
    public void Move(int number, Vector3 from, Vector3 to)
    {
        ref var burst = ref _bursts[number % MostBursts];
        if (burst.Seed == number) (burst.From, burst.To) = (from, to);
    }

    public void Stop(int number)
    {
        if (_bursts[number % MostBursts].Seed == number) _bursts[number % MostBursts] = default;
    }

    protected internal override void Draw(DrawList list)
    {
        int count = 0, glows = 0;
        var camera = list.Camera.Node;
        Vector3 right = camera.Right, up = camera.Up, ahead = camera.Forward;
        var sun = new Vector2(Vector3.Dot(ToSun, right), Vector3.Dot(ToSun, up) + 0.35f);
        var sunTurn = MathF.Atan2(-sun.X, sun.Y);
        var high = MathF.Tan(list.Camera.Fov * MathF.PI / 360);
        foreach (ref var b in _bursts.AsSpan())
        {
            if (b.Recipe is not { } r) continue;
            var since = (float)(Clock.Now - b.Start);
            if (since < 0 || !r.Loop && since > r.Span + r.Life.Most) continue;
            var side = Vector3.Normalize(Vector3.Cross(b.Way, MathF.Abs(b.Way.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
            var over = Vector3.Cross(side, b.Way);
            for (var i = 0; i < r.Count; i++)
            {
                var dice = new Dice(b.Seed * 977 + i);
                float along = (i + dice.Next()) / r.Count, life = dice.Between(r.Life), age = since - along * r.Span;
                if (r.Loop) age = (age % r.Span + r.Span) % r.Span;
                if (age < 0 || age >= life || r.Loop && age > since) continue;
                float t = age / life, kept = r.Drag > 0 ? (1 - MathF.Exp(-r.Drag * age)) / r.Drag : age;
                var (sin, cos) = MathF.SinCos(dice.Next() * MathF.Tau);
                var wide = MathF.Sqrt(dice.Next()) * r.Spread;
                var speed = dice.Between(r.Speed) * b.Size;
                var way = (b.Way + side * (cos * wide) + over * (sin * wide)) * speed;
                var start = new Vector3(dice.Next() - 0.5f, (dice.Next() - 0.5f) * 0.6f, dice.Next() - 0.5f) * (r.Radius * 2 * b.Size);
                var s = r.Loop ? dice.Next() : along;
                var at = Vector3.Lerp(b.From, b.To, s) + start + way * kept + Wind * (r.Drift * (age - (r.Drag > 0 ? kept : 0)));
                at.Y += 4 * r.Arc * s * (1 - s) - r.Gravity * age * age / 2;
                if (at.Y < -0.03f) continue;   // back in the sea

                var color = r.At(t);
                // No fog before the lens
                color = color with { A = color.A * Math.Clamp((Vector3.Distance(at, list.Eye) - 0.5f) / 1.6f, 0, 1) };
                var half = dice.Between(r.Size) * b.Size / 2 * (1 + (r.Growth - 1) * (1 - (1 - t) * (1 - t)));
                if (r.Lit)
                    color = color with { A = Thinned(color.A, half / (Math.Max(0.05f, Vector3.Dot(at - list.Eye, ahead)) * high), i) };
                if (color.A < 0.004f) continue;
                var turn = r.Stretch > 1 ? 0 : r.Lit ? sunTurn + (dice.Next() - 0.5f) * 0.8f
                    : dice.Next() * MathF.Tau + (dice.Next() - 0.5f) * r.Spin * age;
                Vector3 x = right, y = up;
                if (r.Flat) (x, y) = (Vector3.UnitX, Vector3.UnitZ);
                if (r.Stretch > 1)
                {
                    var now = way * MathF.Exp(-r.Drag * age) - new Vector3(0, r.Gravity * age, 0);
                    var flat = right * Vector3.Dot(now, right) + up * Vector3.Dot(now, up);
                    if (flat.LengthSquared() > 1e-6f) y = Vector3.Normalize(flat);
                    x = right * Vector3.Dot(y, up) - up * Vector3.Dot(y, right);
                }
                else
                {
                    (sin, cos) = MathF.SinCos(turn);
                    (x, y) = (x * cos + y * sin, y * cos - x * sin);
                }
                x *= half;
                y *= half * r.Stretch;
                var target = r.Glows ? _glows : _quads;
                var n = r.Glows ? glows : count;
                if (n == MostPuffs) continue;
                var uv = PuffSheet.Place(r.Look, i);
                Rgba tint = color;
                target[n * 4] = new(at - x - y, new(uv.X, uv.Y), tint);
                target[n * 4 + 1] = new(at - x + y, new(uv.X, uv.Top), tint);
                target[n * 4 + 2] = new(at + x + y, new(uv.Right, uv.Top), tint);
                target[n * 4 + 3] = new(at + x - y, new(uv.Right, uv.Y), tint);
                if (r.Glows) glows++;
                else
                {
                    _depths[n] = -Vector3.Dot(at, ahead);
                    _order[n] = n;
                    count++;
                }
            }
        }
        _depths.AsSpan(0, count).Sort(_order.AsSpan(0, count));
        for (var i = 0; i < count; i++) _quads.AsSpan(_order[i] * 4, 4).CopyTo(_sorted.AsSpan(i * 4));
        list.Add(_sorted.AsSpan(0, count * 4), PuffSheet.Alpha, queue: 3000);
        list.Add(_glows.AsSpan(0, glows * 4), PuffSheet.Glow, queue: 3010);
    }

    /// <summary>
    /// Clouds that fill much of the picture are painted over each other many times, which takes older graphics cards too long: the nearer
    /// they are, the more of them fade, and the denser are the others.
    /// </summary>
    /// <param name="size">As a part of the picture's height.</param>
    static float Thinned(float alpha, float size, int number)
    {
        const float Small = 0.15f, Sparser = 5, Soft = 0.3f, Golden = 0.618034f;
        if (size <= Small) return alpha;
        var kept = 1 / (1 + (size - Small) * Sparser);
        var here = Math.Clamp((kept * (1 + Soft) - number * Golden % 1) / Soft, 0, 1);
        return here * (1 - MathF.Pow(1 - alpha, 1 / MathF.Sqrt(kept)));
    }

    /// <summary>Numbers from 0 to 1 that are the same in every frame.</summary>
    struct Dice(int seed)
    {
        uint _state = (uint)seed * 747796405u + 2891336453u;

        public float Next()
        {
            _state = _state * 747796405u + 2891336453u;
            var word = ((_state >> (int)((_state >> 28) + 4)) ^ _state) * 277803737u;
            return (word >> 22 ^ word) / 4294967296f;
        }

        public float Between((float Least, float Most) range) => range.Least + (range.Most - range.Least) * Next();
    }
}
