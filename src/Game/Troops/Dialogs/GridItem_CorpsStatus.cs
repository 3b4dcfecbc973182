namespace GaleHarbour;

/// <summary>A kind of troops or munitions, and how many the player has.</summary>
/// <param name="show">Opens the card of what the row stands for.</param>
public sealed class GridItem_CorpsStatusInfo(string icon, long count, Action? show = null) : InfinityGridItemInfo
{
    public readonly Action? Show = show;
    public readonly string Icon = icon;
    public readonly long Count = count;
}

public sealed class GridItem_CorpsStatus : InfinityGridItem
{
    public enum Components { Sprite_Soldier, Label_SoldierNum }

    public override void BindControls() => BindControl<Components>();
    protected override void BindEvents() => Listener.On(Node).Click = _ => (GetInfinityGridItemInfo() as GridItem_CorpsStatusInfo)?.Show?.Invoke();

    public override void SetGridData(InfinityGridItemInfo info, int index)
    {
        base.SetGridData(info, index);
        var row = (GridItem_CorpsStatusInfo)info;
        SetSprite(Components.Sprite_Soldier, row.Icon);
        SetSpriteGray(Components.Sprite_Soldier, row.Count < 1);
        SetText(Components.Label_SoldierNum, PublicUIMethod.ThousandSeparateString(row.Count));
    }
}
