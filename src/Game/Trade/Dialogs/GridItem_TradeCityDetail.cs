namespace GaleHarbour;

/// <summary>A lord whose ships lie in a city at war.</summary>
public sealed class GridItem_TradeCityDetail : Row<RallyInfo.Member>
{
    public enum Components
    {
        Sprite_LordPortrait, Sprite_Leader, Label_UserName, Label_ShipNum, Label_UnitNum, Label_BattlePower, Button_DetailInfo,
    }

    protected override void BindEvents() => BindButton(Components.Button_DetailInfo, () => WatchtowerDetail3Dlg.OpenFor(Record));

    protected override void Show(RallyInfo.Member lord)
    {
        SetPortrait_Lord(Components.Sprite_LordPortrait, lord.Face, lord.Patron);
        SetActive(Components.Sprite_Leader, lord.Leads);
        SetText(Components.Label_UserName, lord.Name);
        SetText(Components.Label_ShipNum, lord.Ships.Length, true);
        SetText(Components.Label_UnitNum, lord.Troops, true);
        SetText(Components.Label_BattlePower, lord.Power, true);
    }
}
