namespace GaleHarbour;

/// <summary>A colour for a part of the sails; ships know it by its place in the list.</summary>
public sealed class SailColorGridItemInfo(GRID_COLOR_KIND kind, int place, bool isChosen)
{
    public readonly GRID_COLOR_KIND GridColorKind = kind;
    public readonly uint ColorIndex = (uint)place;
    public readonly bool IsChosen = isChosen;
}

public sealed class GridItem_SailColor : Row<SailColorGridItemInfo>
{
    public enum Components { Button_Color, Sprite_Color_01, Sprite_Chosen }

    SailColorGridItemInfo Info => Record;

    public override void BindControls() => BindControl<Components>();
    protected override void BindEvents() => BindButton(Components.Button_Color, () => Node.GetAbove<ShipColorDlg>()?.Choose(Info.GridColorKind, Info.ColorIndex));

    protected override void Show(SailColorGridItemInfo info)
    {
        SetSpriteColor(Components.Sprite_Color_01, GameMain.Instance.dyeColors[Info.ColorIndex].color);
        SetActive(Components.Sprite_Chosen, Info.IsChosen);
    }
}
