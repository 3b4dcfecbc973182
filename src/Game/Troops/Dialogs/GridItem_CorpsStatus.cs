namespace GaleHarbour;

/// <summary>A kind of troops or munitions, and how many the player has.</summary>
/// <param name="show">Opens the card of what the row stands for.</param>
public sealed class GridItem_CorpsStatusInfo(string icon, long count, Action? show = null)
{
    public readonly Action? Show = show;
    public readonly string Icon = icon;
    public readonly long Count = count;
}

public sealed class GridItem_CorpsStatus : Row<GridItem_CorpsStatusInfo>
{
    public enum Components { Sprite_Soldier, Label_SoldierNum }

    protected override void BindEvents() => BindTap(() => Record.Show!(), () => Record.Show != null);

    protected override void Show(GridItem_CorpsStatusInfo row)
    {
        SetSprite(Components.Sprite_Soldier, row.Icon);
        SetSpriteGray(Components.Sprite_Soldier, row.Count < 1);
        SetText(Components.Label_SoldierNum, $"{row.Count:N0}");
    }
}
