namespace GaleHarbour;

/// <summary>A coast whose colours the alliance can fly beside its own.</summary>
public sealed class GridItem_NationalFlag : Row<NrGuildNationalFlagInfo>
{
    public enum Components { Button_Flag1, Select, Sprite_Flag }

    protected override void BindEvents() => BindButton(Components.Button_Flag1, Choose);

    protected override void Show(NrGuildNationalFlagInfo home)
    {
        SetSprite(Components.Sprite_Flag, home._icon);
        SetActive(Components.Select, IsChosen);
    }
}
