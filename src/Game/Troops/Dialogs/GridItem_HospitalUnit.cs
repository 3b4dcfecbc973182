namespace GaleHarbour;

/// <summary>Troops of a kind, of whom the player chooses some.</summary>
public sealed class GridItem_HospitalUnitInfo(NrBarrackDataInfo unit, int count, Action changed)
{
    public readonly NrBarrackDataInfo Unit = unit;
    public readonly int crewCount = count;
    public int actionCount;
    public readonly Action Changed = changed;

    /// <summary>The troops that the tables know, the highest kinds first.</summary>
    public static List<GridItem_HospitalUnitInfo> Of(IEnumerable<(int Kind, int Count)> troops, Action changed) =>
    [
        .. troops.Where(troop => troop.Count > 0).OrderByDescending(troop => troop.Kind)
            .Select(troop => (Unit: TableBarrackInfo.Instance.Get(troop.Kind), troop.Count)).Where(troop => troop.Unit != null)
                .Select(troop => new GridItem_HospitalUnitInfo(troop.Unit!, troop.Count, changed)),
    ];
}

public sealed class GridItem_HospitalUnit : Row<GridItem_HospitalUnitInfo>
{
    public enum Components { Sprite_lord_01, Label_Tier, Label_Lord_NickName_01, Label_Total, Slider_Quantity, Button_Sprite_Plus,
        Button_Sprite_Minus, Input_UseNum }

    CountChooser _count = null!;

    GridItem_HospitalUnitInfo? Troops => Record;

    public override void BindControls()
    {
        _count = new(this, Components.Slider_Quantity, Components.Button_Sprite_Minus, Components.Button_Sprite_Plus,
            Components.Input_UseNum, () =>
        {
            if (Troops == null) return;
            Troops.actionCount = (int)_count.Count;
            Troops.Changed();
        });
    }

    protected override void Show(GridItem_HospitalUnitInfo info)
    {
        if (Troops is not { } troops) return;
        SetPortrait_Pirate(Components.Sprite_lord_01, troops.Unit.Kind);
        SetText(Components.Label_Tier, troops.Unit.Tier.ToString());
        SetText(Components.Label_Lord_NickName_01, Text(troops.Unit.Name));
        SetText(Components.Label_Total, troops.crewCount, true);
        _count.Kind = troops.Unit.Kind;
        _count.Set(troops.actionCount, troops.crewCount, least: 0);
    }
}
