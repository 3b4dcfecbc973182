namespace GaleHarbour;

/// <summary>A kind of troops in the barracks' list.</summary>
public sealed class BarrackGridItemInfo(NrBarrackDataInfo unit, bool canHire)
{
    public readonly NrBarrackDataInfo unitElem = unit;
    public readonly NrArmyTierupInfo? unitTierupElem = TableArmyTierupInfo.Instance.Get(unit.Kind);
    public readonly bool CanHire = canHire;
}

public sealed class BarrackGridItem : Row<BarrackGridItemInfo>
{
    public enum Components { Button_Unit, Sprite_Level, Fx_Sprite_Glow, Sprite_Tier, Lock, Label_Lock_lv, Label_Lock_lv_num }

    protected override void BindEvents() => BindButton(Components.Button_Unit, Choose);

    protected override void Show(BarrackGridItemInfo row)
    {
        SetText(Components.Sprite_Level, row.unitElem.Tier.ToString());
        SetPortrait_Pirate(Components.Sprite_Tier, row.unitElem.Kind, row.CanHire);
        SetActive(Components.Lock, !row.CanHire);
        SetText(Components.Label_Lock_lv, PublicUIMethod.GetLevelCommonString(row.unitElem.HireBarrackLevel));
        SetText(Components.Label_Lock_lv_num, PublicUIMethod.GetConvertSLevel(row.unitElem.HireBarrackLevel).ToString());
        SetActive(Components.Fx_Sprite_Glow, IsChosen);
    }
}
