namespace GaleHarbour;

/// <summary>A package that the gold store points out.</summary>
public sealed class GridItem_Banner : Row<PackageShopItem>
{
    public enum Components
    {
        Event_image_03, Label_Tittle_01, Label_Gold_Price_01, Button_Banner_01, Label_Banner_Buy_01,
    }

    public override void BindControls()
    {
        GetControl<Picture>(Components.Event_image_03).KeepsShape = true;
    }

    protected override void BindEvents() => BindButton(Components.Button_Banner_01, () => StoreItemListDlg.Show(Record));

    protected override void Show(PackageShopItem package)
    {
        GetControl<Picture>(Components.Event_image_03).Texture = package.Picture;
        SetText(Components.Label_Tittle_01, package.Title);
        SetText(Components.Label_Gold_Price_01, package.Gold == 0 ? ""
            : $"{package.Gold:N0} {Text("UI_GOLDSHOP_GOLD")}");
        SetText(Components.Label_Banner_Buy_01, package.PriceText);
    }
}
