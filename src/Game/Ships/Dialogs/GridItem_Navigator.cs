namespace GaleHarbour;

/// <summary>Somebody who could steer a ship; or nobody.</summary>
public sealed class GridItem_Navigator : Row<ShipMate>
{
    public enum Components { Navigator, Fx_Sprite_Glow, ChiefNavigator, Sprite_Portrait, Label_Lvl_1, Sprite_Properties1 }

    protected override void BindEvents() => BindButton(Components.Navigator, Choose);

    protected override void Show(ShipMate mate)
    {
        var row = NavigatorCard.RowOf(mate);
        if (row == null) SetSprite(Components.Sprite_Portrait, "cross");
        else SetPortrait_ShipMate(Components.Sprite_Portrait, mate.mateKind);
        SetBorder_ShipMate(Components.ChiefNavigator, mate.borderType);
        SetText(Components.Label_Lvl_1, row == null ? "" : PublicUIMethod.GetLevelString(mate.level));
        SetActive(Components.Sprite_Properties1, row != null);
        if (row != null)
            SetSprite(Components.Sprite_Properties1, PublicUIMethod.GetTalismanSpriteName((eSHIPMATE_ATTRIBUTE)row.mateAttribute));
        SetActive(Components.Fx_Sprite_Glow, IsChosen);
    }
}
