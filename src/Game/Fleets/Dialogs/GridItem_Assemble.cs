namespace GaleHarbour;

/// <summary>One who guards a port.</summary>
public sealed class GridItem_Assemble : Row<RallyInfo.Member>
{
    public enum Components { Button_LordPortrait, Label_UserName, Label_Troops, Label_ShipCount, Label_Level, Button_DetailInfo }

    protected override void BindEvents() =>
        BindButton(Components.Button_DetailInfo, () => UIFormManager.Instance.FindUIForm<FleetSupportDlg>()?.Look(Record));

    protected override void Show(RallyInfo.Member helper)
    {
        SetPortrait_Lord(Components.Button_LordPortrait, helper.Face, helper.Patron);
        SetText(Components.Label_UserName, helper.Name);
        SetText(Components.Label_Level, PublicUIMethod.GetCastleLevelString(helper.Level));
        SetText(Components.Label_ShipCount, helper.Ships.Length, true);
        SetText(Components.Label_Troops, helper.Troops, true);
    }
}
