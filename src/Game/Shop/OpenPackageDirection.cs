namespace GaleHarbour;

/// <summary>A box is opened; what was in it is shown by the next one.</summary>
public sealed class OpenPackageDirection(NrItemDataInfo box, eOPEN_PACKAGE_EFFECT_TYPE effect) : FormDirection<OpenPackageDlg>
{
    public override bool StandsAlone => false;
    public override bool CanStart => Anywhere;

    protected override void Fill(OpenPackageDlg form) => form.Open(box, effect);
}
