namespace GaleHarbour;

/// <summary>A box is opened; what was in it is shown by the next one.</summary>
/// <param name="price">What the shop takes for it: a dearer box looks it. 0 for one that looks like its item.</param>
public sealed class OpenPackageDirection(NrItemDataInfo box, eOPEN_PACKAGE_EFFECT_TYPE effect, int price = 0)
    : FormDirection<OpenPackageDlg>
{
    public override bool StandsAlone => false;
    public override bool CanStart => Anywhere;

    protected override void Fill(OpenPackageDlg form) => form.Open(box, effect, price);
}
