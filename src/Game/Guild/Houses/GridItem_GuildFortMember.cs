namespace GaleHarbour;

/// <summary>A member whose fleet gathers at the fortress.</summary>
public sealed class GridItem_GuildFortMember : Row<RallyInfo.Member>
{
    public enum Components { Sprite_LordPortrait, Label_UserName, Label_Ship, Label_Pirate, Button_ShipDetail2 }

    protected override void BindEvents() => BindButton(Components.Button_ShipDetail2, () => WatchtowerDetail3Dlg.OpenFor(Record));

    protected override void Show(RallyInfo.Member lord)
    {
        SetPortrait_Lord(Components.Sprite_LordPortrait, lord.Face, lord.Patron);
        SetText(Components.Label_UserName, lord.Name);
        SetText(Components.Label_Ship, lord.Ships.Length, true);
        SetText(Components.Label_Pirate, lord.Troops, true);
    }
}
