namespace GaleHarbour;

/// <summary>
/// Shows a ship or another model in a form, on a sea of its own. It turns slowly, and goes with the player's finger.
/// A line <c>View_Ship:model h=300</c> makes one; then <c>GetControl&lt;ModelView>(Components.View_Ship).Show(ship)</c>.
/// </summary>
public sealed class ModelView : Component
{
    /// <summary>Where the stages stand, far below everything, and how far from each other.</summary>
    const float Below = -4000, Apart = 500, SeaRadius = 170;
    const float Fov = 30, Pitch = 13, FirstTurn = 140, Idle = 7, Calms = 2.2f;
    const int SharpestSide = 1400;

    /// <summary>Whose stage stands at each place. That of a closed form is free again: far out, models would tremble.</summary>
    static readonly PerWorld<List<ModelView>> _stages = new(() => []);

    static readonly Color _dark = Color.Hex("1C4A63");

    /// <summary>Always a fine day, whatever the hour in the port.</summary>
    static readonly (string Name, Vector4 Value)[] _day =
        [("_Night", default), ("_Haze", default), ("_SunTint", new(1.04f, 1, 0.93f, 1)), ("_ShadeTint", new(0.47f, 0.54f, 0.72f, 1)),
            ("_FakeLightDir", new(0.55f, -0.75f, 0.35f, 0))];

    Picture _picture = null!;
    Node? _stage, _table, _model;
    Camera _eye = null!;
    Vector3 _middle, _focus;
    float _far, _closeness = 1, _turn, _speed = Idle;
    int _kind;
    bool _held, _isClose;

    /// <summary>What is shown now.</summary>
    public Node? Model => OrNull(_model);

    protected override void Created()
    {
        _picture = Node.GetBelow<Picture>(includeOff: true)!;
        var touch = Listener.On(_picture.Node);
        touch.Press = (_, down) =>
        {
            _held = down;
            if (down) _speed = 0;
        };
        touch.Drag = Turn;
    }

    void Turn(Node _, Vector2 delta)
    {
        var degrees = -delta.X * 180 / Math.Max(1, _picture.Width);
        _turn += degrees;
        _speed = Math.Clamp(degrees / Math.Max(Clock.Delta, 0.001f), -240, 240);
    }

    /// <summary>Shows a ship of the player with her painted sails.</summary>
    public void Show(Ship ship)
    {
        Show(KindId.GetKindValue(RecycleType.Object, ship.GetTerritoryShipRecyclerKind()));
        _model?.Get<ShipDyeController>()?.Paint(ship.GetShipSailPaintingInfo());
    }

    /// <summary>Shows any model, by its recycle key.</summary>
    /// <param name="around">What should be seen of it; otherwise all that takes taps.</param>
    public void Show(int kind, Box? around = null)
    {
        if (_kind == kind && Ok(_model)) return;
        GiveBack();
        if (_stage == null) Build();
        if (RecycleManager.Instance.AcquireInstance(kind) is not { } model) return;
        (_kind, _model) = (kind, model);
        model.SetParent(_table, keepWorld: false);
        model.LocalPos = default;
        model.LocalRot = Quaternion.Identity;
        model.LocalScale = Vector3.One;
        model.On = true;
        model.SetLayerDeep((int)Layer.Ship);
        foreach (var part in model.AllBelow<MeshShow>(includeOff: true)) Brighten(part.Overrides ??= new());
        Place(around ?? (model.Get<BoxShape>() is { } touch ? Box.Around(touch.Center, touch.Size) : Box.Around(new(0, 2, 0), new(4))));
        _turn = FirstTurn;
        _closeness = 1;
        _isClose = false;
        _focus = _middle;
    }

    static void Brighten(ParamSet look)
    {
        foreach (var (name, value) in _day) look.Set(name, value);
    }

    /// <summary>Turns a part of the model to the player and comes closer to it; the others become shapes in the dark.</summary>
    /// <param name="at">From -1 to 1 in the box around the model.</param>
    /// <param name="turn">From which side it is seen, in degrees.</param>
    /// <param name="part">The node that stays lit; without a name all of it does.</param>
    public void Focus(Vector3 at, float turn, float closeness, string part = "")
    {
        const float Seconds = 0.7f;
        if (_model?.Get<BoxShape>() is not { } box) return;
        foreach (var mesh in _model.AllBelow<MeshShow>(includeOff: true))
            if (mesh.Overrides is { } look)
            {
                look.Set("_DamageColor", _dark);
                look.Set("_DamageBlend", part != "" && mesh.Node.Name != part && mesh.Node.Name is "Hull" or "Sails" ? 0.72f : 0);
            }
        var (from, near, seen, to) = (_focus, _closeness, _turn, box.Center + at * box.Size / 2);
        var way = ((turn - seen) % 360 + 540) % 360 - 180;
        _isClose = true;
        Tween.Kill(this);
        Tween.Float(0, 1, Seconds,
            t => (_focus, _closeness, _turn) = (Vector3.Lerp(from, to, t), near + (closeness - near) * t, seen + way * t),
            this).Ease(Ease.InOutSine);
    }

