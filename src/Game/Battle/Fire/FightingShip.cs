namespace GaleHarbour;

/// <summary>
/// How a ship of the line moves: she rides the waves, heels when she fires, staggers when she is hit, burns and sinks. Monsters of
/// the sea strike out instead, and dive when they are beaten.
/// </summary>
public sealed class FightingShip : Component
{
    const float Sinking = 9;

    readonly ParamSet _sails = new();
    readonly int[] _fires = [-1, -1, -1, -1];
    Node _rocks = null!, _water = null!;
    StateAnim? _beast;
    double _fired = -99, _struck = -99, _sinks = double.PositiveInfinity;
    float _damage, _side = 1;

    public Puffs Air = null!;
    public bool IsBeast => _beast != null;
    /// <summary>Monsters are larger when there are few of them.</summary>
    public void Grow(float size) => _rocks.LocalScale = _water.LocalScale = new(size);

    /// <summary>From 0, whole, to 1, a wreck: from 0.3 on her sails tear, from 0.5 on she burns.</summary>
    public float Damage
    {
        get => _damage;
        set
        {
            _damage = value;
            Burn();
        }
    }

    /// <summary>Her side's sails, or the way to the other side.</summary>
    public void Paint(int side)
    {
        if (IsBeast && _rocks.Find("Model") is { } beast) beast.LocalAngles = new(0, side == 0 ? 90 : -90, 0);
        for (var i = 0; i < 2; i++)
            if (Node.Find("Sails" + i) is { } sails)
            {
                sails.On = i == side;
                sails.Get<MeshShow>()!.Overrides = _sails;
            }
    }

    /// <summary>Her lord's dyes, if he has painted her, instead of her side's.</summary>
    public void Dye(CombatShipSailPainting dyes) => ShipDyeController.Fill(_sails, dyes);

    /// <summary>One broadside towards a point: flashes run along the hull, the smoke rolls out, she heels away.</summary>
    public void Fire(Vector3 at)
    {
        _side = Vector3.Dot(Node.Right, at - Node.Pos) > 0 ? 1 : -1;
        _fired = Clock.Now;
        if (IsBeast)
        {
            _beast!.Play("Attack");
            var mouth = Node.Pos + Vector3.Normalize(at - Node.Pos) * 0.35f;
            foreach (var recipe in (PuffRecipe[])[PuffRecipe.Spray, PuffRecipe.Rings])
                Air.Throw(recipe, mouth with { Y = 0.04f }, 1.2f);
            return;
        }
        var way = Vector3.Normalize(Node.Right * _side + new Vector3(0, 0.08f, 0));
        for (var i = 0; i < 4; i++)
        {
            var muzzle = Node.ToWorld(new(_side * 0.2f, 0.1f, 0.24f - i * 0.15f));
            var delay = i * 0.05f;
            Air.Throw(PuffRecipe.Flash, muzzle, muzzle + way * 0.12f, way, 1, delay);
            Air.Throw(PuffRecipe.GunSmoke, muzzle, muzzle, way, 1, delay);
            Air.Throw(PuffRecipe.Spark, muzzle, muzzle, way, 0.7f, delay);
        }
        Air.Throw(PuffRecipe.FlashLight, Node.ToWorld(new(_side * 0.3f, 0.1f, 0)), 1);
    }

    public void Strike(Vector3 at, Vector3 way)
    {
        _struck = Clock.Now;
        var back = Vector3.Normalize(new Vector3(0, 0.9f, 0) - way * 0.7f);
        Air.Throw(PuffRecipe.FlashLight, at, 0.7f);
        Air.Throw(PuffRecipe.Flash, at, 0.8f);
        Air.Throw(PuffRecipe.Spark, at, at, back);
        Air.Throw(IsBeast ? PuffRecipe.Spray : PuffRecipe.Splinter, at, at, back);
        Air.Throw(PuffRecipe.Dust, at, at, back);
    }

    /// <summary>She goes down within nine seconds, over the side that she fired to.</summary>
    public void Sink()
    {
        if (_sinks < double.PositiveInfinity) return;
        _sinks = Clock.Now;
        _beast?.Play("Die");
        Air.Throw(PuffRecipe.Boil, Node.ToWorld(new(0, 0.03f, -0.45f)), Node.ToWorld(new(0, 0.03f, 0.45f)), Vector3.UnitY);
    }

