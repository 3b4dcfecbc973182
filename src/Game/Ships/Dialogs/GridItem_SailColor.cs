namespace GaleHarbour;

/// <summary>A colour for sails.</summary>
public sealed class SailColorGridItemInfo(uint color, bool isChosen) : InfinityGridItemInfo
{
    public readonly uint ColorIndex = color;
    public readonly bool IsChosen = isChosen;
}

public sealed class GridItem_SailColor : InfinityGridItem
{
    public enum Components { Button_Color, Sprite_Color_01, Sprite_Chosen }

    public override void BindControls() => BindControl<Components>();
    protected override void BindEvents() => BindButton(Components.Button_Color, () => Node.GetAbove<ShipColorDlg>()?.Choose(((SailColorGridItemInfo)GetInfinityGridItemInfo()!).ColorIndex));

    public override void SetGridData(InfinityGridItemInfo info, int index)
    {
        base.SetGridData(info, index);
        var row = (SailColorGridItemInfo)info;
        SetSpriteColor(Components.Sprite_Color_01, ShipDyeController.Dyes[row.ColorIndex]);
        SetActive(Components.Sprite_Chosen, row.IsChosen);
    }
}
