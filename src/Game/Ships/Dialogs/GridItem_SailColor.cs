namespace GaleHarbour;

/// <summary>A colour for a part of the sails; ships know it by its place in the list.</summary>
public sealed record SailColorGridItemInfo(uint ColorIndex);

public sealed class GridItem_SailColor : Row<SailColorGridItemInfo>
{
    public enum Components { Button_Color, Sprite_Color_01, Sprite_Chosen }

    protected override void BindEvents() => BindButton(Components.Button_Color, Choose);

    protected override void Show(SailColorGridItemInfo info)
    {
        SetSpriteColor(Components.Sprite_Color_01, GameMain.Instance.dyeColors[info.ColorIndex].color);
        SetActive(Components.Sprite_Chosen, IsChosen);
    }
}
