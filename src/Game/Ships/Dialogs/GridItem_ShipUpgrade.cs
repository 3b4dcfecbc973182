namespace GaleHarbour;

/// <summary>A fitting of a ship, as far as it has come.</summary>
public sealed class GridItem_ShipUpgradeInfo(int group, NrShipUpgradeDataInfo best, int level, int most, bool isUnderWork)
{
    public readonly int Group = group, Level = level, Most = most;
    public readonly NrShipUpgradeDataInfo Best = best;
    public readonly bool IsUnderWork = isUnderWork;

    /// <summary>What the next level brings; null at the ship's highest.</summary>
    public NrShipUpgradeDataInfo? Next => Level < Most ? TableShipUpgradeInfo.Instance.Get(Best.kind, Level + 1) : null;
}

public sealed class GridItem_ShipUpgrade : Row<GridItem_ShipUpgradeInfo>
{
    public enum Components { Button_UpgradeItem_0, Fx_Sprite_Glow, Sprite_ItemImage_0, Label_UpgradeName2, Label_UpNum0, Sprite_Work }

    protected override void BindEvents() => BindButton(Components.Button_UpgradeItem_0, Choose);

    protected override void Show(GridItem_ShipUpgradeInfo row)
    {
        SetSprite(Components.Sprite_ItemImage_0, row.Best.iconName);
        SetText(Components.Label_UpgradeName2, Text(row.Best.strName));
        SetText(Components.Label_UpNum0, row.Level < row.Most ? $"{row.Level}/{row.Most}" : Text("UI_SHIPUPGRADE_MASTER"));
        SetActive(Components.Sprite_Work, row.IsUnderWork);
        SetActive(Components.Fx_Sprite_Glow, IsChosen);
    }
}
