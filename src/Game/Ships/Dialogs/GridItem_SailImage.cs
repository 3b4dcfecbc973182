namespace GaleHarbour;

public enum GRID_IMAGE_KIND { GRID_PATTERN, GRID_SYMBOL }

/// <summary>A pattern or an emblem for the sails.</summary>
public sealed class SailGridItemInfo(GRID_IMAGE_KIND kind, int number, bool isChosen)
{
    public readonly GRID_IMAGE_KIND GridImageKind = kind;
    public readonly uint ImageIndex = (uint)number;
    public readonly bool IsChosen = isChosen;
}

public sealed class GridItem_SailImage : Row<SailGridItemInfo>
{
    public enum Components { Button_Image, Sprite_Color_03, Sprite_Chosen }

    SailGridItemInfo Info => Record;

    public override void BindControls() => BindControl<Components>();
    protected override void BindEvents() => BindButton(Components.Button_Image, () => Node.GetAbove<ShipColorDlg>()?.Choose(Info.GridImageKind, Info.ImageIndex));

    protected override void Show(SailGridItemInfo info)
    {
        SetSprite(Components.Sprite_Color_03, (Info.GridImageKind == GRID_IMAGE_KIND.GRID_PATTERN ? "Ship_SailDyeMask" : "Ship_SailSymbol") + Info.ImageIndex);
        SetActive(Components.Sprite_Chosen, Info.IsChosen);
    }
}
