namespace GaleHarbour;

/// <summary>A kind of troops or munitions, and how many the player has.</summary>
public sealed class GridItem_CorpsStatusInfo(string icon, long count) : InfinityGridItemInfo
{
    public readonly string Icon = icon;
    public readonly long Count = count;
}

public sealed class GridItem_CorpsStatus : InfinityGridItem
{
    public enum Components { Sprite_Soldier, Label_SoldierNum }

    public override void BindControls() => BindControl<Components>();

    public override void SetGridData(InfinityGridItemInfo info, int index)
    {
        base.SetGridData(info, index);
        var row = (GridItem_CorpsStatusInfo)info;
        SetSprite(Components.Sprite_Soldier, row.Icon);
        SetSpriteGray(Components.Sprite_Soldier, row.Count < 1);
        SetText(Components.Label_SoldierNum, PublicUIMethod.ThousandSeparateString(row.Count));
    }
}
