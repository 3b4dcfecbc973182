namespace GaleHarbour;

/// <summary>A lord whose ships lie in a city at war.</summary>
public sealed class GridItem_TradeCityDetail : Row<TradeCityTroopInfo>
{
    public enum Components { Sprite_LordPortrait, Label_UserName, Label_ShipNum, Label_UnitNum, Label_BattlePower }

    public override void BindControls() => BindControl<Components>();

    protected override void Show(TradeCityTroopInfo troop)
    {
        SetPortrait_Lord(Components.Sprite_LordPortrait, troop.LordImageID);
        SetText(Components.Label_UserName, PublicUIMethod.MergeGuildAndLrodName(troop.GuildName, troop.UserName));
        SetText(Components.Label_ShipNum, troop.TroopShipNum, true);
        SetText(Components.Label_UnitNum, troop.TroopUnitNum, true);
        SetText(Components.Label_BattlePower, troop.BattlePower, true);
    }
}
