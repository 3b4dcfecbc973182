namespace GaleHarbour;

/// <summary>Turns while the game waits for the server.</summary>
public sealed class LoadingMarkDlg : UIForm
{
    const float DegreesASecond = 150;

    Node? _wheel;

    public override void Init()
    {
        (IsStatic, ignoreDeviceEsc, ignoreOpenCheck) = (true, true, true);
        _wheel = Node.Find("Sprite_Wheel");
    }

    public override void Open()
    {
        base.Open();
        Owner.SetPanelDepth_ByLastDepth(this);
    }

    protected override void Frame()
    {
        if (_wheel != null) _wheel.LocalAngles = new(0, 0, -Clock.RealNow * DegreesASecond % 360);
    }
}
