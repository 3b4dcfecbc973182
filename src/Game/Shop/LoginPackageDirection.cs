namespace GaleHarbour;

/// <summary>What the shop has put into its window today. It waits until the player has nothing else before him.</summary>
public sealed class LoginPackageDirection : FormDirection<StoreLoginPackageDlg3>
{
    public override bool StandsAlone => false;   // the question before a purchase lies above it
    public override bool CanStart => base.CanStart && IsQuiet;

    protected override void Fill(StoreLoginPackageDlg3 form) => form.ShowShopPackage();
}