    /// <summary>Far enough to see all of it from each side.</summary>
    void Place(Box box)
    {
        _middle = box.Center;
        _far = Math.Max(box.Size.Y * 0.57f, Math.Max(box.Size.X, box.Size.Z) * 0.56f) / MathF.Tan(Fov / 2 * MathF.PI / 180);
    }

    void Build()
    {
        var stages = _stages.Value;
        var place = stages.FindIndex(view => !Ok(view));
        if (place < 0)
        {
            place = stages.Count;
            stages.Add(this);
        }
        stages[place] = this;
        _stage = new Node("Stage of " + Node.Name) { Layer = (int)Layer.Ship, Pos = new(Apart * place, Below, 0) };
        _table = new("Table", _stage);
        _eye = new Node("Eye", _stage).Add<Camera>();
        _eye.Mask = 1 << (int)Layer.Ship;
        _eye.Fov = Fov;
        _eye.Near = 0.5f;
        _eye.Far = Apart / 2;
        _eye.Clear = Color.Hex("BFE4EE");
        var sea = new Node("Sea", _stage) { Layer = (int)Layer.Ship }.Add<MeshShow>();
        var water = new Material(Shader.Water);
        Brighten(water.Params);
        (sea.Mesh, sea.Shared) = (Disc(), water);
    }

    /// <summary>Open water around the middle.</summary>
    static MeshData Disc()
    {
        const int Sides = 32;
        Vector3[] rim =
            [.. Enumerable.Range(0, Sides)
                .Select(i => new Vector3(MathF.Sin(MathF.Tau * i / Sides), 0, MathF.Cos(MathF.Tau * i / Sides)) * SeaRadius)];
        var deep = new Color(0, 0.72f, 0.4f);
        return new()
        {
            Points = [default, .. rim], Normals = [.. Enumerable.Repeat(Vector3.UnitY, Sides + 1)],
            Colors = [.. Enumerable.Repeat(deep, Sides + 1)],
            Tris = [.. Enumerable.Range(0, Sides).SelectMany(i => (int[])[0, i + 1, (i + 1) % Sides + 1])],
        };
    }

    protected override void LateFrame()
    {
        if (!Ok(_model) || _stage == null) return;
        if (!_held)
        {
            _speed += ((_isClose ? 0 : Idle) - _speed) * Math.Min(1, Clock.Delta * Calms);
            _turn += _speed * Clock.Delta;
        }
        _table!.LocalAngles = new(0, _turn, 0);
        var scale = 1 / UiRoot.PixelSize;
        var (width, height) =
            ((int)Math.Clamp(_picture.Width * scale, 8, SharpestSide), (int)Math.Clamp(_picture.Height * scale, 8, SharpestSide));
        if (_eye.Target is not { } target || (target.Width, target.Height) != (width, height))
            _picture.Texture = _eye.Target = new(width, height) { IsTarget = true, Name = Node.Name };
        var aspect = (float)width / height;
        var focus = Vector3.Transform(_focus, _table.LocalRot);
        _eye.Node.LocalAngles = new(Pitch, 0, 0);
        _eye.Node.LocalPos = focus - Vector3.Transform(Vector3.UnitZ, _eye.Node.LocalRot) * (_far * _closeness / Math.Min(1, aspect));
    }

    protected override void TurnedOn() => _stage?.On = true;
    protected override void TurnedOff()
    {
        if (Ok(_stage)) _stage.On = false;
        _held = false;
    }

    protected override void Destroyed()
    {
        GiveBack();
        if (Ok(_stage)) _stage.Destroy();
    }

    void GiveBack()
    {
        if (!Ok(_model)) return;
        foreach (var part in _model.AllBelow<MeshShow>(includeOff: true)) part.Overrides = null;
        _model.Get<ShipDyeController>()?.Paint(null);
        RecycleManager.Instance.ReleaseInstance(_kind, _model);
        _model = null;
    }
}
