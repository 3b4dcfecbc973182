namespace GaleHarbour;

/// <summary>So much gold, and a button with its price.</summary>
public sealed class GoldShopGridItem : Row<GoldShopItem>
{
    public enum Components { Sprite_Gold, Label_Gold1, Button_Buy1, Label_Buy1 }

    protected override void BindEvents() => BindButton(Components.Button_Buy1, Ask);

    static string Gold(GoldShopItem offer) => $"{offer.Gold:N0}";

    protected override void Show(GoldShopItem offer)
    {
        if (offer.Row is { } row) SetSprite(Components.Sprite_Gold, row.atlasName, row.itemIcon);
        SetText(Components.Label_Gold1, $"{Gold(offer)} {Text("UI_GOLDSHOP_GOLD")}");
        SetText(Components.Label_Buy1, PublicUIMethod.GetPriceInfo((int)offer.price));
    }

    void Ask()
    {
        var offer = Record;
        UIFormManager.Instance.OpenUIForm<SpecialStoreRatioDlg>()?.Set(Text("UI_GOLDSHOP_TITLE_GOLD"),
            string.Format(Text("UI_GOLDSHOP_CONFIRM_BUY_MESSAGE"), Gold(offer), PublicUIMethod.GetPriceInfo((int)offer.price)), offer.price,
            () =>
            {
                PublicSoundMethod.PlayBuyGold();
                User.Instance.GoldShop.SendGS_SHOP_GOLD_PURCHASE_REQ(offer);
            }, showsChances: false);
    }
}
