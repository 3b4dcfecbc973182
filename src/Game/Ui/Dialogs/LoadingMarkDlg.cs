namespace GaleHarbour;

/// <summary>Keeps all touches away while the player waits, and shows a wheel when that takes longer than a moment.</summary>
[Form(AlwaysSeen = true, LeavesBlock = true, Covers = true, Above = 950)]
public sealed class LoadingMarkDlg : UIForm
{
    const float DegreesASecond = 150, Moment = 0.4f;

    Node? _mark, _wheel;
    double _since;

    public override void Init()
    {
        IsStatic = true;
        ignoreDeviceEsc = true;
        ignoreOpenCheck = true;
        (_mark, _wheel) = (Node.Find("Mark"), Node.Find("Sprite_Wheel"));
    }

    public override void Open()
    {
        base.Open();
        Owner.SetPanelDepth_ByLastDepth(this);
        _since = Clock.RealNow;
        _mark?.On = false;
    }

    protected override void Frame()
    {
        _mark?.On = Clock.RealNow > _since + Moment;
        if (_wheel != null) _wheel.LocalAngles = new(0, 0, (float)(-Clock.RealNow * DegreesASecond % 360));
    }
}
