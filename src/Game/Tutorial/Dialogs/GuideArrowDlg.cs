namespace GaleHarbour;

/// <summary>An arrow that bounces over a button until it is tapped or gone.</summary>
public sealed class GuideArrowDlg : UIForm
{
    public enum Components { Ring, Sprite_GuideArrow }

    const float Away = 78, Bounce = 10;

    Node? _target;
    bool _below;

    public Node? Target => OrNull(_target);

    public override void BindUIControls() => BindControl<Components>();
    public override void Init() => (ignoreDeviceEsc, ignoreOpenCheck) = (true, true);

    /// <param name="below">It stands below the button and points up, as at the top of the screen.</param>
    public void Guide(Node target, bool below = false)
    {
        Forget();
        (_target, _below) = (target, below);
        Listener.On(target).Click += Tapped;
        if (GetGameObject(Components.Ring) is { } ring) ring.LocalRot = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, below ? MathF.PI : 0);
        Open();
    }

    void Tapped(Node target) => Close();

    void Forget()
    {
        if (OrNull(_target)?.Get<Listener>() is { } listener) listener.Click -= Tapped;
        _target = null;
    }

    protected override void Frame()
    {
        if (Closing) return;
        if (OrNull(_target) is not { OnInScene: true } target || GetGameObject(Components.Ring) is not { } ring)
        {
            Close();
            return;
        }
        ring.Pos = target.Pos;
        ring.LocalPos += new Vector3(0, (Away + Bounce * MathF.Sin(Clock.Now * 6)) * (_below ? -1 : 1), 0);
    }

    public override void Close_End()
    {
        Forget();
        base.Close_End();
    }
}
