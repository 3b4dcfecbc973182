namespace GaleHarbour;

/// <param name="isBuild">All that it needs stands already.</param>
public sealed class GridItem_BuildingInfo(NrBuildingDataInfo row, bool isBuild)
{
    public readonly NrBuildingDataInfo Row = row;
    public readonly bool _isBuild = isBuild;
    public int Kind => Row.buildingKind;
}

/// <summary>A kind of building that can be put up, with how many the player has.</summary>
public sealed class GridItem_Building : Row<GridItem_BuildingInfo>
{
    public enum Components { Sprite_Glow, Sprite_Building, Label_Name, Label_Count }

    protected override void BindEvents() => BindTap(Choose);

    protected override void Show(GridItem_BuildingInfo building)
    {
        SetActive(Components.Sprite_Glow, IsChosen);
        SetSprite(Components.Sprite_Building, $"icon_Building_{building.Kind:D2}");
        SetSpriteGray(Components.Sprite_Building, !building._isBuild);
        SetText(Components.Label_Name, Text(building.Row.buildingName));
        SetText(Components.Label_Count,
            $"{Territory.Instance.GetBuildingCount(building.Kind)}/{Territory.Instance.GetBuildingPossessionLimitCount(building.Kind)}");
    }
}
