namespace GaleHarbour;

/// <summary>The camera of the story's sea.</summary>
public sealed class CamComponent_Story : CamComponent_Field
{
    protected override string SetName => "StoryCam";

    /// <summary>While a finger points at something, a tap anywhere is meant for that.</summary>
    public override bool OnClickProc(Ray ray, int mask)
    {
        if (UIFormManager.Instance.FindUIForm<GuideArrowDlg>() is not { Thing: { } there } finger) return base.OnClickProc(ray, mask);
        finger.Close();
        there.OnClick();
        return true;
    }
    protected override float Closeness => 1;
}
