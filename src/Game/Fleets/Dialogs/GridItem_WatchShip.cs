namespace GaleHarbour;

/// <summary>A ship of somebody's fleet: who leads her, and who is aboard.</summary>
public sealed class GridItem_WatchShip : Row<Ship>
{
    public enum Components
    {
        Sprite_Ship, Label_Tier, Label_Name, Label_ShipPower,
        Sprite_Soldier_1, Sprite_Soldier_2, Sprite_Soldier_3, Sprite_Soldier_4, Sprite_Soldier_5,
        Label_Lord_1, Label_Lord_2, Label_Lord_3, Label_Lord_4, Label_Lord_5, Button_NavigatorPortrait, ChiefNavigator,
    }

    const int MostKinds = 5;

    protected override void Show(Ship ship)
    {
        SetSprite(Components.Sprite_Ship, ship.GetShipInfo?.shipIconName ?? "ship");
        SetText(Components.Label_Tier, ship.GetTier(), false);
        SetText(Components.Label_Name, ship.shipName != "" ? Markup.Escape(ship.shipName) : Text(ship.GetShipInfo?.strName ?? ""));
        SetText(Components.Label_ShipPower, string.Format(Text("UI_COMMON_LEVEL_FORMAT"), ship.shipLevel));
        var crew = ship.freightInfoDic.Values.Where(load => load is { freightType: 0, freightKind: > 0, curLoadage: > 0 }).ToArray();
        for (var i = 0; i < MostKinds; i++)
        {
            SetActive(Components.Sprite_Soldier_1 + i, i < crew.Length);
            SetActive(Components.Label_Lord_1 + i, i < crew.Length);
            if (i >= crew.Length) continue;
            SetPortrait_Pirate(Components.Sprite_Soldier_1 + i, crew[i].freightKind);
            SetText(Components.Label_Lord_1 + i, crew[i].curLoadage, true);
        }
        SetActive(Components.Button_NavigatorPortrait, ship.shipMateKind > 0);
        if (ship.shipMateKind > 0) SetPortrait_ShipMate(Components.Button_NavigatorPortrait, ship.shipMateKind);
        SetBorder_ShipMate(Components.ChiefNavigator, ship.shipMateBorderType);
        Node.Get<Cell>()?.Lay();
    }
}
