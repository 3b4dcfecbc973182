using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.GameCameraController;

namespace GaleHarbour.Tests;

public sealed class CameraTests : IDisposable
{
    const float Frame = 1 / 60f;

    readonly World.Back _world = new World().Enter();
    readonly HeadlessBackend _window = new();
    readonly GameCameraController _rig;

    public CameraTests()
    {
        Log.Sink = (_, _) => { };
        Clock.StepFrom(new(2030, 1, 1));
        Display.Backend = _window;
        UiRig.Make();
        _rig = Make();
        Enter(CamComponentType.Territory);
    }

    public void Dispose() => _world.Dispose();

    void Enter(CamComponentType stage)
    {
        _rig.SetCurComponent(stage, true);
        Run(3);
    }

    static void Run(float seconds)
    {
        for (; seconds > 0; seconds -= Frame) Loop.Tick(Frame);
    }

    void Drag(Vector2 from, Vector2 by, int frames, bool rest = false)
    {
        Send(InputKind.PointerMoved, from);
        Send(InputKind.PointerDown, from);
        for (var i = 1; i <= frames; i++) Send(InputKind.PointerMoved, from + by * i / frames);
        if (rest) Run(0.5f);
        Send(InputKind.PointerUp, from + by);
    }

    void Send(InputKind kind, Vector2 at, float amount = 0)
    {
        _window.Send(new InputEvent(kind) { At = at, Amount = amount });
        Loop.Tick(Frame);
    }

    /// <summary>The point of the ground that lies under a pixel.</summary>
    Vector3 Under(Vector2 pixel)
    {
        var ray = _rig.GetCamera(CameraLayerType.C0)!.ScreenRay(pixel);
        return ray.At(-ray.From.Y / ray.Along.Y);
    }

    [Fact]
    public void The_ground_stays_under_the_hand_and_goes_on_softly_when_it_lets_go()
    {
        Vector2 from = new(300, 500), by = new(120, 160);
        var held = Under(from);
        Drag(from, by, 20, rest: true);
        Assert.InRange(Vector3.Distance(held, Under(from + by)), 0, 0.2f);
        var rested = _rig.CamGroundPosition;
        Run(1);
        Assert.InRange(Vector3.Distance(rested, _rig.CamGroundPosition), 0, 0.05f);

        Drag(from, by, 6);
        var released = _rig.CamGroundPosition;
        Run(0.1f);
        var soon = Vector3.Distance(released, _rig.CamGroundPosition);
        Run(3);
        var all = Vector3.Distance(released, _rig.CamGroundPosition);
        Assert.True(soon > 0.5f && all > soon * 1.5f, $"{soon} after 0.1 s, {all} in all");
    }

    [Fact]
    public void The_wheel_leads_to_the_pointer_and_springs_back_at_the_limits()
    {
        Vector2 at = new(200, 800);
        var aimed = Under(at);
        Send(InputKind.Wheel, at, 3);
        Run(2);
        Assert.InRange(Vector3.Distance(aimed, Under(at)), 0, 0.1f);

        var most = _rig.GetCurComponent()!.ControllStock._ZOOM_MAX;
        for (var i = 0; i < 20; i++) Send(InputKind.Wheel, at, -1);
        Assert.True(_rig.TARGET_ZOOM > most);
        Run(2);
        Assert.Equal(most, _rig.TARGET_ZOOM);
        Assert.InRange(Vector3.Distance(_rig.CamPosition, _rig.CamGroundPosition), most - 0.1f, most + 0.1f);
    }

    [Fact]
    public void The_coast_cannot_be_left()
    {
        for (var i = 0; i < 15; i++) Drag(new(100, 100), new(500, 1000), 5);
        Run(3);
        Assert.True(_rig.GetCurComponent()!.IsValidPos(_rig.CamGroundPosition));
    }

    [Theory]
    [InlineData(CamComponentType.Territory, 10, 12)]
    [InlineData(CamComponentType.Territory, 900, -900)]   // where the bounds never let it arrive
    [InlineData(CamComponentType.Field, 3, 5)]
    [InlineData(CamComponentType.Field, -500, 5000)]
    public void A_locked_glide_ends_wherever_it_leads(CamComponentType stage, float x, float z)
    {
        Enter(stage);
        var (arrived, released) = (0, 0);
        _rig._onLockRelease = () => released++;
        _rig.SetTargetPos(new(x, 0, z), 0.3f, true, () => arrived++);
        Assert.True(_rig.LOCK);
        Run(4);
        Assert.Equal((false, 1, 1), (_rig.LOCK, arrived, released));
    }

    [Fact]
    public void A_glide_that_another_stage_should_make_does_not_lock_this_one_for_ever()
    {
        var arrived = 0;
        _rig.SetTargetPos(CamComponentType.Field, new(400, 0, 400), 0.3f, true, () => arrived++);
        Run(1);
        Assert.Equal((false, 1), (_rig.LOCK, arrived));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]   // the dialog's object is gone before it closes
    public void A_dialog_holds_the_camera_on_its_object_and_gives_it_back(bool vanishes)
    {
        var port = _rig.GetCurComponent()!;
        var (zoom, pos, stock) = (_rig.TARGET_ZOOM, _rig.CamGroundPosition, port.ControllStock);
        var hold = new Node("Building") { Pos = new(8, 0, 10) }.Add<CamController_Object>();
        hold.Set(0.1f);
        Run(2);   // the glide's own lock has ended by now
        Assert.InRange(Vector3.Distance(hold.Node.Pos, _rig.CamGroundPosition), 0, 0.05f);
        Drag(new(300, 500), new(200, 200), 10);
        Send(InputKind.Wheel, new(300, 500), 2);
        Run(1);
        Assert.InRange(Vector3.Distance(hold.Node.Pos, _rig.CamGroundPosition), 0, 0.05f);
        Assert.Equal(hold._zoomValue, _rig.TARGET_ZOOM);

        if (vanishes) hold.Node.Destroy();
        else hold.Reset();
        Run(3);
        Assert.InRange(Vector3.Distance(pos, _rig.CamGroundPosition), 0, 0.05f);
        Assert.Equal((zoom, stock._ZOOM_MIN, stock._ZOOM_MAX, false),
            (_rig.TARGET_ZOOM, port.ControllStock._ZOOM_MIN, port.ControllStock._ZOOM_MAX, _rig.LOCK));
    }

    sealed class Tapped : Component, IClicked
    {
        public int Taps;
        public void OnClick() => Taps++;
    }

    [Fact]
    public void A_tap_reaches_what_stands_there_and_a_drag_does_not()
    {
        var house = new Node("House") { Pos = Under(new(360, 700)), Layer = Layers.C1 };
        house.Add<BoxShape>().Size = new(3);
        var taps = house.Add<Tapped>();
        Send(InputKind.PointerDown, new(360, 700));
        Send(InputKind.PointerUp, new(360, 700));
        Assert.Equal(1, taps.Taps);
        Drag(new(360, 700), new(60, 0), 5);
        Assert.Equal(1, taps.Taps);
    }
}
