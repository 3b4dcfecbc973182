namespace GaleHarbour;

/// <summary>Somebody who could steer a ship whose row is unfolded.</summary>
public sealed record ShipNavigator(Ship Ship, ShipMate Mate)
{
    public bool IsAboard => Mate.mateKind == Ship.shipMateKind;
}

/// <summary>A tap sends him aboard, or ashore again.</summary>
public sealed class GridItem_ShipNavigator : Row<ShipNavigator>
{
    public enum Components { Button_Navigator, Sprite_Glow, ChiefNavigator, Sprite_Portrait, Sprite_Properties, Label_Lvl }

    protected override void BindEvents() => BindButton(Components.Button_Navigator,
        () => NavigatorOrganizationDlg.Send(Record.Ship, Record.IsAboard ? null : Record.Mate));

    protected override void Show(ShipNavigator choice)
    {
        var row = TableShipMateInfo.Instance.Get(choice.Mate.mateKind);
        SetActive(Components.Sprite_Glow, choice.IsAboard);
        SetPortrait_ShipMate(Components.Sprite_Portrait, choice.Mate.mateKind);
        SetBorder_ShipMate(Components.ChiefNavigator, choice.Mate.borderType);
        SetSprite(Components.Sprite_Properties, PublicUIMethod.GetTalismanSpriteName((eSHIPMATE_ATTRIBUTE)(row?.mateAttribute ?? 0)));
        SetText(Components.Label_Lvl, PublicUIMethod.GetLevelString(choice.Mate.level));
    }
}