    protected override void Created()
    {
        _rocks = Node.Find("Rocks")!;
        _water = Node.Find("Waterline")!;
        _beast = Node.GetBelow<StateAnim>(true);
        if (_beast is not { } beast) return;
        beast.Ended += state =>
        {
            if (state != "Die") beast.Play("Idle");
        };
        beast.Play("Idle", 0, Random.Shared.NextSingle());   // not all in step
    }

    protected override void Animate()
    {
        float now = Clock.Swing, fired = (float)(Clock.Now - _fired), struck = (float)(Clock.Now - _struck),
            sunk = Math.Clamp((float)(Clock.Now - _sinks) / Sinking, 0, 1),
            phase = Node.Pos.X * 3 + Node.Pos.Z;
        Vector3 at = Node.Pos, ahead = Node.Forward * 0.35f, side = Node.Right * 0.2f;
        float bow = Swell.Height(at.X + ahead.X, at.Z + ahead.Z, now), stern = Swell.Height(at.X - ahead.X, at.Z - ahead.Z, now);
        float right = Swell.Height(at.X + side.X, at.Z + side.Z, now), left = Swell.Height(at.X - side.X, at.Z - side.Z, now);
        if (IsBeast)
        {
            _rocks.LocalPos = _water.LocalPos = new(0, (bow + stern) / 2, 0);
            _rocks.LocalAngles = new(0, 0, 3.5f * MathF.Exp(-struck * 2.4f) * MathF.Sin(Math.Min(struck, 20) * 11));
            _water.On = sunk < 0.1f;
            _rocks.On = sunk < 0.25f;
            return;
        }
        var pitch = -MathF.Atan2(bow - stern, 0.7f) * 57 * 0.8f - 24 * sunk * sunk;
        var roll = MathF.Atan2(right - left, 0.4f) * 57 * 0.5f + 2.2f * MathF.Sin(now * 0.9f + phase) - 4;
        roll += _side * 9 * MathF.Exp(-fired * 1.3f) * MathF.Sin(Math.Min(fired, 20) * 3.6f);
        roll += 3.5f * MathF.Exp(-struck * 2.4f) * MathF.Sin(Math.Min(struck, 20) * 11);
        roll += 52 * sunk * sunk * (3 - 2 * sunk) * -_side;
        _rocks.LocalAngles = new(pitch, 0, roll);
        _rocks.LocalPos = new(0, (bow + stern) / 2 - 0.62f * sunk * sunk, 0);
        _water.LocalAngles = new(-MathF.Atan2(bow - stern, 0.7f) * 57, 0, 0);
        _water.LocalPos = new(0, (bow + stern) / 2, 0);
        _water.On = sunk < 0.3f;
        _rocks.On = sunk < 1;

        // The wind comes in gusts; a broadside shakes the cloth.
        var fill = 0.3f + 0.22f * MathF.Sin(now * 0.7f + at.Z * 0.6f) + 0.25f * MathF.Exp(-fired * 3) * MathF.Sin(Math.Min(fired, 9) * 21)
            - 0.8f * sunk;
        _sails.Set("_Belly", new Vector4(Node.Forward * (fill * 0.14f), 0));
        _sails.Set("_Torn", new Vector4(Math.Clamp(_damage - 0.25f, 0, 0.75f) * 0.9f, phase * 7, 0, 0));
        if (_fires[0] < 0) return;
        for (var i = 0; i < 4; i++)
        {
            Vector3 from = _rocks.ToWorld(new(0, 0.17f, -0.28f)), to = _rocks.ToWorld(new(0, 0.16f, 0.12f));
            Air.Move(_fires[i], from, to);
        }
        if (sunk > 0.8f) PutOut();
    }

    protected override void TurnedOff() => PutOut();

    void Burn()
    {
        if (_damage < 0.5f || IsBeast) PutOut();
        else if (_fires[0] < 0)
            foreach (var (i, recipe) in ((PuffRecipe[])[PuffRecipe.Fire, PuffRecipe.FireGlow, PuffRecipe.Embers, PuffRecipe.BlackSmoke])
                .Index()) _fires[i] = Air.Throw(recipe, Node.Pos);
    }

    void PutOut()
    {
        for (var i = 0; i < 4; i++)
        {
            if (_fires[i] >= 0) Air.Stop(_fires[i]);
            _fires[i] = -1;
        }
    }
}
