namespace GaleHarbour;

public enum GRID_IMAGE_KIND { GRID_PATTERN, GRID_SYMBOL }

/// <summary>A pattern or an emblem for the sails.</summary>
public sealed record SailGridItemInfo(GRID_IMAGE_KIND GridImageKind, uint ImageIndex);

public sealed class GridItem_SailImage : Row<SailGridItemInfo>
{
    public enum Components { Button_Image, Sprite_Color_03, Sprite_Chosen }

    protected override void BindEvents() => BindButton(Components.Button_Image, Choose);

    protected override void Show(SailGridItemInfo info)
    {
        SetSprite(Components.Sprite_Color_03,
            (info.GridImageKind == GRID_IMAGE_KIND.GRID_PATTERN ? "Ship_SailDyeMask" : "Ship_SailSymbol") + info.ImageIndex);
        SetActive(Components.Sprite_Chosen, IsChosen);
    }
}
