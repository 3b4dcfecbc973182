namespace GaleHarbour;

/// <summary>A kind of troops in the barracks' list.</summary>
/// <param name="lacks">What keeps them from being trained, in a word or two.</param>
public sealed class BarrackGridItemInfo(NrBarrackDataInfo unit, string lacks)
{
    public readonly NrBarrackDataInfo unitElem = unit;
    public readonly NrArmyTierupInfo? unitTierupElem = TableArmyTierupInfo.Instance.Get(unit.Kind);
    public readonly string Lacks = lacks;
    public bool CanHire => Lacks == "";
}

public sealed class BarrackGridItem : Row<BarrackGridItemInfo>
{
    public enum Components { Button_Unit, Sprite_Level, Fx_Sprite_Glow, Sprite_Tier, Lock, Label_Lock_lv }

    protected override void BindEvents() => BindButton(Components.Button_Unit, Choose);

    protected override void Show(BarrackGridItemInfo row)
    {
        SetText(Components.Sprite_Level, row.unitElem.Tier.ToString());
        SetPortrait_Pirate(Components.Sprite_Tier, row.unitElem.Kind, row.CanHire);
        SetActive(Components.Lock, !row.CanHire);
        SetText(Components.Label_Lock_lv, row.Lacks);
        SetActive(Components.Fx_Sprite_Glow, IsChosen);
    }
}
