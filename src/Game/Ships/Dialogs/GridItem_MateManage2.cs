namespace GaleHarbour;

/// <summary>A navigator in a list: face, name, level, element, and the ship that he or she steers.</summary>
public sealed class GridItem_MateManage2 : Row<ShipMate>
{
    public enum Components { Button_Management, Sprite_Select, ChiefNavigator, Sprite_ItemImage, Label_NavigatorName, Label_Lvl, Sprite_Tier, Label_Tier,
        Sprite_Properties, Sprite_Use, Label_Ship, New, Sprite_Upgrade }

    protected override void BindEvents() => BindButton(Components.Button_Management, Choose);

    protected override void Show(ShipMate mate)
    {
        if (NavigatorCard.RowOf(mate) is not { } row) return;
        var (known, ship) = (mate.mateID > 0, User.Instance.Ships.GetShipFromShipID(mate.shipID));
        SetPortrait_ShipMate(Components.Sprite_ItemImage, mate.mateKind, known);
        SetBorder_ShipMate(Components.ChiefNavigator, mate.borderType);
        SetText(Components.Label_NavigatorName, Text(row.mateNameText));
        SetText(Components.Label_Lvl, known ? PublicUIMethod.GetLevelString(mate.level) : "");
        SetText(Components.Label_Tier, row.mateGrade, false);
        SetSprite(Components.Sprite_Properties, PublicUIMethod.GetTalismanSpriteName((eSHIPMATE_ATTRIBUTE)row.mateAttribute));
        SetActive(Components.Sprite_Use, ship != null);
        SetText(Components.Label_Ship, ship?.GetShipName() ?? "");
        SetActive(Components.New, known && NavigatorManagementDlg2.IsNew(mate.mateKind));
        SetActive(Components.Sprite_Upgrade, known && mate.CanLevelUp());
        SetActive(Components.Sprite_Select, IsChosen);
    }
}
