namespace GaleHarbour;

/// <summary>Something that the charter brings.</summary>
public sealed class GridItem_Privilege : Row<NrMonthlyBillingProductInfo>
{
    public enum Components { Sprite_Icon, Label_Name }

    protected override void Show(NrMonthlyBillingProductInfo privilege)
    {
        SetSprite(Components.Sprite_Icon, privilege.Product_Icon);
        SetText(Components.Label_Name, Text(privilege.Product_Instruction));
    }
}
