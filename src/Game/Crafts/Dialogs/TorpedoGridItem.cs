namespace GaleHarbour;

/// <summary>A torpedo in the works' list.</summary>
/// <param name="level">How far the torpedo works have been built.</param>
public sealed class TorpedoGridItemInfo(NrTorpedoDataInfo row, int level)
{
    public readonly NrTorpedoDataInfo unitElem = row;
    public readonly bool CanSummon = level >= row.Torpedo_Unlock_BuildingLevel;
    /// <summary>Only the next one that opens tells its level.</summary>
    public readonly bool IsNext = level < row.Torpedo_Unlock_BuildingLevel
        && !(TableTorpedoInfo.Instance.Get(row.Kind - 1)?.Torpedo_Unlock_BuildingLevel > level);

    public string Picture => $"Torpedo_Pic_{unitElem.Tier:D2}";
}

public sealed class TorpedoGridItem : Row<TorpedoGridItemInfo>
{
    public enum Components { GridItem_Tier, Sprite_Level, Fx_Sprite_Glow, Sprite_Tier, Lock, Label_Lock_lv_num }

    protected override void BindEvents() => BindButton(Components.GridItem_Tier, Choose);

    protected override void Show(TorpedoGridItemInfo row)
    {
        SetText(Components.Sprite_Level, row.unitElem.Tier.ToString());
        SetSprite(Components.Sprite_Tier, row.Picture);
        SetSpriteGray(Components.Sprite_Tier, !row.CanSummon);
        SetActive(Components.Lock, row.IsNext);
        SetText(Components.Label_Lock_lv_num, PublicUIMethod.GetLevelString(row.unitElem.Torpedo_Unlock_BuildingLevel));
        SetActive(Components.Fx_Sprite_Glow, IsChosen);
    }
}
