namespace GaleHarbour;

/// <summary>Prisoners of one kind.</summary>
public sealed class GridItem_POWCampInfo(NrBarrackDataInfo unit, int count)
{
    public readonly NrBarrackDataInfo Unit = unit;
    public readonly int Count = count;
}

public sealed class GridItem_POWCamp : Row<GridItem_POWCampInfo>
{
    public enum Components { Button_Unit, Fx_Sprite_Glow, Sprite_Tier, Sprite_Level, Label_Count }

    protected override void BindEvents() => BindButton(Components.Button_Unit, Choose);

    protected override void Show(GridItem_POWCampInfo row)
    {
        SetPortrait_Pirate(Components.Sprite_Tier, row.Unit.Kind);
        SetText(Components.Sprite_Level, row.Unit.Tier.ToString());
        SetText(Components.Label_Count, row.Count, true);
        SetActive(Components.Fx_Sprite_Glow, IsChosen);
    }
}
