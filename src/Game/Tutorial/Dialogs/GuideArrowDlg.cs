namespace GaleHarbour;

/// <summary>An arrow that bounces over a button until it is tapped or gone.</summary>
[Form(Idle = true)]
public sealed class GuideArrowDlg : UIForm
{
    public enum Components { Ring, Sprite_GuideArrow, Sprite_Finger }
    public enum Side { Above, Below, Right }

    const float Away = 78, Half = 44, Bounce = 10, Fits = 520;
    /// <summary>How far the finger slides and how long that takes, how long it rests before, and how far below it stands.</summary>
    const float Slides = 200, SlideSeconds = 1, Rests = 0.5f, Below = 44;

    Node? _target;
    Side _from;
    bool _slides;

    public Node? Target => OrNull(_target);
    /// <summary>What a finger points at on the sea.</summary>
    public FieldObject? Thing => Visible ? Target?.Get<FieldObject>() : null;

    public override void Init() => (ignoreDeviceEsc, ignoreOpenCheck) = (true, true);

    /// <param name="from">Where it stands; at the top of the screen it goes below the button by itself.</param>
    public void Guide(Node target, Side from = Side.Above)
    {
        Forget();
        _target = target;
        _from = from;
        _slides = false;
        Listener.On(target).Click += Tapped;
        ShowKind();
        Open();
        Place();
    }

    /// <summary>A finger slides along a slider again and again, until that is touched.</summary>
    public void Slide(Node slider)
    {
        Guide(slider);
        _slides = true;
        ShowKind();
    }

    /// <summary>A finger taps at something on the sea, until the player does.</summary>
    public void PointAt(FieldObject thing)
    {
        Guide(thing.Node);
        ShowKind();
    }

    void ShowKind()
    {
        var finger = _slides || Target?.Get<FieldObject>() != null;
        SetActive(Components.Ring, !finger);
        SetActive(Components.Sprite_Finger, finger);
    }

    void Tapped(Node target) => Close();

    void Forget()
    {
        if (OrNull(_target)?.Get<Listener>() is { } listener) listener.Click -= Tapped;
        _target = null;
    }

    protected override void Frame()
    {
        if (!Closing) Place();
    }

    void Place()
    {
        if (OrNull(_target) is not { OnInScene: true } target || GetGameObject(Components.Ring) is not { } ring)
        {
            Close();
            return;
        }
        if (GetGameObject(Components.Sprite_Finger) is not { } finger) return;
        if (Thing is { } thing)
        {
            if (UiCamera.Of(Node.Layer)?.Camera is not { } mine
                || GameCameraController.Instance?.GetCamera(GameCameraController.CameraLayerType.C1) is not { } scene) return;
            var at = scene.WorldToScreen(thing.Middle);
            finger.LocalPos = Node.ToLocal(mine.ScreenToWorld(new(at.X, at.Y, mine.Near))) with { Z = 0 }
                + new Vector3(0, Bounce * MathF.Sin(Clock.Swing * 6) - Below, 0);
            return;
        }
        if (_slides)
        {
            var along = Math.Max(0, Clock.Swing % (Rests + SlideSeconds) - Rests) / SlideSeconds;
            finger.Pos = target.Pos;
            finger.LocalPos += new Vector3(Slides * (along - 0.5f), -Below, 0);
            return;
        }
        // Over a page the bars lie off the screen, and the arrow's tip would still look in.
        ring.On = !IsCovered(target)
            && (target.GetAbove<UIForm>() is not (MainTopDlg or MainBottomDlg) || !UIFormManager.Instance.AnyOpen(form => form.HidesBars));
        ring.Pos = target.Pos;
        var bounce = Bounce * MathF.Sin(Clock.Swing * 6);
        if (_from == Side.Right)   // as far as the window has room beside it
        {
            var edge = ring.LocalPos.X + (target.Get<Widget>()?.Width ?? 0) / 2 + Half;
            var last = (Node.GetAbove<UiRoot>()?.Width ?? float.MaxValue) / 2 - Half;
            ring.LocalRot = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -MathF.PI / 2);
            ring.LocalPos = ring.LocalPos with { X = Math.Min(edge, last - Bounce) + bounce };
            return;
        }
        var below = _from == Side.Below || ring.LocalPos.Y > Fits;
        ring.LocalRot = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, below ? MathF.PI : 0);
        ring.LocalPos += new Vector3(0, (Away + bounce) * (below ? -1 : 1), 0);
    }

    /// <summary>Another form lies over it: the player answers that one first.</summary>
    public static bool IsCovered(Node target) => UiCamera.Of(target.Layer) is { } camera
        && IsCovered(target, camera.Camera.WorldToScreen(target.Pos));

    public static bool IsCovered(Node target, Vector3 at) => UiCamera.At(new(at.X, at.Y))?.GetAbove<UIForm>() is { } form
        and not (HeadupDlg or SpotGuideDlg) && form != target.GetAbove<UIForm>();

    public override void Close_End()
    {
        Forget();
        base.Close_End();
    }
}
